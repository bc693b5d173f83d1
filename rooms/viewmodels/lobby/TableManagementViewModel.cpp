/*
 * Keeps the members of a room, their places, ready marks and seat requests in step with each
 * other. godId_ and tablePlayers_ decide a member's place, and whoever is in neither is a
 * spectator. AddPlayerToTable and AddSpectator lead to Move, which stores the record first and
 * then drops what the new place rules out. Changes raise revision_, while a repeated update that
 * looks the same leaves it alone.
 */
#include "rooms/viewmodels/lobby/TableManagementViewModel.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::rooms {
namespace {

// A record that differs in other fields is still stored, but does not raise the revision.
bool LooksAlike(const PlayerDto& left, const PlayerDto& right) {
    return left.Id == right.Id && left.ProfileName == right.ProfileName &&
           left.Avatar.Current == right.Avatar.Current && BuildClanTag(left) == BuildClanTag(right) &&
           left.ProfileTheme() == right.ProfileTheme();
}

}  // namespace

std::vector<PlayerDto> TableManagementViewModel::Spectators() const {
    std::vector<PlayerDto> spectators;
    for (const auto& [uuid, player] : roomPlayers_) {
        if (PlaceOf(uuid) == LobbyPlace::Spectator) spectators.push_back(player);
    }
    return spectators;
}

LobbyPlace TableManagementViewModel::PlaceOf(std::string_view uuid) const {
    if (IdentityMatches(uuid, godId_)) return LobbyPlace::GodSeat;
    return tablePlayers_.Contains(uuid) ? LobbyPlace::Table : LobbyPlace::Spectator;
}

bool TableManagementViewModel::IsPlayerReady(std::string_view uuid) const {
    return Contains(readyPlayers_, ToLower(uuid));
}

PlayerDto TableManagementViewModel::Complete(const PlayerDto& player) const {
    const PlayerDto* held = roomPlayers_.Find(player.Uuid);
    // A request for a seat names its player by his account alone.
    if (IsBlank(player.Uuid)) {
        const auto* entry = FindIf(
            roomPlayers_, [&](const auto& member) { return IdentityMatches(member.player.VelkorId, player.VelkorId); });
        if (entry) held = &entry->player;
    }
    // A stranger's record comes back as it was given.
    return held ? MergePlayerData(player, *held) : player;
}

void TableManagementViewModel::AddMember(const PlayerDto& player) {
    if (IsBlank(player.Uuid)) return;
    const PlayerDto* held = roomPlayers_.Find(player.Uuid);
    PlayerDto record = held ? MergePlayerData(player, *held) : player;
    // Compared before Put, because held points at the entry that Put renews.
    revision_ += !held || !LooksAlike(*held, record);
    // The table has its own entry for him, which is renewed along with the room's.
    if (tablePlayers_.Contains(record.Uuid)) tablePlayers_.Put(record);
    roomPlayers_.Put(record);
}

void TableManagementViewModel::Move(const PlayerDto& player, LobbyPlace place) {
    // Copied because the caller may pass a reference into these maps, whose entries are replaced
    // or erased below.
    const std::string uuid = player.Uuid;
    if (IsBlank(uuid)) return;
    // Also makes a newcomer a member, so that the lookup for the table below finds a record.
    AddMember(player);
    const LobbyPlace from = PlaceOf(uuid);
    if (from == place) return;

    ++revision_;
    tablePlayers_.Remove(uuid);
    if (from == LobbyPlace::GodSeat) godId_.clear();
    if (place == LobbyPlace::Spectator) return SetReady(uuid, false);

    RemoveRequestsOf(uuid);
    if (place == LobbyPlace::Table) return tablePlayers_.Put(*roomPlayers_.Find(uuid));
    // Has to run before godId_ is overwritten. With A on the game master's seat and B at the
    // table, moving B there takes B off the table, puts A at it and then names B.
    if (const PlayerDto* former = GodPlayer()) tablePlayers_.Put(*former);
    godId_ = uuid;
}

void TableManagementViewModel::AddPlayerToTable(const PlayerDto& player) {
    // The check comes before Move, so the game master's record is not renewed here either.
    if (PlaceOf(player.Uuid) != LobbyPlace::GodSeat) Move(player, LobbyPlace::Table);
}

void TableManagementViewModel::AddSpectator(const PlayerDto& player) {
    if (PlaceOf(player.Uuid) != LobbyPlace::GodSeat) Move(player, LobbyPlace::Spectator);
}

// Taken by value, as the caller's string may belong to an entry that is erased here.
void TableManagementViewModel::RemoveMember(std::string uuid) {
    RemoveRequestsOf(uuid);
    SetReady(uuid, false);
    tablePlayers_.Remove(uuid);
    if (IdentityMatches(uuid, godId_)) godId_.clear();
    revision_ += roomPlayers_.Remove(uuid);
}

void TableManagementViewModel::SetReady(const std::string& uuid, bool isReady) {
    if (!isReady) {
        revision_ += RemoveFirst(readyPlayers_, ToLower(uuid));
    } else if (PlaceOf(uuid) != LobbyPlace::Spectator && !IsPlayerReady(uuid)) {
        readyPlayers_.push_back(ToLower(uuid));
        ++revision_;
    }
}

void TableManagementViewModel::AddTableJoinRequest(const std::string& requestUuid, const PlayerDto& player) {
    // Completing comes first: it can supply the uuid by which PlaceOf turns away someone who
    // already has a seat.
    PlayerDto record = Complete(player);
    if (IsBlank(requestUuid) || PlaceOf(record.Uuid) != LobbyPlace::Spectator) return;
    const PlayerDto* held = tableJoinRequests_.Find(requestUuid);
    if (held) record = MergePlayerData(std::move(record), *held);
    revision_ += !held || !LooksAlike(*held, record);
    tableJoinRequests_.Put(requestUuid, std::move(record));
}

void TableManagementViewModel::RemoveTableJoinRequest(std::string requestUuid) {
    revision_ += tableJoinRequests_.Remove(std::move(requestUuid));
}

void TableManagementViewModel::SyncTableJoinRequests(const PlayerMap& desired) {
    // With a and b held and b and c desired, a is removed, b is renewed and c is added, unless its
    // player has a seat.
    for (const std::string& requestUuid : tableJoinRequests_.Keys()) {
        if (!desired.Contains(requestUuid)) RemoveTableJoinRequest(requestUuid);
    }
    for (const auto& [requestUuid, player] : desired) AddTableJoinRequest(requestUuid, player);
}

void TableManagementViewModel::RemoveRequestsOf(const std::string& uuid) {
    // Goes on after a match, since one player can have several requests under different uuids.
    for (const std::string& requestUuid : tableJoinRequests_.Keys()) {
        if (IdentityMatches(tableJoinRequests_.Find(requestUuid)->Uuid, uuid)) RemoveTableJoinRequest(requestUuid);
    }
}

}  // namespace dezaz::rooms
