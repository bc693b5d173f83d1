#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class Image;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::match {

enum class SpecialChallengeIconState { Empty, Owned, Finalised };

// The auction on the table: a hand that waves now and then, and the seat number of whoever holds the last turn. For
// a player who cannot bid it stands still and takes no taps.
class SpecialChallengeIconView final : public UnityView {
    REFLECTED(SpecialChallengeIconView)

public:
    void SetVisibility(bool visible);
    void Show();
    void Hide();
    void SetParticipating(bool participating);
    void SetState(SpecialChallengeIconState state);
    // Also drops the number that a comet is still bringing.
    void SetOwnerSeatNumber(std::optional<int> seatNumber);
    void SetClickAction(Action action) { clickAction_ = std::move(action); }
    void ResetView() override;

    // A comet brings the number from the bidder's seat.
    void PlayBidEffectFromSeat(const Component& seat, int seatNumber);
    void PlayOutbidStingOnSeat(const Component& seat);
    void PlayFinalisedWinFeedback();

    SceneObject& BidEffectParent() const { return *bidEffectParent; }
    Vec2 SeatBadgeWorldPosition() const;

private:
    void OnTapped();
    bool IsLively() const { return participating_ && state_ != SpecialChallengeIconState::Finalised; }
    // Starts or stops the wave and switches the button, as the state demands.
    void RefreshLiveliness();
    void StopWaving();
    Routine Wave();
    void Flash();

    Ref<SceneObject> iconRoot;
    Ref<Image> iconImage;
    Ref<Image> flashImage;
    Ref<Button> button;
    Ref<SkeletonGraphic> challengeHandSkeleton;
    Ref<Image> seatBadge;
    Ref<Label> seatBadgeText;
    Ref<SceneObject> bidEffectParent;

    SpecialChallengeIconState state_ = SpecialChallengeIconState::Empty;
    bool isStateInitialised_ = false;
    bool participating_ = true;
    Action clickAction_;
    RoutineHandle wave_;
    Tween wiggle_, showOrHide_, landing_, sting_;
};

}  // namespace dezaz::match
