#pragma once

#include "engine/async/Task.h"
#include "match/link/contract/PlayerRoleDto.h"

// How a seat shows its player's role. A player without a seat is passed over.
namespace dezaz::match {

class MatchScene;
class RevealedRoleView;

// What only the player himself and his teammates see: the colours of number and name, and at night a hat. A role of
// the city has neither.
void ColourSeatByRole(MatchScene& scene, PlayerRoleDto player);
void PutOnRoleCosmetic(MatchScene& scene, PlayerRoleDto player);
void TakeOffRoleCosmetic(MatchScene& scene, int playerId);

// What everybody sees. The tasks end when the plate has grown.
Task<> RevealPlayerRole(MatchScene& scene, PlayerRoleDto player);
Task<> RevealPlayerAsDezaz(MatchScene& scene, int playerId);
Task<> ShowRolePlate(MatchScene& scene, RevealedRoleView& plate, RoleType role);

}  // namespace dezaz::match
