/*
 * Keeps the state that changes in the course of a match: the speaking queue, challenge rights,
 * silence, the bomb, the gun, the Tavrosk's group and the exposed roles. NextInQueue holds the one
 * rule for who is passed over; looking ahead and taking the next speaker both go through it, but
 * only taking changes the queue. Seats and passwords given to the bomb setters are checked before
 * they are stored. Values derived from other state, such as the Gunner's spent bullet, are written
 * so that repeating the call gives the same result.
 */
#include "classic/model/PlayerController.h"

#include <algorithm>

#include "classic/model/GameModel.h"
#include "classic/ports/ICommonPort.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/rules/NightRecords.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace dezaz::classic {
namespace {

// A password that fails the check is replaced by a drawn one, so the caller gets a number in
// either case.
int PasswordOrRandom(int password) {
    return IsBombPassword(password) ? password : Random::Range(1, 5);
}

// A refused seat leaves the field as it was. With 12 seats, 0 to 11 and nobody are stored, while
// 12 only logs the warning.
void StoreBombSeat(int& field, int seat, SeatRange seats) {
    if (!seats.HasOrNobody(seat)) return Log::Warning("SetBombId failed because newId is not valid");
    field = seat;
}

}  // namespace

// Moves on three seats and wraps round the table: with 11 players, 9 becomes 12 % 11 = 1. The
// table must have players, since a remainder by zero is undefined.
int PlayerController::RegenerateFirstSpeakerId() {
    return firstSpeakerId = (firstSpeakerId + 3) % GetPlayerCount();
}

void PlayerController::AddToInQueuePlayers(int challengeSpeakerId, int index) {
    // An index equal to the size is allowed and appends, so a queue of two takes 0, 1 or 2.
    Expect(index >= 0 && index <= std::ssize(InQueuePlayerList), "The speaking queue has no place {}", index);
    InQueuePlayerList.insert(InQueuePlayerList.begin() + index, challengeSpeakerId);
}

// The place in the queue after those who are out and, if asked, after those who are offline. A command that was under
// way when the game master kicked somebody still brings a queue with him in it.
std::size_t PlayerController::NextInQueue(bool skipOfflines) const {
    const auto isPassedOver = [&](int seat) {
        return seat == playerKilledByTheGunCarrier || !IsPlayerInGame(seat) ||
               (skipOfflines && Contains(offlinesId, seat));
    };
    // When everybody is passed over this is the size of the queue, which both callers must check
    // before reading a seat.
    return std::ranges::find_if_not(InQueuePlayerList, isPassedOver) - InQueuePlayerList.begin();
}

// An empty queue gives nobody, even if a seat was named. Otherwise a named seat is returned out of
// turn, whether or not it stood in the queue.
int PlayerController::GetInQueuePlayer(bool isInSpeaking, int value) {
    Seats& queue = InQueuePlayerList;
    if (queue.empty()) return nobody;
    if (value != nobody) {
        RemoveFromInQueuePlayers(value);
        return value;
    }
    // Those passed over lose their place for good. With {4, 7, 2}, 4 offline and 7 out, taking
    // with isInSpeaking set returns 2 and leaves the queue empty.
    queue.erase(queue.begin(), queue.begin() + static_cast<int>(NextInQueue(isInSpeaking)));
    if (queue.empty()) return nobody;
    const int next = queue.front();
    queue.erase(queue.begin());
    return next;
}

int PlayerController::PeekNextInQueue(bool ignoreOfflines) const {
    // The flag is turned round: ignoreOfflines means that being offline is no reason to be passed
    // over.
    const std::size_t place = NextInQueue(!ignoreOfflines);
    return place < InQueuePlayerList.size() ? InQueuePlayerList[place] : nobody;
}

bool PlayerController::CanIVote() const {
    return AmIInGame() && !Contains(inDefensePlayerIds, myId);
}

bool PlayerController::CanGetChallenge() const {
    const PlayerModel* me = GetPlayerById(myId);
    return me && me->canChallenge && silencedId != myId;
}

void PlayerController::SetAllChallengeState(bool state) {
    for (PlayerModel& player : players) {
        // Those who are out keep the flag they had, so a general reset does not give them the
        // right back.
        if (!player.isSpectator) player.canChallenge = state;
    }
}

