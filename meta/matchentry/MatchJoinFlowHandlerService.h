#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class MatchJoinFlowHandlerService final : public Object, public foundation::Service {
public:
    // Stores the prices of all types, and the id and the rewards of the desired one, in their data fields.
    void GetMatchTypes(Action onReqSuccess, Action onReqFail) {
        data::ReportOutcome(LoadMatchTypes(), onReqSuccess, onReqFail);
    }
    // Null when there is no such type.
    const JsonNode& GetMatchTypesByName(std::string_view label) const;

private:
    Task<> LoadMatchTypes();

    JsonNode matchTypeData;
};

}  // namespace dezaz::meta
