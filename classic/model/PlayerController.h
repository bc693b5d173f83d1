#pragma once

#include <deque>

#include "classic/model/LastMoveModel.h"
#include "classic/model/PlayerControllerData.h"

namespace dezaz::classic {

class GameModel;
class GodRole;
class MayorRole;

// New limited-ability counts by role number, as the host sends them at the end of a night.
using RoleCounters = SeatMap<int>;

// One client's copy of the players and of all that the match records about them. players[i] is seat i. Asking about
// a seat or role that is not there gives null, nobody or Default, and changing such a seat does nothing.
class PlayerController : public TableState {
public:
    PlayerController(GameModel& gameModel, int playerCount);
    PlayerController(const PlayerController&) = delete;

    // Seats and roles
    void SetupPlayers(const std::vector<realtime::PlayerData>& playersData);
    void SetupPlayersByUserSmallData(const std::vector<realtime::UserSmallData>& users);
    std::vector<realtime::UserSmallData> GetUsersData() const;
    void GiveRolesToPlayers();
    void ConvertPlayerRole(int playerId, RoleList newRole);
    void FaceOffPlayerRole(int playerId, RoleList newRole);

    int GetPlayerCount() const { return static_cast<int>(players.size()); }
    // A seat, or else a watcher.
    const PlayerModel* GetPlayerById(int id) const;
    PlayerModel* GetPlayerById(int id);
    PlayerModel* GetMe() { return GetPlayerById(myId); }
    // Fails before the roles are dealt.
    RoleModel& GetMyRole() const;
    RoleModel* GetRole(int playerId) const;
    RoleModel* GetRole(RoleList role) const { return GetRole(GetPlayerIdByRole(role)); }
    RoleList GetRoleType(int playerId) const;
    int GetPlayerIdByRole(RoleList role) const;
    int GetRoleId(RoleList role) const { return GetPlayerIdByRole(role); }
    int GetGodId() const { return GetPlayerIdByRole(RoleList::God); }
    GodRole* GetGodRole() const;
    MayorRole* GetMayor() const;
    int GetSpecificRoleServerId(RoleList role) const;

    // Sides and groups; lists are in seat order and hold only players who are in the game
    bool IsDezaz(int id) const;
    static bool DoesRoleBelongToSide(const RoleModel* role, TeamsideRole side);
    bool IsOnSide(int id, TeamsideRole side) const { return DoesRoleBelongToSide(GetRole(id), side); }
    Seats GetInGamePlayerIds(bool includeMyId = true) const;
    int GetInGameCount() const;
    // For any side but Dezaz: everybody who is not dezaz.
    Seats GetPlayerIdsByRole(TeamsideRole side) const;
    Seats GetPlayerIdsByRoleSide(TeamsideRole side) const;
    Seats TryRemoveGodFromList(Seats list) const;
    // Those in the game but for its master.
    Seats GetPlayingIds() const { return TryRemoveGodFromList(GetInGamePlayerIds()); }
    int GetVotablePlayersCount() const { return GetInGameCount() - 1; }
    int GetNightActivePlayerCount() const;
    Roles GetInGameNightActiveRoles() const;
    // Adds the team mates that the player's role knows to his visiblePlayers, and gives those.
    Seats GetVisiblePlayers(int playerId);

    // Leaving and coming back. Here nobody stands for the last player out, or for me in IsPlayerInGame.
    void AddSpectator(int id);
    void RemoveFromSpectatorsList(int id);
    // For a new day. An absence counts from now on.
    void Revive(int id);
    bool IsPlayerInGame(int id) const;
    bool AmIInGame() const { return IsPlayerInGame(myId); }
    void AddPlayerModelAsSpectator(realtime::PlayerData watcherData, realtime::User user);
    void UpdateSpectatorCounter(int count);
    void AddOffline(int id);
    void RemoveFromOfflinesList(int id);
    // Those in the game who have been away for so long that the night counts them as dead.
    Seats GetLongAbsent() const;
    void UpdateSpectatorsRoles(int dayNumber);
    // Counts among spectatorRoles, so it tells no more than the last inquiry did.
    int CountSpectatorsByRoleSideForInquiry(TeamsideRole side) const;

    // Speaking and voting
    int RegenerateFirstSpeakerId();
    void AddToInQueuePlayers(int challengeSpeakerId, int index);
    void RemoveFromInQueuePlayers(int id) { RemoveFirst(InQueuePlayerList, id); }
    // Takes the next speaker off the queue, or the given one.
    int GetInQueuePlayer(bool isInSpeaking, int value = nobody);
    int PeekNextInQueue(bool ignoreOfflines) const;
    bool CanIVote() const;
    bool CanGetChallenge() const;
    void SetAllChallengeState(bool state);
    void AddHandshakeVote(int selectedPlayer) { ++handshakePlayerVotes[selectedPlayer]; }
    // -1 when the three choices form a circle.
    int GetHandshakeVoteCount() const;
    // Without a Murrovane to name, the beautiful mind leaves the table.
    void RemoveBeautifulMindIfMurrovaneIsOut();

    // Single roles
    void UpdateRolesData(const RoleCounters& rolesData);
    void SetSilenceId(int id, int dayNumber);
    void ResetSilentIdIfTimeHasPassed(int currentDayNumber);
    void SetBombId(int newId);
    void SetLastBombCarrierId(int newId);
    void SetBombPassword(int newPass);
    void SetSelectedBombPassword(int pass);
    // The Tavrosk's own seat, or nobody, and then those he woke.
    Seats GetTavroskList() const;
    void AddTavroskItem(int playerId);
    void SetTavroskList(const Seats& group);
    void AddToExposedRolePlayers(int playerId);
    void UpdateUnreportableRoles();
    void SetGun(int id, BulletType bullet);
    void ClearGun() { SetGun(nobody, BulletType::Null); }
    void DeactivateGunAbilityAfterDayVoiceChat();

    // The game master
    void ModifyGodRole(void (GodRole::*change)());
    void ResetGodAllowances();
    // Nobody stands for the current speaker.
    void SetGodTargetId(int targetId);
    int GetGodTargetId();
    void UpdateGodScore(int score, int id);

    PlayerControllerData UpdateData() const;
    // Needs exactly one record for every seat.
    void RestoreData(const PlayerControllerData& data);

    std::vector<PlayerModel> players;
    // Those who joined the running match to watch it; they have no seat.
    std::deque<PlayerModel> spectators;
    int myId = 0;
    bool amIAi = false;
    int lastExitPlayerId = nobody;
    LastMoveModel lastMoveModel;
    // Who is still to speak, or to be voted on.
    Seats InQueuePlayerList;
    // Votes received, by seat.
    SeatMap<int> handshakePlayerVotes;
    int silencedId = nobody;
    int dayNumberWhenChoosingSilentCard = 0;
    int lastBombCarrierId = 0;
    std::optional<std::string> kestruneLetter;
    // One character a seat, '1' where the role is public.
    std::string unreportableRoles;
    bool hasSentGodScore = false;
    std::vector<GodScoreObject> scoreObjects;
    GodFinishedGameData godData;

private:
    bool HasSeat(int id) const { return SeatRange{GetPlayerCount()}.Has(id); }
    std::size_t NextInQueue(bool skipOfflines) const;
    void NoteRealGun();
    void CheckActivateHUDElements();

    GameModel& gameModel;
};

}  // namespace dezaz::classic
