#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

class ShopCommonConfigurationGetterRequester final : public Object, public foundation::Service {
public:
    void SendRequest(Action onComplete, Action onFail) { data::ReportOutcome(Load(), onComplete, onFail); }

    JsonNode configuration;

private:
    Task<> Load();
};

}  // namespace dezaz::shop
