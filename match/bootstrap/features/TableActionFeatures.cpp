#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// What the players do between their turns: reactions, challenges, chat, emotes and the action panel.
MatchFeatures TableActionFeatures() {
    return {};
}

}  // namespace dezaz::match
