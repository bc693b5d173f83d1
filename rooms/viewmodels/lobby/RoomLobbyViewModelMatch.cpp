/*
 * Carries the lobby from ready marks to the game server. Ready changes feed
 * CanLocalOwnerStartMatch, and the first time it holds on a ready event the owner is offered the
 * start. StartMatch only asks the server. The move itself begins in OnMatchMade, which may come
 * before the answer to that request, so isGoingToMatch_ decides who may hide the loading overlay.
 */
#include "engine/async/Tasks.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

constexpr int defaultMinReadyPlayersToStartMatch = 9;
constexpr int defaultMaxReadyPlayersToStartMatch = 12;
constexpr int gameServerAttempts = 5;
constexpr int gameServerPauseMilliseconds = 2000;
constexpr auto startFailedText = "شروع بازی ناموفق بود.";

}  // namespace

Task<> RoomLobbyViewModel::ToggleReadyState() {
    // The entry is held until the coroutine ends, so a second tap during the request does nothing.
    const auto busy = readyRequest_.TryEnter();
    if (!busy) co_return;
    // The wanted state is fixed before the waits, so the request and the local change below agree
    // even if an event alters the mark meanwhile.
    const bool isReady = !IsLocalPlayerReady();
    if (!isTutorial_) {
        const auto api = Services().api;
        const auto table = co_await CurrentTableUuid(api);
        if (!table) co_return ShowError(table.Message());
        if (HasEnded()) co_return;
        const auto answer = co_await (isReady ? api->MarkReady(*table) : api->MarkNotReady(*table));
        if (!answer.Success) co_return ShowError(FailureText(answer));
    }
    members_.SetReady(localPlayerUuid_, isReady);
    NotifyRoomStateChanged();
    ReadyButtonCooldownStarted.Emit();
}

void RoomLobbyViewModel::OnMemberReadyStateChanged(const RoomMemberChangeEvent& event) {
    members_.SetReady(event.Player.Uuid, event.IsReady);
    NotifyRoomStateChanged();
    // The exchange stands last, so the one offer is not used up by a ready event that comes while
    // the match cannot start yet.
    if (event.IsReady && CanLocalOwnerStartMatch() && !std::exchange(wasStartOffered_, true)) {
        ShowStartMatchConfirmRequested.Emit();
    }
}

int RoomLobbyViewModel::GetMinReadyPlayersToStartMatch() const {
    return minTablePlayers_ > 0 ? minTablePlayers_ : defaultMinReadyPlayersToStartMatch;
}

// The game master counts for the minimum. He takes no seat, so he does not count against the maximum.
bool RoomLobbyViewModel::CanLocalOwnerStartMatch() const {
    const int least = GetMinReadyPlayersToStartMatch();
    // The maximum is raised to the minimum, or no count could satisfy both. With no limits from
    // the server the range is 9 to 12: thirteen ready with the game master among them give 12 and
    // pass, thirteen without him do not.
    const int most = std::max(least, maxTablePlayers_ > 0 ? maxTablePlayers_ : defaultMaxReadyPlayersToStartMatch);
    const int ready = GetReadyTableParticipantCount();
    return IsLocalOwner() && ready >= least && ready - members_.IsPlayerReady(GodId()) <= most;
}

Task<> RoomLobbyViewModel::StartMatch() {
    const auto self = Shared(this);
    const auto busy = startRequest_.TryEnter();
    if (!busy || !TalksToServer()) co_return;
    LoadingOverlayPresenter::Show();
    const auto table = co_await CurrentTableUuid(Services().api);
    ApiResult<RequestActionResponse> answer;
    if (table) answer = co_await Services().api->OwnerStart(*table);
    // If OnMatchMade ran during the wait, FollowToMatch has put up the overlay for the move, and
    // hiding it here would uncover the lobby.
    if (!isGoingToMatch_) LoadingOverlayPresenter::Hide();
    // An answer that is lost on the way into the match does not matter.
    if (!answer.Success && !isGoingToMatch_)
        co_return MatchStartFailed.Emit(table ? FailureText(answer, startFailedText) : table.Message());
    RoomBasedMatchPrefs::MarkStartedFromRoom(roomId_);
    RoomBaseAnalyticsEvents::Propagate(RoomBaseAnalyticsEventType::MatchStarted);
    MatchStartSucceeded.Emit(answer.Data ? answer.Data->Detail : "");
}

void RoomLobbyViewModel::OnMatchMade(const MatchMadeEvent& event) {
    // The event also reaches members who are not in the match. They stay in the lobby and get a
    // notice.
    if (FindIf(event.Players, [this](const std::string& uuid) { return IsLocalPlayerUuid(uuid); })) {
        FollowToMatch();
    } else {
        LoadingOverlayPresenter::Hide();
        ShowMatchStartedNotAtTableRequested.Emit();
    }
}

// The game server's link opens the match by itself.
Task<> RoomLobbyViewModel::FollowToMatch() {
    isGoingToMatch_ = true;
    tableWatch_.Kill();
    Services().voiceChat->LeaveRoom();
    LoadingOverlayPresenter::Show();
    // From here on the connection has failed for a lobby that still exists, so the flag is taken
    // back and the player sees the error.
    if (co_await ConnectGameServerWithRetryAsync() || isDisposed_) co_return;
    isGoingToMatch_ = false;
    RefreshAccessState();
    LoadingOverlayPresenter::Hide();
    MatchStartFailed.Emit(startFailedText);
}

Task<bool> RoomLobbyViewModel::ConnectGameServerWithRetryAsync() {
    const auto link = Services().gameServer;
    for (int attempt = 1; attempt <= gameServerAttempts; ++attempt) {
        if (attempt > 1) co_await Delay(gameServerPauseMilliseconds);
        // Looked at again after each pause, because the player may have left or the link may have
        // come up in the meantime. Five attempts have four pauses, 8 seconds in all.
        if (isDisposed_ || hasLeft_ || link->IsConnected()) co_return link->IsConnected();
        try {
            co_await link->ConnectAsync();
        } catch (const std::exception& failure) {
            Log::Warning("[RoomLobbyViewModel] Game server connect attempt {} failed: {}", attempt, failure.what());
        }
        // A ConnectAsync that returns without an exception is not proof enough. Only the state of
        // the link counts.
        if (link->IsConnected()) co_return true;
    }
    Log::Warning("[RoomLobbyViewModel] Game server connection failed after all retry attempts.");
    co_return false;
}

}  // namespace dezaz::rooms
