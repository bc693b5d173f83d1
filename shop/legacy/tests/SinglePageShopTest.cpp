#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Lists.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/request/testing/EventRecorder.h"
#include "shop/feature/standin/Offers.h"
#include "shop/legacy/Popup_PurchaseResult.h"
#include "shop/legacy/ShopManager.h"
#include "shop/legacy/ShopPackageReader.h"
#include "shop/legacy/ShopPageSlot.h"
#include "shop/legacy/cards/StickerAnimationPlayer.h"
#include "shop/legacy/purchase/BasicShopCenter.h"
#include "shop/legacy/purchase/HillaPayConnector.h"
#include "shop/legacy/purchase/SinglePageVerifier.h"
#include "shop/offers/advanced/AdvancedLimitedOfferManager.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/library/PaymentController.h"
#include "shop/payment/local/LocalStore.h"
#include "shop/payment/local/MarketOption.h"
#include "shop/payment/testing/PaymentTest.h"

namespace dezaz::shop::legacy {
namespace {

using data::MarketType;

constexpr char purchaseFailedText[] = "متاسفانه خرید با موفقیت انجام نشد";

struct SinglePageShopTest : PaymentTest {
    // Page style and market are settled before the guest starts and the page is visited. A test
    // that wants another market restarts the engine first.
    void OpenShop(MarketType market = MarketType::Bazaar) {
        UseSinglePageShop();
        payment::PretendMarket(market);
        StartAsGuest();
        Visit();
    }

    // Waits for a card, then for outstanding replies, then two seconds more, so that tests read a
    // page that has settled.
    void Visit() {
        Player().Tap("shopTab");
        Player().WaitFor("package1");
        AwaitReplies();
        RunFor(2);
    }

    // The short run gives the popup time before Back is pressed. Waiting until the text is gone
    // keeps the next tap from landing while the popup is still there.
    void Dismiss(std::string_view text) {
        Player().WaitFor(text);
        RunFor(0.6);
        Player().Back();
        Player().WaitUntilGone(text);
    }

    // Edits the current turn in place under the backend's lock, so later requests see the new
    // value. The id must be that of an existing offer, as the result of the search is used
    // unchecked.
    void SetTurn(int packageId, std::string_view key, JsonNode value) {
        const auto world = backend.Lock();
        standin::market::FindOffer(packageId)->CurrentTurn(*world).Set(key, std::move(value));
    }

