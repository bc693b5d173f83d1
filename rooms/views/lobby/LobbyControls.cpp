/*
 * Brings the controls around the lobby table up to date from the view model, which is read at each
 * Refresh or Apply and not kept. Some parts also run on their own time: the cooldown shade sinks,
 * the start view shows a notice for two seconds, and the presence view bounces. The start view
 * therefore remembers canStart_, as its notice ends when no lobby is at hand.
 */
#include "rooms/views/lobby/LobbyControls.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

REFLECT_ENUM(RoomActionType, ToggleMicrophone, ReportUser, ReportRoom, SendFriendRequest, ViewUserProfile, LeaveRoom,
             DeleteRoom, LeaveTable, Like, Dislike, SendSticker, SendEmote, ReadyForGame, PayGameFee, KickPlayer,
             BanPlayer, PromoteToGod, DemoteFromGod, TransferOwnership, ShowJoinTableRequests, RequestToJoinTable,
             Settings, InviteToRoomViaDeepLink, KickFromTable, InviteToTable)
REFLECT(CooldownFill, Base(Component))
REFLECT(ExplicitPermissionView, roomActionType)
REFLECT(RoomReadyActionView, labelText, priceContainer, priceImage, priceText, priceAfterDiscountText,
        discountIndicatorImage, cooldown)
REFLECT(RoomStartView, startGameButton, startGameButtonText, startGameButtonTextContainer)
REFLECT(RoomPresenceView, previews, roomInspectorLabel, roomInspectorBadge)

void CooldownFill::Run(float seconds) {
    auto& shade = *GetObject().GetComponent<Image>();
    // A second Run starts over from a full shade, so IsRunning then covers the whole of the new
    // time.
    sinking_.Kill();
    shade.SetFillAmount(1);
    // Linear, so that the shade tells the time left: after 3 of 4 seconds a quarter of it remains.
    sinking_ = Tweens::Fill(shade, 0, seconds).SetEase(Ease::Linear).InRealTime();
}

Button& ExplicitPermissionView::GetButton() const {
    // Needs a Button on the same object. It is looked up at each call.
    return *Ref(GetObject().GetComponent<Button>());
}

void ExplicitPermissionView::Apply(const RoomLobbyViewModel& lobby) {
    SetActive(lobby.IsActionVisible(roomActionType));
}

void RoomReadyActionView::Refresh(const RoomLobbyViewModel& lobby) {
    const bool isReady = lobby.IsLocalPlayerReady();
    GetObject().GetComponent<Image>()->SetSkin(isReady ? "blue" : "gold");
    // The label names what a tap will do and not the present state: a ready player reads that he
    // is not ready.
    labelText->SetText(isReady ? "آماده نیستم" : "آماده ام");

    const LobbyPrice price = lobby.ReadyActionPrice();
    const bool hasDiscount = lobby.ReadyActionDiscountPercent() > 0;
    // The price shows only while paying still lies ahead: not for a player who is ready, not once
    // it is paid, and not before the prices are known.
    priceContainer->SetActive(!isReady && !lobby.IsReadyPricePaid() && lobby.KnowsPrices());
    priceImage->SetActive(!price.currency.empty());
    priceImage->SetSprite(data::CurrencySprite(price.currency));
    // The discounted amount is shown with or without a discount. The full price joins it only with
    // one, say 100 beside 80.
    priceAfterDiscountText->SetText(PersianNumber(price.discountedAmount));
    priceText->SetText(PersianNumber(price.amount));
    priceText->SetActive(hasDiscount);
    discountIndicatorImage->SetActive(hasDiscount);
}

void RoomStartView::Refresh(const RoomLobbyViewModel& lobby) {
    SetActive(lobby.IsLocalOwner());
    canStart_ = lobby.CanLocalOwnerStartMatch();
    ShowStatus();
}

void RoomStartView::ShowWaitingNotice() {
    // Ends a notice already on show, so that another call gives it two full seconds again.
    waitingNotice_.Kill();
    waitingNotice_ = Tweens::DelayedCall(this, 2, [this] {
        // Cleared by hand, since this runs inside the tween's own callback. ShowStatus could
        // otherwise still find it active and leave the line up.
        waitingNotice_ = {};
        ShowStatus();
    });
    ShowStatus();
}

void RoomStartView::ShowStatus() {
    // The line stays for as long as the match can start. Otherwise it is there only while the
    // notice lasts.
    startGameButtonTextContainer->SetActive(canStart_ || waitingNotice_.IsActive());
    startGameButtonText->SetText(canStart_ ? "همه آماده اند بازی را شروع کنید." : "منتظر آماده شدن بازیکنان هستید!");
    startGameButton->GetObject().GetComponent<Image>()->SetSkin(canStart_ ? "green" : "violet");
}

void RoomPresenceView::Refresh(const RoomLobbyViewModel& lobby) {
    roomInspectorLabel->SetText(Format("حاضرین\n{} نفر", PersianNumber(lobby.RoomMemberCount())));
    roomInspectorBadge->SetCount(lobby.IsLocalOwner() ? lobby.TableJoinRequests().Count() : 0);
    // Walks the members alongside the preview slots. With 3 slots and 2 members the third slot is
    // hidden; with 5 members the last two get no picture.
    auto member = lobby.RoomPlayers().begin();
    for (const auto& preview : previews) {
        const bool isShown = member != lobby.RoomPlayers().end();
        preview->SetActive(isShown);
        // Goes on rather than stopping, so that the slots left over are hidden as well.
        if (!isShown) continue;
        preview->Find("playerAvatarImage")
            ->GetComponent<Image>()
            ->SetSprite(data::AvatarSprite(member->player.Avatar.Current));
        ++member;
    }
}

void RoomPresenceView::Bounce() {
    // A punch returns to the scale it started from. Without ending the last one and going back to
    // 1, quick repeats would leave the view at a size in between.
    Tweens::KillAll(&GetObject());
    GetTransform().SetScale(1);
    Tweens::PunchScale(GetObject(), {0.08f, 0.08f}, 0.4f, 6, 0.6f);
}

}  // namespace dezaz::rooms
