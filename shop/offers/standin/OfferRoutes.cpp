/*
 * Plays the backend's part for offers with sample content: three starter packs and one special
 * offer. The same packages feed the supply and the two route handlers, which write them as JSON
 * for the player who asks. Starter packs run from the making of the account, while the special
 * offer follows campaigns that are the same for all players.
 */
#include "engine/base/Lists.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/payment/standin/PaidOrders.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

constexpr int secondsOfHour = 60 * 60;

struct StarterPack {
    Package package;
    const char* name;
    const char* banner;
    const char* theme;
    // From the making of the account.
    int seconds;
    // Decides whether the reply carries a banner address or an empty text.
    bool hasRewardElsewhere = false;
};

// A listed price of 0 stands for no reduction; StarterPackWire then uses the price itself.
Package PackForMoney(int id, PackageType type, int price, int listedPrice, std::vector<Lot> goods) {
    return {
        .id = id, .type = type, .goods = std::move(goods), .unit = money, .price = price, .listedPrice = listedPrice};
}

// The first enters its last day, and so is called to mind, a quarter of an hour after the sign-up.
const StarterPack starterPacks[] = {
    {PackForMoney(501, PackageType::StarterPack, 49'000, 98'000, {{"coin", 2500}, {"gem", 60}, {"avatar_20"}}),
     "بستهٔ تازه‌وارد", "فقط در روز اول!", "Green", 24 * secondsOfHour + 15 * 60},
    {PackForMoney(502, PackageType::StarterPack, 140'000, 200'000,
                  {{"coin", 6000}, {"gem", 200}, {"avatar_22"}, {"sticker_spine_5"}, {CouponNameOf("tomato"), 10}}),
     "بستهٔ کارآگاه", "محبوب‌ترین انتخاب", "Purple", 72 * secondsOfHour},
    {PackForMoney(503, PackageType::StarterPack, 390'000, 0,
                  {{"coin", 20000}, {"gem", 800}, {"avatar_23"}, {"sticker_10"}, {"chair_2"}, {"table_item_3"}}),
     "بستهٔ رئیس بزرگ", "با جایزه در بازی‌های دیگر", "Golden", 7 * 24 * secondsOfHour, true},
};

const Package specialOffer =
    PackForMoney(510, PackageType::SpecialOffer, 89'000, 240'000,
                 {{"coin", 5000}, {"gem", 150}, {"avatar_17"}, {"avatar_18"}, {"sticker_7"}, {"sticker_spine_4"}});

// Built when the program starts. Objects at this level are initialised from top to bottom, so the
// supply must stay below the packages that it copies.
const PackageSupply homeOfferSupply([] {
    std::vector packages{specialOffer};
    for (const StarterPack& pack : starterPacks) packages.push_back(pack.package);
    return packages;
}());

JsonNode StarterPackWire(World& world, const StarterPack& pack, int playerId) {
    const Package& package = pack.package;
    // Each player has an end of their own. For the first pack it lies 86,400 + 900 = 87,300
    // seconds after the account was made; past it the remaining time turns negative, and the pack
    // is still listed.
    const std::int64_t end = world.players.Get(playerId)["created_time"].AsLong() + pack.seconds;
    // A double, so that the discount is not cut to a whole number: (98,000 - 49,000) / 98,000 =
    // 0.5. The third pack has no listed price, so max gives 390,000 and a discount of 0. Here
    // "price" is the listed price and "final_price" the one to pay, whereas in the special offer
    // "price" is what is paid.
    const double listedPrice = std::max(package.listedPrice, package.price);
    return {{"id", package.id},
            {"name", pack.name},
            {"sku", package.Sku()},
            {"remaining_time", end - world.Now().ToUnixSeconds()},
            {"final_price", package.price},
            {"price", listedPrice},
            {"discount", (listedPrice - package.price) / listedPrice},
            {"has_bought", TimesPaidFor(world, playerId, package.id) > 0},
            {"inter_app_banner", pack.hasRewardElsewhere ? world.MediaAddress("banners/prize") : ""},
            {"badge", {{"image", {{"bannerText", pack.banner}}}}},
            {"config", {{"colorTheme", pack.theme}}},
            {"items", package.ToWire(world)["items"]}};
}

// Like the special offer, they are sample content: in a bare world no popup opens over another feature's test.
Reply ListStarterPacks(World& world, const Request& request) {
    JsonNode packs = JsonNode::Array();
    if (!world.HasSamples()) return packs;
    for (const StarterPack& pack : starterPacks) packs.Add(StarterPackWire(world, pack, request.playerId));
    return packs;
}

// A campaign of its own for every three days.
Reply ListSpecialOffers(World& world, const Request& request) {
    // Once the player has paid for the package, the list is empty, just as in a world without
    // samples.
    if (!world.HasSamples() || TimesPaidFor(world, request.playerId, specialOffer.id)) return JsonNode::Array();
    constexpr int campaignSeconds = 72 * secondsOfHour;
    // Whole division numbers the campaigns. At second 600,000 it gives 600,000 / 259,200 = 2, so
    // the offer ends at 3 * 259,200 = 777,600 and its id is night_sale_2. The new id in the next
    // campaign is what makes SpecialOfferManager flag it as unseen.
    const std::int64_t campaign = world.Now().ToUnixSeconds() / campaignSeconds;
    JsonNode offer = specialOffer.ToWire(world);
    offer.Set("expired_at", (campaign + 1) * campaignSeconds);
    offer.Set("type_display_value", "Occasional");
    // Leaves out is_avatar_active, for which SpecialOfferData::Read falls back to true.
    offer.Set(
        "image",
        {{"offer_id", Format("night_sale_{}", campaign)},
         {"icon_title", "حراج شبانه"},
         {"popup_description",
          "شهر که خوابید، قیمت‌ها هم خوابیدند!\nتا صبح نشده این بسته را بردار."},
         {"background_url", world.MediaAddress("shop/offers/ember_preview")},
         {"presenter_url", world.MediaAddress("shop/piles/coin_3")},
         {"popup_avatar_banner_url", world.MediaAddress("characters/trio")}});
    return JsonNode::Array({offer});
}

// Both handlers look things up by the player's id, hence the player access.
const Routes offerRoutes{
    {"GET /v1/api/shop/package/occasional/", Access::Player, ListSpecialOffers},
    {"GET /api/shop/package/starter", Access::Player, ListStarterPacks},
};

}  // namespace
}  // namespace dezaz::standin::market
