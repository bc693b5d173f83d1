#pragma once

#include "social/groups/api/GroupLevels.h"

namespace dezaz::social {

// For each level of the ladder, the places that it adds. The backend gives either a capacity or a bonus over the limit.
std::vector<int> PlacesAddedByLevels(const GroupLadder& ladder, int memberLimit);
// Of the bar that runs from the marker of level 1 to that of the last, from 0 to 1.
float RoadmapFill(const GroupLadder& ladder, const GroupResponse& group);

}  // namespace dezaz::social
