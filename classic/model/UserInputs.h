#pragma once

#include "classic/model/Enums.h"
#include "engine/base/Random.h"

namespace dezaz::classic {

// The random choices of agents, and of the host for players who do not answer.
namespace UserInputs {

inline int SelectRandomFromList(const Seats& list) {
    return list.empty() ? nobody : Random::Pick(list);
}
inline LastMove SelectRandomFromList(const std::vector<LastMove>& list) {
    return list.empty() ? LastMove::Default : Random::Pick(list);
}
inline bool GetRandomBoolean(float positiveRate) {
    return positiveRate >= Random::Value();
}
inline int GetRandomVote(float positiveRate) {
    return GetRandomBoolean(positiveRate) ? 1 : 0;
}

}  // namespace UserInputs

}  // namespace dezaz::classic
