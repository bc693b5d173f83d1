/*
 * Works out the roadmap's figures from plain records: the places that each level adds, and how
 * full the progress bar is.
 */
#include "social/groups/roadmap/RoadmapFigures.h"

#include <algorithm>

namespace dezaz::social {

std::vector<int> PlacesAddedByLevels(const GroupLadder& ladder, int memberLimit) {
    std::vector<int> added;
    int previous = memberLimit;
    for (const data::GroupChunckResponse& level : ladder) {
        const int reward = added.empty() ? 0 : level.AdditionalMemberReward;
        // A reward below the capacity so far is a bonus on the limit, otherwise it is the new
        // capacity. With a limit of 30, rewards of 0, 5 and 40 give capacities of 30, 35 and 40,
        // so 0, 5 and 5 places are added.
        const int capacity = reward < 1 ? previous : reward < previous ? reward + memberLimit : reward;
        added.push_back(capacity - std::exchange(previous, capacity));
    }
    return added;
}

float RoadmapFill(const GroupLadder& ladder, const GroupResponse& group) {
    const int level = group.CurrentLevel.ID - 1;
    const int steps = static_cast<int>(ladder.size()) - 2;
    if (level < 1) return 0;
    if (steps < 1) return 1;
    // At the top there is no higher threshold, so no part of a step is added.
    const bool hasNext = group.NextLevel.Threshold > group.CurrentLevel.Threshold;
    const float within = hasNext ? LevelFill(group.CurrentXp, group.CurrentLevel, group.NextLevel) : 0;
    // A ladder of 6 has 4 steps between its markers, so level 2, half way to the next, gives (1 +
    // 0.5) / 4 = 0.375.
    return std::min(1.f, (level - 1 + within) / steps);
}

}  // namespace dezaz::social
