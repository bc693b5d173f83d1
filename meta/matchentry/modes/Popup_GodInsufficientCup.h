/*
 * A notice whose text Setup writes and whose single okay button only dismisses it.
 */
#pragma once

#include "data/services/messages/PatientPopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

class Popup_GodInsufficientCup final : public data::PatientPopup {
public:
    void Setup();
    void OnOkayButtonPressed() { Dismiss(); }

private:
    REFLECTED(Popup_GodInsufficientCup)

    Ref<Label> text;
};

}  // namespace dezaz::meta
