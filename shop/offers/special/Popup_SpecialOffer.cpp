/*
 * Shows the special offer in a popup and sells it. Setup hides the contents and asks the manager
 * for a fresh offer; the answer leads to OnOfferFetched, which copies the offer and fills the
 * popup, or to a message that closes it. From then on a purchase and the countdown run side by
 * side and meet in purchase_: the end of the offer waits for a running payment before it withdraws
 * anything. The payment itself is a free function that holds its own copy of the offer.
 */
#include "shop/offers/special/Popup_SpecialOffer.h"

#include "data/assets/images/RemoteImage.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/offers/OfferPurchase.h"
#include "shop/offers/special/SpecialOfferManager.h"
#include "shop/offers/special/SpecialOfferSingleItem.h"

namespace dezaz::shop::offers {
namespace {

// No member of the popup: what is paid for is settled even when the popup has gone.
Task<bool> BuySpecialOffer(SpecialOfferData offer) {
    // The offer is a by-value parameter, so it lives in the coroutine's frame and stays readable
    // after Withdraw has emptied the manager's copy and after the popup is destroyed.
    Log::Info("[special offer]: Request to purchase a package");
    const payment::ShopPackageModel order{offer.packageId,
                                          {payment::CostKind::RealCash, offer.discountedValue},
                                          payment::ShopPackageType::Currency,
                                          offer.sku};
    // A payment that fails leaves the offer in place, so it can be tried again while the time
    // lasts.
    if (!co_await PayForOffer(order)) co_return false;
    // Comes before the wait for the success message, so the offer is already gone from the manager
    // while that message is open.
    SpecialOffers().Withdraw();
    co_await ShowPurchaseSuccess();
    ReportOfferSale({offer.discountedValue, offer.sku, offer.adjustEventId, offer.AmountOf("coin"),
                     offer.AmountOf("gem"), "Special Offer", offer.packageType});
    // Comes last, since it closes the special offer popup along with the others.
    foundation::Popups().CloseAllPopups();
    co_return true;
}

}  // namespace

// Lists the Ref fields and Purchase. offer_ and purchase_ are state of the running popup and stay
// out.
REFLECT(Popup_SpecialOffer, Base(foundation::BasePopup), contentsParent, itemsParent, buyButton, realValue,
        discountedValue, timeLeft, background, title, plainTitle, titleBackground, avatarBanner, descriptionText,
        saleBadgeTop, saleBadgeBottom, Operation(Purchase))

void Popup_SpecialOffer::Setup() {
    // Nothing of the offer is known yet; SetPopupData shows the contents again once there is
    // something to fill them with.
    contentsParent->SetActive(false);
    const auto apologize = [this] { CloseAfterMessage(data::DialogTexts::message_ReferralRequestError); };
    data::Overlay().StartShowingLoadingOverlay();
    SpecialOffers().GetSpecialOfferItemsRequest(data::AfterOverlay(Bind(this, &Popup_SpecialOffer::OnOfferFetched)),
                                                data::AfterOverlay(Bind(this, apologize)));
}

void Popup_SpecialOffer::OnOfferFetched() {
    // A fetch can succeed and bring no offer. That is treated like one whose time has run out.
    if (!SpecialOffers().GetSpecialOfferData()) return void(OnOfferEnded());
    offer_ = *SpecialOffers().GetSpecialOfferData();
    SetPopupData();
}

void Popup_SpecialOffer::SetPopupData() {
    contentsParent->SetActive(true);
    ShowArt();
    for (const std::vector<OfferItem>& row : offer_.Rows()) {
        // Asked before the new row is added, so the first row gets false and the later ones true:
        // three rows give false, true, true, and so two dividers.
        const bool followsAnother = itemsParent->ChildCount() > 0;
        Instantiate<SpecialOfferSingleItem>(itemsParent)->Setup(row, followsAnother);
    }
    // Without a description the label keeps the text it already has.
    if (!offer_.popupDiscription.empty()) descriptionText->SetText(offer_.popupDiscription);
    realValue->SetText(ToPersianDigits(offer_.realValue) + " تومان");
    discountedValue->SetText(ToPersianDigits(offer_.discountedValue) + " تومان");
    timeLeft->formatter = [](std::int64_t seconds) { return DaysHoursMinutesText(seconds, 1); };
    // The formatter is set before the count starts, so the count has it from its beginning.
    timeLeft->CountTo(offer_.expireAt, Bind(this, &Popup_SpecialOffer::OnOfferEnded));
}

void Popup_SpecialOffer::ShowArt() {
    data::ShowRemoteImage(*background, offer_.backgroundUrl);
    data::ShowRemoteImage(*titleBackground, offer_.popupTitleBgUrl);
    data::ShowRemoteImage(*title, offer_.popupTitleUrl);
    // Stands in for the title picture when the offer names none.
    plainTitle->SetActive(offer_.popupTitleUrl.empty());
    if (offer_.isAvatarActive) data::ShowRemoteImage(*avatarBanner, offer_.popupAvatarBannerUrl);
    avatarBanner->SetActive(offer_.isAvatarActive || offer_.popupAvatarBannerUrl.empty());
    // The two badges exclude each other: the bottom one goes with the avatar, the top one is for
    // an offer without it.
    saleBadgeBottom->SetActive(offer_.isAvatarActive);
    saleBadgeTop->SetActive(!offer_.isAvatarActive);
}

Task<> Popup_SpecialOffer::OnOfferEnded() {
    // A payment that began in time runs to its end.
    if (!purchase_.IsDone() && co_await purchase_) co_return;
    buyButton->SetInteractable(false);
    SpecialOffers().Withdraw();
    CloseAfterMessage(data::DialogTexts::message_OccasionalTimeEnded);
}

void Popup_SpecialOffer::CloseAfterMessage(const char* message) {
    data::OpenBlockingMessagePopup().Setup({.Title = data::DialogTexts::title_ReferralRequestError,
                                            .Content = message,
                                            .ConfirmButtonAction = Bind(this, &BasePopup::Dismiss)});
}

void Popup_SpecialOffer::Purchase() {
    // Stays disabled until AwaitPurchase has the result, which keeps a second press from replacing
    // purchase_ while it runs.
    buyButton->SetInteractable(false);
    purchase_ = BuySpecialOffer(offer_);
    AwaitPurchase();
}

Task<> Popup_SpecialOffer::AwaitPurchase() {
    const bool wasBought = co_await purchase_;
    // The button comes back only after a failed payment with time still left. A failure after the
    // countdown has ended leaves it disabled, in agreement with OnOfferEnded.
    buyButton->SetInteractable(!wasBought && timeLeft->IsCounting());
}

}  // namespace dezaz::shop::offers
