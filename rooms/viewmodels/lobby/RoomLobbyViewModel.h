/*
 * Declares the lobby's view model, which joins the member lists, the prices and the reactions of
 * one room and tells screens of changes through inherited signals. Realtime events and server
 * answers change the private state, and NotifyRoomStateChanged then compares an Appearance with
 * the last one announced. Answers can arrive out of order, so revision and read counters decide
 * which still count. Busy flags keep a second request from starting beside a running one. Once
 * HasEnded is true, events passed through Listen change nothing more.
 */
#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "engine/tween/Tween.h"
#include "rooms/domain/RoomAccessProfile.h"
#include "rooms/domain/RoomEvents.h"
#include "rooms/rest/TableRecords.h"
#include "rooms/service/BusyFlag.h"
#include "rooms/viewmodels/lobby/ReactionViewModel.h"
#include "rooms/viewmodels/lobby/RoomLobbySignals.h"
#include "rooms/viewmodels/lobby/RoomPricingViewModel.h"
#include "rooms/viewmodels/lobby/SerialQueue.h"
#include "rooms/viewmodels/lobby/TableManagementViewModel.h"

namespace dezaz::rooms {

// The state of one room's lobby, kept equal to the server's. Each group below has a source file of its name.
//
// Dispose is not its death: the navigation and running tasks keep it. So after each wait, work asks HasEnded.
class RoomLobbyViewModel final : public Object, public RoomLobbyStateSignals, public RoomLobbyRequestSignals {
public:
    // AlreadyPaid and InsufficientBalance are told apart from Failed by the status code of the
    // server's answer.
    enum class PayForAllResult { Failed, Success, AlreadyPaid, InsufficientBalance };

    // The room of the guided tour gives a lobby that never talks to a server.
    RoomLobbyViewModel(std::string roomId, std::string roomName, std::string hostName, RoleType memberRole,
                       bool isPrivate, std::optional<DateTime> expirationTimeUtc);

    // Only the first call starts the loads and the link to the game server.
    void InitializeBindings();
    // Silences RoomStateChanged, stops the table watch and ends the reactions. The event
    // connections stay, and their handlers are held back by HasEnded.
    void Dispose();
    // Any one of the three is enough: the lobby was disposed, the player left, or he is on his way
    // to the match. An exit that is taken back can make this false again, so do not store the
    // answer across a wait.
    bool HasEnded() const { return isDisposed_ || hasLeft_ || isGoingToMatch_; }
    bool IsTutorialLobby() const { return isTutorial_; }
    const TableManagementViewModel& Members() const { return members_; }
    const PlayerMap& RoomPlayers() const { return members_.RoomPlayers(); }
    const PlayerMap& TablePlayers() const { return members_.TablePlayers(); }
    const PlayerMap& TableJoinRequests() const { return members_.TableJoinRequests(); }
    // Counts an owner who is known and has not gone, even when RoomPlayers does not list him.
    int RoomMemberCount() const;
    const std::string& OwnerId() const { return ownerId_; }
    bool IsLocalOwner() const { return IsLocalPlayerUuid(ownerId_); }
    bool IsLocalPlayerUuid(std::string_view uuid) const { return IdentityMatches(uuid, localPlayerUuid_); }
    bool IsLocalPlayer(const PlayerDto& player) const { return IsLocalPlayerUuid(player.Uuid); }
    // True during a payment, a price read before one, or the sending, accepting or rejecting of a
    // join request, as these share one flag.
    bool IsRequestSending() const { return request_.IsBusy(); }
    ReactionViewModel& Reactions() { return reactions_; }

    // Room
    const std::string& RoomId() const { return roomId_; }
    const std::string& RoomName() const { return roomName_; }
    const std::string& HostName() const { return hostName_; }
    const std::string& RoomTypeIdentifier() const { return roomTypeIdentifier_; }
    std::optional<DateTime> ExpirationTimeUtc() const { return expirationTimeUtc_; }
    bool IsPrivate() const { return isPrivate_; }
    bool IsVip() const { return isVip_; }
    bool CanInviteViaDeepLink() const { return canInviteViaDeepLink_; }
    void SetVipRoom(bool isVip);
    void SetExpiration(std::optional<DateTime> expirationTimeUtc);
    void SetDeepLinkInviteAvailability(bool canInvite);
    Task<> RefreshCurrentRoomAsync();

    // Actions
    RoleType GetEffectiveLocalUiRole() const;
    bool HasActionPermission(RoomActionType action) const;
    // Permission alone, except for the deep link invitation, which also needs
    // canInviteViaDeepLink_.
    bool IsActionVisible(RoomActionType action) const;
    void RequestAction(RoomActionType action);
    void ShowRoomInspector() { ShowRoomInspectorRequested.Emit(); }

