#pragma once

#include "meta/matchentry/modes/WaitingPopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

class Popup_GodInsufficientCup final : public WaitingPopup {
public:
    void Setup();
    void OnOkayButtonPressed() { Dismiss(); }

private:
    REFLECTED(Popup_GodInsufficientCup)

    Ref<Label> text;
};

}  // namespace dezaz::meta
