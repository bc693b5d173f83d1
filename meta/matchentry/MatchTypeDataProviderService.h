#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

struct MatchTypeDiscountData {
    bool IsActive() const;

    int DiscountPercent = 0;
    std::int64_t DiscountEndTimeUtc = 0;
};

// The entry prices of the server-run match types, and the discounts that ran when they were fetched.
class MatchTypeDataProviderService final : public Object, public foundation::Service {
public:
    // Either action may be empty. A failure leaves what was known.
    void RequestAndCache(Action onComplete, Action onFailure);
    MatchTypeDiscountData GetDiscount(const std::string& matchTypeName) const;

    // Null when the start-up could not fetch it.
    JsonNode matchConfigurationData;

private:
    void Cache(const JsonNode& matchTypes);

    std::map<std::string, MatchTypeDiscountData> discountByMatchType;
};

}  // namespace dezaz::meta
