#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

class MatchItemDataGetterRequestService final : public Object, public foundation::Service {
public:
    void SendMatchItemDataGetterRequest(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

    // What a player can buy and use up during a match.
    JsonNode items;

private:
    Task<> Load();
};

}  // namespace dezaz::match
