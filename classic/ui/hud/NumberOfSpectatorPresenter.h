/*
 * Declares a counter that shows what it is told: its owner has to pass in each new number.
 */
#pragma once

#include "data/services/widgets/BasePresenter.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

class NumberOfSpectatorPresenter final : public data::BasePresenter {
public:
    void UpdateCounter(int count);

private:
    REFLECTED(NumberOfSpectatorPresenter)

    Ref<Label> txtNumber;
};

}  // namespace dezaz::classic
