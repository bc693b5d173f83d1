#pragma once

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

// The made-up players of lobbies, lists and boards, the same in every run. Their ids always lead to an account in
// world.players, in tests too; but searches and Players::Ids know them only once samples are on. They act through
// World::After.
namespace dezaz::standin {

inline constexpr int samplePlayerCount = 120;
inline constexpr int firstSamplePlayerId = 101;

// An index beyond the last starts again with the first.
constexpr int SamplePlayerId(int index) {
    return firstSamplePlayerId + index % samplePlayerCount;
}

constexpr bool IsSamplePlayer(int id) {
    return id >= firstSamplePlayerId && id < firstSamplePlayerId + samplePlayerCount;
}

// Gives a new account the name, looks and record of the sample player with its id.
void DressAsSamplePlayer(JsonNode& profile, DateTime now);

}  // namespace dezaz::standin
