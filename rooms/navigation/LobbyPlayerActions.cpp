// The menus of a lobby's members, and what their choices do.
#include "engine/base/Log.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/panels/InLobbyBubbleView.h"
#include "rooms/views/panels/InLobbyProfileView.h"
#include "rooms/views/panels/InLobbyReportView.h"
#include "rooms/views/panels/RoomPlayerActionView.h"

namespace dezaz::rooms {
namespace {

using Counted = RoomBaseAnalyticsEventType;

// An empty or blank server text falls back to a general message, so callers may pass the error on
// without looking at it.
void ShowActionFailure(const std::string& serverText = {}) {
    Services().toast->Show(IsBlank(serverText) ? "خطا در انجام عملیات" : serverText, ToastType::Error);
}

// When the menu has no actions, a menu that is still open from an earlier member is closed, so it
// cannot be taken for this one.
void ShowMemberMenu(const RoomPlayerActionViewModel& menu) {
    if (!menu.HasAvailableActions()) return Views().CloseViews<RoomPlayerActionView>();
    auto* view = Views().GetOrCreateView<RoomPlayerActionView>();
    view->Initialize(menu);
    view->Show();
    Tutorial().NotifyContext(RoomTutorialContext::PlayerAction);
}

// Mixes two sources: role and ownership describe the local player who is looking, while isGod and
// isAtTable describe the player whose entry was chosen.
RoomPlayerActionViewModel::Flags MenuFlagsFor(const RoomLobbyViewModel& lobby, const PlayerDto& player) {
    const bool isGod = IdentityMatches(lobby.GodId(), player.Uuid);
    // The god counts as at the table even when TablePlayers does not list him. For an owner who
    // opens his own entry while the room has no god, allowTransferOwnership, onlyGodActions and
    // canPromoteToGod are all true.
    return {.role = lobby.GetEffectiveLocalUiRole(),
            .isOwner = lobby.IsLocalOwner(),
            .isGod = isGod,
            .isAtTable = isGod || lobby.TablePlayers().Contains(player.Uuid),
            .allowInviteToTable = true,
            .allowTransferOwnership = lobby.IsLocalOwner(),
            .onlyGodActions = lobby.IsLocalPlayer(player),
            .canPromoteToGod = IsBlank(lobby.GodId())};
}

void ShowReportPlayer(const PlayerDto& player) {
    auto* view = Views().GetOrCreateView<InLobbyReportView>();
    view->Initialize(player.Id);
    view->Show();
}

}  // namespace

// The owner gets the full menu, for his own entry too. Other players get a small bubble with three
// fixed choices, but not for themselves and not without a place to put it.
void RoomLobbyNavigation::ShowRoomPlayerAction(const PlayerDto& player, ViewPlacement placement) {
    if (!lobby_) return;
    const Callback<RoomActionType> handler = HandlerFor(player);
    if (lobby_->IsLocalOwner()) return ShowMemberMenu({player.ProfileName, MenuFlagsFor(*lobby_, player), handler});
    if (lobby_->IsLocalPlayer(player) || !placement) return;
    // bind_front stores a copy of the handler together with its action, so each bubble button gets
    // a callback without arguments that outlives this call.
    const auto choice = [&handler](RoomActionType action) { return std::bind_front(handler, action); };
    Views().GetOrCreateView<InLobbyBubbleView>()->Open(placement,
                                                       {.showProfile = choice(RoomActionType::ViewUserProfile),
                                                        .addFriend = choice(RoomActionType::SendFriendRequest),
                                                        .report = choice(RoomActionType::ReportUser)});
    // ShowMemberMenu reports this context itself; the bubble does not pass through it, so it is
    // reported here.
    Tutorial().NotifyContext(RoomTutorialContext::PlayerAction);
}

// Unlike ShowRoomPlayerAction, this opens the menu for viewers who are not the owner as well, and
// leaves the difference to the flags.
void RoomLobbyNavigation::ShowSpectatorPlayerAction(const PlayerDto& player) {
    if (lobby_ && !lobby_->IsLocalPlayer(player))
        ShowMemberMenu({player.ProfileName, MenuFlagsFor(*lobby_, player), HandlerFor(player)});
}

void RoomLobbyNavigation::ShowSpectatorGuestPlayerAction(const PlayerDto& player) {
    using enum RoomActionType;
    if (!lobby_ || lobby_->IsLocalPlayer(player)) return;
    // The list is fixed and takes no flags, so not even an owner is offered role or table actions
    // for a guest here.
    ShowMemberMenu(
        {player.ProfileName, std::vector{SendFriendRequest, ReportUser, ViewUserProfile}, HandlerFor(player)});
}

Callback<RoomActionType> RoomLobbyNavigation::HandlerFor(const PlayerDto& player) {
    // The player is copied into the callback, because the menu stays open after the caller's
    // reference may have ended.
    return Bind(this, [this, player](RoomActionType action) { HandlePlayerAction(action, player); });
}

// The choices from both the menu and the bubble arrive here. This is a plain function, not a
// coroutine: it passes on the Task of the chosen action, or an empty one when nothing is left to
// do.
Task<> RoomLobbyNavigation::HandlePlayerAction(RoomActionType action, PlayerDto player) {
    Views().CloseViews<RoomPlayerActionView>();
    if (!lobby_) return {};
    // This has to come before the tutorial branch, which returns; after it, the tour would not
    // hear of a demotion in its own lobby.
    if (action == RoomActionType::DemoteFromGod) Tutorial().NotifyAction(RoomTutorialStepId::DemoteGod);
    // Its members are made up, and their ids may be those of real players.
    if (lobby_->IsTutorialLobby()) {
        // Demotion is the one choice that changes the tutorial lobby. The others end with the menu
        // closed, and no request is sent.
        if (action == RoomActionType::DemoteFromGod) lobby_->ApplyTutorialGodDemotedMock();
        return {};
    }
    switch (action) {
        // ShowReportPlayer returns nothing, so the comma supplies the empty Task that the function
        // has to return.
        case RoomActionType::ReportUser: return ShowReportPlayer(player), Task<>();
        case RoomActionType::SendFriendRequest: return AddFriend(player.Id);
        case RoomActionType::ViewUserProfile: return ShowPlayerProfile(player.Id);
        case RoomActionType::KickPlayer: return KickUser(player);
        case RoomActionType::BanPlayer: return BanUser(player.Id);
        case RoomActionType::PromoteToGod: return InviteAsGod(player);
        case RoomActionType::DemoteFromGod: return DemoteGod();
        case RoomActionType::TransferOwnership:
            // The owner can open his own entry with allowTransferOwnership set, so a transfer to
            // himself is dropped here.
            return lobby_->IsLocalPlayer(player) ? Task<>() : TransferOwnership(player.Id);
        case RoomActionType::KickFromTable: return lobby_->KickTablePlayer(player);
        case RoomActionType::InviteToTable: return ForceJoinTable(player);
        // The same menu view and enum also serve the room settings; LeaveRoom and LeaveTable are
        // handled in RoomSettingsNavigation.
        default: return {};
    }
}

Task<> RoomLobbyNavigation::AddFriend(int playerId) {
    const bool isSent = co_await Services().playerRoleActionService->AddFriend(playerId);
    Services().toast->Show(isSent ? "درخواست دوستی ارسال شد." : "ارسال درخواست دوستی ناموفق بود.",
                           isSent ? ToastType::Success : ToastType::Error);
}

Task<> RoomLobbyNavigation::ShowPlayerProfile(int playerId) {
    const std::optional<PlayerDto> profile = co_await Services().playerRoleActionService->GetProfile(playerId);
    // The lobby may have been closed while the profile was loading, and the panel must not open
    // without one.
    if (!lobby_) co_return;
    if (!profile) co_return ShowActionFailure();
    auto* view = Views().GetOrCreateView<InLobbyProfileView>();
    view->Initialize(*profile);
    view->Show();
}

// A game master is only taken off the table.
Task<> RoomLobbyNavigation::KickUser(PlayerDto player) {
    // lobby_ is used without a check because HandlePlayerAction has made it. The god is recognised
    // by Uuid, while the service below takes the numeric Id.
    if (IdentityMatches(lobby_->GodId(), player.Uuid)) co_return co_await lobby_->KickTablePlayer(player);
    if (!co_await Services().playerRoleActionService->KickPlayer(player.Id)) ShowActionFailure();
    RoomBaseAnalyticsEvents::Propagate(Counted::PlayerKickedOut);
}

Task<> RoomLobbyNavigation::BanUser(int playerId) {
    // Only a failure is shown; the lobby's player list is not touched here.
    if (!co_await Services().playerRoleActionService->BanPlayer(playerId)) ShowActionFailure();
}

Task<> RoomLobbyNavigation::TransferOwnership(int playerId) {
    const auto room = co_await Services().api->TransferOwnership(playerId);
    // The event is counted only after the server has agreed, and a refusal shows the server's own
    // text.
    room.Success ? RoomBaseAnalyticsEvents::Propagate(Counted::OwnershipTransferred) : ShowActionFailure(room.Error);
}

// Sends an invitation and remembers which role the player goes back to if it comes to nothing. The
// invitation's Uuid is the key to that entry.
Task<> RoomLobbyNavigation::InviteAsGod(PlayerDto player) {
    // The copy keeps this view model alive over both waits, and makes sure that the rollback is
    // registered with the lobby the invitation came from.
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    const Result<std::string> table = co_await CurrentTableUuid(Services().api);
    if (!table) co_return ShowActionFailure(table.Message());
    // Read before the request goes out, so it reflects the seat from before the invitation. A
    // local player who invites himself gets Spectator as his rollback role, even when he is
    // seated.
    const bool isSeatedGuest = !lobby->IsLocalPlayer(player) && lobby->TablePlayers().Contains(player.Uuid);
    const auto invitation = co_await Services().api->SendGodhoodRequest(*table, player.Id);
    // An answer without a Uuid counts as a failure too, since the rollback could not be found
    // again without it.
    if (!invitation.Data || IsBlank(invitation.Data->Uuid)) co_return ShowActionFailure(invitation.Error);
    lobby->RegisterPendingGodhoodRoleRollback(invitation.Data->Uuid, player,
                                              isSeatedGuest ? RoleType::Player : RoleType::Spectator);
}

Task<> RoomLobbyNavigation::AcceptGodhood(std::string requestUuid) {
    const auto table = co_await Services().api->AcceptGodhoodRequest(requestUuid);
    if (!table.Success) co_return ShowActionFailure(table.Error);
    RoomBaseAnalyticsEvents::Propagate(Counted::PlayerSelectedAsModerator);
    // The server's consent stands even when the lobby was closed during the wait; then there is
    // just no view model to update.
    if (lobby_) lobby_->PromoteLocalVisiblePlayerToGod();
}

Task<> RoomLobbyNavigation::DemoteGod() {
    // A demoted god goes back to the table, so a full table stops the demotion before the server
    // is asked.
    if (!lobby_->CanDemoteGodToTable()) {
        co_return ShowActionFailure("ظرفیت میز تکمیل است. برای برگرداندن ناظر باید یک بازیکن را از میز خارج کنید.");
    }
    const Result<std::string> table = co_await CurrentTableUuid(Services().api);
    if (!table) co_return ShowActionFailure(table.Message());
    if (const auto demoted = co_await Services().api->DemoteGod(*table); !demoted.Success)
        ShowActionFailure(demoted.Error);
}

Task<> RoomLobbyNavigation::ForceJoinTable(PlayerDto player) {
    // HandlePlayerAction is not the only way in: the view model's ForceJoinPlayerToTableRequested
    // signal is connected to this too, so it checks the lobby itself.
    if (!lobby_) co_return;
    if (!lobby_->CanAcceptNewTablePlayer(player)) {
        co_return ShowActionFailure(
            "ظرفیت میز تکمیل است. برای اضافه کردن این بازیکن باید یک نفر را به ناظر  ارتقا دهید.");
    }
    const Result<std::string> table = co_await CurrentTableUuid(Services().api);
    if (!table) co_return ShowActionFailure(table.Message());
    // The change to the player role is sent first, and the seat is requested only after that call
    // has been answered.
    co_await Services().api->ChangePlayerRole({player.Id, "player"});
    if (const auto seated = co_await Services().api->ForceJoinTable(*table, player.Id); !seated.Success)
        ShowActionFailure(seated.Error);
}

}  // namespace dezaz::rooms
