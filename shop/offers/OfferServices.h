/*
 * Two services that each keep their last loaded offers in a public field; a request starts the
 * private Load and hands its task, with the two callbacks, to ReportOutcome.
 */
#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

class SpecialOfferManager final : public Object, public foundation::Service {
public:
    void GetSpecialOfferItemsRequest(Action onComplete, Action onFail) {
        data::ReportOutcome(Load(), onComplete, onFail);
    }

    // Null when there is none.
    JsonNode offer;

private:
    Task<> Load();
};

class StarterPackDataGetterRequestService final : public Object, public foundation::Service {
public:
    void SendStarterPackDataGetterRequest(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

    JsonNode starterPacks;

private:
    Task<> Load();
};

}  // namespace dezaz::shop
