/*
 * Answers the season pass routes from a World: the running season, its detail, the player's
 * standing and the claims. GoodsOf works a reward out from its level and plan whenever it is
 * asked, so the goods listed and the goods granted agree. A reward's id carries its level and
 * plan; DetailWire packs them in and ClaimSeasonReward takes them out again. The replies have the
 * shape that SeasonPassDataAdapter and its page reader expect.
 */
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/feature/standin/Catalogue.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

// Levels run from 0 through 30, so there are 31 of them, and level 7 asks for 700 points. Plans
// are numbered from 0 to 2.
constexpr int lastLevel = 30, pointsOfALevel = 100, planCount = 3, aDay = 24 * 60 * 60;

// The listedPrice goes out as the plan's price, and price as its display_price and as the price of
// the shop package.
struct Ticket {
    int packageId;
    SeasonPlan plan;
    const char* name;
    int listedPrice, price;
};
constexpr Ticket tickets[] = {
    {901, SeasonPlan::Paid, "بلیت نقره‌ای", 200'000, 149'000},
    {902, SeasonPlan::Premium, "بلیت طلایی", 450'000, 279'000},
    {903, SeasonPlan::Upgrade, "ارتقا به طلایی", 139'000, 139'000},
};

// SeasonWire looks each ticket's package up by its packageId, so the packages are made from the
// same table and cannot drift apart from it.
const market::PackageSupply ticketSupply([] {
    std::vector<market::Package> packages;
    for (const Ticket& ticket : tickets) {
        packages.push_back({.id = ticket.packageId,
                            .type = market::PackageType::SeasonPass,
                            .unit = market::money,
                            .price = ticket.price,
                            .isGiftable = false,
                            .seasonPlan = ticket.plan});
    }
    return packages;
}());

struct Highlight {
    int level, plan;
    // None leaves the cell blank; several make a chest.
    std::vector<Lot> goods;
};
// An entry overrides the rule in GoodsOf for its level and plan. An empty list is an override too:
// level 4 has no reward for plan 0.
const std::vector<Highlight> highlights{
    {0, 1, {{"avatar_17"}}},
    {0, 2, {{"avatar_22"}}},
    {1, 2, {{"sticker_spine_3"}}},
    {2, 0, {{"coin", 150}, {"gem", 3}, {"tomato_Emote_Coupon", 2}}},
    {2, 1, {{"table_item_2"}}},
    {3, 0, {{"avatar_15", 1, 3 * aDay}}},
    {3, 2, {{"coin", 1000}, {"gem", 25}, {"sticker_7"}}},
    {4, 0, {}},
    {5, 1, {{"sticker_4"}}},
    {5, 2, {{"frame_1"}}},
    {8, 0, {}},
    {10, 0, {{"sticker_2"}}},
    {10, 1, {{"coin", 800}, {"gem", 20}, {"cake_Emote_Coupon", 5}}},
    {10, 2, {{"chair_2", 1, 14 * aDay}}},
    {13, 0, {}},
    {15, 1, {{"speaker_1"}}},
    {15, 2, {{"hand_2"}}},
    {20, 0, {{"coin", 500}, {"gem", 10}}},
    {20, 2, {{"table_item_5"}}},
    {25, 1, {{"sticker_spine_5"}}},
    {25, 2, {{"grave_2"}}},
    {30, 0, {{"avatar_13"}}},
    {30, 1, {{"avatar_19"}}},
    {30, 2, {{"avatar_23"}, {"coin", 5000}, {"gem", 100}}},
};

std::vector<Lot> GoodsOf(int level, int plan) {
    if (const auto* own =
            FindIf(highlights, [&](const auto& each) { return each.level == level && each.plan == plan; }))
        return own->goods;
    // The worth grows with the plan and with every ten levels. At level 11 and plan 2 it is 5 * 2
    // = 10, and 13 % 3 = 1 makes that 30 gems; at level 6 and plan 0 it is 1, which makes 100
    // coins.
    const int worth = (plan * 2 + 1) * (1 + level / 10);
    if ((level + plan) % 3 == 0) return {{"coin", 100 * worth}};
    if ((level + plan) % 3 == 1) return {{"gem", 3 * worth}};
    return {{CouponNameOf(emoteNames[level % 4]), worth}};
}

