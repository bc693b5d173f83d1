/*
 * Fills the shop page with cards and keeps them current. Opening the page, a live notification
 * while it is in focus, and a finished cosmetic or advanced offer purchase lead to Load, which
 * fetches three lists and then rebuilds the cards from what the managers hold. loadNumber_ lets
 * only the newest load draw, and dataCached_ remembers that packages have been shown once. A tap
 * on a card hands a copy of its package or offer to the purchase functions, which may call back
 * for a refresh.
 */
#include "shop/legacy/Shop_Page.h"

#include "data/services/messages/ErrorEventPresentationHandler.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "shop/legacy/ShopManager.h"
#include "shop/legacy/SinglePagePurchases.h"
#include "shop/legacy/cards/AdPresenter.h"
#include "shop/legacy/cards/CardPieces.h"
#include "shop/legacy/cards/ShopPackagePresenter.h"
#include "shop/offers/advanced/ALOPresenter.h"
#include "shop/offers/advanced/ALOSpriteLoadSystem.h"
#include "shop/offers/advanced/AdvancedLimitedOfferManager.h"

namespace dezaz::shop::legacy {
namespace {

SceneObject& CardsOf(const SceneObject& section) {
    return *section.Children().at(1);
}

}  // namespace

REFLECT(Shop_Page, Base(foundation::SinglePageController), currencyCard, cosmeticCard, limitedCard, advancedOfferCards,
        scroll, loadState, limitedOfferSection, avatarSection, stickerSection, gemSection, coinSection, coinAdPresenter,
        gemAdPresenter, Operation(RefreshPackagesStatus), Operation(OnClickLimitedOfferInfo))

void Shop_Page::OnCreated() {
    meta::LiveNotifications().Updated.Connect(this, [this](const auto&) { OnLiveNotifyResponseUpdated(); });
}

void Shop_Page::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    // The load is not awaited, so onPrepared comes without waiting for the server. Meanwhile the
    // page shows its loading state or the cards from last time.
    Load();
    foundation::Events().Propagate(foundation::micro_events::VisitShopPage(), this);
    Call(onPrepared);
}

void Shop_Page::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    Call(onFinished);
}

void Shop_Page::OnBackButtonPressed() {
    foundation::Events().Propagate(foundation::GoToHomeEvent(), this);
}

void Shop_Page::GoToSection() {
    if (!dataCached_) return;
    const bool isShortOfMoney = targetSectionType != nullptr;
    // The position of the gem section depends on the cards above it, so the layout is brought up
    // to date before it is read.
    Layout::Now(scroll->Content());
    Tweens::ScrollY(*scroll, isShortOfMoney ? scroll->PositionOf(*gemSection).y : 1, 0.6f);
}

void Shop_Page::OnClickLimitedOfferInfo() {
    data::OpenMessagePopup().Setup(data::DialogTexts::title_LimitedOfferInfo,
                                   data::DialogTexts::message_LimitedOfferInfo);
}

Task<> Shop_Page::Load() {
    // Loads can overlap, for instance when a purchase asks for a refresh while the page is still
    // loading. If load 1 is waiting when load 2 starts, loadNumber_ becomes 2; load 1 then finds
    // that 1 differs from 2 and leaves both the cards and the error message to load 2.
    const int number = ++loadNumber_;
    // Later loads leave the present cards in view until the new ones are ready.
    if (!dataCached_) loadState->ShowLoading();
    // These two are started before the first wait, so that the three requests overlap instead of
    // adding up. Their results are not looked at, since a failure just leaves the earlier list,
    // but both must have ended before ShowOffers reads the lists.
    const Task<bool> limited = SinglePageShop().FetchLimitedOffers();
    const Task<bool> advanced = offers::AdvancedOffers().FetchOffersAndRecords();
    const bool hasPackages = co_await SinglePageShop().FetchShopPackages();
    co_await limited;
    co_await advanced;
    if (number != loadNumber_) co_return;
    if (!hasPackages) foundation::Events().Propagate(data::CouldntGetDataFromServerEvent(), this);
    // Once packages have been shown, a failure does not empty the page: the code goes on and draws
    // the list kept from the last success, along with any newer offers.
    if (!hasPackages && !dataCached_) co_return loadState->ShowFailed();

    const bool isFirstShowing = !std::exchange(dataCached_, true);
    loadState->ShowContent();
    ShowRegularPackages();
    ShowOffers();
    // The menu may have asked for the section while there was none.
    if (isFirstShowing) GoToSection();
}

