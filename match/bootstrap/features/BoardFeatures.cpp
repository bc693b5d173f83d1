#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// The seats, then the speaking turns and the defence speeches.
MatchFeatures BoardFeatures() {
    return {};
}

}  // namespace dezaz::match
