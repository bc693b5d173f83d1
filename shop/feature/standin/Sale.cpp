/*
 * Checks, charges and hands over one order, whether the buyer keeps the goods or gives them away.
 * Sell runs the steps in a fixed order: RequireOnSale may refuse, then the price is taken, then
 * Deliver records the purchase, so a refusal comes before anything is handed over. A gift is only
 * filed in the receiver's state, and ClaimGift later turns it into goods through the same HandOver
 * that serves a direct purchase. Turns, free packages and gifts are all recorded in the world's
 * "shop" state.
 */
#include "shop/feature/standin/Sale.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "meta/supporters/standin/Banners.h"
#include "shop/feature/standin/Offers.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin::market {
namespace {

JsonNode& GiftsOf(World& world, int playerId) {
    return Child(StateOfPlayer(world, "shop", playerId), "gifts");
}

// One counted lot is enough to make this false, since more of it can be bought at any time.
// Something held with an expiry does not count as owned, so a borrowed item can still be bought
// for good. A package without goods counts as owned, because all_of is true for an empty list.
bool OwnsAllOf(World& world, int playerId, const Package& package) {
    const std::vector<Holding> holdings = world.holdings.Of(playerId);
    return std::ranges::all_of(package.goods, [&](const Lot& lot) {
        const Currency& currency = CurrencyNamed(lot.currency);
        const auto isForGood = [&](const Holding& held) { return held.currency == &currency && !held.expiresAt; };
        return !currency.IsCounted() && std::ranges::any_of(holdings, isForGood);
    });
}

// The start belongs to the window and the end does not. Unlimited stock is -1 and passes the test
// for 0. With a limit of 2, a buyer with one purchase in this turn may buy again, and one with two
// may not.
void RequireOfferOnSale(World& world, const Offer& offer, int buyerId) {
    const JsonNode turn = offer.CurrentTurn(world);
    const std::int64_t now = world.Now().ToUnixSeconds();
    Require(now >= turn["start"].AsLong(), 400, "coming_soon");
    Require(now < turn["end"].AsLong(), 400, "expired");
    Require(turn["stock"].AsInt() != 0, 400, "out_of_stock");
    Require(offer.BoughtBy(world, buyerId) < offer.limitOfPlayer, 400, "player_usage_limit");
}

// The banner goes to whoever gets the goods, so with a gift it comes to the receiver on claiming,
// not to the giver.
void HandOver(World& world, int playerId, const Package& package) {
    world.holdings.Grant(playerId, package.goods);
    if (!package.SupportType(world).empty()) GrantSupporterBanner(world, playerId, package.supportType, "purchase");
}

// What costs nothing is had once a day.
bool HasTakenToday(World& world, const Order& order) {
    const JsonNode& taken = StateOfPlayer(world, "shop", order.buyerId)["freeUntil"];
    return world.Now().ToUnixSeconds() < taken[ToText(order.package.id)].AsLong();
}

}  // namespace

int ReceiverOf(World& world, int giverId, std::string_view velkorId) {
    const int receiverId = Found(world.players.FindBy("velkor_id", velkorId))["id"].AsInt();
    Require(receiverId != giverId, 400, "own_account");
    return receiverId;
}

// Packages with a counted lot may pile up among the waiting gifts. Any other may wait only once,
// whoever sent it, because a second one would bring nothing new.
bool CanGift(World& world, const Package& package, int receiverId) {
    const auto isCounted = [](const Lot& lot) { return CurrencyNamed(lot.currency).IsCounted(); };
    const auto isThisPackage = [&](const JsonNode& gift) { return gift["package"] == package.id; };
    if (!package.isGiftable || OwnsAllOf(world, receiverId, package)) return false;
    return std::ranges::any_of(package.goods, isCounted) ||
           std::ranges::none_of(WaitingGifts(world, receiverId), isThisPackage);
}

void RequireOnSale(World& world, const Order& order) {
    const Package& package = order.package;
    if (const Offer* offer = FindOffer(package.id)) RequireOfferOnSale(world, *offer, order.buyerId);
    // Contains compares addresses, so the order must refer to the catalogue's own package, as
    // FindPackage returns it, and not to a copy.
    Require(!IsDaily(package) || Contains(DailyPackages(world.Now()), &package), 400, "expired");
    Require(package.price > 0 || !HasTakenToday(world, order), 400, "player_usage_limit");
    if (order.receiverId) {
        Require(CanGift(world, package, order.receiverId), 400, "cannot_gift");
    } else if (package.type == PackageType::SeasonPass) {
        Require(CanBuySeasonPlan(world, order.buyerId, package.seasonPlan), 400, "player_usage_limit");
    } else {
        Require(!OwnsAllOf(world, order.buyerId, package), 400, "player_usage_limit");
    }
}

void Deliver(World& world, const Order& order) {
    const Package& package = order.package;
    if (const Offer* offer = FindOffer(package.id)) {
        const int bought = offer->BoughtBy(world, order.buyerId) + 1;
        JsonNode& turn = offer->CurrentTurn(world);
        // Only a positive stock goes down: 50 becomes 49, while -1 stays unlimited and 0 does not
        // turn into -1.
        if (const int stock = turn["stock"].AsInt(); stock > 0) turn.Set("stock", stock - 1);
        // Counted for the buyer even when the goods go to someone else, since the limit is his.
        Child(turn, "bought").Set(ToText(order.buyerId), bought);
    }
    // Stores the next midnight UTC, which HasTakenToday compares with the present.
    if (package.price == 0) {
        Child(StateOfPlayer(world, "shop", order.buyerId), "freeUntil")
            .Set(ToText(package.id), NextRotation(world.Now()).ToUnixSeconds());
    }
    if (package.type == PackageType::SeasonPass) return GrantSeasonPlan(world, order.buyerId, package.seasonPlan);
    if (!order.receiverId) return HandOver(world, order.buyerId, package);
    const int id = world.NextId("gift");
    // Only the package's id is kept, and ClaimGift looks the package up again.
    GiftsOf(world, order.receiverId).Set(ToText(id), {{"id", id}, {"package", package.id}, {"from", order.buyerId}});
}

void Sell(World& world, const Order& order) {
    const Package& package = order.package;
    Require(!package.CostsMoney(), 400, "payment_required");
    RequireOnSale(world, order);
    // A free package skips Spend altogether.
    const bool hasPaid = package.price == 0 || world.holdings.Spend(order.buyerId, {{package.unit, package.price}});
    Require(hasPaid, 400, "insufficient_" + package.unit);
    Deliver(world, order);
}

std::vector<JsonNode> WaitingGifts(World& world, int playerId) {
    return ValuesOf(GiftsOf(world, playerId));
}

// An id that is not among this player's gifts is refused, so a gift cannot be claimed twice. The
// package is looked up before the record that names it is removed. If the catalogue no longer has
// it, the gift goes away and nothing is granted.
void ClaimGift(World& world, int playerId, int giftId) {
    JsonNode& gifts = GiftsOf(world, playerId);
    const Package* package = FindPackage(Found(gifts.Find(ToText(giftId)))["package"].AsInt());
    gifts.Remove(ToText(giftId));
    if (package) HandOver(world, playerId, *package);
}

}  // namespace dezaz::standin::market
