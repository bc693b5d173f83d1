#pragma once

#include <array>
#include <bitset>

#include "standin/game/rules/MatchSetup.h"

namespace dezaz::standin::game {

// Always in the order of the seats, so that a list gives nothing away.
using SeatList = std::vector<int>;

inline SeatList Without(SeatList seats, int seat) {
    std::erase(seats, seat);
    return seats;
}

// Who gets a message.
struct Audience : std::bitset<gameMasterId + 1> {
    Audience() = default;
    Audience(int seat) { set(seat); }
    Audience(const SeatList& seats) {
        for (const int seat : seats) set(seat);
    }

    static Audience All() { return AllBut({}); }
    static Audience AllBut(Audience those) { return those.flip(), those; }
};

// The game master's place, and an empty one, is not in play. A ghost can be brought back.
enum class Life { NotInPlay, Alive, Ghost, Dead };

struct Seat {
    bool isTaken = false;
    bool isHuman = false;
    RoleType role = RoleType::None;
    Life life = Life::NotInPlay;
    // All know his role or his side.
    bool isExposed = false;
    bool wasRemoved = false;
    std::vector<std::string> acts;

    bool isOnline = false;
    bool hasGivenUp = false;
    DateTime offlineSince;
    std::string voiceChatId;
};

// Who sits where, and how he fares.
class Seating {
public:
    Seating(const MatchSetup& setup, const std::vector<RoleType>& roles);

    Seat& operator[](int seat) { return seats_.at(seat); }
    const Seat& operator[](int seat) const { return seats_.at(seat); }
    int PlayerCount() const { return playerCount_; }
    bool HasGameMaster() const { return seats_[gameMasterId].isTaken; }
    // Safe for any number that a request may name.
    bool IsTaken(int seat) const { return seat >= 0 && seat <= gameMasterId && seats_[seat].isTaken; }
    bool IsAlive(int seat) const { return IsTaken(seat) && seats_[seat].life == Life::Alive; }

    template <class Test>
    SeatList Where(Test test) const {
        SeatList found;
        for (int seat = 0; seat <= gameMasterId; ++seat) {
            if (seats_[seat].isTaken && test(seats_[seat])) found.push_back(seat);
        }
        return found;
    }
    SeatList Taken() const;
    SeatList Humans() const;
    SeatList Those(Life life) const;
    SeatList Living() const { return Those(Life::Alive); }
    // The living dezaz, and the living others.
    SeatList Team() const;
    SeatList OutsideTheTeam() const;
    // noPlayer when he is out, or the role is not in play.
    int Living(RoleType role) const;
    std::vector<RoleType> RolesOf(const SeatList& seats) const;

private:
    std::array<Seat, gameMasterId + 1> seats_;
    int playerCount_;
};

}  // namespace dezaz::standin::game
