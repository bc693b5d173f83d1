/*
 * Turns two flags into the button's look and its answer to a press. Both setters end in ShowState,
 * which rebuilds the look from both flags, with processing placed above affordability.
 */
#include "match/panels/auction/AuctionBuyButton.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/panels/auction/AuctionEffects.h"

namespace dezaz::match {
namespace {

constexpr float bidTimeoutSeconds = 6;

}  // namespace

REFLECT(AuctionBuyButton, Base(Component), face, Operation(Press))

void AuctionBuyButton::SetAffordable(bool isAffordable) {
    isAffordable_ = isAffordable;
    ShowState();
}

void AuctionBuyButton::SetProcessing(bool isProcessing) {
    isProcessing_ = isProcessing;
    // Each bid gets its full six seconds, not the rest of an earlier one's.
    timeout_.Kill();
    if (isProcessing) {
        timeout_ = Tweens::DelayedCall(this, bidTimeoutSeconds, [this] { SetProcessing(false); }).InRealTime();
    }
    ShowState();
}

void AuctionBuyButton::Press() {
    Call(onPressed);
    if (isProcessing_) return;
    if (isAffordable_) return Call(onBuyClicked);
    // Shake takes the present position as its resting place, so starting again in mid-swing would
    // leave the face displaced.
    if (!shake_.IsActive()) shake_ = AuctionEffects::Shake(*face, {12, 0}, 0.35f, 12);
    Call(onInsufficientFundsClicked);
}

void AuctionBuyButton::ShowState() {
    // A killed pulse stops at any size, hence the reset.
    pulse_.Kill();
    face->GetTransform().SetScale(1);
    face->EnsureComponent<CanvasGroup>().SetAlpha(isProcessing_ ? 0.7f : isAffordable_ ? 1 : 0.45f);
    if (!isProcessing_ && !isAffordable_) return;
    pulse_ = isProcessing_ ? Tweens::Scale(*face, 0.94f, 0.28f) : Tweens::Scale(*face, 1.06f, 0.85f);
    pulse_.SetEase(Ease::InOutSine).SetLoops(Tween::endless, LoopType::Yoyo);
}

}  // namespace dezaz::match
