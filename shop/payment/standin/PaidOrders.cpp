/*
 * Checks a paid order, delivers it and counts it for the buyer. RequirePayable reads the count
 * that DeliverPaid raises, so the check has to come before the delivery. Orders for a receiver are
 * gifts and stay out of the count.
 */
#include "shop/payment/standin/PaidOrders.h"

#include "engine/base/Strings.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin::market {

void RequirePayable(World& world, const Order& order) {
    const Package& package = order.package;
    Require(package.CostsMoney(), 400, "not_for_money");
    const bool isSoldOnce = package.type == PackageType::StarterPack || package.type == PackageType::SpecialOffer;
    // A gift passes whatever the count. For himself, a player passes at 0 and is refused from 1
    // on.
    Require(!isSoldOnce || order.receiverId || !TimesPaidFor(world, order.buyerId, package.id), 400,
            "player_usage_limit");
    RequireOnSale(world, order);
}

void DeliverPaid(World& world, const Order& order) {
    Deliver(world, order);
    // A gift thus does not use up the buyer's own single purchase of a pack.
    if (order.receiverId) return;
    const int times = TimesPaidFor(world, order.buyerId, order.package.id) + 1;
    StateOfPlayer(world, "paid", order.buyerId).Set(ToText(order.package.id), times);
}

int TimesPaidFor(World& world, int playerId, int packageId) {
    return StateOfPlayer(world, "paid", playerId)[ToText(packageId)].AsInt();
}

std::string TitleOf(const Package& package) {
    if (package.type == PackageType::SeasonPass) return "بلیت فصل";
    std::vector<std::string> pieces;
    int others = 0;
    for (const Lot& lot : package.goods) {
        const char* name = lot.currency == "coin" ? "سکه" : lot.currency == "gem" ? "الماس" : nullptr;
        if (name) pieces.push_back(Format("{} {}", PersianNumber(lot.amount), name));
        // Counts lots, not amounts: 300 gems, 5 of one item and 2 of another give the 300 gems and
        // "2 items".
        others += !name;
    }
    if (others > 0) pieces.push_back(Format("{} آیتم", PersianNumber(others)));
    return pieces.empty() ? "خرید ویژه" : Join(pieces, " و ");
}

}  // namespace dezaz::standin::market
