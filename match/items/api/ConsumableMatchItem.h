#pragma once

#include <map>
#include <optional>
#include <string_view>
#include <vector>

#include "data/services/wallet/Currencies.h"

namespace dezaz::match {

enum class MatchItemType { ExtraSpeechTime, Emote };
REFLECT_ENUM(MatchItemType, ExtraSpeechTime, Emote)

// The price of one use of an item, in one currency.
struct ConsumableMatchItemCost {
    data::CurrencyImplementation currency;
    int index = 1;  // which use it is for, from 1
};

// Something that a player pays for each time he uses it in a match. Uses are counted for the running match.
class ConsumableMatchItem {
public:
    struct Terms {
        int id = 0;
        std::string name;
        MatchItemType type = MatchItemType::Emote;
        std::vector<ConsumableMatchItemCost> costs;
        int usageLimitationCount = 0;  // 0 is no limit
        std::optional<data::CurrencyImplementation> coupon;
        int extraTimeAmount = 0;
    };

    explicit ConsumableMatchItem(Terms terms) : terms_(std::move(terms)) {}

    int GetID() const { return terms_.id; }
    const std::string& GetName() const { return terms_.name; }
    MatchItemType GetMatchItemType() const { return terms_.type; }
    // With an amount of 1. Null for an item without a coupon.
    const data::CurrencyReadAccess* GetCouponCurrencyReadAccess() const;

    // Whether the limit allows another use; the wallet plays no part.
    bool CanConsume() const;
    void Consume();

    // An emote without a limit always costs what its last use does.
    std::vector<const ConsumableMatchItemCost*> GetCosts(int index) const;
    std::vector<const ConsumableMatchItemCost*> GetCurrentCosts() const { return GetCosts(UsageCount() + 1); }
    // Both are null when the catalogue has no such price for the next use.
    const ConsumableMatchItemCost* GetCurrentBaseCost() const;
    const ConsumableMatchItemCost* GetCurrentCost(std::string_view currencyName) const;

private:
    int UsageCount() const;

    Terms terms_;
    // By match id, so that a player who comes back to a match finds his count.
    std::map<std::string, int> usageCounts_;
};

using ConsumableMatchItemReadAccess = ConsumableMatchItem;
using ConsumableMatchItemWriteAccess = ConsumableMatchItem;

}  // namespace dezaz::match
