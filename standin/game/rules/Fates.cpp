/*
 * Turns a set of planned exits into deaths and ghosts, and tells the table and the players
 * concerned. Exits carries the plan in and the results out: CarryOut fills its lists, which the
 * announcement and SendNotices then read, so it has to run before them. Whether anyone becomes a
 * ghost hangs on the priest and on the revival that is left. The role changes and the messages
 * about team and roles read the same seats, so they show the table as it is at the call.
 */
#include "standin/game/rules/Fates.h"

#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "standin/game/rules/Deck.h"

namespace dezaz::standin::game {

// The wizard is added for good, so he never becomes a ghost this way. Nothing happens when he no
// longer lives or has cursed nobody.
void Fates::AddWizardIfCurseStrikes(Exits& exits) const {
    const int wizard = table_.seats.Living(RoleType::Wizard);
    if (wizard != noPlayer && cursed != noPlayer && exits.out[cursed]) exits.AddForGood(wizard);
}

void Fates::CarryOut(Exits& exits) {
    Seating& seats = table_.seats;
    AddWizardIfCurseStrikes(exits);
    // Both lists are taken before any life changes, so those who leave now are not counted among
    // the earlier ones.
    exits.alreadyDead = seats.Those(Life::Dead);
    exits.alreadyGhosts = seats.Those(Life::Ghost);
    const int priest = seats.Living(RoleType::Priest);
    // A priest who leaves in the same group can bring nobody back, so the whole group dies with
    // him.
    const bool canReturn = isRevivalLeft && priest != noPlayer && !exits.out[priest];
    for (const int seat : seats.Living()) {
        // Only the living are looked at, so a seat in the set that has already left is neither
        // changed nor reported again.
        if (!exits.out[seat]) continue;
        const bool isGhost = canReturn && !exits.forGood[seat] && seats[seat].role != RoleType::Wizard;
        seats[seat].life = isGhost ? Life::Ghost : Life::Dead;
        (isGhost ? exits.newGhosts : exits.newDead).push_back(seat);
    }
}

void Fates::SendNotices(const Exits& exits) {
    table_.Tell(exits.newGhosts, PlayerGhostResponse(), Kept::Match);
    table_.Tell(exits.newDead, PlayerDeathResponse(), Kept::Match);
}

void Fates::EndGhostsIfNoneCanReturn() {
    Seating& seats = table_.seats;
    const SeatList ghosts = seats.Those(Life::Ghost);
    if (ghosts.empty() || (isRevivalLeft && seats.Living(RoleType::Priest) != noPlayer)) return;
    // The list from above still names them after this change, which is how the death notice finds
    // them.
    for (const int ghost : ghosts) seats[ghost].life = Life::Dead;
    table_.TellAll(EliminatedGhostedPlayerResponse{.allEliminatedPlayers = seats.Those(Life::Dead)}, Kept::Match);
    table_.Tell(ghosts, PlayerDeathResponse(), Kept::Match);
}

Script Fates::LeaveByDay(Exits exits) {
    // Looked up before the exits are carried out, since afterwards a wizard who has left is no
    // longer among the living.
    const int wizard = table_.seats.Living(RoleType::Wizard);
    CarryOut(exits);
    table_.TellAll(EliminatedPlayerAnnouncementResponse{.AlreadyDeadPlayers = exits.alreadyDead,
                                                        .AlreadyGhostPlayers = exits.alreadyGhosts,
                                                        .NewDeadPlayers = exits.newDead,
                                                        .NewGhostPlayers = exits.newGhosts,
                                                        .IsWizardEliminated = Contains(exits.newDead, wizard)},
                   Kept::Match);
    co_await table_.Pause(lengths::daysExits);
    SendNotices(exits);
    EndGhostsIfNoneCanReturn();
}

void Fates::ChangeRole(int seat, RoleType role) {
    table_.seats[seat].role = role;
    table_.Tell(seat, NewRoleOverrideResponse{.NewRoleType = role}, Kept::Match);
}

void Fates::TellTeam(const SeatList& others) {
    const Seating& seats = table_.seats;
    const SeatList team = seats.Team();
    IntroNightVisiblePlayersResponse visible;
    for (const int member : team) visible.visiblePlayers.push_back({member, seats[member].role});
    table_.Tell(team, visible, Kept::Match);

    SeatList outsiders = others;
    // The others may include members of the team; they keep the full list, and the rest get an
    // empty one.
    std::erase_if(outsiders, [&](int seat) { return Contains(team, seat); });
    table_.Tell(outsiders, IntroNightVisiblePlayersResponse(), Kept::Match);
}

void Fates::TellGameMaster() {
    if (!table_.seats.HasGameMaster()) return;
    GameMasterPlayerRoleBinding binding;
    for (int seat = 0; seat < table_.seats.PlayerCount(); ++seat) binding.PlayerRoles[seat] = table_.seats[seat].role;
    table_.Tell(gameMasterId, binding, Kept::Match);
}

std::optional<WinnerSide> Fates::Winner() const {
    return WinnerAmong(table_.seats.RolesOf(table_.seats.Living()));
}

}  // namespace dezaz::standin::game
