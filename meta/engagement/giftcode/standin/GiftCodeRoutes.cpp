/*
 * Serves the gift code request of the test backend. A code picks a function from a map, and that
 * function grants lots directly or leaves packages to be claimed later. Use is recorded per
 * player, and the reply is the player's wallet after the gift.
 */
#include <map>

#include "engine/base/Strings.h"
#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/holdings/Currencies.h"

namespace dezaz::standin {

namespace {

void GiveWelcomeGift(World& world, int playerId) {
    world.holdings.Grant(playerId, {{"coin", 500}, {"gem", 20}});
}

// Gives one of each currency that is neither counted nor an avatar, with a time limit of 3 * 86400
// = 259200 seconds on table_item_6. Five coupons for each of the first six emotes follow.
void GiveShowcase(World& world, int playerId) {
    constexpr int threeDays = 3 * 86400;
    std::vector<Lot> lots;
    for (const Currency& currency : AllCurrencies()) {
        if (currency.IsCounted() || currency.kind == CurrencyKind::Avatar) continue;
        lots.push_back({currency.name, 1, currency.name == "table_item_6" ? threeDays : 0});
    }
    for (int index = 0; index < 6; ++index) lots.push_back({CouponNameOf(emoteNames[index]), 5});
    world.holdings.Grant(playerId, lots);
}

void LendForAMoment(World& world, int playerId) {
    constexpr int seconds = 90;
    world.holdings.Grant(playerId, {{"sticker_12", 1, seconds}, {"chair_2", 1, seconds}, {"avatar_24", 1, seconds}});
}

void LeaveParcels(World& world, int playerId) {
    LeavePackage(world, playerId, "هدیه‌ی شهردار", {{"coin", 300}, {"gem", 10}});
    LeavePackage(world, playerId, "چهره‌ی تازه", {{"avatar_12"}, {"sticker_spine_3"}});
    LeavePackage(world, playerId, "بسته‌ی شیطنت", {{"egg_Emote_Coupon", 3}, {"slipper_Emote_Coupon", 2}});
}

const std::map<std::string, void (*)(World&, int)> giftCodes{
    {"WELCOME", GiveWelcomeGift}, {"SHOWCASE", GiveShowcase}, {"BORROW", LendForAMoment}, {"PARCELS", LeaveParcels}};

Reply UseGiftCode(World& world, const Request& request) {
    const auto gift = giftCodes.find(ToUpper(Trim(request.body["code"].AsString())));
    Require(gift != giftCodes.end(), 404, "gift_code_not_found");
    JsonNode& used = StateOfPlayer(world, "gift_codes", request.playerId);
    Require(!used.Contains(gift->first), 400, "code_already_used");
    // The use is stored under the map's own key and not the typed text, so " welcome " and
    // "WELCOME" count as the same code. An unknown code is refused earlier and leaves no record.
    used.Set(gift->first, true);
    gift->second(world, request.playerId);
    return world.holdings.Wallet(request.playerId);
}

const Routes giftCodeRoutes{{"POST /api/player/gift-code/", Access::Player, UseGiftCode}};

}  // namespace

}  // namespace dezaz::standin
