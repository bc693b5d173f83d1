#include "engine/device/RecordingDevice.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "shop/payment/testing/PaymentTest.h"

namespace dezaz::shop::offers {
namespace {

constexpr char starterPath[] = "/api/shop/package/starter";
constexpr char specialPath[] = "/v1/api/shop/package/occasional/";

// Badge image, config and items are there because Read rejects a record without them; for the
// first and the last an empty value is enough. Prices are left out, as these packs are never paid
// for.
JsonNode PackRecord(int id, int secondsLeft) {
    return {{"id", id},
            {"name", Format("pack {}", id)},
            {"sku", "package_501"},
            {"remaining_time", secondsLeft},
            {"badge", {{"image", JsonNode::Object()}}},
            {"config", {{"colorTheme", "blue"}}},
            {"items", JsonNode::Array()}};
}

struct HomeOffersTest : PaymentTest {
    void StartAgain() {
        Restart();
        AwaitMainMenu();
        // Longer than the one second the presenter waits before it opens anything, so a popup that
        // is due has had time to appear.
        RunFor(3);
    }
};

TEST_F(HomeOffersTest, EachOfferOpensByItselfOnceAndAPackInItsLastDayIsCalledToMindOnce) {
    {
        // A new special offer comes every third midnight, and would open too. This begins an hour after one.
        constexpr int campaignSeconds = 72 * 3600;
        const auto world = backend.Lock();
        // Moves to the next multiple of 72 hours and one hour beyond. If 100,000 seconds of the
        // current span have passed, the clock advances by 259,200 + 3,600 - 100,000 = 162,800 and
        // stands at 3,600 in the new span.
        world->AdvanceClock(campaignSeconds + 3600 - world->Now().ToUnixSeconds() % campaignSeconds);
    }
    StartAsGuest();
    // In a first session the starter pack popup does not open by itself, so the guest is made a
    // returning player.
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(0);
    backend.Lock()->AddSamples();
    StartAgain();
    for (const char* popup : {"Popup_SpecialOffer", "Popup_StarterPack"}) {
        Player().WaitFor(popup);
        RunFor(1);
        // Closing one popup lets the next in the queue come up.
        Player().Back();
    }

    backend.Lock()->AdvanceClock(3600);
    // The first opening is already marked as seen, so this start goes on to the reminder, which
    // opens the details on top of the list.
    StartAgain();
    EXPECT_TRUE(IsShown("فرصت رو از دست نده!") && IsShown("Popup_StarterPackPackageDetail"));
    EXPECT_FALSE(IsShown("Popup_SpecialOffer"));
    StartAgain();
    EXPECT_FALSE(IsShown("Popup_StarterPack"));
}

TEST_F(HomeOffersTest, APackIsBoughtFromItsDetailsAndStaysBought) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    Grant("coin", 5);
    const int coins = Held("coin");
    // Opens pack 501 and steps to its neighbour, so the purchases below are for pack 502.
    Play({"StarterPackMainMenuIcon", "pack501/detailButton", "nextPackageButton"});
    RunFor(1);
    Play({"Popup_StarterPackPackageDetail/purchaseButton", "cancelPayment"});
    Player().WaitFor("متاسفانه خرید با موفقیت انجام نشد");
    EXPECT_TRUE(WalletCatchesUp("coin"));
    Player().Back();
    // The details are still open after the cancelled payment, and the second try starts from
    // there.
    Play({"Popup_StarterPackPackageDetail/purchaseButton", "pay"});
    Player().WaitFor("خرید موفقیت امیز بود");
    RunFor(1);
    Player().Back();
    Player().WaitFor("Popup_RewardResult");
    EXPECT_FALSE(IsShown("Popup_StarterPack"));
    EXPECT_EQ(Held("coin"), coins + 6000);
    EXPECT_TRUE(WalletCatchesUp("coin"));
    // One request for two attempts: the cancelled payment never got as far as being verified.
    EXPECT_EQ(backend.Requests("/api/player/verify/starter-pack-payment/").size(), 1u);

