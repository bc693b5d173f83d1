/*
 * Works out what the next use of an item costs and whether its limit still allows one. Both rest
 * on the number of uses stored under the current match id, which Consume raises by one.
 */
#include "match/items/api/ConsumableMatchItem.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "match/items/MatchItemRequests.h"

namespace dezaz::match {

const data::CurrencyReadAccess* ConsumableMatchItem::GetCouponCurrencyReadAccess() const {
    return terms_.coupon ? &*terms_.coupon : nullptr;
}

bool ConsumableMatchItem::CanConsume() const {
    return terms_.usageLimitationCount == 0 || UsageCount() < terms_.usageLimitationCount;
}

void ConsumableMatchItem::Consume() {
    ++usageCounts_[GetMatchUuid()];
}

std::vector<const ConsumableMatchItemCost*> ConsumableMatchItem::GetCosts(int index) const {
    // With prices for uses 1 and 3, an unlimited emote takes the price of use 3 from the start.
    // Other items need an exact index, so their second use would find no price.
    if (terms_.type == MatchItemType::Emote && terms_.usageLimitationCount == 0) {
        index = 0;
        for (const ConsumableMatchItemCost& cost : terms_.costs) index = std::max(index, cost.index);
    }
    std::vector<const ConsumableMatchItemCost*> costs;
    for (const ConsumableMatchItemCost& cost : terms_.costs) {
        if (cost.index == index) costs.push_back(&cost);
    }
    return costs;
}

const ConsumableMatchItemCost* ConsumableMatchItem::GetCurrentBaseCost() const {
    const auto costs = GetCurrentCosts();
    return costs.empty() ? nullptr : costs.front();
}

const ConsumableMatchItemCost* ConsumableMatchItem::GetCurrentCost(std::string_view currencyName) const {
    for (const ConsumableMatchItemCost* cost : GetCurrentCosts()) {
        const std::string& name = cost->currency.GetName();
        // "Coin" finds the "coin" price of an emote, but not that of speech time, where the letter
        // case has to match.
        if (terms_.type == MatchItemType::Emote ? EqualsIgnoringCase(name, currencyName) : name == currencyName)
            return cost;
    }
    return nullptr;
}

int ConsumableMatchItem::UsageCount() const {
    const auto found = usageCounts_.find(GetMatchUuid());
    return found == usageCounts_.end() ? 0 : found->second;
}

}  // namespace dezaz::match
