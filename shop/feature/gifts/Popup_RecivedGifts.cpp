/*
 * Shows received gifts one by one and claims them singly or all together. Setup takes a page and
 * shows its first gift. Claim sends the request, works out whether it succeeded, and then closes
 * the popup or moves on through ShowNextGift, which fetches another page once the present one is
 * used up. isClaiming_ bars further claims from the start of one until it has failed or the next
 * gift is in view.
 */
#include "shop/feature/gifts/Popup_RecivedGifts.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/packages/views/AttributeViews.h"
#include "shop/packages/views/ItemViews.h"

namespace dezaz::shop::packages {

namespace {

// Tells a claim whose reply was lost from one that was refused, which could be repeated for ever.
Task<bool> HasLeftTheList(int giftId) {
    // A page that cannot be fetched proves nothing, so the answer is then no. On a fetched page,
    // the absence of the gift's id counts as a claim that went through.
    const auto page = co_await data::SendUnderOverlay(std::make_shared<ReceivedGiftsGetterRequest>(1));
    co_return page && !FindIf(page->currentPageGifts, [giftId](const auto& gift) { return gift.id == giftId; });
}

}  // namespace

REFLECT(Popup_RecivedGifts, Base(foundation::BasePopup), titleText, descriptionText, counterText, singleButtonText,
        allButtonText, playerInfo, itemsSectionViewAttribute, Operation(OnClaimCurrent), Operation(OnClaimAll))

Task<ReceivedGiftsPageModel> GetCurrentPageGiftsFromServer() {
    const auto page = co_await data::SendUnderOverlay(std::make_shared<ReceivedGiftsGetterRequest>(1));
    co_return page.ValueOr({});
}

void Popup_RecivedGifts::Setup(ReceivedGiftsPageModel page) {
    titleText->SetText(TextOf("received_gift_popup_title"));
    descriptionText->SetText(TextOf("received_gift_popup_description"));
    singleButtonText->SetText(TextOf("received_gift_popup_receive_single_gifted_package_button_title"));
    allButtonText->SetText(TextOf("received_gift_popup_receive_all_gifted_package_button_title"));
    page_ = std::move(page);
    // Taken once and kept while later pages replace page_, whose own totals shrink as gifts are
    // claimed. Of 12 gifts with 10 claimed, a new page reports 2, but the counter must read 11/12.
    totalReceivedGiftsCount_ = page_.totalReceivedGifts;
    ShowReceivedGift();
}

void Popup_RecivedGifts::ShowReceivedGift() {
    // Needs a page with at least one gift. Setup demands it of its caller, and ShowNextGift checks
    // it.
    const ReceivedGiftModel& gift = page_.currentPageGifts.front();
    // giftCounterNumber_ counts the gifts already claimed, so 2 claimed out of 5 reads as 3/5, in
    // Persian digits.
    counterText->SetText(ToPersianDigits(Format("{}/{}", giftCounterNumber_ + 1, totalReceivedGiftsCount_)));
    playerInfo->DisplayPlayerInfo(gift.playerInfoModel);
    // The same section serves each gift in turn, so it is reset before the new frames go in.
    itemsSectionViewAttribute->ResetView();
    for (const ShopPackageItem& item : gift.shopPackageModel.Items()) {
        Instantiate<ShopItemFrameUnityView>(itemsSectionViewAttribute)
            ->Present(item, item.presentationType.value_or(PresentationType::Image), ToPersianDigits(item.amount));
    }
    itemsSectionViewAttribute->SetActivationState(true);
    itemsSectionViewAttribute->PlayShowingAnimation();
}

Task<> Popup_RecivedGifts::Claim(bool all) {
    // Sets the flag and tests its old value in one step, so a second tap during a claim ends here.
    if (std::exchange(isClaiming_, true)) co_return;
    // Even a claim whose reply is lost may have been granted.
    isWalletStale_ = true;
    const auto claim =
        all ? data::SendUnderOverlay(std::make_shared<ClaimAllGiftsRequest>())
            : data::SendUnderOverlay(std::make_shared<ClaimGiftRequest>(page_.currentPageGifts.front().id));
    // The list is asked only when the claim itself reports failure. After a claim of all, the gift
    // in view is the one looked for.
    const bool isClaimed = co_await claim || co_await HasLeftTheList(page_.currentPageGifts.front().id);
    foundation::Toast(TextOf(isClaimed ? "claim_gift_succeed_toast_title" : "claim_gift_failure_toast_title"));
    if (!isClaimed) {
        // The same gift stays in view and can be claimed again.
        isClaiming_ = false;
    } else if (all || ++giftCounterNumber_ >= totalReceivedGiftsCount_) {
        // With 3 gifts, the third single claim raises the counter to 3 and ends here. isClaiming_
        // stays set, so nothing more is claimed while the popup closes.
        Dismiss();
    } else {
        co_await ShowNextGift();
    }
}

Task<> Popup_RecivedGifts::ShowNextGift() {
    page_.currentPageGifts.erase(page_.currentPageGifts.begin());
    // Fetches only when the held page has run out; until then the next gift is already at hand.
    if (page_.currentPageGifts.empty()) page_ = co_await GetCurrentPageGiftsFromServer();
    // Either no gift is left or the page could not be fetched; both close the popup.
    if (page_.currentPageGifts.empty()) co_return Dismiss();
    ShowReceivedGift();
    // Cleared only now: a tap during the fetch would otherwise claim the front of an empty page.
    isClaiming_ = false;
}

// Refreshes wallet and inventory once, on closing, however many gifts were claimed.
void Popup_RecivedGifts::OnDestroyed() {
    // The services are gone when the whole client ends.
    if (isWalletStale_ && foundation::ServiceLocator::TryFind<data::WalletDataGetterRequestService>()) {
        data::RefreshWalletAndAnnounce();
        NotifyInventoryChanged();
    }
    BasePopup::OnDestroyed();
}

}  // namespace dezaz::shop::packages
