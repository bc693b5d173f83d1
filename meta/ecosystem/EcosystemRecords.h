#pragma once

#include <string>
#include <vector>

namespace dezaz::meta::ecosystem {

enum class RewardTrigger { Purchase, GameWin };

struct PackageItem {
    std::string Name, Currency;
    int Amount = 0;
    std::string CurrencyImageUrl;
};

// One that the server left out has no items.
struct RewardPackage {
    int Id = 0;
    std::string Name, ImageUrl;
    std::vector<PackageItem> Items;
};

struct RewardInfo {
    RewardTrigger Trigger = RewardTrigger::Purchase;
    RewardPackage Package;
};

struct LinkResult {
    std::string TargetAppId, TargetGamePrefix;
    bool IsFirstTimeLink = false;
};

// Earned in another game and not yet collected.
struct PendingReward {
    int Id = 0;
    std::string SourceGamePrefix, SourceGameName, SourceAppId;
    RewardTrigger Trigger = RewardTrigger::Purchase;
    RewardPackage Package;
};

struct ClaimedReward {
    int Id = 0;
    std::string SourceGamePrefix;
    RewardTrigger Trigger = RewardTrigger::Purchase;
    RewardPackage Package;
};

// One of the maker's other games, as this player sees it.
struct Game {
    int Id = 0;
    std::string Prefix, DisplayName, PackageName, IconUrl;
    bool IsLinked = false;
    std::string LinkedAppId;
    float PurchaseRewardPercentage = 0;
    std::vector<RewardInfo> Rewards;
    int Priority = 0;
    std::string Tooltip, MarketType;
};

struct Ecosystem {
    // What the player types into the other games.
    std::string SelfId;
    // In the order they are shown.
    std::vector<Game> Games;
};

}  // namespace dezaz::meta::ecosystem
