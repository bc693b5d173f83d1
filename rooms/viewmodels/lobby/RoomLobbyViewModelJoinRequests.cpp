/*
 * Carries requests for a seat both ways: the local player sends one, and the owner receives,
 * accepts or rejects those of others. Accepting takes two server calls, first the role and then
 * the request, with the player seated locally in between, so a failure of the second has to be
 * undone. An incoming request is shown from its event and then checked against the server's list.
 * Accepting and rejecting end with a sync of the table once the server has answered the request
 * itself.
 */
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/viewmodels/lobby/LobbyRequests.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

// Prefers the server's own words, and falls back when there is no data or its detail is blank.
std::string DetailOr(const ApiResult<RequestActionResponse>& answer, std::string fallback) {
    return answer.Data && !IsBlank(answer.Data->Detail) ? answer.Data->Detail : fallback;
}

}  // namespace

Task<> RoomLobbyViewModel::SubmitTableJoinRequest() {
    // Held until the method ends, waits included, so a second tap meanwhile does nothing.
    const auto busy = request_.TryEnter();
    if (!busy || !TalksToServer()) co_return;
    const auto table = co_await CurrentTableUuid(Services().api);
    if (HasEnded()) co_return;
    if (!table) co_return ShowTableJoinRequestFailedPopupRequested.Emit(table.Message());
    const auto answer = co_await Services().api->SubmitTableJoinRequest(*table);
    if (HasEnded()) co_return;
    if (!answer.Success) co_return ShowTableJoinRequestFailedPopupRequested.Emit(FailureText(answer));
    ShowTableJoinRequestSentPopupRequested.Emit();
}

Task<> RoomLobbyViewModel::AcceptTableJoinRequest(std::string requestUuid) {
    const auto busy = request_.TryEnter();
    if (!busy) co_return;
    const PlayerDto* asking = TableJoinRequests().Find(requestUuid);
    if (!asking || HasEnded()) co_return;
    // A copy, since asking points into a list that events can change during the waits below.
    const PlayerDto player = members_.Complete(*asking);
    if (!HasFreeSeat()) {
        co_return ShowTableJoinRequestFailedPopupRequested.Emit(
            "ظرفیت میز تکمیل است. برای پذیرش این درخواست باید یک بازیکن را به ناظر ارتقا دهید.");
    }
    // The tour seats him locally and never reaches the server calls.
    if (isTutorial_) {
        members_.AddPlayerToTable(player);
        co_return NotifyRoomStateChanged();
    }

    const LoadingOverlayPresenter::Scope overlay;
    // The role comes first: if it is refused, nothing has been changed here and there is nothing
    // to undo.
    const Result<> role = co_await ChangeMemberRole(player.Id, RoleType::Player);
    if (!role) co_return ShowError(role.Message());
    // He may have left while his role was being changed, and must not be seated then.
    if (HasEnded() || HasGone(player.Uuid)) co_return;
    members_.AddPlayerToTable(player);
    NotifyRoomStateChanged();

    const auto answer = co_await Services().api->AcceptTableJoinRequest(requestUuid);
    if (HasEnded()) co_return;
    if (answer.Success) {
        ShowTableJoinRequestResultToastRequested.Emit(DetailOr(answer, "درخواست تایید شد."), ToastType::Success);
    } else {
        ShowError(FailureText(answer));
        // Must finish before the sync below, so that the table is not read while his role is still
        // that of a player.
        co_await UndoAccept(requestUuid, player);
    }
    co_await SyncTableStateAsync();
}

Task<> RoomLobbyViewModel::UndoAccept(std::string requestUuid, PlayerDto player) {
    // If the server keeps him as a player, the local seat is left to the sync that follows. If he
    // has gone, putting him among the spectators would bring him back.
    if (!co_await ChangeMemberRole(player.Id, RoleType::Spectator) || HasGone(player.Uuid)) co_return;
    members_.AddSpectator(player);
    members_.AddTableJoinRequest(requestUuid, player);
    NotifyRoomStateChanged();
}

Task<> RoomLobbyViewModel::RejectTableJoinRequest(std::string requestUuid) {
    const auto busy = request_.TryEnter();
    if (!busy) co_return;
    if (!TalksToServer() || IsBlank(requestUuid)) co_return;
    const LoadingOverlayPresenter::Scope overlay;
    const auto answer = co_await Services().api->RejectTableJoinRequest(requestUuid);
    if (!answer.Success) co_return ShowError(FailureText(answer));
    ShowTableJoinRequestResultToastRequested.Emit(DetailOr(answer, "درخواست رد شد."), ToastType::Success);
    // The request stays in the list until the server has agreed, so a failed rejection can be
    // tried again.
    members_.RemoveTableJoinRequest(requestUuid);
    NotifyRoomStateChanged();
    co_await SyncTableStateAsync();
}

Task<> RoomLobbyViewModel::HandleTableJoinRequestAddedAsync(TableJoinRequestEvent event) {
    if (IsBlank(event.RequestUuid)) co_return;
    // Joined, the two ids are blank only when both are. Such a player cannot be looked up, and
    // only the list read below can supply him.
    if (!IsBlank(event.Player.Uuid + event.Player.VelkorId)) {
        const PlayerDto player = co_await ResolvePlayerAsync(event.Player);
        // Asked after the wait, as a list read may have added the request meanwhile, and before
        // the adding, which would make the answer always false. An event that comes twice is thus
        // announced once.
        const bool isNew = !TableJoinRequests().Contains(event.RequestUuid);
        members_.AddTableJoinRequest(event.RequestUuid, player);
        NotifyRoomStateChanged();
        if (isNew) TableJoinRequestAdded.Emit();
    }
    co_await RefreshTableJoinRequestsAsync();
}

void RoomLobbyViewModel::OnTableJoinRequestRejected(const RoomMemberChangeEvent& event) {
    const std::string uuid = members_.Complete(event.Player).Uuid;
    // A rejection that names nobody, even after completion from the member lists, is taken as the
    // local player's own.
    if (IsBlank(uuid) || IsLocalPlayerUuid(uuid)) ShowError("درخواست بازی شما رد شد.");
}

Task<> RoomLobbyViewModel::RefreshTableJoinRequestsAsync() {
    // Only the owner's lobby reads the list. For others the method ends here.
    if (!TalksToServer() || !IsLocalOwner()) co_return;
    const int read = ++newestRequestRead_;
    const auto requests = co_await FetchDesiredTableJoinRequestsAsync();
    // With reads 1 and 2 under way the counter is 2, so the answer to 1 is dropped even if it
    // comes last. A failed read leaves the list as it was.
    if (!requests || HasEnded() || read != newestRequestRead_) co_return;
    members_.SyncTableJoinRequests(*requests);
    NotifyRoomStateChanged();
}

}  // namespace dezaz::rooms
