/*
 * Draws one room of the list and counts down to its end. Initialize takes finished labels and
 * flags from RoomListRowPresenter and the rest from the room itself, and keeps only the id and the
 * end time for later calls. Two tweens run apart from each other: a pop-in on the body, which the
 * list starts, and an endless pulse on the image holder, which follows the room's status and ends
 * when the row is disabled.
 */
#include "rooms/views/list/RoomRowView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/viewmodels/list/RoomListRowPresenter.h"
#include "server/support/Utility.h"

namespace dezaz::rooms {
namespace {

constexpr float rowPopInSeconds = 0.18f, rowPopInScale = 0.75f;
constexpr float rowPulseSeconds = 0.9f, rowPulseScale = 1.15f;

}  // namespace

REFLECT(RoomRowView, Base(Component), joinButton, reportButton, body_, roomImage_, imageHolder_, roomNameLabel_,
        hostNameLabel_, timerLabel_, playerCountLabel_, spectatorCountText_, statusRibbon_, statusLabel_, privateIcon_,
        vipBadge_, observerBadge_)

void RoomRowView::Initialize(const RoomSummary& room) {
    const RoomListRowPresentationModel shown = RoomListRowPresenter::Present(room);
    roomId_ = room.RoomId;
    endTime_ = room.EndTime;
    body_->SetSkin(room.IsVip ? "vipRoomRow" : "panel");
    roomImage_->SetSprite(data::AvatarSprite(room.RoomImage));
    roomNameLabel_->SetText(room.Name);
    hostNameLabel_->SetText(shown.HostLabel);
    data::PlayerGoldenNameTheme::Apply(&hostNameLabel_->GetObject(), room.HostProfileTheme);
    playerCountLabel_->SetText(shown.PlayerCountLabel);
    spectatorCountText_->SetText(shown.SpectatorCountLabel);
    statusRibbon_->SetActive(shown.ShowStatusRibbon);
    statusRibbon_->SetSkin(shown.UseGreenRibbon ? "greenRoomRibbon" : "orangeRoomRibbon");
    statusLabel_->SetText(shown.StatusLabel);
    privateIcon_->SetActive(room.IsPrivate());
    vipBadge_->SetActive(room.IsVip);
    observerBadge_->SetActive(room.HasGod);
    SetJoinSelectable(shown.IsJoinEnabled);
    SetPulsing(room.Status == RoomStatus::InMatch);
    // Draws the time at once, since the list's next tick may be up to a second away and the label
    // may still show another room's time.
    RefreshTimer(server::Utility::GetDateTimeUtc());
}

void RoomRowView::RefreshTimer(DateTime now) {
    // The cast cuts toward zero: 59.9 seconds show as 59, and 0.9 already counts as over. Past the
    // end the number is negative and is handed on as it is.
    const auto seconds = static_cast<std::int64_t>((endTime_ - now).TotalSeconds());
    timerLabel_->SetText((seconds > 0 ? " زمان باقیمانده :     " : " زمان باقیمانده : ") +
                         data::TimeLeftText(seconds, data::TimeLeftFormat::HoursClock));
}

void RoomRowView::SetJoinSelectable(bool isSelectable) {
    joinButton->SetInteractable(isSelectable);
}

void RoomRowView::PlayPopInAnimation() {
    // A row taken over for another room may still be popping in. Ending that tween first keeps two
    // of them from setting the same scale.
    popIn_.Kill();
    body_->GetTransform().SetScale(rowPopInScale);
    popIn_ = Tweens::Scale(body_->GetObject(), 1, rowPopInSeconds).SetEase(Ease::OutBack, 1.5f).InRealTime();
}

void RoomRowView::SetTutorialTarget(bool isTarget) {
    if (isTarget) {
        RoomTutorialTargetBinder::Attach(GetObject(), RoomTutorialTargetKeys::FirstRoomCard);
        RoomTutorialTargetBinder::Attach(joinButton->GetObject(), RoomTutorialTargetKeys::JoinRoomButton);
    } else {
        // A row that was first and now stands elsewhere has to give up both marks, the card's and
        // the button's, or the tour could point at the wrong room.
        RoomTutorialTargetBinder::Clear(GetObject());
        RoomTutorialTargetBinder::Clear(joinButton->GetObject());
    }
}

void RoomRowView::OnDisabled() {
    // The pulse stays off until Initialize is called again with a room that is in a match.
    SetPulsing(false);
}

void RoomRowView::SetPulsing(bool isPulsing) {
    imageHolder_->SetActive(isPulsing);
    // A pulse that already runs is left alone, so that binding the row again does not make it jump
    // back to its start.
    if (isPulsing == pulse_.IsActive()) return;
    pulse_.Kill();
    // Ending the tween leaves the holder at whatever scale it had reached, say 1.08. 1 is both the
    // size at rest and the start of a new pulse.
    imageHolder_->GetTransform().SetScale(1);
    if (!isPulsing) return;
    // Yoyo grows the holder from 1 to 1.15 in 0.9 seconds and shrinks it in the next 0.9, so a
    // full beat takes 1.8 seconds.
    pulse_ = Tweens::Scale(*imageHolder_, rowPulseScale, rowPulseSeconds)
                 .SetEase(Ease::InOutSine)
                 .SetLoops(Tween::endless, LoopType::Yoyo);
}

}  // namespace dezaz::rooms
