/*
 * Loads the catalogue of items and hands it to the initializer service. A current copy in the
 * cache saves the request; otherwise the reply is converted, cached and then reported as a
 * success, so the items are in place when onSuccess runs. The cache holds the items as the server
 * sent them, so both ways go through the same conversion.
 */
#include "match/items/MatchItemDataGetterRequestService.h"

#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/wallet/WalletEntries.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/MatchItemRequests.h"
#include "match/items/api/MatchItemServices.h"

namespace dezaz::match {
namespace {

constexpr auto cachedAsMatchItems = data::FeatureConfigType::MatchItemsData;

// A word that is not known counts as speech time; a number that is not known is no item.
std::optional<MatchItemType> MatchItemTypeNamed(std::string_view name) {
    // A number in the text comes before the words: "1" and "EMOTE" both give Emote, "other" gives
    // 0 and so speech time, and "2" gives nothing.
    const int number = ParseInt(name).value_or(EqualsIgnoringCase(name, "Emote") ? 1 : 0);
    // The cast relies on the order of the enumerators, ExtraSpeechTime as 0 and Emote as 1.
    return number == 0 || number == 1 ? std::optional(static_cast<MatchItemType>(number)) : std::nullopt;
}

ConsumableMatchItem ConvertMatchItem(const ConsumableMatchItemDto& dto, MatchItemType type) {
    // The amount is kept as extra time for speech items only; for an emote it becomes 0.
    ConsumableMatchItem::Terms terms{.id = dto.Id,
                                     .name = dto.Name,
                                     .type = type,
                                     .usageLimitationCount = dto.UsageLimitationCount,
                                     .extraTimeAmount = type == MatchItemType::ExtraSpeechTime ? dto.Amount : 0};
    for (const MatchItemCostDto& cost : dto.Costs) {
        terms.costs.push_back({data::CurrencyAdapter::Convert(cost.CurrencyDto, cost.PriceAmount), cost.Index});
    }
    // One coupon pays for one use, hence the 1.
    if (dto.ConsumableMatchItemToken) terms.coupon = data::CurrencyAdapter::Convert(*dto.ConsumableMatchItemToken, 1);
    return ConsumableMatchItem(std::move(terms));
}

void PropagateResponse(const std::vector<ConsumableMatchItemDto>& catalogue) {
    std::vector<ConsumableMatchItem> items;
    for (const ConsumableMatchItemDto& dto : catalogue) {
        // An item of an unknown type is skipped and the rest of the catalogue still loads.
        if (const auto type = MatchItemTypeNamed(dto.Type.Name)) items.push_back(ConvertMatchItem(dto, *type));
    }
    foundation::ServiceLocator::Find<MatchItemInitializerService>().InitializeMatchItems(std::move(items));
}

}  // namespace

void MatchItemDataGetterRequestService::SendMatchItemDataGetterRequest(Action onSuccess, Action onFailure) {
    if (const auto cached =
            data::FeatureConfigs().GetCurrent<std::vector<ConsumableMatchItemDto>>(cachedAsMatchItems)) {
        PropagateResponse(*cached);
        return Call(onSuccess);
    }
    // Captures the callback by copy, as the reply may come after this function has returned.
    const auto keep = [onSuccess](const ConsumableMatchItemsDataGetterResponse& response) {
        PropagateResponse(response.MatchItemsDto);
        data::FeatureConfigs().CacheFeatureConfig(cachedAsMatchItems, response.MatchItemsDto);
        Call(onSuccess);
    };
    std::make_shared<ConsumableMatchItemsDataGetterRequest>()->SendRequest(keep, server::IgnoringReply(onFailure));
}

}  // namespace dezaz::match
