/*
 * Turns the backend's season, detail and status replies into a Season of model, prices and pages.
 * Convert first checks the start, the levels and the score, without which there is no season, then
 * lets the readers fill in the parts. Those readers log a record they cannot use and go on with a
 * fallback or without it, so one bad record does not cost the whole season. Plan numbers pass
 * through ResolveTier, save the upgrade's, which ReadPrices catches first.
 */
#include "meta/seasonpass/server/SeasonPassDataAdapter.h"

#include <algorithm>
#include <set>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "meta/seasonpass/server/SeasonPassPageReader.h"

namespace dezaz::meta::season {
namespace {

using SeasonPassSubscriptionCatalog::ResolveTier;

// The "type" of an item's currency. The daily reward numbers its items otherwise.
enum ItemTypeId {
    // An entry's position is its value in the reply, counted from 0: an avatar is 1 and a golden
    // name 6. Inserting or reordering entries would make ReadItem take one type for another.
    CountableTypeId,
    AvatarTypeId,
    StickerTypeId,
    TokenTypeId,
    DecorativeTypeId,
    TableItemTypeId,
    GoldenNameTypeId,
};

// Gives back a Failure rather than logging it, so that ReadReward can word the loss by whether the
// item was one of several.
Result<Reward> ReadItem(const JsonNode& item) {
    const JsonNode& currency = item["currency"];
    if (!currency.IsObject()) return Failure{"reward item carries no currency payload"};
    const int id = currency["id"].AsInt(), type = currency["type"].AsInt();
    const std::string& name = currency["name"].AsString();
    // The image is a parameter because avatars and stickers carry it on the currency, but
    // decoratives and table items on the item itself.
    const auto asset = [&](data::AssetType assetType, const JsonNode& image) {
        return Reward(AssetReward{{id, name, image.AsString(), assetType}, item["possession_duration"].AsString()});
    };
    switch (type) {
        case CountableTypeId:
        case TokenTypeId:
        case GoldenNameTypeId: return Reward(CurrencyReward(id, name, item["amount"].AsInt()));
        case AvatarTypeId: return asset(data::AssetType::Avatar, currency["image"]["id"]);
        case StickerTypeId: return asset(data::AssetType::Sticker, currency["image"]["id"]);
        case DecorativeTypeId: return asset(data::AssetType::Decorative, item["image_url"]);
        case TableItemTypeId: return asset(data::AssetType::TableItem, item["image_url"]);
        default: return Failure{Format("currency {} has type_id {}, which nothing maps", id, type)};
    }
}

// Whether this is a chest goes by the items sent, not by those read: of three items with one
// unreadable, two are kept and the reward is still a chest. The reason is updated along the way
// but logged only if the reward ends up as a placeholder.
SeasonPassReward ReadReward(const JsonNode& record) {
    const std::vector<JsonNode>& items = record["reward_package"]["items"].Items();
    SeasonPassReward reward{.id = record["id"].AsInt(), .isChest = items.size() > 1};
    std::string reason = Format("reward {} carries an empty package", reward.id);
    for (const JsonNode& item : items) {
        const Result<Reward> read = ReadItem(item);
        if (read) {
            reward.items.push_back(*read);
        } else if (reward.isChest) {
            Log::Warning("[seasonPass]: dropping an item from chest {}: {}", reward.id, read.Message());
            reason = Format("no item in chest {} could be read", reward.id);
        } else {
            reason = read.Message();
        }
    }
    if (reward.IsPlaceholder()) Log::Warning("[seasonPass]: {}, falling back to a placeholder reward", reason);
    return reward;
}

// Flattens the levels into one Tier for each reward record of a known plan, so a level with
// rewards for three plans gives three tiers of the same step. Whether a tier is claimed is decided
// by looking its reward id up in the status's list.
std::vector<Tier> ReadTiers(const JsonNode& levels, const JsonNode& claimedRewards) {
    std::set<int> claimed;
    for (const JsonNode& id : claimedRewards.Items()) claimed.insert(id.AsInt());
    std::vector<Tier> tiers;
    for (const JsonNode& level : levels.Items()) {
        const int step = level["level_number"].AsInt(), required = std::max(level["required_score"].AsInt(), 0);
        for (const JsonNode& record : level["rewards"].Items()) {
            const int id = record["id"].AsInt(), planType = record["subscription_type"].AsInt();
            if (const auto plan = ResolveTier(planType)) {
                const ClaimState claim = claimed.contains(id) ? ClaimState::Claimed : ClaimState::Unclaimed;
                tiers.push_back({step, *plan, required, ReadReward(record), claim});
            } else {
                Log::Warning("[seasonPass]: skipping reward {} on level {}, unknown subscription_type {}", id, step,
                             planType);
            }
        }
    }
    // The sort is stable, so tiers of the same step stay in the order in which the reply lists
    // them.
    StableSort(tiers, std::less<>(), &Tier::step);
    return tiers;
}

Plan ReadOwnedPlan(int planType) {
    const auto plan = ResolveTier(planType);
    if (!plan) Log::Warning("[seasonPass]: unknown player subscription_type {}, falling back to free", planType);
    return plan.value_or(Plan::Free);
}

SeasonPassTicket ReadTicket(const JsonNode& plan, const JsonNode& package) {
    const double packagePrice = package["price"].AsDouble(), price = plan["price"].AsDouble(packagePrice);
    // The plan's own display price goes first, then the package's, then the price found above.
    // With nothing but a package price of 149000, the price and the display price are both 149000.
    const double displayPrice = plan["display_price"].AsDouble(package["display_price"].AsDouble(price));
    if (price <= 0 && displayPrice <= 0) {
        Log::Warning("[seasonPass]: plan {} (plan_type {}) has no price, neither on the plan nor on shop package {}",
                     plan["id"].AsInt(), plan["plan_type"].AsInt(), package["id"].AsInt());
    }
    // The package price is clamped before the cast, since converting a double beyond the range of
    // int is undefined.
    return {.packageId = package["id"].AsInt(),
            .packagePrice = static_cast<int>(std::clamp(packagePrice, 0.0, double{INT32_MAX})),
            .name = package["name"].AsString(),
            .sku = package["sku"].AsString(),
            .badgeName = package["badge"]["name"].AsString(),
            .adjustEventId = package["adjust_event_id"].AsString(),
            .planPrice = {price, displayPrice}};
}

SeasonPassPrices ReadPrices(const JsonNode& plans) {
    SeasonPassPrices prices;
    for (const JsonNode& record : plans.Items()) {
        const std::vector<JsonNode>& packages = record["shop_packages"].Items();
        // The ticket is read from the first package, and calling front on an empty list is
        // undefined.
        if (packages.empty()) continue;
        const int planType = record["plan_type"].AsInt();
        if (planType == SeasonPassSubscriptionCatalog::UpgradePlanType) {
            prices.upgrade = ReadTicket(record, packages.front());
        } else if (const auto plan = ResolveTier(planType)) {
            prices.tickets[*plan] = ReadTicket(record, packages.front());
        } else {
            Log::Warning("[seasonPass]: skipping plan {} with unknown plan_type {}", record["id"].AsInt(), planType);
        }
    }
    return prices;
}

}  // namespace

Season SeasonPassDataAdapter::Convert(const JsonNode& season, const JsonNode& detail, const JsonNode& status) {
    const JsonNode& startDate = season["start_date"];
    // The start may come as an integer or as text that holds one.
    const auto startSeconds = startDate.IsInteger() ? startDate.AsLong() : ParseLong(startDate.AsString());
    Expect(startSeconds.has_value(), "[seasonPass]: the season has no readable start");
    Expect(detail["levels"].IsArray(), "[seasonPass]: the season's detail has no levels");
    Expect(status["score"].IsNumber(), "[seasonPass]: the player's status has no score");

    const DateTime start = DateTime::FromUnixSeconds(static_cast<double>(*startSeconds));
    // The finish is also handed to ReadSeasonPages, which counts the days of the end notice back
    // from it.
    const DateTime finish = start.AddSeconds(season["duration"].AsDouble());
    return {.model = {.id = season["id"].AsInt(),
                      .name = season["season_pass"]["name"].AsString(),
                      .ownedPlan = ReadOwnedPlan(status["subscription_type"].AsInt()),
                      .tiers = ReadTiers(detail["levels"], status["claimed_rewards"]),
                      .score = std::max(status["score"].AsInt(), 0),
                      .start = start,
                      .finish = finish},
            .prices = ReadPrices(season["plans"]),
            .ui = ReadSeasonPages(season["season_pass"]["config"], finish)};
}

}  // namespace dezaz::meta::season
