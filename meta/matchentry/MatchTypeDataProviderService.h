#pragma once

#include <map>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "meta/matchentry/MatchConfigurationData.h"
#include "meta/matchentry/MatchEntryDiscountCalculator.h"
#include "meta/matchentry/MatchTypeList.h"

namespace dezaz::meta {

// The entry prices of the match types, and the discounts that ran when they were fetched.
class MatchTypeDataProviderService final : public Object, public foundation::Service {
public:
    // Either action may be empty. A failure leaves what was known.
    void RequestAndCache(Action onComplete, Action onFailure);
    void Cache(const GetMatchTypeListResponse& serverResponse);

    const GetMatchTypeListResponse& GetResponse() const { return response; }
    const MatchTypeListItemDto* GetByName(std::string_view name) const { return response.GetByName(name); }
    MatchTypeDiscountData GetDiscount(const std::string& matchTypeName) const;

    // From the start-up.
    MatchConfigurationData matchConfigurationData;

private:
    GetMatchTypeListResponse response;
    std::map<std::string, MatchTypeDiscountData> discountByMatchType;
};

// The one in the service locator.
MatchTypeDataProviderService& MatchTypeProvider();

}  // namespace dezaz::meta
