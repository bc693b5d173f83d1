#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// Days, nights, votes, last moves and chaos. The voting turn comes before the own vote option.
MatchFeatures PhaseFeatures() {
    return {};
}

}  // namespace dezaz::match
