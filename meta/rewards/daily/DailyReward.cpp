/*
 * Turns the server's JSON list into the streak and milestone tracks, and answers questions about a
 * track from its packages. DailyRewards picks the tracks by type, CreateDailyReward builds each
 * with its packages, and ReadDailyItem drops the items that it cannot place. After that the tracks
 * are plain data: the current step, the fill of the bar and the amount tiers are worked out from
 * them without the server.
 */
#include "meta/rewards/daily/DailyReward.h"

#include <algorithm>
#include <climits>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/json/JsonNode.h"

namespace dezaz::meta {

namespace {

// The server writes some numbers as texts.
std::string NumberOrText(const JsonNode& value) {
    return value.IsNumber() ? ToText(value.AsLong()) : value.AsString();
}

// Both the type number and a word within the name must match, in any letter case: type 0 named
// "Gold Coin" gives a coin reward, while type 3 with that name gives nothing.
std::optional<data::RewardItem> ReadDailyItem(const JsonNode& node) {
    using enum data::RewardItemType;
    constexpr int countable = 0, coupon = 3;
    constexpr std::tuple<int, const char*, data::RewardItemType> kinds[] = {
        {countable, "coin", CoinReward}, {countable, "gem", GemReward}, {coupon, "coupon", CouponReward}};
    const JsonNode& currency = node["currency"];
    const std::string& name = currency["name"].AsString();
    for (const auto& [serverType, word, type] : kinds) {
        if (currency["type"].AsInt() != serverType || !Contains(ToLower(name), word)) continue;
        return data::RewardItem{type, currency["id"].AsInt(), name, node["amount"].AsInt(),
                                NumberOrText(currency["image"]["id"])};
    }
    return std::nullopt;
}

DailyReward CreateDailyReward(const JsonNode& node) {
    // The upper bound leaves room for two additions: currentLevel is one more, and
    // DoesNextLevelHaveReward adds another.
    const int lastStep = std::clamp(node["last_step"].AsInt(), 0, INT_MAX - 2);
    DailyReward track{.rewardsSetId = node["daily_reward_set"]["id"].AsInt(),
                      .currentLevel = lastStep + 1,
                      .finalLevel = node["daily_reward_definition"]["number_of_steps"].AsInt()};
    for (const JsonNode& entry : node["daily_reward_set"]["packages"].Items()) {
        const int step = entry["step"].AsInt();
        // With a last step of 3, the packages of steps 1 to 3 count as claimed and step 4 is the
        // current one.
        DailyRewardPackage package{entry["reward_package"]["name"].AsString(), step, {}, lastStep >= step};
        for (const JsonNode& item : entry["reward_package"]["items"].Items()) {
            if (const auto known = ReadDailyItem(item)) package.rewardItems.push_back(*known);
        }
        track.packages.push_back(std::move(package));
    }
    return track;
}

}  // namespace

const DailyRewardPackage* DailyReward::GetRewardPackage(int level) const {
    return FindIf(packages, [level](const DailyRewardPackage& package) { return package.claimableDayNumber == level; });
}

// Needs the packages in rising order of days. With packages on days 7, 14 and 30 and level 10, one
// share is passed and 3/7 of the second: (1 + 3/7) / 3, about 0.48.
float DailyReward::CalculateMileStoneFillValue() const {
    if (currentLevel <= 0 || packages.empty()) return 0;
    if (currentLevel >= packages.back().claimableDayNumber) return 1;
    float from = 0, passed = 0;
    for (const DailyRewardPackage& package : packages) {
        const auto to = static_cast<float>(package.claimableDayNumber);
        if (currentLevel <= to) return (passed + (currentLevel - from) / (to - from)) / packages.size();
        from = to;
        ++passed;
    }
    return 0;
}

int DailyReward::AmountTierOf(int amount) const {
    constexpr int tierCount = 5;
    // Starting from the amount itself keeps the result from going below 0, even for an amount that
    // is not in the track. Doubles keep the product below from overflowing an int.
    double lowest = amount, highest = amount;
    for (const DailyRewardPackage& package : packages) {
        for (const data::RewardItem& item : package.rewardItems) {
            if (!item.IsCurrency()) continue;
            lowest = std::min<double>(lowest, item.amount);
            highest = std::max<double>(highest, item.amount);
        }
    }
    if (lowest == highest) return 0;
    // In a track from 100 to 500, 300 gives 2.5 and so tier 2. The highest amount gives 5, which
    // is brought down to 4.
    return std::min(static_cast<int>((amount - lowest) * tierCount / (highest - lowest)), tierCount - 1);
}

DailyRewards::DailyRewards(const JsonNode& reply) {
    for (const JsonNode& node : reply.Items()) {
        // An empty optional is less than any time, so a track without a readable time does not
        // displace that of the other.
        lastClaimTime = std::max(lastClaimTime, ParseLong(NumberOrText(node["last_step_update_time"])));
        const auto type = DailyRewardType(ParseInt(NumberOrText(node["daily_reward_definition"]["type"])).value_or(0));
        // The first track of each type wins; later ones are ignored.
        if (type == DailyRewardType::Streak && !streak) streak = CreateDailyReward(node);
        if (type == DailyRewardType::Milestone && !milestone) milestone = CreateDailyReward(node);
    }
}

bool DailyRewards::IsDailyRewardEnabled() const {
    return (streak && !streak->packages.empty()) || (milestone && !milestone->packages.empty());
}

}  // namespace dezaz::meta