    // TableSync
    void LoadTablePlayers() { RefreshTablePricingAsync(); }
    // Hands back the read's own Task, so a caller can wait for it. LoadTablePlayers starts the
    // same read and does not wait.
    Task<> RefreshTablePricingAsync() { return ReadTable(TableRead::Whole); }
    Task<> SyncTableStateAsync();

    // Seats
    bool CanAcceptNewTablePlayer(const PlayerDto& player) const;
    bool CanKickTablePlayer(const PlayerDto& player) const;
    // He stays in the room. A game master is demoted first.
    Task<> KickTablePlayer(PlayerDto player);
    Task<> ForceOwnerToTable(std::optional<PlayerDto> announcedOwner = {});
    void SetForceJoinRoom(bool forceJoin);

    // JoinRequests
    Task<> SubmitTableJoinRequest();
    Task<> AcceptTableJoinRequest(std::string requestUuid);
    Task<> RejectTableJoinRequest(std::string requestUuid);

    // GameMaster
    const std::string& GodId() const { return members_.GodId(); }
    bool IsLocalGod() const { return IsLocalPlayerUuid(GodId()); }
    // A demoted game master moves to the table and needs a free seat there. Without a game master
    // there is nobody to seat, so the answer is true.
    bool CanDemoteGodToTable() const { return GodId().empty() || HasFreeSeat(); }
    void RegisterPendingGodhoodRoleRollback(const std::string& requestUuid, const PlayerDto& player,
                                            RoleType originalRole);
    // Changes the local lists only. Gives false when the local player is not among RoomPlayers.
    bool PromoteLocalVisiblePlayerToGod();

    // Fees
    bool KnowsPrices() const { return pricing_.HasEntryCost(); }
    bool IsReadyPricePaid() const { return pricing_.IsReadyPricePaid(); }
    // Depends on where the local player sits, so a move to or from the game master's seat can
    // change it without any new price from the server.
    LobbyPrice ReadyActionPrice() const { return IsLocalGod() ? pricing_.GodPrice() : pricing_.SeatPrice(); }
    // Depends on the largest number of players and on whether there is a game master, so it can
    // change while the player is being asked to confirm it.
    LobbyPrice PayForAllPrice() const { return pricing_.TablePrice(maxTablePlayers_, !GodId().empty()); }
    int ReadyActionDiscountPercent() const { return pricing_.DiscountPercent(); }
    void SetReadyActionDiscount(int percent);
    // Shows the reason for Failed itself.
    Task<PayForAllResult> PayForAllTable();

    // Match
    bool IsLocalPlayerReady() const { return members_.IsPlayerReady(localPlayerUuid_); }
    int GetReadyTableParticipantCount() const { return members_.ReadyPlayerCount(); }
    int GetMinReadyPlayersToStartMatch() const;
    bool CanLocalOwnerStartMatch() const;
    Task<> StartMatch();
    // While this is true HasEnded is true as well, so the lobby takes no more actions or room
    // events.
    bool IsTransitioningToGameplayAfterMatchMade() const { return isGoingToMatch_; }

    // Leaving
    void RequestLeaveRoom(bool clearOwnerRoomCache, bool useOwnerLeave, bool disconnectRealtime);
    // For a screen that ends without being closed. Nothing when the lobby has ended already.
    void LeaveWithScreen();
    void MarkLocalPlayerLeft();
    // For an exit that the server refused.
    void MarkLocalPlayerStayed();

    // Tutorial
    void ApplyTutorialOwnerLobbyMock(std::string playerUuid, std::string playerName, int playerId);
    Task<> ApplyTutorialFilledTableMock();
    Task<> ApplyTutorialReadyPlayersMock();
    Task<> ApplyTutorialFewerPlayersMock(int targetTablePlayers);
    // Each in its turn, so that those who sit down late get ready too.
    Task<> ApplyTutorialCompleteTableMock();
    void ApplyTutorialGodMock();
    void ApplyTutorialGodDemotedMock();

private:
    enum class TableRead { Whole, OwnersCheck };
    struct TableSnapshot;
    // What RoomStateChanged stands for, taken as values. A new piece of state that screens read
    // after that signal needs a field here and a value in NotifyRoomStateChanged, or its change
    // alone is never announced.
    struct Appearance {
        // Stands in for the member lists, which are thus compared by one number and not player by
        // player.
        int membersRevision = 0;
        std::string ownerId, localPlayerUuid;
        LobbyPrice price;
        int minPlayers = 0, maxPlayers = 0;
        bool isPaid = false, isVip = false, canInvite = false;
        bool operator==(const Appearance&) const = default;
    };
    // Whom to give back which role when he turns down the invitation to be game master.
    struct RoleRollback {
        PlayerDto player;
        RoleType role;
    };

