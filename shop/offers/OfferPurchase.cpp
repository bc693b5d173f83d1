/*
 * Carries an offer from payment to its result on screen and in the analytics. PayForOffer runs the
 * payment and refreshes the wallet, and its answer tells the caller whether to go on with the
 * success message, the received items and the sale report. The functions keep no state of their
 * own. DaysHoursMinutesText stands apart and words the time left.
 */
#include "shop/offers/OfferPurchase.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/async/Promise.h"
#include "engine/base/Strings.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/payment/PaymentSystem.h"

namespace dezaz::shop::offers {

Task<bool> PayForOffer(payment::ShopPackageModel package) {
    data::Overlay().StartShowingLoadingOverlay();
    const payment::PurchaseResult result = co_await payment::Payments().PurchaseAsync(package);
    // Removed before the result is looked at, so that it is gone on both paths and does not cover
    // the failure message.
    data::Overlay().StopShowingLoadingOverlay();
    if (result.Succeeded()) {
        NotifyInventoryChanged();
        data::RefreshWalletAndAnnounce(
            [] { foundation::Events().Propagate(foundation::UserProfileWasUpdated(), nullptr); });
    } else {
        // One that timed out may have gone through.
        data::RefreshWalletAndAnnounce();
        data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_ShopPurchase,
                                        .Content = data::DialogTexts::message_ShopPurchaseFailed,
                                        .MustDisableBackgroundButton = true});
    }
    co_return result.Succeeded();
}

Task<> ShowPurchaseSuccess() {
    // Whatever ends the message drops its action, and with it the last copy of the promise.
    const Task<> confirmed = Answer([](Promise<> done) {
        data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_ShopPurchase,
                                        .Content = data::DialogTexts::message_ShopPurchaseSuccessful,
                                        .ConfirmButtonAction = [done] { done.Resolve(); },
                                        .MustDisableBackgroundButton = true});
    });
    // Asks only whether the task is done, not how it ended, so a message closed without confirming
    // lets the caller go on as well.
    co_await Until([confirmed] { return confirmed.IsDone(); });
}

void ShowReceivedItems(const std::vector<OfferItem>& items) {
    std::vector<data::RewardItem> rewards;
    for (const OfferItem& item : items) rewards.push_back(item.AsReward());
    // If no popup could be opened, the items are simply not shown.
    if (auto* popup = foundation::Popups().OpenPopup<data::Popup_RewardResult>()) popup->Setup(rewards);
}

// Sends one event for the sale and one more for each currency gained: 500 coins and no gems make
// two events in all.
void ReportOfferSale(const OfferSale& sale) {
    using namespace foundation::micro_events;
    foundation::Events().Propagate(SpecialOfferPurchaseSuccess(sale.price, sale.sku, sale.adjustEventId, false),
                                   nullptr);
    for (const auto& [currency, amount] :
         {std::pair(ResourceCurrencyType::Coin, sale.coins), std::pair(ResourceCurrencyType::Gem, sale.gems)}) {
        if (amount <= 0) continue;
        foundation::Events().Propagate(ResourceChangedEvent(ResourceFlow::Source, currency, static_cast<float>(amount),
                                                            sale.itemType, sale.itemId),
                                       nullptr);
    }
}

std::string DaysHoursMinutesText(std::int64_t seconds, size_t digits) {
    // Time already past counts as zero, and started minutes are dropped: 93,784 seconds are 1563
    // minutes, shown as 1 day, 2 hours and 3 minutes.
    const std::int64_t minutes = std::max<std::int64_t>(seconds, 0) / 60;
    return ToPersianDigits(Format("{} روز  {} ساعت  {} دقیقه", Padded(minutes / 60 / 24, digits),
                                  Padded(minutes / 60 % 24, digits), Padded(minutes % 60, digits)));
}

}  // namespace dezaz::shop::offers
