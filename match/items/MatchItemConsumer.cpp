/*
 * Pays for items used in a match. A use finds the item by name, settles on a price, coupon first,
 * then withdraws it, counts the use, raises an event and posts the purchase. The two functions
 * outside the class apply the same choice of price for the buttons and change nothing.
 */
#include "match/items/MatchItemConsumer.h"

#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/MatchItemContainer.h"
#include "match/items/MatchItemRequests.h"

namespace dezaz::match {
namespace {

bool CanPay(const data::CurrencyReadAccess* price) {
    return price && data::Wallet().DoIHaveEnoughCurrency(price->GetName(), price->GetAmount());
}

// Only the coupon is checked against the wallet; the other price is returned even if the player
// cannot pay it.
const data::CurrencyReadAccess* CouponOr(const ConsumableMatchItem& item, const ConsumableMatchItemCost* cost) {
    if (CanPay(item.GetCouponCurrencyReadAccess())) return item.GetCouponCurrencyReadAccess();
    return cost ? &cost->currency : nullptr;
}

// Null for an unknown name and for a used-up limit alike, so callers need one test.
ConsumableMatchItem* FindConsumable(std::string_view name) {
    auto* item = foundation::ServiceLocator::Find<MatchItemContainer>().RetrieveMatchItemWithWriteAccess(name);
    return item && item->CanConsume() ? item : nullptr;
}

std::string BoughtPlace(const data::CurrencyReadAccess& currency) {
    // Lower case makes "Gem" count as bought in the game and "tomato_Emote_Coupon" as a coupon.
    const std::string name = ToLower(currency.GetName());
    if (name == "coin" || name == "gem") return "Bought_In_Game";
    return Contains(name, "coupon") ? "Coupon" : "SomewhereElse";
}

void PayAndReport(ConsumableMatchItem& item, const data::CurrencyReadAccess* price) {
    if (!price) return;
    data::Wallet().Withdraw(price->GetName(), price->GetAmount());
    // The price must be settled before this: once the use is counted, the item's current cost is
    // that of the following use.
    item.Consume();
    foundation::Events().Propagate(foundation::micro_events::SendEmote(item.GetName(), BoughtPlace(*price)), nullptr);
    std::make_shared<MatchItemConsumerRequest>(GetMatchUuid(), item.GetID(), price->GetID())->SendRequest({}, {});
}

}  // namespace

const data::CurrencyReadAccess* FinalCurrencyForPurchasing(const ConsumableMatchItemReadAccess& item) {
    return CouponOr(item, item.GetCurrentBaseCost());
}

bool CanBuyNextUse(const ConsumableMatchItemReadAccess& item) {
    return item.CanConsume() && CanPay(FinalCurrencyForPurchasing(item));
}

void MatchItemConsumer::Consume(std::string_view name) {
    if (auto* item = FindConsumable(name)) PayAndReport(*item, FinalCurrencyForPurchasing(*item));
}

void MatchItemConsumer::Consume(std::string_view name, std::string_view currencyName) {
    // Without a coupon, a currency in which the item has no price gives null, and the use is
    // dropped.
    if (auto* item = FindConsumable(name)) PayAndReport(*item, CouponOr(*item, item->GetCurrentCost(currencyName)));
}

}  // namespace dezaz::match
