#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// The ways out of a match.
MatchFeatures EndingFeatures() {
    return {};
}

}  // namespace dezaz::match
