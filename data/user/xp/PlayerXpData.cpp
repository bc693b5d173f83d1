/*
 * Ties the experience structs to the member names of the profile's JSON, from the current level
 * down to the next one.
 */
#include "data/user/xp/PlayerXpData.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(NextXpLevel, As(Id, "id"), As(Index, "index"), As(XpReward, "reward"), As(StartXp, "start_maturity"))
REFLECT(XpLevelRecord, As(Id, "id"), As(Index, "index"), As(StartXp, "start_maturity"), As(NextXpLevel, "next_level"))
REFLECT(PlayerXpData, As(XpLevel, "maturity_level"), As(CurrentXp, "maturity"))

}  // namespace dezaz::data
