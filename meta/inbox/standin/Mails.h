#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin {

inline constexpr int toEverybody = 0;

// The mail is as the client reads it, less "id" and "created_at"; "expiration_date" is in UTC.
//
//   PostMail(world, playerId, {{"title", "..."}, {"description", "..."}, {"is_mandatory", true}});
void PostMail(World& world, int playerId, JsonNode mail);

}  // namespace dezaz::standin
