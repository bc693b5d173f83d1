/*
 * Keeps one client's table: who sits where, with which role, who is out, who is disconnected and
 * who only watches. The constructor fills the seats with placeholders, SetupPlayers puts real data
 * over them, and GiveRolesToPlayers deals the roles through the model's role controller. Being out
 * is recorded both in spectatorsId and in the seat's isSpectator, which AddSpectator and
 * RemoveFromSpectatorsList change together. The group lists and counts read the flag, while
 * IsPlayerInGame reads the list. Absences are timed in offlineModelList, from which GetLongAbsent
 * picks those that lasted too long.
 */
#include "classic/model/PlayerController.h"

#include "classic/model/GameModel.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/roles/DezazRoles.h"
#include "classic/roles/IndependentRoles.h"
#include "classic/session/IMatchChannel.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "server/support/Utility.h"

namespace dezaz::classic {
namespace {

// Visits the seats in order, which gives the result its order, and skips players who are out
// before asking the test.
template <class Test>
Seats InGameSeatsWhere(const std::vector<PlayerModel>& players, Test test) {
    Seats seats;
    seats.reserve(players.size());
    for (const PlayerModel& player : players) {
        if (!player.isSpectator && test(player.GetId())) seats.push_back(player.GetId());
    }
    return seats;
}

}  // namespace

PlayerController::PlayerController(GameModel& model, int playerCount) : players(playerCount), gameModel(model) {
    for (int seat = 0; seat < playerCount; ++seat) {
        // A seat's id equals its index; SetupPlayers keeps this by storing each record at its own
        // userId.
        players[seat].playerData.userId = seat;
        players[seat].isFakeHost = seat == 0;
        players[seat].user = {.username = ToText(seat), .level = seat};
    }
    // The entries run up to and including gameMasterSeat, whatever the player count.
    for (int seat = 0; seat <= gameMasterSeat; ++seat) scoreObjects.push_back({seat});
    firstSpeakerId = Random::Range(0, playerCount);
}

void PlayerController::SetupPlayers(const std::vector<realtime::PlayerData>& playersData) {
    playerData = playersData;
    for (const realtime::PlayerData& data : playersData) {
        if (HasSeat(data.userId)) players[data.userId].playerData = data;
    }
}

void PlayerController::SetupPlayersByUserSmallData(const std::vector<realtime::UserSmallData>& users) {
    // Users are matched to seats by position, and seats beyond the end of the list keep the user
    // they had.
    for (std::size_t seat = 0; seat < players.size() && seat < users.size(); ++seat)
        players[seat].user = users[seat].ConvertToUserModel();
}

std::vector<realtime::UserSmallData> PlayerController::GetUsersData() const {
    if (gameModel.matchChannel) return gameModel.matchChannel->GetUsersData();
    std::vector<realtime::UserSmallData> users;
    for (const PlayerModel& player : players) users.push_back(player.user.GetUserSmallData());
    return users;
}

void PlayerController::GiveRolesToPlayers() {
    for (PlayerModel& player : players)
        player.SetRoleModel(gameModel.roleCardController.InstantiateRole(player.GetId()));
}

void PlayerController::ConvertPlayerRole(int playerId, RoleList newRole) {
    if (!HasSeat(playerId)) return;
    players[playerId].SetRoleModel(gameModel.roleCardController.CreateRoleModel(newRole));
    gameModel.roleCardController.ChangeShuffleList(playerId, newRole);
}

void PlayerController::FaceOffPlayerRole(int playerId, RoleList newRole) {
    // Comes before the seat check, so the board is told even when no role changes hands.
    gameModel.screen->SetBoardRole(playerId, newRole);
    if (!HasSeat(playerId) || !GetRole(playerId)) return;
    // A copy, because ConvertPlayerRole replaces the seat's role model. The use counts belong to
    // the player's match: with 2 limited uses spent before the exchange, 2 are spent in the new
    // role too.
    const RoleModelData former = *GetRole(playerId);
    ConvertPlayerRole(playerId, newRole);
    GetRole(playerId)->limitedAbilityUsed = former.limitedAbilityUsed;
    GetRole(playerId)->shieldUsed = former.shieldUsed;
    NoteRealGun();
}

const PlayerModel* PlayerController::GetPlayerById(int id) const {
    if (HasSeat(id)) return &players[id];
    return FindIf(spectators, [id](const PlayerModel& watcher) { return watcher.GetId() == id; });
}

PlayerModel* PlayerController::GetPlayerById(int id) {
    // This object is not const, so const may be taken off what the shared lookup returns.
    return const_cast<PlayerModel*>(std::as_const(*this).GetPlayerById(id));
}

RoleModel& PlayerController::GetMyRole() const {
    RoleModel* role = GetRole(myId);
    Expect(role, "Seat {} has no role yet", myId);
    return *role;
}

RoleModel* PlayerController::GetRole(int playerId) const {
    const PlayerModel* player = GetPlayerById(playerId);
    return player ? player->playerRoleModel.get() : nullptr;
}

RoleList PlayerController::GetRoleType(int playerId) const {
    return HasSeat(playerId) ? players[playerId].GetRoleType() : RoleList::Default;
}

int PlayerController::GetPlayerIdByRole(RoleList role) const {
    // Players who are out are searched too, so the holder need not be in the game. Of two holders,
    // the lower seat is given.
    const PlayerModel* holder =
        FindIf(players, [role](const PlayerModel& player) { return player.GetRoleType() == role; });
    return holder ? holder->GetId() : nobody;
}

GodRole* PlayerController::GetGodRole() const {
    return dynamic_cast<GodRole*>(GetRole(RoleList::God));
}

MayorRole* PlayerController::GetMayor() const {
    return dynamic_cast<MayorRole*>(GetRole(RoleList::Mayor));
}

int PlayerController::GetSpecificRoleServerId(RoleList role) const {
    const PlayerModel* holder = GetPlayerById(GetPlayerIdByRole(role));
    return holder ? holder->playerData.serverId : -1;
}

bool PlayerController::IsDezaz(int id) const {
    const RoleModel* role = GetRole(id);
    return role && role->IsDezaz();
}

bool PlayerController::DoesRoleBelongToSide(const RoleModel* role, TeamsideRole side) {
    return role && side != TeamsideRole::None && role->Side() == side;
}

Seats PlayerController::GetInGamePlayerIds(bool includeMyId) const {
    return InGameSeatsWhere(players, [&](int seat) { return includeMyId || seat != myId; });
}

int PlayerController::GetInGameCount() const {
    int count = 0;
    for (const PlayerModel& player : players) count += !player.isSpectator;
    return count;
}

Seats PlayerController::GetPlayerIdsByRole(TeamsideRole side) const {
    // Both sides of the comparison are booleans, so a seat without a role counts as not dezaz.
    // GetPlayerIdsByRoleSide leaves such a seat out.
    return InGameSeatsWhere(players, [&](int seat) { return IsDezaz(seat) == (side == TeamsideRole::Dezaz); });
}

Seats PlayerController::GetPlayerIdsByRoleSide(TeamsideRole side) const {
    return InGameSeatsWhere(players, [&](int seat) { return IsOnSide(seat, side); });
}

Seats PlayerController::TryRemoveGodFromList(Seats list) const {
    if (const int god = GetGodId(); god != nobody) std::erase(list, god);
    return list;
}

int PlayerController::GetNightActivePlayerCount() const {
    int count = 0;
    for (const int seat : GetInGamePlayerIds()) {
        if (const RoleModel* role = GetRole(seat))
            count += role->roleType == RoleList::Magician ? 2 : role->HasAction();
    }
    return count;
}

Roles PlayerController::GetInGameNightActiveRoles() const {
    Roles roles;
    for (const int seat : GetInGamePlayerIds()) {
        const RoleModel* role = GetRole(seat);
        // Only citizens need an action to be listed; roles of other sides are listed without one.
        // DieHard must also still have his shield.
        if (!role || (role->Side() == TeamsideRole::Citizen && !role->HasAction())) continue;
        if (role->roleType != RoleList::DieHard || role->HasShield()) roles.push_back(role->roleType);
    }
    return roles;
}

Seats PlayerController::GetVisiblePlayers(int playerId) {
    PlayerModel* player = GetPlayerById(playerId);
    if (!player || !player->playerRoleModel) return {};
    for (const int mate : player->playerRoleModel->SetVisibleState()) player->visiblePlayers.push_back(mate);
    return player->visiblePlayers;
}

void PlayerController::AddSpectator(int id) {
    if (id == nobody) id = lastExitPlayerId;
    // Checked after the substitution, so nobody does nothing while no player has gone out yet.
    if (!HasSeat(id)) return;
    if (!Contains(spectatorsId, id)) spectatorsId.push_back(id);
    // An absence no longer matters once the player is out, but a timed-out entry must stay until
    // his death has been announced.
    offlineModelList.RemoveUnlessDead(id);
    lastExitPlayerId = id;
    players[id].isSpectator = true;
}

void PlayerController::RemoveFromSpectatorsList(int id) {
    if (!HasSeat(id)) return;
    RemoveFirst(spectatorsId, id);
    players[id].isSpectator = false;
    // The speaking queue passes over the gun's victim.
    if (playerKilledByTheGunCarrier == id) playerKilledByTheGunCarrier = nobody;
}

void PlayerController::Revive(int id) {
    if (!HasSeat(id)) return;
    RemoveFromSpectatorsList(id);
    players[id].canChallenge = true;
    // Remove takes a timed-out entry as well, which RemoveUnlessDead would keep. A player who is
    // still disconnected then gets a fresh entry, so the time before this day does not count
    // against him.
    offlineModelList.Remove(id);
    if (players[id].isOffline) offlineModelList.Add(id, server::Utility::GetDateTimeUtc());
}

bool PlayerController::IsPlayerInGame(int id) const {
    return !Contains(spectatorsId, id == nobody ? myId : id);
}

void PlayerController::AddPlayerModelAsSpectator(realtime::PlayerData watcherData, realtime::User user) {
    // Somebody with a seat, or a watcher already listed, is not added again, but the counter on
    // the screen is refreshed either way.
    if (!GetPlayerById(watcherData.userId)) {
        // Growing a deque at its end leaves pointers to the earlier watchers valid, such as those
        // GetPlayerById gave out.
        PlayerModel& watcher = spectators.emplace_back();
        watcher.playerData = std::move(watcherData);
        watcher.user = std::move(user);
        watcher.isFakeHost = watcher.isSpectator = true;
        watcher.SetRoleModel(std::make_shared<SpectatorRole>(gameModel));
    }
    UpdateSpectatorCounter(static_cast<int>(spectators.size()));
}

void PlayerController::UpdateSpectatorCounter(int count) {
    gameModel.screen->ShowWatcherCount(count);
}

void PlayerController::AddOffline(int id) {
    if (!HasSeat(id)) return;
    // Only a player in the game has his absence timed. The flag below is set for one who is out
    // too, and Revive uses it to start the timing later.
    if (IsPlayerInGame(id)) offlineModelList.Add(id, server::Utility::GetDateTimeUtc());
    offlinesId.push_back(id);
    players[id].isOffline = true;
}

void PlayerController::RemoveFromOfflinesList(int id) {
    if (!HasSeat(id)) return;
    RemoveFirst(offlinesId, id);
    players[id].isOffline = false;
    offlineModelList.RemoveUnlessDead(id);
}

Seats PlayerController::GetLongAbsent() const {
    const int minutes = data::Field<data::KillTimeoutMidGame>().value;
    // A setting below 1 minute means 180 seconds; a setting of 5 gives 300. An absence of exactly
    // the limit is not yet too long.
    const float mostSeconds = minutes < 1 ? 180 : static_cast<float>(minutes) * 60;
    Seats absent;
    for (const OfflinePlayersModel& away : offlineModelList.offlinePlayersModels) {
        // The god is passed over however long he is away.
        if (away.playerId != GetGodId() && IsPlayerInGame(away.playerId) &&
            server::Utility::GetSecondDiff(away.offlineTime) > mostSeconds)
            absent.push_back(away.playerId);
    }
    return absent;
}

void PlayerController::UpdateSpectatorsRoles(int dayNumber) {
    lastInquiryDate = dayNumber;
    spectatorRoles.clear();
    for (const int seat : spectatorsId) {
        // A player holding a borrowed dezaz role is recorded under the role he had before, so the
        // inquiry counts that one.
        const auto* borrowed = dynamic_cast<const TempDezazRole*>(GetRole(seat));
        spectatorRoles.push_back(borrowed ? borrowed->previousRoleType : GetRoleType(seat));
    }
}

int PlayerController::CountSpectatorsByRoleSideForInquiry(TeamsideRole side) const {
    int count = 0;
    for (const RoleList role : spectatorRoles) count += DoesRoleBelongToSide(GetRole(role), side);
    return count;
}

}  // namespace dezaz::classic
