#include "meta/matchentry/MatchTypeDataProviderService.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/matchentry/MetaUtilitty.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

PLAIN_INSTALLER(MatchTypeDataProviderService_Installer, MatchTypeDataProviderService)

namespace {

struct GetMatchTypeListRequest final : server::GeneralPurposeMainServerRequest<JsonNode> {
    GetMatchTypeListRequest() : GeneralPurposeMainServerRequest(Get("/api/match/type/")) {}
};

// A window is cut into consecutive slots, each with its own percent.
MatchTypeDiscountData ResolveActiveDiscount(const JsonNode& window) {
    const std::int64_t now = MetaUtilitty::GetTimeUtcBasedOnServer();
    std::int64_t end = server::GetLong(window, "start_time_timestamp");
    if (now < end) return {};
    std::vector<JsonNode> slots = window["slots"].Items();
    std::ranges::sort(slots, {}, [](const JsonNode& slot) { return server::GetInt(slot, "index"); });
    for (const JsonNode& slot : slots) {
        end += server::GetInt(slot, "duration_seconds");
        if (now < end) return {server::GetInt(slot, "discount_percent"), end};
    }
    return {};
}

}  // namespace

bool MatchTypeDiscountData::IsActive() const {
    return DiscountPercent >= 1 && MetaUtilitty::GetTimeUtcBasedOnServer() < DiscountEndTimeUtc;
}

void MatchTypeDataProviderService::RequestAndCache(Action onComplete, Action onFailure) {
    const auto cache = [this, onComplete](const JsonNode& matchTypes) {
        Cache(matchTypes);
        Call(onComplete);
    };
    const auto request = std::make_shared<GetMatchTypeListRequest>();
    request->SetHandleError(false);
    request->SendRequest(Bind(this, cache), server::IgnoringReply(onFailure));
}

void MatchTypeDataProviderService::Cache(const JsonNode& matchTypes) {
    using namespace data;
    discountByMatchType.clear();
    for (const JsonNode& matchType : matchTypes.Items()) {
        const std::string name = server::GetString(matchType, "name");
        discountByMatchType[name] = ResolveActiveDiscount(matchType["current_discount_window"]);
        if (matchType["entry_cost"].IsNull()) continue;
        const int cost = static_cast<int>(std::clamp(server::GetDouble(matchType["entry_cost"], "amount"), 0.0, 2e9));
        if (name == "server_authoritative") Field<NormalModeServerAuthoritativeMatchEntryCost>().SetValue(cost);
        if (name == "server_authoritative_god") Field<GodModeServerAuthoritativeMatchEntryCost>().SetValue(cost);
    }
}

MatchTypeDiscountData MatchTypeDataProviderService::GetDiscount(const std::string& matchTypeName) const {
    const auto found = discountByMatchType.find(matchTypeName);
    return found == discountByMatchType.end() ? MatchTypeDiscountData() : found->second;
}

}  // namespace dezaz::meta
