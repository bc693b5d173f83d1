/*
 * Fills the card of one offer and keeps it in step with the clock and the player's purchases.
 * Setup waits for the pictures, then writes once what does not change: texts, theme, reward and
 * button action. Everything that depends on the moment goes through ShowState, which asks the
 * model for its state and passes it on to the price, quantity and next-turn parts. ShowState runs
 * again when a countdown ends or the bought offers change, so it must set each part both ways and
 * not rely on what was shown before.
 */
#include "shop/offers/advanced/ALOPresenter.h"

#include "data/items/ItemPresentation.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "server/support/Utility.h"
#include "shop/legacy/cards/CardPieces.h"
#include "shop/offers/advanced/AdvancedLimitedOfferManager.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::offers {
namespace {

// Free offers show a word, not a zero.
std::string OfferPriceText(std::int64_t price) {
    return price == 0 ? "رایگان" : PersianNumber(price);
}

}  // namespace

REFLECT(ALOPresenter, offerDetail, loadingMode, backgroundImage, backgroundFadeImage, portraitImage, periodsImage,
        buttonDiscountBadge, timerBackgroundImage, timerTitleImage, counterBackgroundImage, helpButton, titleText,
        offerRibbonText, rewardAmountText, periodText, buttonDiscountText, priceBeforeDiscountText,
        remainingTimeTitleText, remainingQuantityText, reviewStoreText, nextOfferTitleText, nextOfferText, offerRibbon,
        priceBeforeDiscount, nextOffer, soldOutImage, remainingTime, nextOfferTime, reward, priceButton, priceTag,
        supporterMark, Operation(OnHelp))

Task<> ALOPresenter::Setup(ALOModel model, std::shared_ptr<ALOSpriteLoadSystem> sprites,
                           Callback<const data::ItemPresentationData&> onPurchase) {
    // Kept before the wait, since everything after it reads the member. The loading display stays
    // up until the sprites have come.
    model_ = std::move(model);
    offerDetail->SetActive(false);
    loadingMode->SetActive(true);
    const ALOSpriteCollection loaded = co_await sprites->LoadAllSprites(model_.pictureUrls);
    loadingMode->SetActive(false);
    offerDetail->SetActive(true);

    ShowTexts();
    ShowTheme(loaded);
    const data::ItemPresentationData picture = RewardPicture(loaded);
    reward->Present(picture);
    // The listener has its own copies of callback and picture, as it is called long after Setup
    // has ended.
    priceButton->SetListener(this, [onPurchase, picture] { onPurchase(picture); });
    // Set before ShowState, which starts the countdowns that use it.
    remainingTime->formatter = nextOfferTime->formatter = packages::ClockWithDays;
    AdvancedOffers().boughtOffersChanged.Connect(this, &ALOPresenter::ShowState);
    ShowState();
}

void ALOPresenter::ShowTexts() {
    titleText->SetText(model_.TitleText);
    helpButton->SetActive(model_.ShowHelpButton);
    offerRibbon->SetActive(model_.OfferRibbonText.has_value());
    offerRibbonText->SetText(model_.OfferRibbonText.value_or(""));
    rewardAmountText->SetText(model_.AmountText.value_or(""));
    periodsImage->SetActive(model_.IsPeriodic());
    periodText->SetText(ToPersianDigits(Format("{0}/{1}", model_.CurrentPeriod, model_.PeriodsCount)));
    reviewStoreText->SetText(model_.CheckOutStoreText);
    // An empty type stands for no supporter mark.
    supporterMark->Show(model_.ShouldShowSupporterBadge ? model_.package.support_type : "");
}

void ALOPresenter::ShowTheme(const ALOSpriteCollection& sprites) {
    using enum ALOPicture;
    const std::pair<ALOPicture, Image*> places[] = {
        {Background, backgroundImage.Get()},
        {BackgroundFade, backgroundFadeImage.Get()},
        {Portrait, portraitImage.Get()},
        {PeriodBadge, periodsImage.Get()},
        {DiscountBadge, buttonDiscountBadge.Get()},
        {TimerBackground, timerBackgroundImage.Get()},
        {TimerTitle, timerTitleImage.Get()},
        {CounterBackground, counterBackgroundImage.Get()},
        {HelpInfo, helpButton.Get()},
    };
    // A picture without a sprite leaves the image as the template has it. That covers the default
    // theme, an unset address and a failed download alike.
    for (const auto& [picture, image] : places) {
        if (sprites.contains(picture)) image->SetSprite(sprites.at(picture));
    }
}

// Three outcomes: an avatar or sticker flagged for the client is drawn from the game's own figure,
// an offer without the flag uses its downloaded picture, and the rest get an empty sprite. A
// flagged offer never uses a downloaded picture, even if one is there.
data::ItemPresentationData ALOPresenter::RewardPicture(const ALOSpriteCollection& sprites) const {
    const legacy::ItemKind kind = legacy::KindOfItemName(model_.AssetType);
    if (model_.SetFromClient && IsCosmetic(kind)) return legacy::FigureOf(kind, model_.package.imageId);
    const bool hasPicture = !model_.SetFromClient && sprites.contains(ALOPicture::Reward);
    return {.sprite = hasPicture ? sprites.at(ALOPicture::Reward) : Sprite()};
}

