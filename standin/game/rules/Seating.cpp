/*
 * Fills the seats from the setup and the dealt roles, and answers questions about them by
 * filtering. The lists come from Where, which skips empty places and goes up by seat number.
 */
#include "standin/game/rules/Seating.h"

namespace dezaz::standin::game {

Seating::Seating(const MatchSetup& setup, const std::vector<RoleType>& roles)
    : playerCount_(static_cast<int>(roles.size())) {
    // Computers are online from the start, while a human begins offline.
    const auto place = [this](int seat, const Participant& who, RoleType role, Life life) {
        seats_[seat] = {.isTaken = true, .isHuman = who.isHuman, .role = role, .life = life, .isOnline = !who.isHuman};
    };
    // Role and player are matched by index, so the setup needs at least as many players as there
    // are roles.
    for (int seat = 0; seat < playerCount_; ++seat) place(seat, setup.players[seat], roles[seat], Life::Alive);
    // He is seated but not in play, so lists of the living leave him out while Taken and Humans
    // can hold him.
    if (setup.gameMaster) place(gameMasterId, *setup.gameMaster, RoleType::GameMaster, Life::NotInPlay);
}

SeatList Seating::Taken() const {
    return Where([](const Seat&) { return true; });
}

SeatList Seating::Humans() const {
    return Where([](const Seat& seat) { return seat.isHuman; });
}

SeatList Seating::Those(Life life) const {
    return Where([life](const Seat& seat) { return seat.life == life; });
}

SeatList Seating::Team() const {
    return Where([](const Seat& seat) { return seat.life == Life::Alive && IsDezaz(seat.role); });
}

SeatList Seating::OutsideTheTeam() const {
    return Where([](const Seat& seat) { return seat.life == Life::Alive && !IsDezaz(seat.role); });
}

// Should several living seats have the role, the lowest one is returned.
int Seating::Living(RoleType role) const {
    const SeatList found = Where([role](const Seat& seat) { return seat.life == Life::Alive && seat.role == role; });
    return found.empty() ? noPlayer : found.front();
}

std::vector<RoleType> Seating::RolesOf(const SeatList& seats) const {
    std::vector<RoleType> roles;
    for (const int seat : seats) roles.push_back(seats_[seat].role);
    return roles;
}

}  // namespace dezaz::standin::game
