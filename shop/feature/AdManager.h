#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

// Knows what watching a video earns.
class AdManager final : public Object, public foundation::Service {
public:
    void GetVideoRewardPackageInfo(Action onComplete, Action onFail) {
        data::ReportOutcome(Load(), onComplete, onFail);
    }

    // Null when none is offered.
    JsonNode coinAdPackage, gemAdPackage;

private:
    Task<> Load();
};

}  // namespace dezaz::shop
