#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// The deal and the roles' abilities.
MatchFeatures RoleFeatures() {
    return {};
}

}  // namespace dezaz::match