Task<> Shop_Page::OnLiveNotifyResponseUpdated() {
    // A page out of sight loads anew when it is opened.
    if (!dataCached_ || !IsFocused()) co_return;
    // Waiting for the load first lets GoToSection measure the new cards and not the old ones.
    co_await Load();
    GoToSection();
}

SceneObject* Shop_Page::SectionOf(ItemKind kind) const {
    // Only regular packages come here, and their reader has removed the kind Other, so the default
    // case stands for stickers.
    switch (kind) {
        case ItemKind::Coin: return coinSection.Get();
        case ItemKind::Gem: return gemSection.Get();
        case ItemKind::Avatar: return avatarSection.Get();
        default: return stickerSection.Get();
    }
}

void Shop_Page::ShowRegularPackages() {
    // Removes just the cards that this page added, so whatever else lies in those containers
    // stays. The exchange leaves regularCards_ empty for the new ones.
    for (const Ref<SceneObject>& card : std::exchange(regularCards_, {})) {
        card->SetActive(false);
        card->Destroy();
    }
    coinAdPresenter->Setup();
    gemAdPresenter->Setup();
    // These two sections return only when AddCard puts a card into them. The coin and gem sections
    // are not hidden here.
    avatarSection->SetActive(false);
    stickerSection->SetActive(false);
    for (const ShopPackage& package : SinglePageShop().GetShopPackagesList()) {
        const Template& card = IsCurrency(package.Kind()) ? currencyCard : cosmeticCard;
        if (SceneObject* added = AddCard(card, *SectionOf(package.Kind()), package)) regularCards_.push_back(added);
    }
}

void Shop_Page::ShowOffers() {
    limitedOfferSection->SetActive(false);
    CardsOf(*limitedOfferSection).DestroyChildren();
    // One loader is shared by all the advanced offers of this redraw.
    const auto sprites = std::make_shared<offers::ALOSpriteLoadSystem>();
    for (const offers::ALOModel& offer : offers::AdvancedOffers().GetAdvancedLimitedOffers()) {
        limitedOfferSection->SetActive(true);
        // A theme number without a template falls back to the first one: with three templates, 0
        // to 2 have their own, while -1 and 3 use template 0.
        const bool hasLayout = offer.DefaultThemeId >= 0 && offer.DefaultThemeId < std::ssize(advancedOfferCards);
        auto* card = Instantiate<offers::ALOPresenter>(advancedOfferCards.at(hasLayout ? offer.DefaultThemeId : 0),
                                                       CardsOf(*limitedOfferSection));
        card->GetObject().SetName(Format("package{}", offer.package.id));
        card->nextTurnStarted.Connect(this, &Shop_Page::RefreshPackagesStatus);
        // The callback keeps its own copy of the offer, as a later fetch may replace the list that
        // this loop walks through.
        card->Setup(offer, sprites, Bind(this, [this, offer](const data::ItemPresentationData& reward) {
                        BuyAdvancedOffer(offer, reward, Bind(this, &Shop_Page::RefreshPackagesStatus));
                    }));
    }
    // Limited offers share the container with the advanced ones and come after them. Those whose
    // first item is no cosmetic get no card.
    for (const ShopPackage& offer : SinglePageShop().GetLimitedOffers()) {
        if (IsCosmetic(offer.Kind())) AddCard(limitedCard, *limitedOfferSection, offer);
    }
}

SceneObject* Shop_Page::AddCard(const Template& card, SceneObject& section, const ShopPackage& package) {
    // This test comes before the section is switched on, so a hidden section does not appear with
    // nothing in it.
    if (!PictureOf(package.Kind(), package.imageId)) return nullptr;
    section.SetActive(true);
    auto* presenter = Instantiate<ShopPackagePresenter>(card, CardsOf(section));
    presenter->GetObject().SetName(Format("package{}", package.id));
    presenter->Setup(package, [package, refresh = Bind(this, &Shop_Page::RefreshPackagesStatus)] {
        // Only a cosmetic purchase passes the refresh on. The cast to void gives both branches the
        // same type, since BuyCurrency returns a task.
        IsCurrency(package.Kind()) ? void(BuyCurrency(package)) : BuyCosmetic(package, refresh);
    });
    return &presenter->GetObject();
}

}  // namespace dezaz::shop::legacy
