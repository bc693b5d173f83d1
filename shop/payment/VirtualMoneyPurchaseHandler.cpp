/*
 * Buys without real cash through one request for each open order, however many callers ask for it.
 * PurchaseAsync files a promise under the order and starts its timeout; Settle answers all the
 * promises of that order and closes it. A timeout answers its own promise but leaves the order
 * open, so a later call joins the request under way.
 */
#include "shop/payment/VirtualMoneyPurchaseHandler.h"

#include "data/store/DataFields.h"
#include "engine/async/Tasks.h"
#include "engine/base/Bind.h"
#include "shop/payment/PurchaseWithoutCashRequest.h"
#include "shop/payment/library/LateGoods.h"

namespace dezaz::shop::payment {
namespace {

Task<> GiveUpAfter(int milliseconds, Promise<PurchaseResult> answer) {
    co_await EndsWithin(milliseconds, answer.GetTask());
    answer.Resolve(PurchaseResult{.message = "Request timeout"});
}

}  // namespace

Task<PurchaseResult> VirtualMoneyPurchaseHandler::PurchaseAsync(ShopPackageModel package) {
    const ShopPackageType type = package.type;
    const std::string receiver = IsGift(type) ? data::Field<data::GiftedPlayerVelkorId>().value : "";
    // The receiver is part of the key, so the same package for two players makes two orders, and
    // so does buying it for oneself.
    const Order order{data::Field<data::ID>().value, WithoutGift(type) == ShopPackageType::LimitedOffer, package.id,
                      receiver};
    if (!openOrders_.contains(order)) {
        const auto onBought = [this, order](const auto&) { Settle(order, {PurchaseOutcome::Success}); };
        const auto onRefused = [this, order, type](const std::string& failure) {
            Settle(order, PurchaseWithoutCashRequest::ReadRefusal(type, failure));
        };
        std::make_shared<PurchaseWithoutCashRequest>(type, package.id, receiver)
            ->SendRequest(Bind(this, onBought), Bind(this, onRefused));
    }
    const Promise<PurchaseResult> answer = openOrders_[order].emplace_back();
    GiveUpAfter(timeoutMilliseconds, answer);
    return answer.GetTask();
}

void VirtualMoneyPurchaseHandler::Settle(const Order& order, const PurchaseResult& result) {
    bool wasHeard = false;
    // Resolve tells whether this answer came first. One caller still waiting is enough to count as
    // heard.
    for (const Promise<PurchaseResult>& answer : openOrders_[order]) wasHeard |= answer.Resolve(result);
    openOrders_.erase(order);
    // When all the callers had timed out, none of them will act on the success, so the goods are
    // read in here.
    if (result.Succeeded() && !wasHeard) TakeInLateGoods();
}

}  // namespace dezaz::shop::payment
