#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz::match {

// Breathes while the price can be paid, is dim while it cannot, and throbs while a bid is on its way.
class AuctionBuyButton final : public Component {
    REFLECTED(AuctionBuyButton)

public:
    void SetAffordable(bool isAffordable);
    // It clears itself after some seconds, in case the server never answers.
    void SetProcessing(bool isProcessing);

    Action onPressed;
    Action onBuyClicked;
    Action onInsufficientFundsClicked;

private:
    void Press();
    void ShowState();

    Ref<SceneObject> face;
    bool isAffordable_ = true;
    bool isProcessing_ = false;
    Tween pulse_, timeout_, shake_;
};

}  // namespace dezaz::match
