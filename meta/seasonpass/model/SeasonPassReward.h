#pragma once

#include <variant>
#include <vector>

#include "data/services/wallet/Currencies.h"
#include "data/services/wallet/InventoryAssets.h"

namespace dezaz::meta::season {

using CurrencyReward = data::CurrencyImplementation;

struct AssetReward {
    data::AssetImplementation asset;
    // Of a loan, as it was sent: "3.00:00:00". Empty for what is given for good.
    std::string possessionDuration;
};

using Reward = std::variant<CurrencyReward, AssetReward>;

// What one tier grants. Items that could not be read are left out; with none left it is a placeholder, which can
// still be claimed.
struct SeasonPassReward {
    static SeasonPassReward Single(Reward item) { return {.items = {std::move(item)}}; }

    bool IsPlaceholder() const { return items.empty(); }
    // Null for a chest, too.
    const CurrencyReward* SingleCurrency() const;
    bool IsGoldenName() const;
    // "chest", "goldenname", "emotecoupon", "currency", an asset's type in lower case, or "unknown".
    std::string TypeKey() const;
    // In lower case; empty for a chest.
    std::string ItemName() const;

    int id = 0;
    std::vector<Reward> items;
    bool isChest = false;
};

}  // namespace dezaz::meta::season