    // Looks for the text inside any label below the card, so a part of a label is enough. The card
    // gets no time to appear and must already be there.
    bool Says(const std::string& card, std::string_view text) {
        const auto labels = Player().WaitFor(card, 0).GetComponentsInChildren<Label>();
        return std::ranges::any_of(labels, [text](const Label* label) { return Contains(label->Text(), text); });
    }
};

TEST_F(SinglePageShopTest, MoneyBuysInEveryMarketThatHasAWayAndThePageShowsInOneThatHasNone) {
    StartAsGuest();
    for (const MarketType market :
         {MarketType::MYKET, MarketType::Website, MarketType::Fallback, MarketType::ZarinpalSandBox}) {
        SCOPED_TRACE(EnumName(market));
        RestartEngine();
        OpenShop(market);
        // Read anew in each round, because every earlier market that could sell has already added
        // 1200 coins.
        const int coins = Held("coin");
        Player().Tap("package532");
        if (market != MarketType::ZarinpalSandBox) {
            // Cancelling first and then buying the same package shows that a cancelled payment
            // does not block the next one.
            Player().Tap("cancelPayment");
            Dismiss(purchaseFailedText);
            Play({"package532", "pay"});
            Player().WaitFor("Popup_RewardResult");
            EXPECT_EQ(Held("coin"), coins + 1200);
            EXPECT_TRUE(WalletCatchesUp("coin"));
        } else {
            // With no way to pay, no payment step is expected: the tap leads straight to the
            // failure message.
            Player().WaitFor(purchaseFailedText);
        }
    }
}

TEST_F(SinglePageShopTest, AReturnFromThePayPageCountsAfterARestartButOnlyWithItsKey) {
    OpenShop(MarketType::Website);
    // Set before the tap, since the address opened below is built from it.
    payment::WebPaymentConfig().singlePageBaseUrl = "https://pay.invalid";
    Player().Tap("package1");
    RunFor(1);
    // The link that the pay page is to call on success. Its last part is the key, which is why one
    // added letter further down makes it a wrong link.
    const std::string link =
        "dravok://game?zarinpal_shop?purchase!OK?id!" + data::Field<data::ZarinPalSecretKey>().value;
    // Throws, and so fails the test, if the tap opened no page.
    const std::string address = RecordingDevice::Current().openedUrls.at(0);
    EXPECT_TRUE(Contains(address, link + "&errorDeepLink=") && address.ends_with("&packageId=1&market=DVK_ZARINPAL"));

    // The restart shows that the returning link works without the purchase that was under way in
    // memory.
    Restart();
    AwaitMainMenu();
    AwaitReplies();
    // The gems are added at the backend, so the shown wallet lags behind until something refreshes
    // it. That lag is what tells an accepted link from an ignored one.
    Grant("gem", 40);
    // The wrong link has to come first: after the right one the wallet would already agree and the
    // check would prove nothing.
    Device::Links().activated.Emit(link + "X");
    EXPECT_FALSE(WalletCatchesUp("gem"));
    Device::Links().activated.Emit(link);
    EXPECT_TRUE(WalletCatchesUp("gem"));
}

TEST_F(SinglePageShopTest, ALimitedAvatarIsRefusedOnceAndThenBoughtThroughItsPreview) {
    OpenShop();
    const auto events = std::make_shared<server::EventRecorder>();
    backend.AnswerOnce("/api/player/purchase_with_out_cash/", standin::Reply::Refusal(400, "out_of_stock"));
    Grant("gem", 35);
    const int gems = Held("gem");
    Play({"package521", "Popup_CosmeticPurchasePreview/purchaseButton"});
    Dismiss("اتمام موجودی");
    // The preview is still open after the refusal, so the second attempt starts from its button
    // and not from the card.
    Player().Tap("Popup_CosmeticPurchasePreview/purchaseButton");
    Dismiss("continueText");
    AwaitReplies();
    RunFor(1);
    // Exactly one price of 35 is gone, so the refused attempt cost nothing.
    EXPECT_EQ(Held("gem"), gems - 35);
    EXPECT_TRUE(Says("package521", "خریداری شده") && Says("package521", "۲۴ عدد باقی مانده"));
    EXPECT_TRUE(Contains(events->Take(), "AvatarPurchaseSuccess"));
}

TEST_F(SinglePageShopTest, EachRefusalHasItsPopupAndAShortageLeadsToTheGems) {
    using namespace data::DialogTexts;
    OpenShop();
    const std::pair<const char*, const char*> refusals[] = {
        {"player_usage_limit", message_playerUsageLimit}, {"expired", message_packageIsExpired},
        {"coming_soon", message_packageNotYetReleased},   {"insufficient_coin", message_notEnoughCoin},
        {"insufficient_gem", message_notEnoughGem},
    };
    for (const auto& [code, message] : refusals) {
        // Closes the message of the round before. The last one, about too few gems, is left open
        // on purpose for the confirm button after the loop.
        if (IsShown("Popup_Message")) Dismiss("Popup_Message");
        backend.AnswerOnce("/api/player/advanced_offer_purchase_without_cash/", standin::Reply::Refusal(400, code));
        Play({"package301/priceButton", "Popup_CosmeticPurchasePreview/purchaseButton"});
        Player().WaitFor(message);
    }
    Player().Tap("Popup_Message/confirm");
    // Confirming the shortage must bring the first gem card into reach, not merely into existence.
    EXPECT_TRUE(RunUntil([&] { return Driver::IsWithinReach(Player().WaitFor("package1")); }));

    // Paid, and the reply was lost.
    ASSERT_TRUE(backend.Lock()->holdings.Spend(OwnId(), {{"gem", 60}}));
    backend.AnswerOnce("/api/player/advanced_offer_purchase_without_cash/", standin::Reply(504, ""));
    Play({"package301/priceButton", "Popup_CosmeticPurchasePreview/purchaseButton"});
    Player().WaitFor(purchaseFailedText);
    // The failure message alone is not enough: the wallet must be fetched again too, or the 60
    // spent gems would still be shown.
    EXPECT_TRUE(WalletCatchesUp("gem"));
}

TEST_F(SinglePageShopTest, AFirstPurchaseIsReportedByTheCurrencyAndSizeInItsSku) {
    StartAsGuest();
    const auto events = std::make_shared<server::EventRecorder>();
    const auto verifier = std::make_shared<SinglePageVerifier>(payment::ShopPackageType::Currency);
    // Stays in force for both rounds, so each purchase counts as a first one.
    backend.AnswerAlways("/api/player/verify/payment/", JsonNode{{"first_purchase", true}});
    for (const auto& [sku, event] :
         {std::pair("coin_5", "ShopFirstPurchaseCoin5"), {"gem_6", "ShopFirstPurchaseGem6"}}) {
        // Calls the verifier without page or store. The sku decides the event: coin_5 is reported
        // as Coin5.
        EXPECT_TRUE(Await(verifier->Verify({sku, "token"})));
        EXPECT_TRUE(Contains(events->Take(), event)) << sku;
    }
}

TEST_F(SinglePageShopTest, AnAdvancedOfferChangesWithItsTimeAndStaysBought) {
    const std::int64_t now = backend.Lock()->Now().ToUnixSeconds();
    // Both times are measured by the backend's clock and set before the page loads: 305 opens and
    // 303 closes in 1200 seconds.
    SetTurn(305, "start", now + 1200);
    SetTurn(303, "end", now + 1200);
    OpenShop();
    EXPECT_TRUE(Says("package305", "شروع:") && Says("package306", "نوبت بعد") &&
                Says("package303", "۱ عدد باقی مانده"));
    EXPECT_FALSE(Get<Button>("package305/priceButton").IsInteractable());
    // One step of 1800 seconds passes both moments while the page stays open, so the cards must
    // change without a new visit.
    engine->Step(1800);
    RunFor(1);
    EXPECT_TRUE(IsShown("package303/soldOutImage"));
    EXPECT_TRUE(Get<Button>("package305/priceButton").IsInteractable());

    Play({"package302/priceButton", "pay"});
    Dismiss("خرید موفقیت امیز بود");
    EXPECT_EQ(backend.Requests("/api/player/verify/advanced-offer-payment/").at(0).body["game_package_name"],
              "com.tovaro.dezaz");
    // With the purchase record refused after the restart, the card's bought mark must not depend
    // on that answer.
    backend.AnswerAlways("/api/player/advanced-offer-record", standin::Reply::Refusal(500));
    RestartEngine();
    OpenShop();
    EXPECT_TRUE(Says("package302", "خریداری شده"));
}

TEST_F(SinglePageShopTest, BothVideoCardsCountDownAfterTheLastVideo) {
    OpenShop();
    // The texts count down from three to one. The coin card is read while the gem card is tapped,
    // which shows that both share one count.
    for (const char* left : {"رایگان: ۳", "رایگان: ۲", "رایگان: ۱"}) {
        EXPECT_TRUE(Says("coinAdPresenter", left));
        Player().Tap("gemAdPresenter");
        Player().WaitFor("collect");
        Player().Tap("collect");
        Dismiss("هدیه مشاهده تبلیغ به شما تعلق گرفت");
        RunFor(2);
    }
    for (const std::string card : {"coinAdPresenter", "gemAdPresenter"})
        EXPECT_TRUE(Get<data::CountdownLabel>(card + "/nextAvailableAdText").IsCounting());
}

TEST_F(SinglePageShopTest, VisitsLeaveNoCardsBehindAndAnEmptyAnswerTakesTheOffersAway) {
    OpenShop();
    // Inactive buttons are counted as well, so cards that were merely hidden and piled up would be
    // found.
    const auto countCards = [&] {
        return Player().WaitFor("shopPage").GetComponentsInChildren<Button>(Inactive::Include).size();
    };
    const size_t cards = countCards();
    for (int visit = 0; visit < 50; ++visit) {
        Player().Tap("homeTab");
        Player().Tap("shopTab");
        AwaitReplies();
    }
    EXPECT_EQ(countCards(), cards);
    // The regular packages are asked for once, however often the page is visited.
    EXPECT_EQ(backend.Requests("/api/shop/package/shop/").size(), 1u);

    backend.AnswerAlways("/api/shop/package/shop/limited", JsonNode::Array());
    // One offer lacks nearly all its fields and the other entry is a bare number; neither may
    // upset the page.
    backend.AnswerAlways("/api/shop/package/shop/advanced-offer",
                         *JsonNode::Parse(R"([{"advanced_offer_shop_package":{"market":[1]}}, 7])"));
    Player().Back();
    Visit();
    EXPECT_FALSE(IsShown("limitedOfferSection"));
}

TEST_F(SinglePageShopTest, AStickerOfFramesGoesRoundAndRestsOnItsFirst) {
    // Two frames with a delay of one, so at 1.5 seconds the second is showing. By 2 the first
    // would be back and the comparison would fail.
    Show(
        R"(<Image name="sticker" with="StickerAnimationPlayer" targetImage="." delay="1" sprites="icons/coin, icons/gem"/>)");
    Step();
    const auto shown = [&] { return Get<Image>("sticker").GetSprite(); };
    const Sprite first = shown();
    Get<StickerAnimationPlayer>("sticker").StartAnimation();
    RunFor(1.5);
    EXPECT_FALSE(shown() == first);
    Get<StickerAnimationPlayer>("sticker").StopAnimation();
    Step();
    EXPECT_TRUE(shown() == first);
}

TEST(ShopPackageReaderTest, TakesWhatTheMarketSellsInTheOrderOfTexts) {
    // Package 2 is for another market, 3 has no items and 4 holds something other than a currency,
    // so only 1 and 5 are expected.
    const auto reply = JsonNode::Parse(R"({"shop": [
        {"id": 1, "priority": "2", "market": [1], "price": 99.9, "image": {"id": "gold"}, "items": [{"currency": {"name": "Coin"}}]},
        {"id": 2, "priority": "1", "market": [3], "items": [{"currency": {"name": "Gem"}}]},
        {"id": 3, "priority": "1", "market": [1], "items": []},
        {"id": 4, "priority": "1", "market": [1], "items": [{"currency": {"name": "chair_1"}}]}],
      "rotation": {"sticker": {"purchased": [{"package":
        {"id": 5, "priority": 10, "market": [1], "items": [{"currency": {"name": "sticker_7", "image": {"id": "7"}}}]}}]}}})");
    std::string read;
    for (const ShopPackage& each : ReadRegularPackages(*reply, 1))
        read += Format("{} {} {};", each.id, each.imageId, each.price);
    // Priorities compare as texts, so 10 comes before 2 and package 5 leads. A missing price reads
    // as 0, and 99.9 loses its fraction.
    EXPECT_EQ(read, "5 7 0;1 shopitem_gold 99;");
}

