// The catalogue in the older formats of the single-page shop.
#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/feature/standin/Offers.h"
#include "shop/payment/standin/PaidOrders.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

// The sectioned shop sells its coins for gems; this page knows only money for them.
std::vector<Package> ListCoinsForMoney() {
    // The loop unpacks each row as coins granted, amount before the bonus (zero where there is no
    // bonus) and price in money.
    std::vector<Package> packages;
    for (const auto& [amount, beforeBonus, price] : {std::tuple(500, 0, 19'000),
                                                     {1200, 1000, 39'000},
                                                     {3000, 0, 89'000},
                                                     {8000, 6000, 199'000},
                                                     {20000, 15000, 449'000}}) {
        // Taken before the push, so sizes run from 1 to 5 and ids from 531 to 535. The second row
        // becomes 532 with the picture shop/piles/coin_2, and is the one with a badge.
        const int size = static_cast<int>(packages.size()) + 1;
        packages.push_back({.id = 530 + size,
                            .goods = {{"coin", amount}},
                            .unit = money,
                            .price = price,
                            .amountBeforeBonus = beforeBonus,
                            .picture = Format("shop/piles/coin_{}", size),
                            .badge = size == 2 ? "محبوب" : ""});
    }
    return packages;
}
// ListRegularPackages builds the same list again, so ids and prices must come out the same on each
// call, or the page would show something other than what this supply holds.
const PackageSupply coinsForMoneySupply(ListCoinsForMoney());

// Starts from the package's ordinary wire form and overwrites what the older client reads
// differently. Packages not priced in money or coins are marked as costing gems.
JsonNode OlderWire(const World& world, const Package& package) {
    JsonNode wire = package.ToWire(world);
    const char* unit = package.CostsMoney() ? "HardCurrency" : package.unit == "coin" ? "Coin" : "Gem";
    JsonNode items = JsonNode::Array();
    // The unit says what the price is paid in. It belongs to the package, but this format repeats
    // it on each item, so the items are rebuilt in a new array and then put back.
    for (const JsonNode& item : wire["items"].Items()) items.Add(item).Set("unit", {{"name", unit}});
    wire.Set("items", items);
    wire.Set("market", JsonNode::Array({1, 5}));
    wire.Set("type_display_value", "Shop");
    // Keeps what follows the last slash: shop/piles/coin_2 becomes coin_2.
    wire.Set("image", {{"id", Split(package.picture, "/").back()}});
    // The badge's own words are dropped. Whether the id is odd picks one of two English names, so
    // 532 with its badge becomes Most Popular; a package without a badge gets an empty name.
    wire.Set("badge", {{"name", package.badge.empty() ? "" : package.id % 2 ? "Best Selling" : "Most Popular"}});
    return wire;
}

// Money packages from both sources go into one flat "shop" list, while the day's avatars and
// stickers go under "rotation", sorted by kind.
Reply ListRegularPackages(World& world, const Request&) {
    JsonNode reply{{"shop", JsonNode::Array()}};
    for (const Package* package : CurrencyPackages()) {
        if (package->CostsMoney()) Child(reply, "shop").Add(OlderWire(world, *package));
    }
    for (const Package& package : ListCoinsForMoney()) Child(reply, "shop").Add(OlderWire(world, package));
    for (const Package* package : DailyPackages(world.Now())) {
        const bool isAvatar = package->type == PackageType::Avatar;
        // Avatars all pass. Of the rest only stickers sold for good do, which is told by the first
        // of their goods having no loan time.
        if (!isAvatar && (package->type != PackageType::Sticker || package->goods[0].loanSeconds > 0)) continue;
        // The reply starts without a rotation, so a day with no fitting package leaves the key out
        // altogether.
        JsonNode& rotation = Child(Child(reply, "rotation"), isAvatar ? "avatar" : "sticker");
        Child(rotation, "selected").Add({{"package", OlderWire(world, *package)}});
    }
    return reply;
}

Reply ListLimitedAssets(World& world, const Request&) {
    JsonNode list = JsonNode::Array();
    for (const Offer& offer : LimitedAssetOffers()) {
        // Stock, start and end are read from this one turn, so they belong together.
        const JsonNode turn = offer.CurrentTurn(world);
        JsonNode& wire = list.Add(OlderWire(world, offer.package));
        wire.Set("name", offer.title);
        wire.Set("count", turn["stock"]);
        wire.Set("start_time", turn["start"]);
        wire.Set("expired_at", turn["end"]);
    }
    return list;
}

// Joins package and turn in one number: package 305 in turn 2 gives 30502. Turns must stay below
// 100, since turn 100 of 305 would equal turn 0 of 306. Offers and purchase records both use it,
// which lets them be matched.
int ScheduleIdOf(World& world, const Offer& offer) {
    return offer.package.id * 100 + offer.CurrentTurn(world)["turn"].AsInt();
}

JsonNode AdvancedLook(const World& world, const Offer& offer) {
    const Package& package = offer.package;
    // Without a picture of its own, the offer shows the sprite of its first goods, so such a
    // package needs at least one entry there.
    const std::string picture =
        package.picture.empty() ? CurrencyNamed(package.goods[0].currency).sprite : package.picture;
    // A listed price of zero means no discount and must not be divided by. Multiplying first keeps
    // the whole-number division from losing the share: 150 instead of 200 gives 100 * 50 / 200 =
    // 25.
    const int discount = package.listedPrice ? 100 * (package.listedPrice - package.price) / package.listedPrice : 0;
    const JsonNode background{{"image_url", world.MediaAddress("shop/offers/" + offer.look)}};
    // The theme alternates with the package id: 305 gets 0 and 302 gets 1.
    return {{"theme_info", {{"default_theme_id", (package.id + 1) % 2}, {"background", background}}},
            {"title_info", {{"title", offer.title}}},
            {"reward_info",
             {{"has_amount", true},
              {"amount_text", TitleOf(package)},
              {"reward_image", {{"image_url", world.MediaAddress(picture)}}}}},
            {"period_info", {{"next_period_title", "نوبت بعد:"}, {"next_period_not_declared_text", "به زودی"}}},
            {"payment_info", {{"discount_percentage", discount}, {"price_before_discount", package.listedPrice}}},
            {"time_limit_info", {{"check_out_store_text", "به فروشگاه سر بزن"}}},
            {"ribbon_info", {{"show_offer_ribbon", !package.badge.empty()}, {"offer_ribbon_text", package.badge}}},
            {"help_info",
             {{"show_help_button", true},
              {"overwrite_help_texts", true},
              {"info_title_text", offer.title},
              {"info_description_text", offer.description}}},
            {"supporter_info", JsonNode::Object()}};
}

Reply ListAdvancedOffers(World& world, const Request& request) {
    constexpr int unlimitedStock = 30000;
    JsonNode list = JsonNode::Array();
    for (const Offer& offer : Offers()) {
        // OlderWire wraps badge and image in small objects. Here the badge becomes plain text and
        // the image gives way to the whole look of the offer.
        JsonNode package = OlderWire(world, offer.package);
        package.Set("display_price", offer.package.price);
        package.Set("badge", offer.package.badge);
        package.Set("image", AdvancedLook(world, offer));
        JsonNode& wire = list.Add(offer.ToWire(world, request.playerId));
        // Replaces the id from the offer's wire form by that of the schedule, the same one
        // ListBoughtOffers reports.
        wire.Set("id", ScheduleIdOf(world, offer));
        wire.Set("advanced_offer_shop_package", package);
        // The marker for no limit is turned into a large plain number; real limits pass unchanged.
        if (wire["total_use_limit"] == Offer::unlimited) wire.Set("total_use_limit", unlimitedStock);
    }
    return list;
}

Reply ListBoughtOffers(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const Offer& offer : Offers()) {
        const int count = offer.BoughtBy(world, request.playerId);
        // Offers the player has not bought are left out, so a new player gets an empty array.
        if (count > 0) list.Add({{"advanced_offer_schedule_id", ScheduleIdOf(world, offer)}, {"count", count}});
    }
    return list;
}

// Despite the name, this sends a build for the web to the web gateway.
const ConfigurationEntry webMarketEntry("googleplay_market", [](World&) -> JsonNode { return {{"market", "HILLA"}}; });

const Routes singlePageRoutes{
    {"GET /api/shop/package/shop/", Access::Player, ListRegularPackages},
    {"GET /api/shop/package/shop/limited", Access::Player, ListLimitedAssets},
    {"GET /api/shop/package/shop/advanced-offer", Access::Player, ListAdvancedOffers},
    {"GET /api/player/advanced-offer-record", Access::Player, ListBoughtOffers},
};

}  // namespace
}  // namespace dezaz::standin::market
