/*
 * Defines the offers that are on sale for a time and keeps track of their turns. The terms are two
 * fixed lists, each built on first use, and their packages go on sale through PackageSupply at
 * start-up. What changes, the current turn with its stock and its buyers, lives in the world's
 * state under "shop", "offers" and the package id. It is reached through CurrentTurn, which begins
 * a new turn when the old one is over, so even BoughtBy and ToWire may change the world.
 */
#include "shop/feature/standin/Offers.h"

#include "engine/base/Lists.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin::market {
namespace {

constexpr int anHour = 60 * 60, aDay = 24 * anHour;
// For this hour after its end a turn stays on record, so the shop can show it as over and a
// purchase is refused as expired.
constexpr int pauseBetweenTurns = anHour;

Package OfferPackage(int id, std::vector<Lot> goods, const char* unit, int price, int listedPrice = 0,
                     const char* picture = "", const char* badge = "") {
    return {.id = id,
            .type = PackageType::AdvancedOffer,
            .goods = std::move(goods),
            .unit = unit,
            .price = price,
            .listedPrice = listedPrice,
            .picture = picture,
            .badge = badge};
}

// After the look come the start, the length, the stock, the player's limit and the number of
// turns. A start of -anHour makes the first turn an hour old already: 301 lasts 48 hours and has
// 47 left when it is first asked for. 305 opens ten minutes later, and 306 has nothing in stock
// during its first turn.
std::vector<Offer> ListOffers() {
    return {
        {OfferPackage(301, {{"coin", 2000}, {"avatar_21"}, {"sticker_spine_4"}}, "gem", 60, 120, "shop/piles/coin_3",
                      "ویژه"),
         "بسته‌ی رئیس شهر",
         "سکه، یک چهره‌ی کمیاب و یک استیکر متحرک. هر بازیکن دو بار می‌تواند آن را بخرد.",
         "royal", -anHour, 2 * aDay, 50, 2, 3},
        {OfferPackage(302, {{"gem", 500}, {"coin", 5000}, {"chair_1"}, {CouponNameOf("bomb"), 10}}, money, 199'000,
                      399'000, "shop/piles/gem_4", "نصف قیمت"),
         "گنج نیمه‌شب", "الماس، سکه، صندلی طلایی و ده بمب برای سر میز.", "ocean", -anHour, 5 * aDay,
         Offer::unlimited, 3},
        {OfferPackage(303, {{"table_item_3"}}, "coin", 150), "آخرین یادگاری", "فقط یکی از آن مانده است.", "ember",
         -anHour, 9 * anHour, 1},
        {OfferPackage(304, {{"avatar_24", 1, 7 * aDay}, {"chair_2", 1, 7 * aDay}}, "gem", 12, 20),
         "یک هفته مهمان ما باش", "این چهره و صندلی هفت روز در اختیار توست.", "ocean", -anHour, aDay, 200},
        {OfferPackage(305, {{"coin", 3000}, {CouponNameOf("cake"), 5}, {"sticker_9"}}, "gem", 45, 0,
                      "shop/piles/coin_4"),
         "جشن شبانه", "به زودی آغاز می‌شود.", "royal", 10 * 60, 6 * anHour, 20, 1, 2},
        {OfferPackage(306, {{"gem", 50}, {"frame_2"}}, "coin", 900, 0, "shop/piles/gem_2"), "قاب آتشین",
         "در نوبت بعد دوباره موجود می‌شود.", "ember", -anHour, 4 * anHour, 0, 1, 4},
    };
}

std::vector<Package> PackagesOfOffers() {
    std::vector<Package> packages;
    for (const Offer& offer : Offers()) packages.push_back(offer.package);
    for (const Offer& offer : LimitedAssetOffers()) packages.push_back(offer.package);
    return packages;
}

const PackageSupply offerSupply(PackagesOfOffers());

JsonNode OfferTexts(const Offer& offer) {
    return {{"package_title", offer.title},
            {"info_popup_title", offer.title},
            {"info_popup_description", offer.description},
            {"preview_text", "تا شروع"},
            {"offer_turn_is_started_text", "تا پایان"},
            {"offer_turn_is_finished_timer_text", "نوبت بعد"},
            {"visible_until_text", "به پایان رسید"},
            {"remaining_count_text", "عدد باقی مانده!"},
            {"limited_remaining_count_text", "به تعداد محدود"}};
}

// A look needs three pictures: "royal" gives "shop/offers/royal", "shop/offers/royal_preview" and
// "shop/offers/royal_frame".
JsonNode OfferTheme(const World& world, const std::string& look) {
    const auto address = [&](const char* suffix) { return world.MediaAddress("shop/offers/" + look + suffix); };
    const JsonNode images{{"package_background_image_url", address("")},
                          {"preview_package_background_image_url", address("_preview")},
                          {"item_background_image_url", address("_frame")}};
    return {{"visual_context", {{"fa", {{"images", images}, {"fonts", {{"timer_section_text_color", "#FFE9A8"}}}}}}}};
}

}  // namespace

// No timer drives the turns. The first call after the pause starts the next one from that very
// moment, with its full length, however late the call comes.
JsonNode& Offer::CurrentTurn(World& world) const {
    JsonNode& turn = Child(Child(world.State("shop"), "offers"), ToText(package.id));
    const std::int64_t now = world.Now().ToUnixSeconds();
    if (turn.Contains("end") && now < turn["end"].AsLong() + pauseBetweenTurns) return turn;
    const bool isFirst = !turn.Contains("end");
    const std::int64_t start = now + (isFirst ? startsInSeconds : 0);
    // Replacing the whole record drops "bought", so the players' limits start anew with the turn.
    // The number goes round: of three turns, 1 % 3 + 1 gives 2, and 3 % 3 + 1 gives 1 again. Stock
    // 0 holds for the first turn only; later turns of such an offer get 10.
    return turn = {{"start", start},
                   {"end", start + lastsSeconds},
                   {"stock", stock == 0 && !isFirst ? 10 : stock},
                   {"turn", turn["turn"].AsInt() % turns + 1}};
}

int Offer::BoughtBy(World& world, int playerId) const {
    return CurrentTurn(world)["bought"][ToText(playerId)].AsInt();
}

JsonNode Offer::ToWire(World& world, int playerId) const {
    JsonNode record = package.ToWire(world);
    record.Set("image", {{"fa", {{"texts", OfferTexts(*this)}}}});
    record.Set("theme_override", OfferTheme(world, look));
    const JsonNode turn = CurrentTurn(world);
    JsonNode wire{{"start_offer_at", ToText(turn["start"].AsLong())},
                  {"end_offer_at", ToText(turn["end"].AsLong())},
                  {"total_use_limit", turn["stock"]},
                  {"per_player_use_limit", limitOfPlayer},
                  {"buy_count", BoughtBy(world, playerId)},
                  {"offer_turn", {{"turn", turn["turn"]}, {"total_offers", turns}}},
                  {"preserve_visible", true},
                  {"position_visible", true},
                  {"advanced_offer_shop_package", record}};
    // The earliest moment for the next turn, left out in the last one of the round.
    if (turn["turn"].AsInt() < turns) wire.Set("next_offer_time", ToText(turn["end"].AsLong() + pauseBetweenTurns));
    return wire;
}

const std::vector<Offer>& Offers() {
    // Built on the first call, because offerSupply needs the list while the constants at file
    // scope are still being initialized.
    static const std::vector<Offer> offers = ListOffers();
    return offers;
}

const std::vector<Offer>& LimitedAssetOffers() {
    static const std::vector<Offer> offers{
        {OfferPackage(521, {{"avatar_19"}}, "gem", 35), "چهره‌ی کمیاب", "", "", -anHour, 3 * aDay, 25},
        {OfferPackage(522, {{"sticker_spine_6"}}, "coin", 700), "استیکر شب یلدا", "", "", 20 * 60, aDay, 100},
    };
    return offers;
}

// Covers both lists, so the single avatars and stickers obey the same window, stock and limit when
// they are sold.
const Offer* FindOffer(int packageId) {
    const auto hasThatId = [packageId](const Offer& offer) { return offer.package.id == packageId; };
    const Offer* offer = FindIf(Offers(), hasThatId);
    return offer ? offer : FindIf(LimitedAssetOffers(), hasThatId);
}

}  // namespace dezaz::standin::market
