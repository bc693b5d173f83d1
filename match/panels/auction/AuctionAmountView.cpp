/*
 * Counts a currency amount from the number on screen to a new one and floats the difference.
 * SetAmount stores the goal in amount_ at once, while ShowAmount keeps displayedAmount_ at what is
 * drawn, so an amount that arrives in mid-count goes on from there.
 */
#include "match/panels/auction/AuctionAmountView.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/panels/auction/AuctionEffects.h"

namespace dezaz::match {

REFLECT(AuctionAmountView, Base(Component), currencyImage, amountText, counterTweenDuration, deltaFloatDistance,
        deltaFloatDuration, deltaPositiveColor, deltaNegativeColor)

void AuctionAmountView::SetAmount(const Currency& currency, Pace pace) {
    currencyName_ = ToLower(currency.name);
    if (const Sprite icon = data::CurrencySprite(currencyName_)) currencyImage->SetSprite(icon);
    // Measured from the former goal, not from the number on screen: while counting from 100 to 150
    // and showing 120, a new 170 floats +20 and counts on from 120. The 64 bits keep two far-apart
    // ints from overflowing.
    const std::int64_t difference = std::int64_t{currency.amount} - std::exchange(amount_, currency.amount);
    // A fast-forward goes on even without a difference, to cut short a count still running.
    if (pace == Pace::Live && difference == 0) return;

    counter_.Kill();
    if (pace == Pace::FastForward) return ShowAmount(amount_);
    const auto show = [this](float shown) { ShowAmount(static_cast<int>(std::lround(shown))); };
    // A float holds whole numbers exactly only up to 16,777,216, so the end shows the integer
    // itself.
    counter_ = Tweens::FromTo<float>(this, displayedAmount_, amount_, counterTweenDuration, show)
                   .SetEase(Ease::OutCubic)
                   .OnComplete([this] { ShowAmount(amount_); });
    FloatDifference(difference);
}

Vec2 AuctionAmountView::CurrencyIconWorldPosition() const {
    return currencyImage->GetTransform().WorldPosition();
}

void AuctionAmountView::PlayDrainFlash() {
    AuctionEffects::Punch(currencyImage->GetObject(), 1, 0.18f, 0.35f);
}

void AuctionAmountView::ShowAmount(int amount) {
    displayedAmount_ = amount;
    amountText->SetText(PersianNumber(amount));
}

void AuctionAmountView::FloatDifference(std::int64_t difference) {
    Label& floater = *Instantiate<Label>(Template::Find("AuctionDeltaFloater"), amountText);
    floater.SetText((difference > 0 ? "+" : "-") + PersianNumber(std::abs(difference)));
    floater.SetColor(difference > 0 ? deltaPositiveColor : deltaNegativeColor);
    SceneObject& object = floater.GetObject();
    Sequence(&object)
        .Append(
            Tweens::AnchoredMoveY(object, deltaFloatDistance, deltaFloatDuration).SetRelative().SetEase(Ease::OutCubic))
        .Join(Tweens::Fade(floater, 0, deltaFloatDuration).SetEase(Ease::InCubic))
        .OnComplete([&object] { object.Destroy(); });
}

}  // namespace dezaz::match
