/*
 * Handles the room as a whole: its settings menu, invitations, the VIP upgrade, leaving, and an
 * owner's return. Leaving runs in a fixed order: PrepareRoomLeave marks the player as gone, the
 * server is told, NotifyRoomLeft clears the connection, the joined marker and the lobby, and
 * ShowRoomList brings back the list. The lobby itself belongs to lobbyNavigation and is fetched
 * anew through ShownLobby, also after waits. The stored owner marker outlives the lobby, and
 * ShowRoomList uses it to offer the owner his room again.
 */
#include "rooms/navigation/RoomSettingsNavigation.h"

#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/ui/widgets/Toggle.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/ConfirmPopupView.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/panels/RoomPlayerActionView.h"

namespace dezaz::rooms {
namespace {

// Null outside a lobby.
std::shared_ptr<RoomLobbyViewModel> ShownLobby() {
    // Returns a shared copy, so a caller can hold the view model over a wait even if
    // lobbyNavigation lets go of it.
    return Services().lobbyNavigation->CurrentLobby();
}

// What the settings show until the server has answered, and in the tutorial for good.
RoomSummary SettingsFallbackOf(const RoomLobbyViewModel& lobby) {
    const bool isTutorial = lobby.IsTutorialLobby();
    const PlayerDto* owner = lobby.RoomPlayers().Find(lobby.OwnerId());
    // The tutorial room is shown as private, ready and open to invitations whatever the view model
    // says. A lobby without an expiration gets an end two hours from now, so 14:00 UTC becomes
    // 16:00.
    return {.RoomId = lobby.RoomId(),
            .Name = isTutorial ? "اتاق آموزشی" : lobby.RoomName(),
            .HostName = lobby.HostName(),
            .RoomImage = owner ? owner->Avatar.Current : "",
            .JoinType = isTutorial || lobby.IsPrivate() ? JoinType::Private : JoinType::Public,
            .IsReadyToPlay = isTutorial,
            .EndTime = lobby.ExpirationTimeUtc().value_or(Time::UtcNow() + TimeSpan::FromHours(2)),
            .IsVip = lobby.IsVip(),
            .CanJoinViaDeepLink = isTutorial || lobby.CanInviteViaDeepLink()};
}

bool IsAmongPlayers(const PlayerDto& owner, const std::vector<PlayerDto>& players) {
    return std::any_of(players.begin(), players.end(), [&owner](const PlayerDto& player) {
        // Ids count only when positive, so two records that both carry 0 do not match by Id; the
        // Uuid decides then.
        return (owner.Id > 0 && owner.Id == player.Id) || IdentityMatches(owner.Uuid, player.Uuid);
    });
}

}  // namespace

// An owner gets his own settings screen, filled at first from the lobby. Others get the member
// menu's view with room actions instead.
void RoomSettingsNavigation::ShowRoomSettings() {
    using enum RoomActionType;
    const auto lobby = ShownLobby();
    if (!lobby) return;
    if (lobby->IsLocalOwner()) {
        return ShowOwnerRoomSettings(SettingsFallbackOf(*lobby), lobby->IsTutorialLobby(),
                                     lobby->HasActionPermission(InviteToRoomViaDeepLink));
    }
    // Leaving the room is offered in every case. Leaving the table needs the Player role, so a
    // spectator sees one action, or two if he may invite.
    std::vector actions{LeaveRoom};
    if (lobby->GetEffectiveLocalUiRole() == RoleType::Player) actions.push_back(LeaveTable);
    if (lobby->IsActionVisible(InviteToRoomViaDeepLink)) actions.push_back(InviteToRoomViaDeepLink);
    auto* menu = Views().GetOrCreateView<RoomPlayerActionView>();
    menu->Initialize({"تنظیمات", actions, Bind(this, &RoomSettingsNavigation::HandleSettingsAction)});
    menu->Show();
}

// The player gets to the list whatever the server says of his exit.
Task<> RoomSettingsNavigation::HandleSettingsAction(RoomActionType action) {
    Views().CloseViews<RoomPlayerActionView>();
    if (action == RoomActionType::InviteToRoomViaDeepLink) co_await ShareInviteLinkAsync();
    if (action == RoomActionType::LeaveTable) co_await LeaveTableAsync();
    // The other choices are finished here; what follows is the exit from the room.
    if (action != RoomActionType::LeaveRoom) co_return;
    const LoadingOverlayPresenter::Scope overlay;
    // The mark has to be set while the lobby still exists, since NotifyRoomLeft disposes of it.
    PrepareRoomLeave();
    Services().voiceChat->LeaveRoom();
    co_await Services().api->ExitRoom();
    NotifyRoomLeft();
    ShowRoomList();
}

Task<> RoomSettingsNavigation::LeaveTableAsync() {
    const Result<std::string> table = co_await CurrentTableUuid(Services().api);
    if (!table) co_return Services().toast->Show(table.Message(), ToastType::Error);
    const auto left = co_await Services().api->LeaveTable(*table);
    // Only a failure is shown. Success changes nothing in the lobby from here.
    if (!left.Success) Services().toast->Show(FailureText(left), ToastType::Error);
}

Task<> RoomSettingsNavigation::ShareInviteLinkAsync() {
    const auto room = co_await Services().api->GetMyRoom();
    const std::string link =
        room.Data ? Services().inviteShareService->Generate({room.Data->RoomId, room.Data->DeeplinkCode}) : "";
    // A missing room and a link that could not be made both end here, as the link is empty in
    // either case.
    if (link.empty()) co_return Services().toast->Show(FailureText(room, "خطا در انجام عملیات"), ToastType::Error);
    InviteShareService::Share("برای ورود مستقیم به اتاق، روی لینک زیر کلیک کنید:\n" + link, "room invite link",
                              "دعوت دوستان");
}

void RoomSettingsNavigation::ShowConvertToVipSuccessPopup() {
    HandleRoomConvertedToVip();
    Services().toast->Show("اتاقت به اتاق ویژه تبدیل شد.", ToastType::Success);
}

void RoomSettingsNavigation::ShowConvertToVipFailedPopup(const std::string& message) {
    Services().toast->Show(IsBlank(message) ? "تبدیل اتاق به اتاق ویژه با خطا مواجه شد." : message, ToastType::Error);
}

void RoomSettingsNavigation::HandleRoomConvertedToVip() {
    if (const auto lobby = ShownLobby()) lobby->SetVipRoom(true);
    // Started without waiting, so the success toast does not depend on the price refresh or the
    // offer.
    ShowVipRoomSaleAsync();
}

void RoomSettingsNavigation::HandleDeepLinkAvailabilityUpdated(bool isAvailable) {
    if (const auto lobby = ShownLobby()) lobby->SetDeepLinkInviteAvailability(isAvailable);
}

void RoomSettingsNavigation::HandleExpirationUpdated(std::optional<DateTime> expiration) {
    if (const auto lobby = ShownLobby()) lobby->SetExpiration(expiration);
}

Task<> RoomSettingsNavigation::ShowVipRoomSaleAsync() {
    const auto lobby = ShownLobby();
    // The guard is held until this coroutine ends, so a call that comes meanwhile does nothing.
    // Two calls for one upgrade are possible: one from HandleRoomConvertedToVip, one from the
    // lobby's RoomUpgradedToVipReceived signal.
    const auto busy = vipSaleRefresh_.TryEnter();
    if (!lobby || !busy) co_return;
    // The table prices are renewed before the discount is offered, and the offer is skipped if the
    // lobby changed during that wait.
    co_await lobby->RefreshTablePricingAsync();
    if (lobby == ShownLobby()) co_await Services().lobbyNavigation->OfferSale(true);
}

void RoomSettingsNavigation::ShowLeaveRoomConfirm(Action onExit, Action onDelete) {
    ConfirmPopupView& popup = ConfirmPopupView::Open(
        "خروج از اتاق", "آیا میخواهید از اتاق خارج شوید؟ در این صورت مالکیت اتاق به بازیکن دیگر منتقل خواهد شد.");
    popup.SetBackCallback(Bind(&popup, &ConfirmPopupView::Close));
    const Ref<Toggle> deletes = popup.AddToggleOption("آیا اتاق بازی حذف شود؟", false);
    popup.AddButton("خروج", [deletes, onExit, onDelete] {
        // The toggle is read, and the action copied, before the popup that holds them closes. The
        // action runs last, because a confirm popup opened by it would otherwise be closed along
        // with this one.
        const Action chosen = deletes->IsOn() ? onDelete : onExit;
        Views().CloseViews<ConfirmPopupView>();
        Call(chosen);
    });
}

void RoomSettingsNavigation::PrepareRoomLeave() {
    // Cleared even when no lobby is shown, as an owner can also give up his room from the list.
    Global<RoomReturnIntent>().Clear();
    if (const auto lobby = ShownLobby()) lobby->MarkLocalPlayerLeft();
}

void RoomSettingsNavigation::CancelRoomLeave() {
    if (const auto lobby = ShownLobby()) lobby->MarkLocalPlayerStayed();
}

void RoomSettingsNavigation::NotifyRoomLeft() {
    // The id comes from the connection and not from the lobby, because
    // HandleOwnerLeaveRequestAsync gets here with no lobby open.
    Services().connection->LeaveRoom(Services().connection->LastJoinedRoomId());
    RoomMembershipPrefs::ClearJoinedRoomId();
    Services().lobbyNavigation->DisposeCurrentRoomLobby();
}

void RoomSettingsNavigation::ShowRoomList() {
    // This has to come before the lobby is disposed of, as the tutorial could not be recognised
    // afterwards. OpenLobby set both markers; for a real room the owner marker stays and leads to
    // the rejoin prompt.
    if (const auto lobby = ShownLobby(); lobby && lobby->IsTutorialLobby()) {
        RoomOwnerPrefs::ClearOwnerRoomId();
        RoomMembershipPrefs::ClearJoinedRoomId();
    }
    // After NotifyRoomLeft this finds nothing to do, but a failed opening and the end of the
    // tutorial come here directly.
    Services().lobbyNavigation->DisposeCurrentRoomLobby();
    Services().voiceChat->LeaveRoom();
    BackgroundMusicService::ResumeBackgroundMusic();
    Views().ClearCategory(ViewCategory::Shared);
    Views().ClearCategory(ViewCategory::RoomLobby);
    Views().SetCategoryActive(ViewCategory::RoomList, true);
    RevealRoomList();
    Tutorial().NotifyContext(RoomTutorialContext::RoomList);
    Tutorial().TryStartFirstRun();
    // Runs on without being waited for; it checks again for an open lobby before it asks anything.
    ShowOwnerRejoinPromptIfNeeded();
}

// Where the answer cannot be had, the marker stays for the next time.
Task<> RoomSettingsNavigation::ShowOwnerRejoinPromptIfNeeded() {
    const std::string roomId = RoomOwnerPrefs::GetOwnerRoomId();
    if (roomId.empty()) co_return;
    const auto room = co_await Services().api->GetRoomById(roomId);
    // Has three states: empty while the answer is unknown, false when the room is gone or has
    // another owner, true when it is his.
    std::optional<bool> isHis;
    // Only a 404 proves that the room is gone. With a 500, for example, and no data, isHis stays
    // empty and the marker is kept.
    if (room.StatusCode == 404) isHis = false;
    if (room.Data && room.Data->Owner) {
        const auto players = co_await Services().api->GetPlayer();
        if (players.Data) isHis = IsAmongPlayers(*room.Data->Owner, *players.Data);
    }
    // Checked again after the waits, as the player may have entered a lobby or the marker may have
    // changed in the meantime.
    if (!isHis || roomId != RoomOwnerPrefs::GetOwnerRoomId() || ShownLobby()) co_return;
    if (!*isHis) co_return RoomOwnerPrefs::ClearOwnerRoomId();

    ConfirmPopupView& popup = ConfirmPopupView::Open(
        "بازگشت به اتاق", "یک اتاق وجود دارد که شما مالک آن هستید. میخواهید دوباره به آن برگردید؟");
    popup.SetBackCallback(Bind(&popup, &ConfirmPopupView::Close));
    popup.AddButton("بله", Bind(this, [this, roomId] { OwnerRejoinAsync(roomId); }));
    popup.AddButton("خیر", Bind(this, &RoomSettingsNavigation::HandleOwnerLeaveRequestAsync), ButtonType::Secondary);
}

Task<> RoomSettingsNavigation::OwnerRejoinAsync(std::string roomId) {
    Views().CloseViews<ConfirmPopupView>();
    // Declared outside the try block, so the overlay is gone before the lobby opens with its own.
    std::optional<RoomSummary> room;
    try {
        const LoadingOverlayPresenter::Scope overlay;
        const auto rejoined = co_await Services().api->OwnerRejoin();
        if (!rejoined.Success)
            co_return Services().toast->Show(FailureText(rejoined, "بازگشت به اتاق انجام نشد."), ToastType::Error);
        // The order matters: the server takes the owner back first, then the room is entered, and
        // only then is it read.
        co_await Services().EnterRoom(roomId);
        room = co_await Services().ReadJoinedRoom(roomId);
    } catch (const Error& error) {
        co_return Services().toast->Show(Format("بازگشت به اتاق با خطا مواجه شد: {}", error.what()), ToastType::Error);
    }
    // Goes straight to ShowRoomLobby and not through ShowJoinedRoom, so a return is not counted as
    // a join.
    room ? Services().listNavigation->ShowRoomLobby(*room) : Services().listNavigation->ShowJoinFailed({});
}

// A room that he could not give up is still his, and is offered again the next time.
Task<> RoomSettingsNavigation::HandleOwnerLeaveRequestAsync() {
    Views().CloseViews<ConfirmPopupView>();
    const LoadingOverlayPresenter::Scope overlay;
    PrepareRoomLeave();
    const auto left = co_await Services().api->OwnerLeave();
    if (!left.Success) co_return Services().toast->Show(FailureText(left, "خطا در انجام عملیات"), ToastType::Error);
    // Cleared before ShowRoomList, which would otherwise look up the room just given up and might
    // offer it again.
    RoomOwnerPrefs::ClearOwnerRoomId();
    NotifyRoomLeft();
    ShowRoomList();
}

}  // namespace dezaz::rooms
