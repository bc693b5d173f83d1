/*
 * Answers the shop's requests by turning the catalogue, the offers and the waiting gifts into
 * JSON. Content that is the same for every player comes from functions that take only the world;
 * each is used twice, by a route through ServeContent and by a CachedContent constant. The other
 * handlers read the player from the request and leave the rules of buying, giving and claiming to
 * Sell, CanGift and ClaimGift, whose refusals are thrown past them. The constants at file scope at
 * the end tie it all to paths and configuration names.
 */
#include "foundation/startup/standin/Configuration.h"
#include "shop/feature/standin/Offers.h"
#include "shop/feature/standin/Sale.h"
#include "shop/feature/texts/MockedTextProvider.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

// Keeps the order of the packages. The list starts as an array, so that no packages still give an
// empty list.
JsonNode WireOfPackages(const World& world, const std::vector<const Package*>& packages) {
    JsonNode list = JsonNode::Array();
    for (const Package* package : packages) list.Add(package->ToWire(world));
    return list;
}

JsonNode CardLook(const World& world, std::string_view background) {
    return {{"images", {{"package_background_image_url", world.MediaAddress(background)}}}};
}

JsonNode ShopConfiguration(World& world) {
    JsonNode texts;
    for (const auto& [key, text] : shop::packages::BuiltInShopTexts()) texts.Set(key, text);
    // These come after the built-in texts so that they win wherever a key is the same.
    texts.Set("avatar_section_title", "چهره‌های امروز");
    texts.Set("sticker_section_title", "استیکرهای امروز");
    texts.Set("coupon_section_title", "کوپن‌های امروز");
    texts.Set("tooman_currency_type_text", "تومان");
    texts.Set("in_game_shop_popup_description_text", "بدون ترک میز، هر چه لازم داری بخر!");
    const JsonNode look{{"page_background_url", world.MediaAddress("shop/pages/normal")},
                        {"gifting_page_background_url", world.MediaAddress("shop/pages/gifting")},
                        {"gem_and_coin_section_theme", CardLook(world, "shop/cards/violet")},
                        {"rotational_section_theme", CardLook(world, "shop/cards/amber")},
                        {"limited_offer_section_theme", CardLook(world, "shop/offers/royal")}};
    return {{"id", 1},
            {"config", {{"starter_pack_icon_name", "بسته شروع"}, {"languages", {{"fa", {{"texts", texts}}}}}}},
            {"theme", {{"name", "night_market"}, {"visual_context", {{"fa", look}}}}}};
}

// Describes the tabs of the shop, not their full contents. The currency section is built apart
// from the others because the rewards for videos are added to it before it joins the list.
JsonNode ShopSections(World& world) {
    // The count decides the state: a section with nothing in it is announced as "coming_soon",
    // which is how the season pass section, given 0, appears. Both icons are the same picture, so
    // only the background tells a selected tab from the rest.
    const auto section = [&](const char* slug, int priority, const char* title, const char* icon, std::size_t count) {
        const JsonNode images{{"selected_icon_url", world.MediaAddress(icon)},
                              {"deselected_icon_url", world.MediaAddress(icon)},
                              {"selected_background_image", world.MediaAddress("shop/marks/tab_on")},
                              {"deselected_background_image", world.MediaAddress("shop/marks/tab_off")}};
        return JsonNode{{"slug", slug},
                        {"priority", priority},
                        {"state", count > 0 ? "enabled" : "coming_soon"},
                        {"package_count", count},
                        {"config", {{"fa", {{"texts", {{"section_title", title}}}, {"images", images}}}}}};
    };
    JsonNode currencies = section("currency-section", 1, "سکه و الماس", "shop/piles/gem_2", CurrencyPackages().size());
    // Each video goes in twice under one id: what it earns in the list "ad_rewards", and its look
    // in "ad_config", keyed by the id as text.
    for (const Package& video : VideoPackages()) {
        Child(currencies, "ad_rewards").Add({{"id", video.id}, {"items", video.ToWire(world)["items"]}});
        Child(currencies, "ad_config").Set(ToText(video.id), {{"fa", CardLook(world, video.background)}});
    }
    const JsonNode results = JsonNode::Array({
        currencies,
        section("limited-section", 2, "پیشنهاد ویژه", "icons/fire", Offers().size()),
        section("daily-section", 3, "روزانه", "icons/masks", DailyPackages(world.Now()).size()),
        section("season-pass-section", 4, "بلیت فصل", "icons/crown", 0),
    });
    // The count is that of the sections, here 4, not of the packages in them.
    return {{"count", results.Size()}, {"results", results}};
}

JsonNode CurrencyCatalogue(World& world) {
    return WireOfPackages(world, CurrencyPackages());
}

// Unlike the currency packages, which are sent as a bare list, these are wrapped together with a
// status.
JsonNode InMatchCatalogue(World& world) {
    return {{"status", "ENABLED"}, {"packages", WireOfPackages(world, InMatchPackages())}};
}

// Makes a route handler out of a content function. The function is a template argument, so each
// instance is a plain function of the form that the route table takes. The content is built anew
// for each request, and the request itself is ignored.
template <JsonNode (*content)(World&)>
Reply ServeContent(World& world, const Request&) {
    return content(world);
}

Reply GetDailyPackages(World& world, const Request&) {
    // The time is written at an offset of three and a half hours, so the change at midnight UTC
    // reads as 03:30.
    return JsonNode{{"packages", WireOfPackages(world, DailyPackages(world.Now()))},
                    {"info", {{"next_rotation", NextRotation(world.Now()).ToIso(TimeSpan::FromHours(3.5))}}}};
}

