#pragma once

#include "standin/game/rules/Dice.h"
#include "standin/game/rules/MatchSetup.h"

namespace dezaz::standin::game {

// The roles by seat. A forced role that the table's size does not call for takes a plain citizen's place;
// the plain dezaz, whom only a negotiation makes otherwise, takes that of the boss's helper.
std::vector<RoleType> Deal(const std::vector<Participant>& players, Dice& dice);
// The special roles that are not among these.
std::vector<RoleType> RolesLeftOut(const std::vector<RoleType>& roles);

// By the roles of the living; none while the match goes on.
std::optional<WinnerSide> WinnerAmong(const std::vector<RoleType>& living);

}  // namespace dezaz::standin::game
