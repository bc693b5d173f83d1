#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// What the seats open: role description, shop, sponsors, profile and report.
MatchFeatures PanelFeatures() {
    return {};
}

}  // namespace dezaz::match
