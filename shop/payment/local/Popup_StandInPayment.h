#pragma once

#include "engine/async/Promise.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::shop::payment {

// What the local store and the local pay page show in the place of a real one's screen.
class Popup_StandInPayment final : public foundation::BasePopup {
public:
    enum class Choice { Pay, Cancel, Fail };

    // Answers once, however the sheet ends.
    static Task<Choice> Ask(std::string seller, std::string product, std::string price);

private:
    REFLECTED(Popup_StandInPayment)

    void OnDestroyed() override { choice_.Resolve(Choice::Cancel); }
    void Pay() { Choose(Choice::Pay); }
    void Break() { Choose(Choice::Fail); }
    void Choose(Choice choice);

    Ref<Label> seller;
    Ref<Label> product;
    Ref<Label> price;
    Promise<Choice> choice_;
};

}  // namespace dezaz::shop::payment