// Depends on the player, because each offer carries his own count of purchases. Asking for the
// list can also begin a new turn of an offer whose pause is over.
Reply GetLimitedOffers(World& world, const Request& request) {
    JsonNode offers = JsonNode::Array();
    for (const Offer& offer : Offers()) offers.Add(offer.ToWire(world, request.playerId));
    return offers;
}

// Returns the catalogue's own object and not a copy, which RequireOnSale relies on when it looks
// for a package among the goods of the day.
const Package& PackageWithId(int id) {
    const Package* package = FindPackage(id);
    Require(package != nullptr, 404);
    return *package;
}

// Serves ordinary packages and limited offers alike, since Sell finds an offer's terms by the
// package id. The order names no receiver, which leaves it at 0, meaning the buyer himself.
// Success has an empty reply.
Reply BuyForOneself(World& world, const Request& request) {
    Sell(world, {PackageWithId(request.body["shop_package"].AsInt()), request.playerId});
    return {};
}

Reply BuyAsGift(World& world, const Request& request) {
    // The receiver is settled first, so an unknown id or the giver's own is refused before the
    // sale begins.
    const int receiverId = ReceiverOf(world, request.playerId, request.body["velkor_id"].AsString());
    Sell(world, {PackageWithId(request.body["shop_package"].AsInt()), request.playerId, receiverId});
    return {};
}

// An unknown receiver or package is refused and not answered with false. True speaks only of the
// package and its receiver: the offer's window, its stock and the giver's limit are not looked at
// until he buys.
Reply AskWhetherGiftable(World& world, const Request& request) {
    const int receiverId = ReceiverOf(world, request.playerId, request.Query("velkor_id"));
    return JsonNode{{"can_gift", CanGift(world, PackageWithId(request.NumberQuery("package_id")), receiverId)}};
}

Reply GetReceivedGifts(World& world, const Request& request) {
    std::vector<JsonNode> gifts;
    for (const JsonNode& gift : WaitingGifts(world, request.playerId)) {
        // The gift holds just an id, so the package is looked up here. One that the catalogue
        // lacks leaves an empty node in its place, and the gift is still listed.
        const Package* package = FindPackage(gift["package"].AsInt());
        gifts.push_back({{"id", gift["id"]},
                         {"shop_package", package ? package->ToWire(world) : JsonNode()},
                         {"from_player", world.players.PublicProfile(gift["from"].AsInt())},
                         {"claimed", false}});
    }
    return PageOf(world, request, gifts, 10);
}

// The id comes from the path and is sought among this player's gifts only, so someone else's gift
// is refused as unknown.
Reply ClaimOneGift(World& world, const Request& request) {
    ClaimGift(world, request.playerId, request.NumberParameter("id"));
    return {};
}

Reply ClaimAllGifts(World& world, const Request& request) {
    // The loop runs over a separate vector that WaitingGifts returns, so ClaimGift can remove
    // entries from the state meanwhile. With no gifts waiting the request still succeeds.
    for (const JsonNode& gift : WaitingGifts(world, request.playerId)) {
        ClaimGift(world, request.playerId, gift["id"].AsInt());
    }
    return {};
}

// The same four functions stand behind the ServeContent routes below, so a change to one alters
// both the cached content and the reply. The goods of the day and the limited offers have no entry
// here.
const CachedContent shopConfigurationContent(data::FeatureConfigType::ShopConfiguration, ShopConfiguration);
const CachedContent shopSectionsContent(data::FeatureConfigType::ShopSections, ShopSections);
const CachedContent currencyContent(data::FeatureConfigType::ShopCurrencyPackages, CurrencyCatalogue);
const CachedContent inMatchContent(data::FeatureConfigType::InGameShop, InMatchCatalogue);

// Off in a bare world, so that tests of other features meet no question for gifts and no shop at the table.
JsonNode ActiveWithSamples(World& world) {
    return {{"is_active", world.HasSamples()}};
}

// ShopTest::SignInWith overrides this entry by its name, so the two must be changed together.
const ConfigurationEntry giftingEntry("Gifting_feature_activation", ActiveWithSamples);
const ConfigurationEntry inMatchShopEntry("In_Game_Shop_feature_activation", ActiveWithSamples);

// Each path for advanced offers shares its handler with the plain purchase beside it. The handlers
// count on request.playerId, so the routes are open to players only.
const Routes shopRoutes{
    {"GET /api/shop/configuration/", Access::Player, ServeContent<ShopConfiguration>},
    {"GET /api/shop/section/", Access::Player, ServeContent<ShopSections>},
    {"GET /api/shop/package/grouped", Access::Player, ServeContent<CurrencyCatalogue>},
    {"GET /api/shop/package/rotational", Access::Player, GetDailyPackages},
    {"GET /api/shop/package/shop/advanced-offer/", Access::Player, GetLimitedOffers},
    {"GET /api/shop/in-game/retrieve/", Access::Player, ServeContent<InMatchCatalogue>},
    {"POST /api/player/purchase_with_out_cash/", Access::Player, BuyForOneself},
    {"POST /api/player/advanced_offer_purchase_without_cash/", Access::Player, BuyForOneself},
    {"POST /api/player/gift-purchase/purchase_with_out_cash/", Access::Player, BuyAsGift},
    {"POST /api/player/gift-purchase/advanced_offer_purchase_without_cash/", Access::Player, BuyAsGift},
    {"GET /api/player/gift-purchase/can-gift/", Access::Player, AskWhetherGiftable},
    {"GET /api/player/gifted-package/", Access::Player, GetReceivedGifts},
    {"POST /api/player/gifted-package/{id}/claim/", Access::Player, ClaimOneGift},
    {"POST /api/player/gifted-package/claim-all/", Access::Player, ClaimAllGifts},
};

}  // namespace
}  // namespace dezaz::standin::market
