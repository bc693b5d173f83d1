#pragma once

namespace dezaz::social {

struct GroupLobby;

// Asks first when the players share the cost. The join flow shows its own refusals.
void JoinGroupLobby(const GroupLobby& lobby);

}  // namespace dezaz::social
