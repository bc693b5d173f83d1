#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "rooms/domain/RoomAccessProfile.h"
#include "rooms/rest/TableRecords.h"
#include "rooms/viewmodels/lobby/PlayerMap.h"

namespace dezaz::rooms {

// Both read all pages and give nothing when one fails.
Task<std::optional<std::vector<ParticipantDto>>> LoadRoomParticipantsAsync();
Task<std::optional<PlayerMap>> FetchDesiredTableJoinRequestsAsync();

// The failure is the text to show.
Task<Result<>> ChangeMemberRole(int playerId, RoleType role);

}  // namespace dezaz::rooms
