#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

// The seats, then the speaking turns and the defence speeches.
MatchFeatures BoardFeatures() {
    return {
        Presenter<PlayerInfoPresenter>(),
    };
}

}  // namespace dezaz::match