// The largest offset added to this is 30 * 3 + 2 = 92, well below 1000, so the ids of two seasons
// never meet.
int FirstRewardId(const SeasonTerm& season) {
    return season.id * 1000;
}

JsonNode RewardPackageWire(const World& world, const std::vector<Lot>& goods) {
    JsonNode items = JsonNode::Array();
    for (const Lot& lot : goods) {
        JsonNode item = lot.ToWire(world);
        // ReadItem looks for the image of decoratives and table items on the item and not on its
        // currency, so it is copied up.
        item.Set("image_url", item["currency"]["image_url"]);
        // A loan of 14 days goes out as "14.00:00:00", and no loan as an empty text. The division
        // keeps whole days only.
        item.Set("possession_duration", lot.loanSeconds ? Format("{}.00:00:00", lot.loanSeconds / aDay) : "");
        items.Add(item);
    }
    return {{"items", items}};
}

JsonNode DetailWire(World& world) {
    const std::optional<SeasonTerm> season = RunningSeason(world);
    if (!season) return nullptr;
    JsonNode levels = JsonNode::Array();
    for (int level = 0; level <= lastLevel; ++level) {
        JsonNode rewards = JsonNode::Array();
        for (int plan = 0; plan < planCount; ++plan) {
            const std::vector<Lot> goods = GoodsOf(level, plan);
            // A blank cell gets no record but still uses up its number: in season 5, level 4 has
            // the rewards 5013 and 5014 but no 5012.
            if (goods.empty()) continue;
            rewards.Add({{"id", FirstRewardId(*season) + level * planCount + plan},
                         {"subscription_type", plan},
                         {"reward_package", RewardPackageWire(world, goods)}});
        }
        levels.Add({{"level_number", level}, {"required_score", level * pointsOfALevel}, {"rewards", rewards}});
    }
    return {{"levels", levels}};
}

JsonNode PagesWire(const World& world) {
    const std::string title = world.MediaAddress("season/title"), banner = world.MediaAddress("season/banner");
    const auto notice = [&](const char* text) {
        return JsonNode{{"titleImageURL", title}, {"panelImageURL", banner}, {"description", text}};
    };
    JsonNode endNotice = notice(
        "چیزی به پایان فصل نمانده! جایزه‌هایی را که باز کرده‌ای، پیش از پایان بگیر.");
    endNotice.Set("day_count_before_end_of_event_notifying", 3);
    // The keys have to be the names of the plans, since ReadTicketOffer finds the texts by them.
    const JsonNode info{
        {"Paid",
         "جایزه‌های ستون نقره‌ای تا پایان فصل برایت باز می‌شود."},
        {"Premium",
         "جایزه‌های هر دو ستون طلایی و نقره‌ای تا پایان فصل برایت باز می‌شود."}};
    // This order is sent for "rewards" alone; without "initialRewards", ReadRewardOrder keeps the
    // default sort keys there.
    const JsonNode order{{"sortBy", JsonNode::Array({"type", "tier", "level"})},
                         {"itemTypeOrder", JsonNode::Array({"currency", "avatar", "decorative", "sticker"})}};
    return {
        {"seasonPassMetaIconTitle", "فصل ماه طلایی"},
        {"currencyImageURL", world.MediaAddress("season/token")},
        {"metaIconImageURL", world.MediaAddress("season/icon")},
        {"mainPage",
         {{"titleImageURL", title}, {"headerBannerURL", banner}, {"premiumPurchaseButtonText", "خرید بلیت فصل"}}},
        {"introPage",
         notice(
             "ماه طلایی بر شهر می‌تابد! بازی کن، امتیاز فصل بگیر و جایزه‌ها را یکی‌یکی باز کن.")},
        {"endNoticePage", endNotice},
        {"subscriptionPage", {{"title", "بلیت فصل"}, {"specialRewardDescription", "این آواتار را همین حالا بگیر!"}}},
        {"ticketOfferPage", {{"title", "بلیتت را انتخاب کن"}, {"info", info}, {"rewards", order}}},
        {"tutorialPage",
         {{"title", "راهنمای فصل"},
          {"description",
           "با هر بازی امتیاز فصل می‌گیری؛ برنده‌ها بیشتر.\nهر مرحله که پر شود، جایزه‌اش باز می‌شود.\n"
           "با بلیت نقره‌ای یا طلایی، جایزه‌های ستون‌های دیگر هم مال توست.\nجایزه‌ها را پیش از پایان فصل بگیر!"}}},
    };
}

