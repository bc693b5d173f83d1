/*
 * Plays purchases through from start to outcome, against a scripted backend and a simulated
 * device. A typical test starts a guest session, notes what the wallet holds, starts a purchase
 * without waiting, and acts on it from outside by tapping a button, stepping frames or emitting a
 * link. Only then does it await the outcome and compare the wallet or the recorded requests. That
 * order matters, as a purchase that waits for the player cannot end before the player has acted.
 * Scripted answers have to be in place before the purchase that is to meet them.
 */
#include "shop/payment/PaymentSystem.h"

#include "engine/crypto/SecureRandom.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/net/http/HttpClient.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/Send.h"
#include "shop/feature/AdManager.h"
#include "shop/feature/standin/Sale.h"
#include "shop/legacy/VideoRequests.h"
#include "shop/payment/VirtualMoneyPurchaseHandler.h"
#include "shop/payment/library/PayPageVisits.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/library/PaymentController.h"
#include "shop/payment/library/StoreConnector.h"
#include "shop/payment/library/WebConnector.h"
#include "shop/payment/local/LocalStore.h"
#include "shop/payment/local/MarketOption.h"
#include "shop/payment/testing/PaymentTest.h"

namespace dezaz::shop::payment {
namespace {

using data::MarketType;
using standin::Reply;

// Each granted purchase of this package is expected to add 40 gems. Its cost here is 29'000, while
// the stores' price for the same sku is checked further down as 290'000.
const ShopPackageModel fortyGems{1, {CostKind::RealCash, 29'000}, ShopPackageType::Currency, "package_1"};
const ShopPackageModel coinsForTenGems{6, {CostKind::InGameCurrency, 10}};
constexpr char noCashPath[] = "/api/player/purchase_with_out_cash/";

struct PaymentSystemTest : PaymentTest {
    // Taps that button of the local store's or pay page's sheet.
    bool Buy(const ShopPackageModel& package, std::string_view button = "pay") {
        // The tap has to fall between starting and awaiting; awaiting first would wait for a
        // button that nobody presses.
        const auto purchase = Payments().PurchaseAsync(package);
        Player().Tap(button);
        return Await(purchase).Succeeded();
    }

    int ChooseReceiver() {
        const int id = backend.Lock()->players.Create(NewUuid())["id"].AsInt();
        // Gift purchases take their receiver from this stored field, not from an argument, so it
        // has to be set before the purchase starts. The returned id is the one by which the
        // backend's waiting gifts are looked up.
        data::Field<data::GiftedPlayerVelkorId>().SetValue(backend.Lock()->players.Get(id)["velkor_id"].AsString());
        return id;
    }
};

TEST_F(PaymentSystemTest, EveryTypeHasItsPathAndEveryRefusalItsResult) {
    using enum ShopPackageType;
    using enum PurchaseOutcome;
    StartAsGuest();
    data::Field<data::GiftedPlayerVelkorId>().SetValue("VLK7");
    // Each row holds the package type, the path it must use, the refusal code and the expected
    // outcome. The last row sends a code that has no result of its own and must end as Failed.
    const std::tuple<ShopPackageType, std::string, const char*, PurchaseOutcome> cases[] = {
        {Currency, "purchase_with_out_cash/", "insufficient_gem", InsufficientGem},
        {Daily, "purchase_with_out_cash/", "insufficient_coin", InsufficientCoin},
        {LimitedOffer, "advanced_offer_purchase_without_cash/", "out_of_stock", OutOfStock},
        {CurrencyGift, "gift-purchase/purchase_with_out_cash/", "player_usage_limit", PlayerUsageLimit},
        {DailyGift, "gift-purchase/purchase_with_out_cash/", "expired", PackageExpired},
        {LimitedOfferGift, "gift-purchase/advanced_offer_purchase_without_cash/", "coming_soon", PackageWillComingSoon},
        {Daily, "purchase_with_out_cash/", "something_new", Failed},
    };
    for (const auto& [type, path, code, outcome] : cases) {
        backend.AnswerOnce("/api/player/" + path, Reply::Refusal(400, code));
        EXPECT_EQ(Await(Payments().PurchaseAsync({12, {CostKind::InGameCurrency, 5}, type})).outcome, outcome) << code;
        // Several rows share a path, so only the latest request belongs to this row. A gift type
        // must also send the stored receiver, here VLK7; other types must leave it out.
        EXPECT_EQ(backend.Requests("/api/player/" + path).back().body.Dump(),
                  IsGift(type) ? R"({"shop_package":12,"velkor_id":"VLK7"})" : R"({"shop_package":12})");
    }
}

TEST_F(PaymentSystemTest, ACoinPurchaseAnswersWithinTwoFramesOfItsReply) {
    StartAsGuest();
    const auto purchase = Payments().PurchaseAsync(coinsForTenGems);
    // Stops in the frame where either the purchase is done or no request is pending any more. The
    // single step after it is the second and last frame allowed.
    ASSERT_TRUE(RunUntil([&] { return purchase.IsDone() || HttpClient::PendingCount() == 0; }));
    // The frame in which the reply came was the first.
    Step();
    EXPECT_TRUE(purchase.IsDone());
}

TEST_F(PaymentSystemTest, ASlowReplyNeverCostsTwice) {
    StartAsGuest();
    Grant("gem", 100);
    const int gems = Held("gem");
    // Lets earlier requests finish, so that the delay and the long step below concern the purchase
    // alone.
    AwaitReplies();
    backend.Delay(noCashPath, 0.5);
    const auto first = Payments().PurchaseAsync(coinsForTenGems);
    engine->Step(7);
    engine->Step(0.01);
    engine->Step(0.01);
    EXPECT_EQ(Await(first).message, "Request timeout");
    // The same package is bought again after the first attempt was reported as timed out. Both
    // together may cost 10 gems, not 20, so with 100 held at the start 90 must be left.
    const auto repeat = Payments().PurchaseAsync(coinsForTenGems);
    engine->Step(7);
    AwaitReplies();
    EXPECT_EQ(Held("gem"), gems - 10);
    EXPECT_TRUE(WalletCatchesUp("coin")) << "nobody was left to read it again";
}

TEST_F(PaymentSystemTest, AnOpenOrderAnswersOnlyItsOwnRepeat) {
    StartAsGuest();
    Grant("gem", 100);
    backend.AnswerOnce("/api/player/advanced_offer_purchase_without_cash/", Reply::Refusal(400, "out_of_stock"));
    // Same id, other type: an open order must be told apart by more than the package id, or this
    // purchase would receive the answer meant for the coins.
    ShopPackageModel offerOfTheSameId = coinsForTenGems;
    offerOfTheSameId.type = ShopPackageType::LimitedOffer;
    // Not awaited until the second purchase has ended, so that both orders are under way together.
    const auto coins = Payments().PurchaseAsync(coinsForTenGems);
    EXPECT_EQ(Await(Payments().PurchaseAsync(offerOfTheSameId)).outcome, PurchaseOutcome::OutOfStock);
    EXPECT_TRUE(Await(coins).Succeeded());

    const int receiver = ChooseReceiver();
    const auto gifting = std::make_shared<VirtualMoneyGiftingPurchaseHandler>();
    // The same package again, now as a gift. Were it taken for a repeat of the earlier order, it
    // would succeed without leaving a gift for the receiver, which is why the waiting gifts are
    // counted too.
    EXPECT_TRUE(Await(gifting->PurchaseAsync(coinsForTenGems)).Succeeded());
    EXPECT_EQ(standin::market::WaitingGifts(*backend.Lock(), receiver).size(), 1u);
}

TEST_F(PaymentSystemTest, AStorePurchaseIsGrantedOnceWhereverItIsCut) {
    StartAsGuest();
    int gems = Held("gem");
    EXPECT_FALSE(Buy(fortyGems, "cancelPayment"));
    // The sheet is paid but verification is refused, so the purchase must fail and the gems stay
    // as they were.
    backend.AnswerOnce("/api/player/verify/payment/", Reply::Refusal(503));
    EXPECT_FALSE(Buy(fortyGems));
    EXPECT_EQ(Held("gem"), gems);

    Restart();
    AwaitMainMenu();
    // Here verification succeeds and only the consuming fails, which must not turn a granted
    // purchase into a failed one.
    backend.AnswerOnce("/store/consume/", Reply::Refusal(503));
    EXPECT_TRUE(Buy(fortyGems)) << "the goods were granted";
    EXPECT_TRUE(Buy(fortyGems)) << "this only consumes the first";
    // Two successful purchases have added 40 gems, not 80, since the second only finished the
    // first. The expectation is raised in place, so the next purchase is measured from there:
    // starting at 0 the wallet would show 40, then 80.
    EXPECT_EQ(Held("gem"), gems += 40);
    EXPECT_TRUE(Buy(fortyGems));
    EXPECT_EQ(Held("gem"), gems + 40);
    // The transaction id that was sent for verification must not appear in the log.
    EXPECT_FALSE(WasLogged(backend.Requests("/api/player/verify/payment/")[0].body["transaction_id"].AsString()));
}

TEST_F(PaymentSystemTest, ThreeFailuresOfTheStoreLeadToThePayPage) {
    SetFallbackFlag("is_active_on_error");
    StartAsGuest();
    const int gems = Held("gem");
    // Only the three breaks count as failures of the store. If the cancel counted too, the third
    // attempt would complete the three and the fourth would open the pay page, which the empty
    // request list below rules out.
    for (const char* button : {"breakPayment", "cancelPayment", "breakPayment", "breakPayment"}) {
        EXPECT_FALSE(Buy(fortyGems, button));
    }
    EXPECT_TRUE(backend.Requests("/gateway/pay").empty());
    // Left open on purpose, so that the second purchase meets one that is still running and has to
    // be turned away.
    const auto purchase = Payments().PurchaseAsync(fortyGems);
    EXPECT_FALSE(Await(Payments().PurchaseAsync(fortyGems)).Succeeded()) << "one at a time";
    Player().Tap("pay");
    EXPECT_TRUE(Await(purchase).Succeeded());
    EXPECT_EQ(Held("gem"), gems + 40);
}

TEST_F(PaymentSystemTest, EveryMarketSellsAndGifts) {
    StartAsGuest();
    for (const MarketType market :
         {MarketType::MYKET, MarketType::Website, MarketType::Fallback, MarketType::ZarinpalSandBox}) {
        SCOPED_TRACE(EnumName(market));
        // The market is set between the restart and the start, so that each round starts up with
        // its own market.
        RestartEngine();
        PretendMarket(market);
        Start();
        AwaitMainMenu();
        // Read anew in each round, because the rounds before have already added their gems.
        const int gems = Held("gem");
        EXPECT_FALSE(Buy(fortyGems, "cancelPayment"));
        EXPECT_TRUE(Buy(fortyGems));
        EXPECT_EQ(Held("gem"), gems + 40);
        EXPECT_FALSE(WasLogged("userId"));
        if (market == MarketType::ZarinpalSandBox) continue;

        const int receiver = ChooseReceiver();
        // A gift with the id, cost and sku of the forty gems; only the type makes it go to the
        // receiver.
        EXPECT_TRUE(Buy({1, fortyGems.cost, ShopPackageType::CurrencyGift, fortyGems.sku}));
        EXPECT_EQ(standin::market::WaitingGifts(*backend.Lock(), receiver).size(), 1u);
    }
}

TEST_F(PaymentSystemTest, OnlyItsOwnLinkSettlesAPaymentInTheBrowser) {
    SetFallbackFlag("force_change_market");
    StartAsGuest();
    WebPaymentConfig().baseUrl = "https://pay.invalid";
    // Pairs each returning link with whether it settles the payment as paid. The error flag is
    // matched without regard to case, but an encoded equals sign does not make it a flag, so that
    // link still counts as paid. A link to another address leaves the purchase unpaid, even if it
    // only differs by one letter.
    const std::pair<const char*, bool> returns[] = {
        {"dravok://payment", true},
        {"dravok://payment?", true},
        {"dravok://payment?hasError=false", true},
        {"dravok://payment?hasError%3Dtrue", true},
        {"dravok://payment?x=1&HASERROR=TRUE", false},
        {"dravok://payments?", false},
        {"dravok://game?nothing", false},
    };
    for (const auto& [link, isPaid] : returns) {
        const auto purchase = Payments().PurchaseAsync(fortyGems);
        RunFor(3);
        EXPECT_FALSE(purchase.IsDone());
        // The focus returns before the link arrives. The purchase has to outlast that gap, or the
        // paying links in the table would come too late.
        Global<Application>().focusChanged.Emit(true);
        RunFor(1);
        Device::Links().activated.Emit(link);
        EXPECT_EQ(Await(purchase).Succeeded(), isPaid) << link;
    }
    // Both return addresses lead through the backend. Only the beginning of the opened address is
    // compared, up to the start of the encoded description.
    const std::string back = backend.Address() + "/api/dl/?dravok://payment";
    EXPECT_TRUE(RecordingDevice::Current().openedUrls[0].starts_with(
        Format("https://pay.invalid/pay?deepLink={0}?&errorDeepLink=${0}?hasError=true&description=%", back)));

    Grant("gem", 40);
    // No purchase is open at this point, yet the link must still cause the wallet to be read
    // again, which shows the gems granted just before.
    Device::Links().activated.Emit("dravok://payment?");
    EXPECT_TRUE(WalletCatchesUp("gem")) << "a success that comes too late";
}

TEST_F(PaymentSystemTest, OnlyAVideoThatIsSeenToItsEndPaysAndOnlyThreeDo) {
    StartAsGuest();
    const int coins = Held("coin");
    const ShopPackageModel video{41, {CostKind::WatchAd, 1}};
    // The skipped video pays nothing and does not use up one of the three. The three collected
    // ones bring 50 coins each, hence the 150 below.
    for (const std::string_view button : {"skip", "collect", "collect", "collect"}) {
        RunFor(3);
        const auto purchase = Payments().PurchaseAsync(video);
        Player().WaitFor(button);
        Player().Tap(button);
        EXPECT_EQ(Await(purchase).Succeeded(), button == "collect");
    }
    EXPECT_EQ(Held("coin"), coins + 150);
    EXPECT_TRUE(WalletCatchesUp("coin"));
    auto& videos = foundation::ServiceLocator::Find<AdManager>();
    EXPECT_EQ(Await(videos.ShowAd(41)), AdOutcome::NotAllowed);
    // The time left is measured against the backend's clock and must lie between 50 and 60
    // minutes. The legacy request below has to report the same wait.
    EXPECT_NEAR((videos.GetNextAvailableAdTime() - backend.Lock()->Now()).TotalMinutes(), 55, 5);
    const auto leave = Await(server::Send(std::make_shared<legacy::SeeIfYouCanWatchAdRequest>()));
    EXPECT_NEAR(leave->GetTimeRemaining().TotalMinutes(), 55, 5);
}

TEST_F(PaymentSystemTest, TheStoresQuoteInRialsAndHaveVerifiersOfTheirOwn) {
    StartAsGuest();
    for (const StoreTraits* traits : {&cafeBazaarTraits, &myketTraits}) {
        // Points this store's verification at the backend, where the paths below /check/ can be
        // scripted.
        const_cast<PaymentConfig&>(StoreConfig(traits->configPath)).verificationBaseUrl = backend.Address() + "/check/";
        const PaymentMethod method = StorePaymentMethod(*traits, std::make_shared<LocalStore>(*traits));
        const auto controller = std::make_shared<PaymentController>();
        controller->AddMethod(method);
        Await(controller->Query({"package_1"}));
        EXPECT_EQ(controller->GetProductInfo("package_1")->Price, 290'000);

        const StorePurchase receipt{"sku", "T"};
        // Without this the second store would still find the answers scripted for the first, and
        // its check that an unanswered verification fails would not hold.
        backend.ClearScripts();
        EXPECT_FALSE(Await(method.verifier->Verify(receipt)));
        // The second path is built from the receipt's sku and token; both forms are scripted so
        // that one loop body serves both stores.
        for (const char* path : {"/check/", "/check/sku/token/T"}) {
            backend.AnswerAlways(path, JsonNode{{"consumption_state", 0}});
        }
        EXPECT_TRUE(Await(method.verifier->Verify(receipt)));
    }
}

TEST_F(PaymentSystemTest, TheGatewaysPlainPageIsConsumedByItsToken) {
    StartAsGuest();
    WebPaymentConfig().baseUrl = backend.Address() + "/plain";
    const auto controller = std::make_shared<PaymentController>();
    controller->AddMethod(WebPaymentMethod(std::make_shared<GatewayPayPage>()));
    for (const std::string_view message : {"OK", "zarinpal_payment_consumed_before!"}) {
        backend.AnswerOnce("/plain/consume", JsonNode{{"msg", message}});
        const auto purchase = controller->Purchase({.PackageId = 7});
        Device::Links().activated.Emit("dravok://payment?");
        // OK must not end in ConsumeFailed and the other message must, so one comparison covers
        // both rounds.
        EXPECT_EQ(Await(purchase) == PurchaseError::ConsumeFailed, message != "OK");
        // The token sent for consuming must be the one that ended the opened address; this ties
        // the payment to the page that was shown.
        const std::string token = backend.Requests("/plain/consume").back().body["token"].AsString();
        const std::string address = RecordingDevice::Current().openedUrls.back();
        EXPECT_TRUE(Contains(address, "&sku=7&") && address.ends_with("&env=prod&token=" + token)) << address;
    }
}

}  // namespace
}  // namespace dezaz::shop::payment
