/*
 * Declares the night as a set of coroutines that share one object's members. A Script runs nothing
 * when it is called, only once it is awaited or started.
 */
#pragma once

#include "standin/game/rules/NightOutcome.h"

namespace dezaz::standin::game {

// From dusk to the morning's news.
class Nights {
public:
    Nights(Table& table, Fates& fates);

    Script FirstNight();
    Script Night();

private:
    Script PartOne();
    void AskForTeamAbility();
    void AskForGuess(int boss);
    bool CanNegotiate() const;
    Script PartTwo();
    void AskTeam();
    void AskTheOthers();
    template <class Request, class Question>
    void AskRole(RoleType role, Question question, int& target);
    void AskWizard(double seconds);
    void SettleCurse();
    int TeamsShot() const;
    SeatList Absent() const;
    Script PartThree();
    Script Morning();

    // Both are references, so the table and the fates must outlive this object and each script
    // that it has begun.
    Table& table_;
    Fates& fates_;
    std::vector<RoleType> guessableRoles_;
    Powers powers_;
    Audience hadTheCurse_;

    // Of the running night.
    NightChoices choices_;
    std::map<int, int> shots_;
    SeatList curseOptions_;
    // Starts as noPlayer, so nobody is meant until a seat is stored.
    int newCurse_ = noPlayer;
    int lockedBefore_ = noPlayer;
    bool lockedHasAbility_ = false;
    NightOutcome outcome_;
};

}  // namespace dezaz::standin::game