// Three votes with no listed seat at zero give -1: {1, 1, 1} is -1, but {2, 1, 0} is 3. A seat
// without votes must therefore be listed with 0 to count as left alone.
int PlayerController::GetHandshakeVoteCount() const {
    int sum = 0;
    bool isAnybodyAlone = false;
    for (const auto& [seat, votes] : handshakePlayerVotes) {
        sum += votes;
        isAnybodyAlone |= votes == 0;
    }
    return sum == 3 && !isAnybodyAlone ? -1 : sum;
}

void PlayerController::RemoveBeautifulMindIfMurrovaneIsOut() {
    if (Contains(spectatorsId, GetPlayerIdByRole(RoleList::Murrovane)))
        lastMoveModel.RemoveLastMove(LastMove::BeautifulMind);
}

void PlayerController::UpdateRolesData(const RoleCounters& rolesData) {
    for (const auto& [number, count] : rolesData) {
        const auto type = static_cast<RoleList>(number);
        RoleModel* role = GetRole(type);
        // The count replaces the old one instead of adding to it, so the same data may arrive
        // twice.
        if (role && FirstAction(nightActionsData, type)) role->limitedAbilityUsed = count;
    }
    NoteRealGun();
}

// No message tells the Gunner's role that its one real bullet is gone.
void PlayerController::NoteRealGun() {
    auto* gunner = dynamic_cast<GunnerRole*>(GetRole(RoleList::Gunner));
    if (gunner && gunCarrierUsedRealGun) gunner->realGunUsed = 1;
}

void PlayerController::SetSilenceId(int id, int dayNumber) {
    silencedId = id;
    dayNumberWhenChoosingSilentCard = dayNumber;
}

void PlayerController::ResetSilentIdIfTimeHasPassed(int currentDayNumber) {
    // Any other day ends the silence, not just a later one. The day goes to -1 along with the
    // seat, so the two stay a pair.
    if (currentDayNumber != dayNumberWhenChoosingSilentCard) SetSilenceId(expired, -1);
}

void PlayerController::SetBombId(int newId) {
    StoreBombSeat(bombId, newId, {GetPlayerCount()});
}

void PlayerController::SetLastBombCarrierId(int newId) {
    StoreBombSeat(lastBombCarrierId, newId, {GetPlayerCount()});
}

void PlayerController::SetBombPassword(int newPass) {
    // -1 means no password and is stored as it is, without the draw.
    bombPassword = newPass == -1 ? newPass : PasswordOrRandom(newPass);
}

void PlayerController::SetSelectedBombPassword(int pass) {
    bombSelectedPassword = PasswordOrRandom(pass);
}

Seats PlayerController::GetTavroskList() const {
    Seats group = {GetPlayerIdByRole(RoleList::Tavrosk)};
    group.insert(group.end(), tavroskList.begin(), tavroskList.end());
    return group;
}

// The check runs against the whole group, Tavrosk included, so he is not stored in tavroskList
// beside the seat found by his role.
void PlayerController::AddTavroskItem(int playerId) {
    if (HasSeat(playerId) && !Contains(GetTavroskList(), playerId)) tavroskList.push_back(playerId);
}

// Takes what GetTavroskList returns, since the Tavrosk himself is filtered out again. The argument
// must not be tavroskList itself, which is cleared before it is read.
void PlayerController::SetTavroskList(const Seats& group) {
    tavroskList.clear();
    for (const int seat : group) AddTavroskItem(seat);
}

void PlayerController::AddToExposedRolePlayers(int playerId) {
    if (!Contains(exposedRolePlayers, playerId)) exposedRolePlayers.push_back(playerId);
}

// One character per seat, '1' for exposed: seats 5 and 2 give "001001". Marks are only set here,
// so a seat once marked stays so.
void PlayerController::UpdateUnreportableRoles() {
    for (const int seat : exposedRolePlayers) {
        if (!HasSeat(seat)) continue;
        if (seat >= std::ssize(unreportableRoles)) unreportableRoles.resize(seat + 1, '0');
        unreportableRoles[seat] = '1';
    }
}

void PlayerController::SetGun(int id, BulletType bullet) {
    gunCId = id;
    gunType = bullet;
}

void PlayerController::DeactivateGunAbilityAfterDayVoiceChat() {
    // Only the player who holds the gun has its button and popups to change.
    if (gunCId != myId) return;
    gameModel.GetCommonPort().CloseAllPopup(0);
    gameModel.GetCommonPort().SetActiveGunButton(true, false);
}

}  // namespace dezaz::classic
