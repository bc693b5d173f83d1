/*
 * Turns table records into places in the lobby, whether the server pushes them or the lobby reads
 * them. Each record gets a number from newestRecord_ when it arrives or is asked for, and
 * tableSync_ lets one at a time be completed and applied. CompleteAndApply gathers what is missing
 * with waits, then ApplyTableState and ApplyPlaces change the state in one go without any.
 * Revisions and the maps arrived_ and departed_ keep changes that happen during those waits from
 * being overwritten by older data.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Json.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/LobbyRequests.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

// A read that was overtaken by a change of the game master is repeated, up to this many reads in
// all.
constexpr int readsOfOvertakenTable = 3;

// The pointer leads into the seat itself, so it must not outlive the table it was taken from.
const PlayerDto* PlayerOn(const TableRoomPlayerResponse& seat) {
    return seat.Player && !IsBlank(seat.Player->Uuid) ? &*seat.Player : nullptr;
}

const PlayerDto* PlayerOn(const std::optional<TableRoomPlayerResponse>& seat) {
    return seat ? PlayerOn(*seat) : nullptr;
}

}  // namespace

// All that one apply needs. It is gathered first, so that the apply itself never waits.
struct RoomLobbyViewModel::TableSnapshot {
    int number = 0;
    // Both revisions are noted when the snapshot is begun. An outdated god revision discards the
    // whole snapshot, an outdated owner revision only its owner.
    int godRevision = 0;
    int ownerRevision = 0;
    TableResponse table;
    std::optional<GetRoomResponse> room;
    // Empty when the list could not be loaded, which is not the same as a room without
    // participants.
    std::optional<std::vector<ParticipantDto>> participants;

    const PlayerDto* Owner() const {
        // The owner in the room record goes before the one in the table record.
        if (room && room->Owner && !IsBlank(room->Owner->Uuid)) return &*room->Owner;
        return table.Owner ? &*table.Owner : nullptr;
    }
};

void RoomLobbyViewModel::OnTableSync(const TableSyncEvent& event) {
    const auto table = FromJson<TableResponse>(event.Table);
    if (!table || IsBlank(table->Uuid)) return Log::Warning("[RoomLobbyViewModel] A table record could not be read.");
    newestPushedRecord_ = ++newestRecord_;
    const TableSnapshot snapshot{newestRecord_, godRevision_, ownerRevision_, *table, {}, {}};
    eventQueue_.Enqueue([this, snapshot] { return HandleTableSyncAsync(snapshot); });
}

Task<> RoomLobbyViewModel::HandleTableSyncAsync(TableSnapshot snapshot) {
    while (tableSync_.IsBusy()) co_await NextFrame();
    // If records 4 and 5 were pushed, 4 is dropped as soon as 5 has arrived. If a read with number
    // 6 was applied meanwhile, 5 is dropped too.
    if (snapshot.number < std::max(newestPushedRecord_, appliedRecord_)) co_return;
    // No wait lies between the end of the loop and this line, so no other coroutine can enter
    // first.
    const auto busy = tableSync_.TryEnter();
    co_await CompleteAndApply(std::move(snapshot));
}

Task<> RoomLobbyViewModel::SyncTableStateAsync() {
    // The owner's check names the table by its uuid. Until that is known, the whole table has to
    // be read.
    if (IsLocalOwner()) co_await ReadTable(IsBlank(tableUuid_) ? TableRead::Whole : TableRead::OwnersCheck);
}

// Only the owner checks the table all the time. The others are told of its changes.
void RoomLobbyViewModel::WatchTable() {
    if (!TalksToServer()) return;
    if (!Services().connection->IsConnected()) {
        // Events may be missed while the socket is down, so members other than the owner must read
        // the table again.
        isUpToDate_ = false;
        // By itself the socket gives up after twenty seconds without a network.
        Services().ConnectForNews();
    }
    // ReadTable would wait for its turn, and the watch would pile up reads behind a slow one.
    if (tableSync_.IsBusy()) return;
    if (IsLocalOwner()) {
        SyncTableStateAsync();
    } else if (!isUpToDate_) {
        LoadTablePlayers();
    }
}

Task<> RoomLobbyViewModel::ReadTable(TableRead read) {
    while (tableSync_.IsBusy()) co_await NextFrame();
    const auto busy = tableSync_.TryEnter();
    for (int attempt = 0; attempt < readsOfOvertakenTable && TalksToServer(); ++attempt) {
        // The number and revisions are taken before the request goes out, so that a change during
        // the wait can be noticed.
        TableSnapshot snapshot{++newestRecord_, godRevision_, ownerRevision_, {}, {}, {}};
        const auto api = Services().api;
        api->InvalidateTableCache();
        const auto table = co_await (read == TableRead::Whole ? api->GetTable() : api->SyncTable(tableUuid_));
        if (HasEnded()) break;
        if (!table.Success || !table.Data) {
            isUpToDate_ = false;
            // A missing table may mean that the player is no longer in the room, which
            // LeaveIfPutOut finds out.
            if (table.StatusCode == 404) co_await LeaveIfPutOut();
            break;
        }
        snapshot.table = *table.Data;
        if (read == TableRead::Whole) {
            api->InvalidateMyRoomCache();
            const auto room = co_await api->GetMyRoom();
            if (room.Success) snapshot.room = room.Data;
        }
        co_await CompleteAndApply(snapshot);
        // If the numbers differ, the snapshot went stale before it was applied, and the table is
        // read again.
        if (appliedRecord_ == snapshot.number) break;
    }
    co_await RefreshTableJoinRequestsAsync();
}

Task<> RoomLobbyViewModel::CompleteAndApply(TableSnapshot snapshot) {
    const auto isStale = [&] { return HasEnded() || snapshot.godRevision != godRevision_; };
    // The limits are fetched with each snapshot that carries a room record, and otherwise only
    // while none is known.
    if (!isStale() && (snapshot.room || maxTablePlayers_ + minTablePlayers_ == 0)) co_await RefreshTableConfigAsync();
    if (!isStale()) co_await LoadLocalPlayersAsync();
    if (isStale()) co_return;

    // Emptied right before the request, so arrived_ then holds just those who join while the list
    // is on its way and may be missing from it.
    arrived_ = {};
    const PlayerMap goneBefore = departed_;
    snapshot.participants = co_await LoadRoomParticipantsAsync();
    if (isStale()) co_return;
    if (snapshot.participants) {
        for (const ParticipantDto& each : *snapshot.participants) {
            // Only someone who was gone before the request and is in the list has come back. One
            // who leaves during the wait is not in goneBefore, so he stays departed although the
            // list may name him.
            if (each.Player && goneBefore.Contains(each.Player->Uuid)) departed_.Remove(each.Player->Uuid);
        }
    }
    ApplyTableState(snapshot);
}

void RoomLobbyViewModel::ApplyTableState(const TableSnapshot& snapshot) {
    const TableResponse& table = snapshot.table;
    appliedRecord_ = snapshot.number;
    // Without participants the places are only partly known. The flag stays down, and WatchTable
    // loads the table again.
    isUpToDate_ = snapshot.participants.has_value();
    if (!IsBlank(table.Uuid)) tableUuid_ = table.Uuid;
    pricing_.ApplyTablePricing(table);
    paidByPlayerId_ = PlayerOn(table.PaidBy) ? PlayerOn(table.PaidBy)->Uuid : "";
    if (snapshot.ownerRevision == ownerRevision_) SetOwnerId(snapshot.Owner() ? snapshot.Owner()->Uuid : "");
    if (snapshot.room) canInviteViaDeepLink_ = snapshot.room->DeeplinkAvailability;
    ApplyPlaces(snapshot);
    NotifyRoomStateChanged();

    if (!snapshot.room || IsBlank(snapshot.room->RoomType)) return;
    if (EqualsIgnoringCase(snapshot.room->RoomType, roomTypeIdentifier_)) return;
    roomTypeIdentifier_ = snapshot.room->RoomType;
    RoomTypeResolved.Emit(roomTypeIdentifier_);
}

void RoomLobbyViewModel::ApplyPlaces(const TableSnapshot& snapshot) {
    const PlayerDto* god = PlayerOn(snapshot.table.God);
    // Starts with those who joined during the wait, so they are not removed below.
    PlayerMap seated, ready, present = arrived_;
    for (const TableReadyPlayerResponse& entry : snapshot.table.ReadyPlayers) {
        const PlayerDto* player = PlayerOn(entry.RoomPlayer);
        if (player) seated.Put(*player);
        if (player && entry.Ready) ready.Put(*player);
    }
    // The owner gets a seat even if the table record does not list him.
    if (snapshot.Owner() && !seated.Contains(snapshot.Owner()->Uuid)) seated.Put(*snapshot.Owner());
    if (!snapshot.participants) {
        // With no list, nobody can be shown to be absent, so all known members count as present.
        present = RoomPlayers();
    } else {
        for (const ParticipantDto& each : *snapshot.participants) {
            if (!each.Player) continue;
            present.Put(*each.Player);
            // The role alone is enough for a seat. A player who is seated only by it is marked as
            // not ready below.
            if (each.Role && ToRoleType(each.Role->Name) == RoleType::Player) seated.Put(*each.Player);
        }
    }
    if (god) seated.Put(*god);

    // Removal needs both: missing from the participants and from the seats.
    for (const std::string& uuid : RoomPlayers().Keys()) {
        if (!present.Contains(uuid) && !seated.Contains(uuid)) members_.RemoveMember(uuid);
    }
    for (const auto& [uuid, player] : seated) {
        if (HasGone(uuid)) continue;
        const PlayerDto* listed = present.Find(uuid);
        const bool isGod = god && IdentityMatches(uuid, god->Uuid);
        members_.Move(listed ? MergePlayerData(*listed, player) : player,
                      isGod ? LobbyPlace::GodSeat : LobbyPlace::Table);
        members_.SetReady(uuid, ready.Contains(uuid));
    }
    for (const auto& [uuid, player] : present) {
        // Whoever is present but has no seat becomes a spectator, which also takes former table
        // players off the table.
        if (!HasGone(uuid) && !seated.Contains(uuid)) members_.Move(player, LobbyPlace::Spectator);
    }
}

Task<> RoomLobbyViewModel::RefreshTableConfigAsync() {
    const auto config = co_await Services().api->GetTableConfigList();
    if (!config.Success || !config.Data) co_return;
    // A zero says nothing about the limit, so the last known one is kept.
    if (config.Data->MaxPlayer > 0) maxTablePlayers_ = config.Data->MaxPlayer;
    if (config.Data->MinPlayer > 0) minTablePlayers_ = config.Data->MinPlayer;
}

}  // namespace dezaz::rooms
