#pragma once

#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

// Each is shown once on a device: a later season brings neither back.

// A player in his first session is spared it, for good.
void IntroduceSeasonOnce(const Season& season);
// In the season's last days: the ticket offer, or the end notice for who has the top ticket.
void RemindOfSeasonEndOnce(const Season& season);

}  // namespace dezaz::meta::season
