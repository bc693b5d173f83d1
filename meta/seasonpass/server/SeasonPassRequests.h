#pragma once

#include "engine/async/Task.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

// The running season with the player's standing in it; none when the backend names none. Fails when a request does,
// or a reply cannot be read.
Task<std::optional<Season>> FetchSeason();
// Whether the backend has paid it, now or before.
Task<bool> RequestToClaimReward(int seasonId, int rewardId);
// Pays under the overlay and reads the profile again. A failure has been told to the player.
Task<bool> RequestToSubscribe(SeasonPassTicket ticket);
// Never fails; says whether the profile could be read.
Task<bool> RefreshUserModel();

}  // namespace dezaz::meta::season