TEST_F(SinglePageShopTest, TheShopCenterAppliesOnlyWhatAHandlerHasSold) {
    struct Pile final : center::ShopPackage {
        void Apply() override { ++applied; }
        int applied = 0;
    };
    const auto pile = std::make_shared<Pile>();
    const auto bundle = std::make_shared<center::CompositeShopPackage>();
    // The same pile is in the bundle twice, so applying the bundle must raise its count by two.
    bundle->packages = {pile, pile};
    const auto shop = std::make_shared<center::BasicShopCenter>();
    shop->AssignPurchaseHandler<center::CompositeShopPackage>(
        [](center::PackagePointer) -> Task<bool> { co_return true; });
    std::string heard;
    for (const center::PackagePointer& package : std::vector<center::PackagePointer>{pile, bundle})
        shop->Purchase(package, [&] { heard += ToText(pile->applied); }, [&] { heard += "failed "; });
    // The single pile has no handler and fails without being applied. The bundle is sold, and its
    // callback already hears 2, so applying comes before reporting success.
    EXPECT_EQ(heard, "failed 2");

    shop->packages = {bundle, pile, bundle};
    EXPECT_EQ(shop->PackagesOfType<Pile>(), std::vector{pile});
    // Clearing by type removes both entries of the bundle and leaves the pile.
    shop->Clear<center::CompositeShopPackage>();
    EXPECT_EQ(shop->packages, std::vector<center::PackagePointer>{pile});
}

