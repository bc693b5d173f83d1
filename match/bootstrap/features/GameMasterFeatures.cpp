#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// The game master's tools, and what the players see of them.
MatchFeatures GameMasterFeatures() {
    return {};
}

}  // namespace dezaz::match