void ALOPresenter::ShowState() {
    // Taken once, so that all parts of the card agree on the same state even if the start or end
    // passes meanwhile.
    const ALOState state = model_.StateAt(server::Utility::GetDateTimeUtc());
    const bool isOver = state == ALOState::SoldOut || state == ALOState::Finished;
    const bool isBought = AdvancedOffers().IsOfferBought(model_);
    ShowPrice(isBought);
    // Both conditions are needed: a bought offer can still be on sale, and an unbought one can be
    // upcoming or sold out.
    priceButton->SetInteractable(state == ALOState::OnSale && !isBought);
    const Color tint = state == ALOState::OnSale ? Color{1, 1, 1, 1} : Color{0.5f, 0.5f, 0.5f, 1};
    for (const auto& image : {backgroundImage, portraitImage}) image->SetColor(tint);
    soldOutImage->SetActive(isOver);
    reviewStoreText->SetActive(isOver);
    timerBackgroundImage->SetActive(!isOver);
    nextOffer->SetActive(isOver);
    ShowQuantity(state);
    // An offer that is over needs no countdown to its own start or end; only the next turn may
    // still have one.
    if (isOver) return ShowNextOffer(state);

    const bool isUpcoming = state == ALOState::Upcoming;
    remainingTimeTitleText->SetText(isUpcoming ? "شروع:" : "زمان باقیمانده:");
    // When the countdown runs out, ShowState picks the next stage: at the start it changes to
    // OnSale and counts to the end, and at the end it changes to SoldOut or Finished.
    remainingTime->CountTo(isUpcoming ? model_.OfferStartTime : model_.OfferEndTime,
                           Bind(this, &ALOPresenter::ShowState));
}

void ALOPresenter::ShowPrice(bool isBought) {
    // The discount goes away once the offer is bought, because the price then gives way to the
    // note of purchase.
    const bool showsDiscount = model_.HasDiscount() && !isBought;
    buttonDiscountBadge->SetActive(showsDiscount);
    priceBeforeDiscount->SetActive(showsDiscount);
    buttonDiscountText->SetText(PersianNumber(model_.DiscountPercentage) + "%");
    priceBeforeDiscountText->SetText(OfferPriceText(model_.PriceBeforeDiscount));
    // The order matters: bought comes before free, so a free offer that was taken reads as bought.
    // The free text is shown without currency or unit.
    if (isBought) return priceTag->Show("خریداری شده");
    if (model_.price == 0) return priceTag->Show(OfferPriceText(0));
    // Only prices in HardCurrency get the unit in words; for the others the tag is just given the
    // currency.
    const bool costsMoney = model_.currency == legacy::CurrencyType::HardCurrency;
    priceTag->Show(OfferPriceText(model_.price) + (costsMoney ? " تومان" : ""), model_.currency);
}

void ALOPresenter::ShowQuantity(ALOState state) {
    const bool isRunning = state == ALOState::Upcoming || state == ALOState::OnSale;
    // The counter needs a quantity from 0 to 29999 and an offer that is not over. Before the start
    // the text only says that the number is limited.
    counterBackgroundImage->SetActive(model_.IsLimitedQuantitiesOffer() && isRunning);
    remainingQuantityText->SetText(state == ALOState::Upcoming
                                       ? "به تعداد محدود"
                                       : Format(" {0} عدد باقی مانده ", PersianNumber(model_.RemainingQuantity)));
}

void ALOPresenter::ShowNextOffer(ALOState state) {
    // Period 2 of 3 that is sold out has a next turn; period 3 of 3 has none, even when its stock
    // ran out before the end time.
    const bool hasNextTurn =
        state == ALOState::SoldOut && model_.IsPeriodic() && model_.CurrentPeriod != model_.PeriodsCount;
    // The countdown and the text exclude each other. With a next turn and a known time the
    // countdown shows; with a next turn alone, the text that it is not declared yet; without one,
    // the text about waiting for another offer.
    const bool isDeclared = hasNextTurn && model_.NextOfferStartTime;
    nextOfferTitleText->SetActive(hasNextTurn);
    nextOfferTitleText->SetText(model_.NextPeriodTitle);
    nextOfferTime->SetActive(isDeclared);
    nextOfferText->SetActive(!isDeclared);
    const std::string& text = hasNextTurn ? model_.NextPeriodNotDeclaredText : model_.WaitForNextSpecialOfferText;
    // An empty text keeps what the label already says.
    if (!text.empty()) nextOfferText->SetText(text);
    if (!isDeclared) return;
    // A start that is overdue would have the page load again without end.
    const bool liesAhead = *model_.NextOfferStartTime > server::Utility::GetDateTimeUtc();
    nextOfferTime->CountTo(*model_.NextOfferStartTime,
                           liesAhead ? Bind(this, [this] { nextTurnStarted.Emit(); }) : Action());
}

void ALOPresenter::OnHelp() {
    data::OpenMessagePopup().Setup(model_.InfoTitleText, model_.InfoDescriptionText);
}

}  // namespace dezaz::shop::offers