JsonNode SeasonWire(World& world) {
    const std::optional<SeasonTerm> season = RunningSeason(world);
    if (!season) return nullptr;
    JsonNode plans = JsonNode::Array();
    for (const Ticket& ticket : tickets) {
        JsonNode package = market::FindPackage(ticket.packageId)->ToWire(world);
        package.Set("name", ticket.name);
        plans.Add({{"id", ticket.packageId},
                   {"plan_type", static_cast<int>(ticket.plan)},
                   {"price", ticket.listedPrice},
                   {"display_price", ticket.price},
                   {"shop_packages", JsonNode::Array({package})}});
    }
    return {{"id", season->id},
            {"start_date", ToText(season->start)},
            {"duration", SeasonTerm::seconds},
            {"season_pass", {{"name", Format("S{}", season->id)}, {"config", PagesWire(world)}}},
            {"plans", plans}};
}

// Gives 404 both when no season runs and when the path names another one. The first test has to
// precede the second, which reads the season.
SeasonTerm AskedSeason(World& world, const Request& request) {
    const std::optional<SeasonTerm> season = RunningSeason(world);
    Require(season && season->id == request.NumberParameter("season"), 404, "not_found");
    return *season;
}

Reply GetRunningSeason(World& world, const Request&) {
    Require(RunningSeason(world).has_value(), 404, "not_found", "No season is running.");
    return SeasonWire(world);
}

Reply GetSeasonDetail(World& world, const Request& request) {
    AskedSeason(world, request);
    return DetailWire(world);
}

Reply GetSeasonStatus(World& world, const Request& request) {
    AskedSeason(world, request);
    return SeasonStanding(world, request.playerId);
}

Reply ClaimSeasonReward(World& world, const Request& request) {
    const int id = request.NumberParameter("reward"), firstId = FirstRewardId(AskedSeason(world, request));
    // This has to come before the split below, as an id under the first would give a negative
    // offset and remainder.
    Require(id >= firstId, 404, "not_found");
    // In season 5, reward 5034 has the offset 34, which is level 11 and plan 1.
    const int level = (id - firstId) / planCount, plan = (id - firstId) % planCount;
    Require(level <= lastLevel && !GoodsOf(level, plan).empty(), 404, "not_found");
    JsonNode& standing = SeasonStanding(world, request.playerId);
    Require(standing["score"].AsInt() >= level * pointsOfALevel, 400, "level_not_reached");
    // Plans are ranked, so a subscription type of 2 may claim the rewards of plans 0, 1 and 2.
    Require(standing["subscription_type"].AsInt() >= plan, 403, "plan_not_owned");
    // A repeated claim is refused even though the reward was paid, the case for which
    // RequestToClaimReward reads the status.
    Require(!Contains(standing["claimed_rewards"].Items(), JsonNode(id)), 400, "already_claimed");
    // Marking and granting come after all the checks, so a refused claim does neither.
    Child(standing, "claimed_rewards").Add(id);
    world.holdings.Grant(request.playerId, GoodsOf(level, plan));
    return {};
}

const SampleContent sampleSeason("season", {.seed = [](World& world) { BeginSeasons(world, 5); }});
// These two are registered under the feature types that FetchSeason names in its requests.
const CachedContent seasonContent(data::FeatureConfigType::SeasonPassBaseData, SeasonWire);
const CachedContent seasonDetailContent(data::FeatureConfigType::SeasonPassDetailData, DetailWire);

// The detail's path has no last slash, to match the link that FetchSeason builds.
const Routes seasonPassRoutes{
    {"GET /api/season_pass/", Access::Player, GetRunningSeason},
    {"GET /api/season_pass/{season}", Access::Player, GetSeasonDetail},
    {"GET /api/season_pass/{season}/my-status/", Access::Player, GetSeasonStatus},
    {"POST /api/season_pass/{season}/reward/{reward}/claim/", Access::Player, ClaimSeasonReward},
};

}  // namespace
}  // namespace dezaz::standin
