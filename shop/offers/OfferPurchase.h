#pragma once

#include <string>

#include "engine/async/Task.h"
#include "shop/offers/OfferItem.h"
#include "shop/payment/ShopPackageModel.h"

// What the starter packs and the special offer share around a payment.
namespace dezaz::shop::offers {

// Pays under the loading overlay. After a success the wallet is read again; a failure gets its message.
Task<bool> PayForOffer(payment::ShopPackageModel package);
// Ends when the player has acknowledged it.
Task<> ShowPurchaseSuccess();
void ShowReceivedItems(const std::vector<OfferItem>& items);

struct OfferSale {
    int price = 0;
    std::string sku;
    std::string adjustEventId;
    int coins = 0;
    int gems = 0;
    // How the analytics name the source of the coins and gems.
    std::string itemType;
    std::string itemId;
};
void ReportOfferSale(const OfferSale& sale);

// "۰۲ روز  ۰۵ ساعت  ۰۹ دقیقه", with at least so many digits each.
std::string DaysHoursMinutesText(std::int64_t seconds, size_t digits);

}  // namespace dezaz::shop::offers
