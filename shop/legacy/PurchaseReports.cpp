/*
 * Turns presses and purchases in the shop into analytics events, which all leave through
 * RaiseShopEvent. A purchase is reported by one of two functions, depending on how it was paid,
 * and both use ReportIncome for the coins and gems received. Stored data fields carry what must be
 * remembered between calls, such as whether the player has ever purchased.
 */
#include "shop/legacy/PurchaseReports.h"

#include "data/analytics/PersistentCacheDataCollector.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz::shop::legacy {
namespace {

namespace shop_events = foundation::micro_events;
using shop_events::ResourceFlow;

void RaiseShopEvent(const foundation::GameEvent& event) {
    foundation::Events().Propagate(event, nullptr);
}

void ReportFlow(ResourceFlow flow, bool isCoin, float amount, const ShopPackage& package) {
    const auto currency = isCoin ? shop_events::ResourceCurrencyType::Coin : shop_events::ResourceCurrencyType::Gem;
    RaiseShopEvent(shop_events::ResourceChangedEvent(flow, currency, amount, "Shop", package.packageType));
}

// One event for each currency item: a package of coins, gems and a sticker raises two. A currency
// other than Coin is reported as Gem.
void ReportIncome(const ShopPackage& package) {
    for (const ShopItem& item : package.items) {
        if (IsCurrency(item.Kind()))
            ReportFlow(ResourceFlow::Source, item.Kind() == ItemKind::Coin, item.amount, package);
    }
}

}  // namespace

void ReportPurchasePress() {
    // Exactly 100 coins count as "Above100Coin".
    RaiseShopEvent(shop_events::BuyCoinEvent(data::Wallet().AmountOf("coin") < 100 ? "Under100Coin" : "Above100Coin"));
    RaiseShopEvent(shop_events::BuyCoinEvent(data::Field<data::LastMatchResult>().value ? "AfterWin" : "AfterLose"));
    auto& wasShort = data::Field<data::NotEnoughCreditPopupShowed>();
    if (!wasShort.value) return;
    RaiseShopEvent(shop_events::BuyCoinAfterNotEnoughCredit());
    // Cleared once reported, so one shortage is credited to one press.
    wasShort.SetValue(false);
}

void ReportPurchaseWithMoney(const ShopPackage& package) {
    RaiseShopEvent(shop_events::ShopPurchaseSuccessEvent(package.price, package.sku, package.adjustEventId, false));
    // Taken by reference, because the flag is set below. The event and the sending of cached data
    // thus happen at the first purchase only.
    if (auto& hasPurchased = data::Field<data::HasUserEverPurchased>(); !hasPurchased.value) {
        RaiseShopEvent(shop_events::ShopFirstPurchaseHappened());
        hasPurchased.SetValue(true);
        data::PersistentCacheDataCollector::SendCachedData();
    }
    ReportIncome(package);
}

void ReportPurchaseWithoutCash(const ShopPackage& package, CurrencyType paidWith) {
    // Something paid for in another way has no outflow to report, but its contents still count.
    if (paidWith == CurrencyType::Coin || paidWith == CurrencyType::Gem) {
        ReportFlow(ResourceFlow::Sink, paidWith == CurrencyType::Coin, static_cast<float>(package.price), package);
    }
    ReportIncome(package);
    // Goes by item, so a package with two stickers raises two events with the same sku.
    for (const ShopItem& item : package.items) {
        if (item.Kind() == ItemKind::Avatar) RaiseShopEvent(shop_events::AvatarPurchaseSuccess(package.sku));
        if (item.Kind() == ItemKind::Sticker) RaiseShopEvent(shop_events::StickerPurchaseSuccess(package.sku));
    }
}

}  // namespace dezaz::shop::legacy
