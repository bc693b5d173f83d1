/*
 * Fetches the list of match types and keeps it with the discounts worked out from it. Cache is the
 * one place that replaces this state, whether it is called directly or by RequestAndCache on a
 * reply. It also copies the two server-run prices into their data fields, while the getters only
 * read what was last cached.
 */
#include "meta/matchentry/MatchTypeDataProviderService.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

PLAIN_INSTALLER(MatchTypeDataProviderService_Installer, MatchTypeDataProviderService)

namespace {

struct GetMatchTypeListRequest final : server::GeneralPurposeMainServerRequest<GetMatchTypeListResponse> {
    GetMatchTypeListRequest() : GeneralPurposeMainServerRequest(Get("/api/match/type/")) { SetHandleError(false); }
};

void StoreListedCost(const MatchTypeListItemDto* type, data::IntegerDataField& field) {
    // The test is for a listed price, not for a price above zero: a cost of 0 is stored, and a
    // missing type or cost leaves the field as it was.
    if (type && type->EntryCost) field.SetValue(*type->EntryCost);
}

}  // namespace

MatchTypeDataProviderService& MatchTypeProvider() {
    return foundation::ServiceLocator::Find<MatchTypeDataProviderService>();
}

void MatchTypeDataProviderService::RequestAndCache(Action onComplete, Action onFailure) {
    const auto cache = [this, onComplete](const GetMatchTypeListResponse& reply) {
        // Comes before the caller's action, which can then read the new prices and discounts.
        Cache(reply);
        Call(onComplete);
    };
    std::make_shared<GetMatchTypeListRequest>()->SendRequest(Bind(this, cache), server::IgnoringReply(onFailure));
}

void MatchTypeDataProviderService::Cache(const GetMatchTypeListResponse& serverResponse) {
    using namespace data;
    // GetByName searches this member, so it is replaced before the costs are looked up. Pointers
    // that GetByName gave out earlier do not survive this.
    response = serverResponse;
    StoreListedCost(GetByName(match_type_names::serverRun), Field<NormalModeServerAuthoritativeMatchEntryCost>());
    StoreListedCost(GetByName(match_type_names::serverRunWithGod), Field<GodModeServerAuthoritativeMatchEntryCost>());
    // A type that has left the list must not keep its old discount. If a name comes twice, the
    // last one sets the discount, though GetByName finds the first.
    discountByMatchType.clear();
    for (const MatchTypeListItemDto& type : response.MatchTypes)
        discountByMatchType[type.Name] =
            MatchEntryDiscountCalculator::ResolveActiveDiscount(type.CurrentDiscountWindow);
}

MatchTypeDiscountData MatchTypeDataProviderService::GetDiscount(const std::string& matchTypeName) const {
    const auto found = discountByMatchType.find(matchTypeName);
    // An unknown name gets a default discount and adds no entry to the map.
    return found == discountByMatchType.end() ? MatchTypeDiscountData() : found->second;
}

}  // namespace dezaz::meta
