#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// What watches the link: failed responses, the health check and the voice room.
MatchFeatures LinkFeatures() {
    return {};
}

}  // namespace dezaz::match