    // The guard before server work: false for the tour's lobby throughout, and for others from the
    // moment they end.
    bool TalksToServer() const { return !isTutorial_ && !HasEnded(); }
    bool IsSameRoom(std::string_view roomId) const;
    void BindRealtime();
    // These two pass over the events of other rooms, and all events once the lobby has ended.
    template <class Event>
    void Listen(Signal<const Event&>& stream, void (RoomLobbyViewModel::*handler)(const Event&));
    // Chosen for handlers that return a Task. They take the event by value, because the signal's
    // reference is gone before a queued handler has finished.
    template <class Event>
    void Listen(Signal<const Event&>& stream, Task<> (RoomLobbyViewModel::*queuedHandler)(Event));
    void NotifyRoomStateChanged();
    void SetOwnerId(std::string ownerId);
    void RefreshAccessState();
    // Despite the signal's name this shows any error as a toast, those about fees included.
    void ShowError(const std::string& text) { ShowTableJoinRequestResultToastRequested.Emit(text, ToastType::Error); }

    // Room
    void SetRoomName(const std::string& name);
    void SyncRoomSummary(const RoomSummary& room);
    void OnRoomInfoUpdated(const RoomInfoUpdatedEvent& event);
    Task<> HandleRoomUpgradedAsync(RoomSummary room);
    Task<> HandleRoomJoinedAsync();

    // TableSync
    void OnTableSync(const TableSyncEvent& event);
    Task<> HandleTableSyncAsync(TableSnapshot snapshot);
    Task<> ReadTable(TableRead read);
    Task<> CompleteAndApply(TableSnapshot snapshot);
    void ApplyTableState(const TableSnapshot& snapshot);
    void ApplyPlaces(const TableSnapshot& snapshot);
    Task<> RefreshTableConfigAsync();
    void WatchTable();

    // Members
    Task<> LoadLocalPlayersAsync();
    Task<PlayerDto> ResolvePlayerAsync(PlayerDto player);
    // Asked again after waits, so that a slow answer does not bring back somebody who left in the
    // meantime.
    bool HasGone(std::string_view uuid) const { return departed_.Contains(uuid); }
    void OnMemberJoined(const RoomMemberChangeEvent& event);
    Task<> WelcomeMember(PlayerDto player);
    void OnOwnershipChanged(const RoomOwnershipChangedEvent& event);
    Task<> TakeOverRoom(PlayerDto previous, PlayerDto next);

    // Seats
    bool HasFreeSeat() const;
    void TryForceJoinToTable(const PlayerDto& player);
    Task<Result<>> TakeOffTable(PlayerDto player);
    Task<> AddPlayerGrantedSeatAsync(RoomMemberChangeEvent event);
    Task<> HandlePlayerRevokedSeatAsync(RoomMemberChangeEvent event);
    void OnPlayerRoleChanged(const PlayerRoleChangedEvent& event);
    void OnTablePlayerKicked(const RoomMemberChangeEvent& event);

    // JoinRequests
    Task<> UndoAccept(std::string requestUuid, PlayerDto player);
    Task<> HandleTableJoinRequestAddedAsync(TableJoinRequestEvent event);
    void OnTableJoinRequestRejected(const RoomMemberChangeEvent& event);
    Task<> RefreshTableJoinRequestsAsync();

    // GameMaster
    void OnBeingGodRequest(const GodhoodRealtimeEvent& event);
    Task<> HandleBeingGodRejectedAsync(GodhoodRealtimeEvent event);
    // Does nothing unless the local player owns the room, and never touches his own role.
    Task<> RestoreRole(PlayerDto player, RoleType role);
    void OnGodAdded(const GodhoodRealtimeEvent& event);
    // The revision is the value of godRevision_ when the event came. If the counter has moved on
    // by the end of the wait, the result is dropped.
    Task<> HandleGodAddedAsync(PlayerDto player, int revision);
    void OnGodRemoved(const GodhoodRealtimeEvent& event);

    // Fees
    Task<> HandlePayGameFeeAsync();
    Task<> HandleRoomFeePaidAsync(RoomMemberChangeEvent event);

