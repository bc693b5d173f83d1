/*
 * Draws the auction's icon and animates its changes. SetState and SetParticipating settle what the
 * icon is, and RefreshLiveliness turns that into a working button and a running Wave routine, or
 * stops them. A seat number reaches the badge through SetOwnerSeatNumber, either directly or when
 * the delayed call in landing_ fires as the comet arrives. Showing, punching and waving all move
 * iconRoot, so a motion is stopped or its resting value restored before another takes over.
 */
#include "match/panels/auction/SpecialChallengeIconView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "match/panels/auction/AuctionEffects.h"

namespace dezaz::match {
namespace {

constexpr float iconBaseScale = 1.3f;
constexpr float waveAngle = 14;
constexpr float waveStepSeconds = 0.32f;
constexpr float secondsBetweenWaves = 20;

// Rows are picked by casting the state to an index, so their order must follow Empty, Owned,
// Finalised.
struct AuctionIconLook {
    const char* bodySkin;
    const char* badgeSkin;
};
// By state.
constexpr AuctionIconLook auctionIconLooks[] = {
    {"chip", "chip"}, {"violetChip", "violetChip"}, {"switchOn", "switchOn"}};

}  // namespace

REFLECT(SpecialChallengeIconView, Base(UnityView), iconRoot, iconImage, flashImage, button, challengeHandSkeleton,
        seatBadge, seatBadgeText, bidEffectParent, Operation(OnTapped))

void SpecialChallengeIconView::SetVisibility(bool visible) {
    showOrHide_.Kill();
    SetActive(visible);
    // Hide leaves the scale at 0, so it has to be restored here.
    iconRoot->GetTransform().SetScale(iconBaseScale);
    RefreshLiveliness();
}

void SpecialChallengeIconView::Show() {
    SetVisibility(true);
    if (!participating_) return;
    // SetVisibility may just have started the wave; it waits until the icon has popped in.
    StopWaving();
    iconRoot->GetTransform().SetScale(0);
    showOrHide_ = Tweens::Scale(*iconRoot, iconBaseScale, 0.45f).SetEase(Ease::OutBack).OnComplete([this] {
        RefreshLiveliness();
    });
}

void SpecialChallengeIconView::Hide() {
    if (!participating_) return SetVisibility(false);
    StopWaving();
    // A punch still running would fight the shrinking over the same scale.
    Tweens::KillAll(iconRoot.Get());
    showOrHide_ = Tweens::Scale(*iconRoot, 0, 0.32f).SetEase(Ease::InBack).OnComplete([this] { SetActive(false); });
    button->SetInteractable(false);
}

void SpecialChallengeIconView::SetParticipating(bool participating) {
    participating_ = participating;
    RefreshLiveliness();
}

void SpecialChallengeIconView::SetState(SpecialChallengeIconState state) {
    // The first call and a repeated state pass without a punch. On a new icon, Owned is quiet,
    // Owned again is quiet, and Finalised then punches.
    const bool isQuiet = !std::exchange(isStateInitialised_, true) || state == state_;
    state_ = state;
    const AuctionIconLook& look = auctionIconLooks[static_cast<int>(state)];
    iconImage->SetSkin(look.bodySkin);
    seatBadge->SetSkin(look.badgeSkin);
    if (state == SpecialChallengeIconState::Empty) {
        SetOwnerSeatNumber(std::nullopt);
    } else if (!isQuiet && participating_) {
        AuctionEffects::Punch(*iconRoot, iconBaseScale, 0.28f, 0.75f);
        Flash();
    }
    RefreshLiveliness();
}

void SpecialChallengeIconView::SetOwnerSeatNumber(std::optional<int> seatNumber) {
    // A number set directly is newer than the one in flight, which would otherwise overwrite it on
    // landing.
    landing_.Kill();
    SceneObject& badge = seatBadge->GetObject();
    const bool wasShown = badge.IsActiveSelf();
    badge.SetActive(seatNumber.has_value());
    if (!seatNumber) return;
    seatBadgeText->SetText(PersianNumber(*seatNumber));
    if (wasShown) {
        AuctionEffects::Punch(badge, 1, 0.22f, 0.5f);
        return;
    }
    Tweens::KillAll(&badge);
    badge.GetTransform().SetScale(0);
    Tweens::Scale(badge, 1, 0.55f).SetEase(Ease::OutBack);
}

void SpecialChallengeIconView::ResetView() {
    SetState(SpecialChallengeIconState::Empty);
    SetClickAction({});
    bidEffectParent->DestroyChildren();
}

void SpecialChallengeIconView::PlayBidEffectFromSeat(const Component& seat, int seatNumber) {
    if (!participating_) return SetOwnerSeatNumber(seatNumber);
    AuctionEffects::FlyComet(*bidEffectParent, seat.GetTransform().WorldPosition(), SeatBadgeWorldPosition());
    landing_.Kill();
    landing_ = Tweens::DelayedCall(this, AuctionEffects::cometSeconds, [this, seatNumber] {
        // The handle is emptied first because SetOwnerSeatNumber kills landing_, which is the very
        // call now running.
        landing_ = {};
        SetOwnerSeatNumber(seatNumber);
    });
}

void SpecialChallengeIconView::PlayOutbidStingOnSeat(const Component& seat) {
    // The dip takes 0.18 + 0.35 = 0.53 seconds and the shake 0.45, so the dip's handle alone tells
    // when both are over.
    if (sting_.IsActive()) return;
    AuctionEffects::Shake(seat.GetObject(), {18, 18}, 0.45f, 14);
    sting_ = AuctionEffects::Dip(seat.GetObject(), 0.55f, 0.18f, 0.35f);
}

void SpecialChallengeIconView::PlayFinalisedWinFeedback() {
    AuctionEffects::Punch(*iconRoot, iconBaseScale, 0.32f, 0.7f);
    AuctionEffects::ThrowConfetti(*bidEffectParent, GetTransform().WorldPosition());
}

Vec2 SpecialChallengeIconView::SeatBadgeWorldPosition() const {
    return seatBadge->GetTransform().WorldPosition();
}

void SpecialChallengeIconView::OnTapped() {
    AuctionEffects::Punch(*iconRoot, iconBaseScale, 0.15f, 0.36f);
    // Punch ends a pop-in that is still running, so the wave is not left waiting for that pop-in
    // to complete.
    RefreshLiveliness();
    Call(clickAction_);
}

void SpecialChallengeIconView::RefreshLiveliness() {
    button->SetInteractable(IsLively());
    if (!IsLively() || !IsActive()) return StopWaving();
    // A running wave is left alone, so repeated calls do not restart its rhythm.
    if (!wave_.IsRunning()) wave_ = StartRoutine(Wave());
}

void SpecialChallengeIconView::StopWaving() {
    wave_.Stop();
    wiggle_.Kill();
    // A wiggle killed in mid-swing would leave the icon tilted.
    iconRoot->GetTransform().SetRotation(0);
}

Routine SpecialChallengeIconView::Wave() {
    for (;;) {
        challengeHandSkeleton->Play("challenge", Playback::Once);
        const Sequence wiggle(this);
        wiggle.Append(Tweens::Rotate(*iconRoot, waveAngle, waveStepSeconds));
        for (const float angle : {-waveAngle, waveAngle, -waveAngle}) {
            wiggle.Append(Tweens::Rotate(*iconRoot, angle, waveStepSeconds).SetEase(Ease::InOutSine));
        }
        wiggle_ = wiggle.Append(Tweens::Rotate(*iconRoot, 0, waveStepSeconds));
        // The five turns take 5 * 0.32 = 1.6 seconds, so a new wave begins about every 21.6
        // seconds.
        co_await Seconds(5 * waveStepSeconds + secondsBetweenWaves);
    }
}

void SpecialChallengeIconView::Flash() {
    Sequence(this)
        .Append(Tweens::Fade(*flashImage, 0.8f, 0.16f))
        .Append(Tweens::Fade(*flashImage, 0, 0.55f).SetEase(Ease::InQuad));
}

}  // namespace dezaz::match
