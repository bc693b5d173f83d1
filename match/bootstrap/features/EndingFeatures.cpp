#include "match/bootstrap/FeatureTable.h"
#include "match/panels/result/FinishGamePresenter.h"
#include "match/panels/result/GameEndPresenter.h"

namespace dezaz::match {

// The ways out of a match.
MatchFeatures EndingFeatures() {
    return {
        Presenter<FinishGamePresenter>(),
        Presenter<GameEndPresenter>(),
    };
}

}  // namespace dezaz::match
