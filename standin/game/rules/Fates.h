#pragma once

#include "match/link/contract/EndResponses.h"
#include "standin/game/rules/Table.h"

namespace dezaz::standin::game {

// Who leaves together, before and after it is carried out.
struct Exits {
    // One who is only out can become a ghost.
    void Add(int seat) { out.set(seat); }
    void AddForGood(int seat) { out.set(seat), forGood.set(seat); }

    Audience out;
    Audience forGood;

    SeatList alreadyDead;
    SeatList alreadyGhosts;
    SeatList newDead;
    SeatList newGhosts;
};

// How players leave the table and change their roles, by day or by night.
class Fates {
public:
    explicit Fates(Table& table) : table_(table) {}

    // The wizard follows the player whom he has cursed.
    void AddWizardIfCurseStrikes(Exits& exits) const;
    void CarryOut(Exits& exits);
    // To each who has left.
    void SendNotices(const Exits& exits);
    void EndGhostsIfNoneCanReturn();
    // All of the above with the day's announcement.
    Script LeaveByDay(Exits exits);

    void ChangeRole(int seat, RoleType role);
    // To the team and those others, after any change of team or role.
    void TellTeam(const SeatList& others = {});
    void TellGameMaster();

    std::optional<WinnerSide> Winner() const;
    // There is a winner, or it is time for the chaos.
    bool IsDecided() const { return Winner() || table_.seats.Living().size() == 3; }

    int cursed = noPlayer;
    bool isWizardRevealed = false;
    bool isRevivalLeft = true;
    // By a last move, until the next day's first vote has ended.
    int silenced = noPlayer;
    int onGreenPath = noPlayer;

private:
    Table& table_;
};

}  // namespace dezaz::standin::game
