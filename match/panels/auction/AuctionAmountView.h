#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "match/link/Pace.h"
#include "match/link/contract/Response.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// An amount beside its currency's icon: the price on the buy button, or one pill of the player's holdings. When it
// counts to a new amount, the difference floats up from it.
class AuctionAmountView final : public Component {
    REFLECTED(AuctionAmountView)

public:
    void SetAmount(const Currency& currency, Pace pace);
    const std::string& CurrencyName() const { return currencyName_; }
    Vec2 CurrencyIconWorldPosition() const;
    void PlayDrainFlash();

private:
    void ShowAmount(int amount);
    void FloatDifference(std::int64_t difference);

    Ref<Image> currencyImage;
    Ref<Label> amountText;
    float counterTweenDuration = 0.45f;
    float deltaFloatDistance = 40;
    float deltaFloatDuration = 0.85f;
    Color deltaPositiveColor{0.55f, 1, 0.45f, 1};
    Color deltaNegativeColor{1, 0.5f, 0.5f, 1};

    std::string currencyName_;
    int amount_ = 0;
    int displayedAmount_ = 0;
    Tween counter_;
};

}  // namespace dezaz::match
