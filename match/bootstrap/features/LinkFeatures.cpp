#include "match/bootstrap/FeatureTable.h"
#include "match/link/FailedResponsePresenter.h"
#include "match/link/GameServerPingPongHealthChecker.h"

namespace dezaz::match {

// What watches the link: failed responses, the health check and the voice room.
MatchFeatures LinkFeatures() {
    return {Presenter<FailedResponsePresenter>(), Unregistered<GameServerPingPongHealthChecker>()};
}

}  // namespace dezaz::match
