/*
 * Builds the lobby, ties it to the realtime events and decides when its state is announced. The
 * constructor connects the events, so they can arrive before InitializeBindings starts the first
 * loads. Plain handlers run at once, while those that return a Task go through eventQueue_.
 * Changes end in NotifyRoomStateChanged, which stays silent when nothing in the announced picture
 * differs. RefreshAccessState keeps the table watch and the stored owner mark in step with the
 * owner and the lobby's end.
 */
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/tween/Tweens.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/viewmodels/RoomNameSync.h"

namespace dezaz::rooms {
namespace {

// Length in seconds of one loop of the table watch, and so the time between two calls of
// WatchTable.
constexpr float tableWatchIntervalSeconds = 8;

}  // namespace

// The tour's lobby returns before it learns the local player's uuid or connects to realtime
// events. isTutorial_ reads the member roomId_, as the parameter has been moved from by then.
RoomLobbyViewModel::RoomLobbyViewModel(std::string roomId, std::string roomName, std::string hostName,
                                       RoleType memberRole, bool isPrivate, std::optional<DateTime> expirationTimeUtc)
    : roomId_(std::move(roomId)),
      hostName_(std::move(hostName)),
      roleAtEntry_(memberRole),
      isPrivate_(isPrivate),
      isTutorial_(EqualsIgnoringCase(roomId_, tutorialRoomId)),
      roomName_(std::move(roomName)),
      expirationTimeUtc_(expirationTimeUtc) {
    request_.Changed().Connect(this, [this](bool isSending) { RequestSendingChanged.Emit(isSending); });
    readyRequest_.Changed().Connect(this, [this](bool isSending) { ReadyRequestSendingChanged.Emit(isSending); });
    if (isTutorial_) return;
    localPlayerUuid_ = Services().player.PlayerUuid;
    BindRealtime();
}

template <class Event>
void RoomLobbyViewModel::Listen(Signal<const Event&>& stream, void (RoomLobbyViewModel::*handler)(const Event&)) {
    stream.Connect(this, [this, handler](const Event& event) {
        // Holds the lobby until the handler returns, even if the handler makes its last other
        // holder let go.
        const auto self = Shared(this);
        if (!HasEnded() && IsSameRoom(event.RoomId)) (this->*handler)(event);
    });
}

template <class Event>
void RoomLobbyViewModel::Listen(Signal<const Event&>& stream, Task<> (RoomLobbyViewModel::*queuedHandler)(Event)) {
    stream.Connect(this, [this, queuedHandler](const Event& event) {
        const auto self = Shared(this);
        if (!IsSameRoom(event.RoomId)) return;
        // The job keeps its own copy of the event, since the reference dies with the signal call.
        // HasEnded is asked when the job's turn comes, not now: the lobby may end while earlier
        // jobs run, and the job is then an empty Task.
        eventQueue_.Enqueue([=, this] { return HasEnded() ? Task<>() : (this->*queuedHandler)(event); });
    });
}

void RoomLobbyViewModel::BindRealtime() {
    using Lobby = RoomLobbyViewModel;
    auto& events = *Services().events;
    // The handler's return type picks the overload of Listen: void runs at once, Task<> is queued.
    Listen(events.MemberJoined, &Lobby::OnMemberJoined);
    Listen(events.MemberLeft, &Lobby::OnMemberLeft);
    Listen(events.MemberKicked, &Lobby::OnMemberLeft);
    Listen(events.MemberBanned, &Lobby::OnMemberBanned);
    Listen(events.PlayerGrantedSeat, &Lobby::AddPlayerGrantedSeatAsync);
    Listen(events.PlayerRevokedSeat, &Lobby::HandlePlayerRevokedSeatAsync);
    Listen(events.PlayerRoleChanged, &Lobby::OnPlayerRoleChanged);
    Listen(events.TablePlayerKicked, &Lobby::OnTablePlayerKicked);
    Listen(events.MemberReadyStateChanged, &Lobby::OnMemberReadyStateChanged);
    Listen(events.OwnershipChanged, &Lobby::OnOwnershipChanged);
    Listen(events.RoomInfoUpdated, &Lobby::OnRoomInfoUpdated);
    Listen(events.RoomUpgraded, &Lobby::HandleRoomUpgradedAsync);
    Listen(events.RoomFeePaid, &Lobby::HandleRoomFeePaidAsync);
    Listen(events.RoomClosed, &Lobby::OnRoomClosed);
    Listen(events.TableJoinRequestAdded, &Lobby::HandleTableJoinRequestAddedAsync);
    Listen(events.TableJoinRequestRejected, &Lobby::OnTableJoinRequestRejected);
    Listen(events.TableSync, &Lobby::OnTableSync);
    Listen(events.BeingGodRequest, &Lobby::OnBeingGodRequest);
    Listen(events.BeingGodRejected, &Lobby::HandleBeingGodRejectedAsync);
    Listen(events.GodAdded, &Lobby::OnGodAdded);
    Listen(events.GodDemoted, &Lobby::OnGodRemoved);
    Listen(events.MatchMade, &Lobby::OnMatchMade);
    // These signals hand over no event with a RoomId, so they cannot go through Listen and get
    // none of its checks.
    events.RoomRemoved.Connect(this, &Lobby::OnRoomRemoved);
    events.RoomJoined.Connect(this, [this] { HandleRoomJoinedAsync(); });
    Global<RoomNameSync>().RoomNameChanged.Connect(this, [this](const std::string& name) {
        if (!isDisposed_) SetRoomName(name);
    });
    reactions_.Listen(roomId_);
}

void RoomLobbyViewModel::InitializeBindings() {
    if (IsBlank(roomId_)) {
        return Log::Warning("[RoomLobbyViewModel] InitializeBindings returned because RoomId is empty.");
    }
    RoomNameChanged.Emit(roomName_);
    ExpirationChanged.Emit(expirationTimeUtc_);
    // The name and the expiration are sent on each call, so a screen that binds again gets them,
    // but the loads below run once. The exchange comes first and marks the tour's lobby as started
    // too.
    if (std::exchange(hasStarted_, true) || !TalksToServer()) return;
    LoadLocalPlayersAsync();
    LoadTablePlayers();
    ConnectGameServerWithRetryAsync();
    RefreshAccessState();
}

void RoomLobbyViewModel::Dispose() {
    isDisposed_ = true;
    tableWatch_.Kill();
    reactions_.Dispose();
}

bool RoomLobbyViewModel::IsSameRoom(std::string_view roomId) const {
    // A lobby with a blank id takes the events of every room.
    return IsBlank(roomId_) || EqualsIgnoringCase(roomId_, roomId);
}

int RoomLobbyViewModel::RoomMemberCount() const {
    // The owner counts even when the list lacks him, unless he has gone: 4 listed players and an
    // unlisted owner make 5.
    return RoomPlayers().Count() + (!IsBlank(ownerId_) && !RoomPlayers().Contains(ownerId_) && !HasGone(ownerId_));
}

void RoomLobbyViewModel::NotifyRoomStateChanged() {
    // The values fill Appearance by position. Two neighbours of one type, such as the owner's and
    // the local player's uuid, would swap without a compile error.
    Appearance now{members_.Revision(), ownerId_,           localPlayerUuid_, ReadyActionPrice(),   minTablePlayers_,
                   maxTablePlayers_,    IsReadyPricePaid(), isVip_,           canInviteViaDeepLink_};
    if (isDisposed_ || now == announced_) return;
    // Stored before the signal goes out, so a handler that calls back in finds nothing new and
    // does not start a loop.
    announced_ = std::move(now);
    RoomStateChanged.Emit();
}

void RoomLobbyViewModel::SetOwnerId(std::string ownerId) {
    ownerId_ = std::move(ownerId);
    RefreshAccessState();
}

void RoomLobbyViewModel::RefreshAccessState() {
    if (!TalksToServer()) return tableWatch_.Kill();
    if (!tableWatch_.IsActive()) {
        // A tween with nothing to move serves as a timer: it loops without end, and each finished
        // loop calls WatchTable.
        tableWatch_ = Tweens::Custom(this, tableWatchIntervalSeconds, {}).SetLoops(Tween::endless);
        tableWatch_.OnStepComplete([this] { WatchTable(); });
    }
    const bool isOwner = IsLocalOwner();
    // While the owner is unknown the mark is left alone. isMarkedAsOwner_ starts empty, which
    // equals neither true nor false, so the first known owner always leads to a write. Later calls
    // write only when the answer flips.
    if (IsBlank(ownerId_) || std::exchange(isMarkedAsOwner_, isOwner) == isOwner) return;
    isOwner ? RoomOwnerPrefs::SetOwnerRoomId(roomId_) : RoomOwnerPrefs::ClearOwnerRoomId();
}

}  // namespace dezaz::rooms
