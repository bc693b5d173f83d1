/*
 * Plays the shop's page as a player would: paying, watching videos, being refused, previewing,
 * scrolling and coming back. Most tests sign in, visit the shop, act on cards by package id, and
 * then compare the screen, the client's wallet and the backend's holdings. Backend answers are
 * scripted before the action that asks for them, and time is moved on both sides together. The
 * last test leaves the page for the small shop, whose payment ends after its scene has gone.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/widgets/CountdownLabel.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "shop/api/InGameShopControllerService.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/modes/MenuShop.h"
#include "shop/feature/preview/PurchasePreviewPopup.h"
#include "shop/feature/results/PurchasedShopPackagesCacheService.h"
#include "shop/feature/standin/Offers.h"
#include "shop/feature/standin/Sale.h"
#include "shop/feature/testing/ShopTest.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/local/MarketOption.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::shop::packages {
namespace {

using standin::Reply;
using standin::market::PackageType;

constexpr char withoutCash[] = "/api/player/purchase_with_out_cash/";
constexpr char bought[] = "خریداری شده";
constexpr int coinsForGems = 8, gemsForMoney = 3, coinVideo = 41, gemVideo = 42, lastPiece = 303, upcoming = 305,
              soldOut = 306;

class ShopPageTest : public ShopTest {
protected:
    int LitTab() { return Player().WaitFor("shopPage").GetComponent<TabNavigationUnityController>()->ActivePanelId(); }
    // The backend's clock runs by itself and the client's by its frames, so they drift apart: leave them room.
    void PassTime(float seconds) {
        // The backend goes first, so that a request sent during the client's step already meets
        // the later time.
        backend.Lock()->AdvanceClock(seconds);
        engine->Step(seconds);
    }
    // Waits for the replies before closing, as callers read the wallet and the cards right
    // afterwards. The frames before and after the tap give the overlay time to play.
    void CloseRewards() {
        Player().WaitFor("RewardReceiverOverlay");
        AwaitReplies();
        RunFor(3);
        Player().Tap(Vec2{540, 1400});
        RunFor(5);
    }
};

TEST_F(ShopPageTest, EachWayOfPayingChangesTheWalletAndTwoTapsBuyOnce) {
    SignInWith(100);
    const int coins = Held("coin");
    VisitShop();
    // The button is clicked directly, with no frame in between, so the second click comes before
    // any reply to the first. One request and one charge, 100 - 40 = 60 gems, must be the result.
    auto& button = *Player().WaitFor(CardOf(coinsForGems) + "/purchaseButton").GetComponent<Button>();
    button.Click();
    button.Click();
    CloseRewards();
    EXPECT_EQ(backend.Requests(withoutCash).size(), 1);
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins + 1200);
    EXPECT_EQ(data::Wallet().AmountOf("gem"), 60);

    Buy(gemsForMoney);
    Player().Tap("Popup_StandInPayment/pay");
    CloseRewards();
    EXPECT_EQ(data::Wallet().AmountOf("gem"), 360);
}

TEST_F(ShopPageTest, AfterTheLastVideoAllVideoCardsCountDownToTheNext) {
    SignInWith(0);
    VisitShop();
    // Three videos of the gem card use up what the coin card offers too: the allowance is shared,
    // so a card that was never tapped counts down as well.
    for (int video = 0; video < 3; ++video) {
        Buy(gemVideo);
        Play({"Popup_StandInVideo/collect"});
        CloseRewards();
    }
    EXPECT_EQ(Held("gem"), 6);
    EXPECT_FALSE(IsOnSale(coinVideo));
    EXPECT_TRUE(Get<data::CountdownLabel>(CardOf(coinVideo) + "/mainPurchaseButtonText").IsCounting());

    PassTime(2 * 3600);
    // The card changes back once the client has noticed the passed time, which takes some frames.
    EXPECT_TRUE(RunUntil([&] { return ButtonTextOf(coinVideo) == "رایگان: ۳"; }));
}

TEST_F(ShopPageTest, EachRefusalHasItsDialogAndLeavesTheButtonAlive) {
    SignInWith(0);
    VisitShop();
    // The same package is tried each time, so a button left dead by one refusal would fail the
    // next round. The last code is one the client does not know and gets the general message.
    const std::pair<const char*, const char*> refusals[] = {
        {"insufficient_coin", "شما سکه کافی برای خرید ندارید!"},
        {"out_of_stock", "موجودی این بسته تمام شده است"},
        {"expired", "زمان خرید این بسته تمام شده است"},
        {"coming_soon", "این بسته به زودی به فروشگاه اضافه خواهد شد"},
        {"player_usage_limit", "شما به محدودیت خرید این بسته رسیده اید"},
        {"something_new", "خرید شما با خطا مواجه شد"},
    };
    for (const auto& [code, message] : refusals) {
        backend.AnswerOnce(withoutCash, Reply::Refusal(400, code));
        Buy(coinsForGems);
        Acknowledge(message);
    }

    // This offer costs 60 gems and the player has none. Acknowledging the dialog closes the
    // preview and moves the page from the offers to the first tab.
    Buy(301);
    EXPECT_EQ(LitTab(), 1);
    Acknowledge("شما الماس کافی برای خرید ندارید!");
    EXPECT_EQ(LitTab(), 0);
    EXPECT_FALSE(Driver::IsShown("shopPackageUnityView"));
}

TEST_F(ShopPageTest, AnAvatarIsBoughtThroughItsPreviewAndStaysBought) {
    SignInWith(500);
    const auto& avatar = Daily(PackageType::Avatar);
    backend.Lock()->holdings.Grant(playerId, {{"coin", 5000}});
    VisitShop();
    // Looks at the preview and goes back first: leaving it must not keep the same card from being
    // bought afterwards.
    Player().Tap(CardOf(avatar.id) + "/purchaseButton");
    Player().WaitFor("shopPackageUnityView");
    Player().Back();
    Player().WaitUntilGone("shopPackageUnityView");

    Buy(avatar.id);
    CloseRewards();
    EXPECT_EQ(ButtonTextOf(avatar.id), bought);
    EXPECT_EQ(Held(avatar.goods[0].currency), 1);
    // The inventory lists bare ids, so "avatar_21" is looked up as "21".
    const std::string avatarId = Split(avatar.goods[0].currency, "_").back();
    EXPECT_TRUE(Contains(data::Field<data::AvatarInventory>().value, avatarId)) << "the profile offers these";

    Restart();
    AwaitMainMenu();
    // Counted after the restart but before the visit, so the later comparison shows that the visit
    // does not fetch this picture again.
    const std::size_t pictures = backend.Requests("/media/shop/piles/gem_1.png").size();
    VisitShop();
    EXPECT_EQ(ButtonTextOf(avatar.id), bought);
    EXPECT_EQ(backend.Requests("/api/shop/package/grouped").size(), 1);
    EXPECT_EQ(backend.Requests("/media/shop/piles/gem_1.png").size(), pictures);
    EXPECT_EQ(backend.Requests("/media/shop/cards/sky.png").size(), 1);

    EXPECT_TRUE(packages::PurchasedPackages().IsPurchased(avatar.id));
    // After clearing, the cache alone no longer knows the purchase; the card was compared before
    // this.
    packages::PurchasedPackages().Clear();
    EXPECT_FALSE(packages::PurchasedPackages().IsPurchased(avatar.id));
}

TEST_F(ShopPageTest, OffersStartAndSellOutWhileThePlayerLooks) {
    SignInWith(100);
    {
        // The start is moved an hour ahead before the client reads the offers. The inner block
        // lets go of the backend before the shop is visited.
        const auto world = backend.Lock();
        standin::market::FindOffer(upcoming)->CurrentTurn(*world).Set("start", world->Now().ToUnixSeconds() + 3600);
    }
    VisitShop();
    EXPECT_FALSE(IsOnSale(soldOut));
    EXPECT_FALSE(IsOnSale(upcoming));

    Buy(lastPiece);
    CloseRewards();
    Player().WaitFor(CardOf(lastPiece) + "/soldOutBanner");
    EXPECT_FALSE(IsOnSale(lastPiece));
    using namespace standin::market;
    // Asked for another player, to show that the offer is sold out for everyone and not just
    // bought by this one.
    EXPECT_THROW(RequireOnSale(*backend.Lock(), {*FindPackage(lastPiece), standin::SamplePlayerId(0)}),
                 standin::Refused);

    // Two hours go well past the start set one hour ahead, so a small drift between the clocks
    // does not matter.
    PassTime(2 * 3600);
    EXPECT_TRUE(IsOnSale(upcoming));
    Buy(upcoming);
    CloseRewards();
    EXPECT_EQ(ButtonTextOf(upcoming), bought);
    // The player's own card says it is bought although 19 pieces remain for others.
    Player().WaitFor("۱۹ عدد باقی مانده!");
}

TEST_F(ShopPageTest, AReusedCardShowsAndSellsOnlyItsNewPackage) {
    SignInWith(100);
    VisitShop();
    // Remembers the scene object itself, as its name changes with the package it shows.
    const Ref<SceneObject> soldOutCard = &Player().WaitFor(CardOf(soldOut));
    GoHome();
    JsonNode offers = JsonNode::Array();
    for (const int id : {306, 305, 304, 303, 302, 301}) {
        JsonNode& offer = offers.Add(standin::market::FindOffer(id)->ToWire(*backend.Lock(), playerId));
        // Negated ids turn the order round: -306 sorts first and -301 last, so 301 lands on the
        // card that showed the sold-out 306.
        offer.Find("advanced_offer_shop_package")->Set("priority", -id);
    }
    backend.AnswerOnce("/api/shop/package/shop/advanced-offer/", offers);
    VisitShop();

    // Without this match the rest would prove nothing, since a fresh card has no old banner or old
    // package to carry over.
    ASSERT_EQ(&Player().WaitFor(CardOf(301)), soldOutCard.Get());
    EXPECT_FALSE(Driver::IsShown("package301/soldOutBanner"));
    Buy(301);
    CloseRewards();
    EXPECT_EQ(Held("avatar_21"), 1);
    EXPECT_EQ(Held("gem"), 40);
}

TEST_F(ShopPageTest, WhatCannotBeFetchedIsTriedAgainByTapAndAtTheNextVisit) {
    // The configuration stays empty through the whole test, so the page has to work without it.
    backend.AnswerAlways("/api/shop/configuration/", JsonNode::Object());
    SignInWith(0);
    // Failing sections stop the page as a whole, both at the first try and at the retry.
    backend.AnswerOnce("/api/shop/section/", Reply::Refusal(500));
    VisitShop();
    Acknowledge("ارتباط با فروشگاه برقرار نشد");
    backend.AnswerOnce("/api/shop/section/", Reply::Refusal(500));
    Player().Tap("retry");
    Acknowledge("ارتباط با فروشگاه برقرار نشد");

    GoHome();
    // Failing catalogue packages cost less: the offers can still be bought and just the currency
    // section stays empty. The visit after that fills it.
    backend.AnswerOnce("/api/shop/package/grouped", Reply::Refusal(500));
    VisitShop();
    EXPECT_TRUE(IsOnSale(301));
    EXPECT_EQ(Player().WaitFor("currency-section").ChildCount(), 0);

    GoHome();
    VisitShop();
    EXPECT_EQ(ButtonTextOf(coinVideo), "رایگان: ۳");
    EXPECT_EQ(Player().WaitFor("tabsLayoutGroup").ChildCount(), 4);
}

TEST_F(ShopPageTest, AnOpeningThatEndsWithItsPageLowersTheOverlay) {
    SignInWith(0);
    Player().Tap("shopTab");
    Player().WaitFor("Popup_Loading");
    // The page goes while the overlay is up and its opening still runs, so nothing on the page is
    // left to lower it.
    Player().WaitFor("shopPage").Destroy();
    Step(2);
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

TEST_F(ShopPageTest, TabsFollowTheScrollingAndADotGoesOnceItWasSeen) {
    SignInWith(0);
    EXPECT_EQ(meta::LiveNotifications().GetTotalNotificationCount(), 2);
    VisitShop();
    RunFor(1);
    EXPECT_EQ(meta::LiveNotifications().GetTotalNotificationCount(), 0);

    // The last panel is too short to reach the top, or to fill most of the view.
    Player().Tap("season-pass-section-tab");
    RunFor(3);
    EXPECT_EQ(LitTab(), 3);
    // Scrolling back by hand has to light the tab before the last, although no tab was tapped.
    Player().Drag({540, 500}, {540, 1400});
    RunFor(1);
    EXPECT_EQ(LitTab(), 2);

    GoHome();
    // The plus beside the coins is a second way into the shop and must lead to the first tab, not
    // to where the page was left.
    Player().Tap("coinSection/add");
    AwaitReplies();
    RunFor(1);
    EXPECT_EQ(LitTab(), 0);
}

TEST_F(ShopPageTest, PreviewsOfEveryKindAnswerOnceAndLeaveNothingBehind) {
    SignInWith(0);
    VisitShop();
    const auto shop = std::make_shared<MenuShop>();
    ShopPackages packages =
        CreateShopPackageModels({standin::market::FindPackage(coinsForGems)->ToWire(*backend.Lock()),
                                 Daily(PackageType::Token).ToWire(*backend.Lock())},
                                PackageSource::Catalogue);
    const JsonNode offer = standin::market::FindOffer(302)->ToWire(*backend.Lock(), playerId);
    packages.push_back(*CreateShopPackageModel(offer, PackageSource::LimitedOffer));
    JsonNode crowded = offer;
    JsonNode& goods = *crowded.Find("advanced_offer_shop_package")->Find("items");
    // Each good is copied before it is added, because adding may move the array that the reference
    // points into. With a short list the later rounds copy the copies.
    for (int copy = 0; copy < 4; ++copy) goods.Add(JsonNode(goods[copy]));
    packages.push_back(*CreateShopPackageModel(crowded, PackageSource::LimitedOffer));
    // Inactive objects count too, or a preview that was merely hidden would pass as gone.
    const auto countComponents = [] { return Scene::FindAll<Component>(Inactive::Include).size(); };
    const size_t components = countComponents();
    // With four packages the rounds alternate: the first and third open in the normal mode, the
    // second and fourth in the gifting mode. Many rounds make even a small leftover show in the
    // count.
    for (int opening = 0; opening < 200; ++opening) {
        shop->SwitchMode(opening % 2 ? ShopMode::Gifting : ShopMode::Normal);
        const Task<PurchaseResult> answer = OpenPurchasePreviewPopup(*shop, packages[opening % packages.size()]);
        Step(2);
        Scene::Find<PurchasePreviewPopup>()->Dismiss();
        ASSERT_EQ(Await(answer), PurchaseResult::Cancelled);
    }
    // Replies still under way could hold on to parts of a closed preview, so they are awaited
    // before counting.
    AwaitReplies();
    EXPECT_EQ(countComponents(), components);
    EXPECT_EQ(shop.use_count(), 1) << "every card's presenters hold their shop";
}

TEST_F(ShopPageTest, APaymentThatOutlivesTheSmallShopsSceneLeavesItsOutcomeForTheNextTable) {
    payment::PretendMarket(data::MarketType::Website);
    SignInWith(0);
    payment::WebPaymentConfig().baseUrl = "https://pay.invalid";
    foundation::ServiceLocator::Find<InGameShopActivationService>().SetFeatureActivationState(true);
    foundation::ServiceLocator::Find<InGameShopControllerService>().OpenPopup();
    Play({"package402/purchaseButton"});

    foundation::SceneController().RequestToChangeSceneToMeta(false);
    Step(3);
    AwaitMainMenu();
    // The popup has to be gone before the payment returns; otherwise it could take the outcome
    // itself and the data fields would prove nothing.
    ASSERT_FALSE(IsShown("InGameShopUnityPopupView"));
    // Plays the player's return from the payment page by a link that opens the app.
    Device::Links().activated.Emit("dravok://payment?");
    EXPECT_TRUE(RunUntil([] { return data::Field<data::InGamePurchasedShopPackageItemIdentifier>().value == "gem"; }));
    EXPECT_TRUE(data::Field<data::IsInGameShopPurchaseResultSuccessful>().value);
}

}  // namespace

}  // namespace dezaz::shop::packages