    // Match
    Task<> ToggleReadyState();
    void OnMemberReadyStateChanged(const RoomMemberChangeEvent& event);
    void OnMatchMade(const MatchMadeEvent& event);
    Task<> FollowToMatch();
    Task<bool> ConnectGameServerWithRetryAsync();

    // Leaving
    Task<> LeaveRoomAsync(bool clearOwnerRoomCache, bool useOwnerLeave, bool disconnectRealtime);
    void OnMemberRemoved(const RoomMemberChangeEvent& event, const Signal<>& ownNotice);
    void OnMemberLeft(const RoomMemberChangeEvent& event);
    void OnMemberBanned(const RoomMemberChangeEvent& event);
    void OnRoomClosed(const RoomMemberChangeEvent& event);
    void OnRoomRemoved(const std::string& roomId);
    Task<> LeaveIfPutOut();

    // Tutorial
    Task<> ShowOwnAvatarInTutorial();

    // Must stay declared ahead of isTutorial_, whose initial value is worked out from this member.
    const std::string roomId_;
    const std::string hostName_;
    // Serves as the local role until the first table record has been applied. After that the
    // player's place decides.
    const RoleType roleAtEntry_;
    const bool isPrivate_;
    const bool isTutorial_;
    std::string roomName_;
    std::string roomTypeIdentifier_;
    std::optional<DateTime> expirationTimeUtc_;
    bool isVip_ = false;
    bool canInviteViaDeepLink_ = false;
    bool isForceJoinRoom_ = false;

    // The constructor leaves this empty in the tour's lobby, which has no signed-in player to ask
    // for.
    std::string localPlayerUuid_;
    // Change it through SetOwnerId, which also brings the stored owner mark and the table watch up
    // to date.
    std::string ownerId_;
    std::string tableUuid_;
    // Holds the payer's Uuid, not his numeric Id.
    std::string paidByPlayerId_;
    // Both are 0 until they are loaded.
    int minTablePlayers_ = 0;
    int maxTablePlayers_ = 0;
    TableManagementViewModel members_;
    RoomPricingViewModel pricing_;
    // The price the player was last asked to confirm. PayForAllTable refuses when it no longer
    // matches, and skips the comparison while this is empty.
    std::optional<LobbyPrice> quotedTablePrice_;
    ReactionViewModel reactions_;
    Appearance announced_;

    // What events said while a list was on its way holds over that list.
    PlayerMap arrived_;
    // HasGone looks here.
    PlayerMap departed_;
    // Raised when a game master is added or removed. With an addition numbered 1 still being
    // looked up, a removal makes this 2, and the addition is dropped when its answer comes.
    int godRevision_ = 0;
    int ownerRevision_ = 0;
    // Number of the latest read of the join requests. An answer counts only if its own number
    // still equals this one.
    int newestRequestRead_ = 0;
    // Table records are numbered as they arrive or are asked for.
    int newestRecord_ = 0;
    int newestPushedRecord_ = 0;
    // While this is 0 no record has been applied, and the local role is the one from entry.
    int appliedRecord_ = 0;
    // Nothing may have been missed since the last record.
    bool isUpToDate_ = false;

    // By the invitation's uuid, in lower case.
    std::map<std::string, RoleRollback> pendingGodhoodRoleRollbacks_;
    // When the demoted game master has this uuid, OnGodRemoved does not ask for the role of player
    // for him, since he is about to give up his place at the table.
    std::string leavingTableUuid_;
    // What was last written to RoomOwnerPrefs. Empty means nothing yet, which is why it is not a
    // plain bool: false would hide the first clearing of an old mark.
    std::optional<bool> isMarkedAsOwner_;
    // Set by the first InitializeBindings and keeps later calls from loading again.
    bool hasStarted_ = false;
    bool hasLoadedLocalPlayers_ = false;
    bool wasStartOffered_ = false;
    bool isGoingToMatch_ = false;
    bool hasLeft_ = false;
    bool hasRequestedLeaveRoom_ = false;
    bool isDisposed_ = false;

    // Shared by the fee and join request work, so only one of these runs at a time and a second
    // try ends without effect.
    BusyFlag request_;
    BusyFlag readyRequest_;
    BusyFlag startRequest_;
    BusyFlag roomRefresh_;
    BusyFlag tableSync_;
    // Holds the events whose handlers wait for the server. Plain handlers do not pass through it
    // and can run between two steps of a queued one.
    SerialQueue eventQueue_;
    // Killed by Dispose, and by RefreshAccessState when the lobby no longer talks to a server.
    Tween tableWatch_;
};

}  // namespace dezaz::rooms