    // After a restart the packs come from the server again, so the mark checked below does not
    // rest on what the client noted at the purchase.
    StartAgain();
    Play({"StarterPackMainMenuIcon", "pack501/detailButton"});
    EXPECT_TRUE(IsShown("pack502/alreadyPurchased"));
    Play({"nextPackageButton"});
    Player().WaitFor("interAppBanner");
    Play({"Popup_StarterPackPackageDetail/purchaseButton"});
    Player().WaitFor("جایزه در بازی های دیگر");
}

TEST_F(HomeOffersTest, ABadPackIsLeftOutAndAnEndedOneClosesOnlyItself) {
    // The first record has nothing but an id and is dropped, while the two after it are kept.
    backend.AnswerAlways(starterPath, JsonNode::Array({JsonNode{{"id", 9}}, PackRecord(1, 3000), PackRecord(2, 6000)}));
    StartAsGuest();
    EXPECT_NEAR(RecordingDevice::Current().notifications.back().delaySeconds, 2 * 3600, 60) << "the last pack's end";
    Play({"StarterPackMainMenuIcon", "pack1/detailButton"});
    // Exactly the time pack 1 had. Its details close, but pack 2 still has 3000 seconds, so the
    // list stays and shows pack 1 as sold out.
    engine->Step(3000);
    Player().WaitUntilGone("Popup_StarterPackPackageDetail");
    EXPECT_TRUE(IsShown("pack1/soldOutSection"));

    Play({"pack2/purchaseButton"});
    Player().WaitFor("cancelPayment");
    // Now pack 2 is over too, in the middle of its payment. The list has to wait for the payment
    // to finish before it closes.
    engine->Step(3000);
    RunFor(2);
    EXPECT_TRUE(IsShown("Popup_StarterPack")) << "its payment is under way";
    Player().Tap("cancelPayment");
    Player().WaitUntilGone("Popup_StarterPack");
    EXPECT_FALSE(IsShown("StarterPackMainMenuIcon"));

    // An empty list is a valid answer and not a failure, so it does replace the packs.
    backend.AnswerAlways(starterPath, JsonNode::Array());
    StarterPacks().SendStarterPackDataGetterRequest();
    EXPECT_TRUE(RunUntil([] { return StarterPacks().Packages().empty(); }));
}

TEST_F(HomeOffersTest, TheSpecialOfferSellsOnThePayPageAndThenIsGone) {
    backend.Lock()->AddSamples();
    SetFallbackFlag("force_change_market");
    StartAsGuest();
    const int gems = Held("gem");
    Play({"SpecialOfferIcon", "buyButton", "cancelPayment"});
    Player().WaitFor("متاسفانه خرید با موفقیت انجام نشد");
    Player().Back();
    Play({"buyButton", "pay", "confirm"});
    Player().WaitUntilGone("Popup_SpecialOffer");
    EXPECT_EQ(Held("gem"), gems + 150);
    EXPECT_TRUE(WalletCatchesUp("gem"));
    EXPECT_FALSE(IsShown("SpecialOfferIcon"));
}

TEST_F(HomeOffersTest, ASpecialOfferThatCannotBeHadSaysSoAndCloses) {
    backend.Lock()->AddSamples();
    StartAsGuest();
    const JsonNode ended{{"expired_at", backend.Lock()->Now().ToUnixSeconds() - 3600}};
    // Two ways to fail: the request itself is refused, or it brings an offer that ended an hour
    // ago. Each has its own message, and both end with the popup closed.
    const std::pair<standin::Reply, const char*> cases[] = {{standin::Reply::Refusal(500), "خطا در دریافت اطلاعات"},
                                                            {JsonNode::Array({ended}), "زمان خرید بسته ویژه"}};
    for (const auto& [reply, message] : cases) {
        backend.AnswerOnce(specialPath, reply);
        Player().Tap("SpecialOfferIcon");
        Player().WaitFor(message);
        Player().Tap("confirm");
        Player().WaitUntilGone("Popup_SpecialOffer");
    }
    EXPECT_FALSE(IsShown("SpecialOfferIcon"));
}

}  // namespace
}  // namespace dezaz::shop::offers
