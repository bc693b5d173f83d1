#pragma once

#include <memory>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "meta/supporters/older/SupporterRowData.h"

namespace dezaz::meta {

// Fetches and posts the support packages, and keeps the last reply of each kind. All but the list wait under the
// overlay.
class SupporterManager final : public Object, public foundation::Service {
public:
    void GetSupportersRowDataFromServer(Action onComplete, Action onFail);
    void GetSpecificSupporterRowDataFromServer(int playerId, Action onComplete, Action onFail);
    void GetSelfSupporterPackageFromServer(Action onComplete, Action onFail);
    // Its reply takes the place of one player's packages.
    void PostSupporterPackageToServer(Action onComplete, Action onFail, int packageId,
                                      const SupporterRowData& supporterRowData, bool visible);

    const SupporterResponse& GetSupportersShownRowData() const { return supporterShownDataCache_; }
    const SupporterResponse& GetSpecificSupporterShownRowData() const { return specificSupporterShownDataCache_; }
    const SupporterResponse& GetSelfSupporterShownRowData() const { return selfSupporterShownDataCache_; }

private:
    template <class Request>
    void Fetch(std::shared_ptr<Request> request, SupporterResponse& cache, Action onComplete, Action onFail);
    template <class Request>
    void FetchUnderOverlay(std::shared_ptr<Request> request, SupporterResponse& cache, Action onComplete,
                           Action onFail);

    SupporterResponse supporterShownDataCache_, specificSupporterShownDataCache_, selfSupporterShownDataCache_;
};

// The one in the service locator.
SupporterManager& Supporters();

}  // namespace dezaz::meta