// The provider's client, played by the local store.
struct LocalHillaPay final : HillaPaySdk {
    Task<Answer> Pay(Order order) override {
        // Verify is not given the order, so it is kept here for the sku to consume.
        last = order;
        const auto receipt = co_await store.Purchase(order.sku, "");
        if (receipt) co_return {JsonNode{{"transaction_id", receipt->PurchaseToken}, {"order_id", order.orderId}}};
        using enum HillaPayErrorType;
        // The store tells a cancellation from other failures only by its message, so the word in
        // it decides the error type.
        co_return {.errorType = Contains(receipt.Message(), "canceled") ? CanceledByUser : ResponseError};
    }
    Task<Answer> Verify(std::string, JsonNode payment) override {
        // Consuming the purchase stands for the provider's verification; on success the payment
        // goes back unchanged.
        if (co_await store.Consume(last.sku)) co_return {payment};
        co_return {.errorType = HillaPayErrorType::VerificationFailed};
    }

    payment::LocalStore store{payment::cafeBazaarTraits};
    Order last;
};

TEST_F(SinglePageShopTest, TheThirdProviderIsPaidInRialsAndGrantsOnceWhateverGoesWrongOnTheWay) {
    using enum payment::PurchaseError;
    StartAsGuest();
    const auto sdk = std::make_shared<LocalHillaPay>();
    const auto controller = std::make_shared<payment::PaymentController>();
    controller->AddMethod({.connector = std::make_shared<HillaPayConnector>(sdk),
                           .verifier = std::make_shared<SinglePageVerifier>(payment::ShopPackageType::Currency)});
    const standin::market::Package& package = *standin::market::FindPackage(532);
    const int coins = Held("coin");
    const auto buy = [&](const char* button, double secondsLater = 0.5) {
        // Started but not awaited yet, so that the button can be pressed while the payment is
        // open. A null button means no payment step is expected.
        const auto purchase = controller->Purchase({.Sku = package.Sku(), .PriceInToman = package.price});
        if (button) {
            Player().WaitFor(button);
            RunFor(secondsLater);
            Player().Tap(button);
        }
        return Await(purchase);
    };

    for (const char* refusal : {"cancelPayment", "breakPayment"}) EXPECT_EQ(buy(refusal), PurchaseFailed);
    const std::string verification = "/api/player/verify/payment/";
    // The payment goes through and the backend refuses once, which leaves a paid receipt without
    // its coins.
    backend.AnswerOnce(verification, standin::Reply::Refusal(503, "busy"));
    EXPECT_EQ(buy("pay"), VerificationFailed);
    EXPECT_EQ(Held("coin"), coins);
    // The receipt is still good, and the player takes his time.
    EXPECT_EQ(buy("pay", 600), std::nullopt);
    EXPECT_EQ(Held("coin"), coins + 1200);
    // The provider counts in rials, ten to the toman: 39,000 becomes 390,000.
    EXPECT_EQ(sdk->last.rials, 10 * package.price);
    const auto proofs = backend.Requests(verification);
    // Both proofs carry one transaction id, so the second attempt used the earlier receipt instead
    // of a new payment.
    EXPECT_EQ(proofs[0].body["transaction_id"], proofs[1].body["transaction_id"]);
    EXPECT_EQ(proofs[1].body["order_id"], ToText(sdk->last.orderId));

    sdk->DirectDebitResult.Emit(true);
    EXPECT_TRUE(WasLogged("success directdebit"));
    RecordingDevice::Current().reachable = false;
    // Without a connection the purchase must fail by itself, with no button to press.
    EXPECT_EQ(buy(nullptr), PurchaseFailed);
}

TEST_F(SinglePageShopTest, TheOlderConfigurationAndResultPopupShowWhatTheyAreGiven) {
    StartAsGuest();
    // The duration is expected to be stored as the very text that was sent.
    backend.AnswerOnce("/api/shop/configuration/", JsonNode{{"starter_pack_duration", "3 00:00:00"}});
    EXPECT_TRUE(Await(SinglePageShop().FetchShopConfiguration()));
    EXPECT_EQ(data::Field<data::StarterPackDuration>().value, "3 00:00:00");

    foundation::Popups().OpenPopup<Popup_PurchaseResult>()->Setup(false);
    Player().WaitFor("failedText");
    EXPECT_FALSE(IsShown("successfulText"));
}

}  // namespace
}  // namespace dezaz::shop::legacy
