/*
 * Carries a purchase from the tapped card through an optional preview to payment, report and
 * result. The public functions decide whether a preview is needed; the coroutines then pay through
 * the shop manager, and report and show a result only after it confirms the purchase. They hold
 * packages and offers by value, because the card or list they came from may be gone before the
 * server answers.
 */
#include "shop/legacy/SinglePagePurchases.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "engine/base/Strings.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/legacy/Popup_CosmeticPurchasePreview.h"
#include "shop/legacy/PurchaseReports.h"
#include "shop/legacy/ShopManager.h"
#include "shop/legacy/cards/CardPieces.h"
#include "shop/offers/advanced/AdvancedLimitedOfferManager.h"

namespace dezaz::shop::legacy {
namespace {

using payment::ShopPackageType;
using PurchasePreview = Popup_CosmeticPurchasePreview;

void ShowBoughtPackage(const ShopPackage& package) {
    data::RewardResultPackage result{.imageId = package.imageId, .supportType = package.support_type};
    // The amount is limited before the cast, because a float beyond the range of int has no
    // defined conversion. 5e9 is shown as 2000000000, and a negative amount as 0.
    for (const ShopItem& item : package.items)
        result.items.push_back({item.itemName, static_cast<int>(std::clamp(item.amount, 0.f, 2e9f))});
    if (auto* popup = foundation::Popups().OpenPopup<data::Popup_RewardResult>()) popup->Setup(result);
}

Task<> PayForCosmetic(ShopPackage package, Ref<PurchasePreview> preview, Action onBought) {
    const bool wasBought = co_await SinglePageShop().PurchaseWithoutCash(package, ShopPackageType::Daily, onBought);
    if (wasBought) ReportPurchaseWithoutCash(package, package.items.front().currencyType);
    // The popup may have closed during the payment, so the reference is tested again here. The
    // report above does not depend on it.
    if (preview) wasBought ? preview->PurchaseSuccessful() : preview->PurchaseFailed();
}

Task<> PayForAdvancedOffer(offers::ALOModel offer, Action onBought) {
    // This refers to the coroutine's own copy of the offer, so it stays valid across the waits
    // below.
    const ShopPackage& package = offer.package;
    if (offer.currency == CurrencyType::HardCurrency) {
        if (!co_await SinglePageShop().PurchaseWithMoney(package, ShopPackageType::LimitedOffer, onBought)) co_return;
        ReportPurchaseWithMoney(package);
    } else {
        if (!co_await SinglePageShop().PurchaseWithoutCash(package, ShopPackageType::LimitedOffer, onBought)) co_return;
        ReportPurchaseWithoutCash(package, offer.currency);
    }
    // Reached only after a successful payment; both branches above return early otherwise.
    offers::AdvancedOffers().SaveToBoughtOfferId(offer.id);
    // The result popup has one picture for all the items of a package.
    if (package.items.size() == 1 && package.Kind() != ItemKind::Other) co_return ShowBoughtPackage(package);
    data::OpenMessagePopup().Setup(data::DialogTexts::title_ShopPurchase,
                                   data::DialogTexts::message_ShopPurchaseSuccessful);
}

}  // namespace

Task<> BuyCurrency(ShopPackage package) {
    if (!co_await SinglePageShop().PurchaseWithMoney(package, ShopPackageType::Currency)) co_return;
    ReportPurchaseWithMoney(package);
    ShowBoughtPackage(package);
}

void BuyCosmetic(const ShopPackage& package, Action onBought) {
    // imageId can be compared with the inventory because the reader has set it to the cosmetic's
    // own picture.
    if (IsExistsInInventory(package.Kind(), package.imageId)) {
        data::OpenMessagePopup().Setup(data::DialogTexts::title_AlreadyHaveThisAvatarOrSticker,
                                       data::DialogTexts::message_AlreadyHaveThisAvatarOrSticker);
        return;
    }
    const Ref<PurchasePreview> preview = foundation::Popups().OpenPopup<PurchasePreview>();
    // The payment starts from the preview's callback, so without a popup nothing is bought.
    if (!preview) return;
    preview->Setup(
        {package.Kind() == ItemKind::Avatar ? "avatar" : "sticker", FigureOf(package.Kind(), package.imageId),
         package.price, package.items.front().currencyType, !IsBlank(package.support_type)},
        [=] { PayForCosmetic(package, preview, onBought); });
}

void BuyAdvancedOffer(const offers::ALOModel& offer, const data::ItemPresentationData& reward, Action onBought) {
    // Offers for real money and free ones skip the preview. A free offer in another currency still
    // goes through PurchaseWithoutCash, so the server takes part in that too.
    if (offer.currency == CurrencyType::HardCurrency || offer.price == 0)
        return void(PayForAdvancedOffer(offer, onBought));
    const Ref<PurchasePreview> preview = foundation::Popups().OpenPopup<PurchasePreview>();
    if (!preview) return;
    preview->Setup({offer.AssetType, reward, offer.price, offer.currency}, [=] {
        // Unlike the cosmetic preview, this one is not told how the payment ended. It closes
        // first, and a success is shown in a popup of its own.
        preview->Dismiss();
        PayForAdvancedOffer(offer, onBought);
    });
}

}  // namespace dezaz::shop::legacy
