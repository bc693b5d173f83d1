/*
 * Prices for founding and renaming a clan and for its tags, and how long tags last.
 */
#pragma once

#include <array>

#include "standin/holdings/Holdings.h"

namespace dezaz::standin::clans {

inline const Lot foundingPrice{"coin", 1000};
inline const Lot renamingPrice{"gem", 20};
inline constexpr int tagLifeDays = 30, longestTagLifeDays = 90;

struct TagOffer {
    int id;
    int letterCount;
    int gems;
    int extensionId;
    int extensionDays;
    int extensionGems;
};
// Two letters cost 80 gems; extension 11 adds 15 days for 30.
inline constexpr auto tagOffers = std::to_array<TagOffer>({{1, 2, 80, 11, 15, 30}, {2, 3, 40, 12, 30, 20}});

}  // namespace dezaz::standin::clans
