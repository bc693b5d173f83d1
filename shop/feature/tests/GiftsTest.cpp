/*
 * Plays the giving and collecting of shop packages through the whole client, against a backend
 * that runs within the test. The first test follows the gifting mode from naming a receiver to
 * leaving it. The second claims a row of gifts past a refusal, a restart and a claim made
 * elsewhere. What the screen shows is checked beside the backend's own record of holdings and
 * waiting gifts.
 */
#include "data/services/wallet/Wallet.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "shop/feature/standin/Sale.h"
#include "shop/feature/testing/ShopTest.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::shop::packages {
namespace {

using namespace standin::market;

class GiftsTest : public ShopTest {
protected:
    void AskForReceiver() { Play({"modeButton", "gifting-shop-mode"}); }
    void NameReceiver(const std::string& velkorId) {
        Fill("velkorIdInputField/input", velkorId);
        Player().Tap("confirmButton");
    }
    std::string VelkorIdOf(int id) { return backend.Lock()->players.Get(id)["velkor_id"].AsString(); }
    std::size_t WaitingFor(int id) { return WaitingGifts(*backend.Lock(), id).size(); }
};

TEST_F(GiftsTest, InGiftingModeNothingIsBoughtForOneself) {
    SignInWith(200);
    const int friendId = backend.Lock()->players.Create("another device")["id"].AsInt();
    VisitShop();
    AskForReceiver();
    // Three tries, each in a dialog opened afresh: an id of the wrong form, the player's own, and
    // the friend's with a leading space, which has to be accepted.
    NameReceiver("../1");
    Player().WaitFor("آی دی وارد شده اشتباه است");
    Player().Back();
    Player().WaitUntilGone("Popup_FindPlayertoSendGift");
    AskForReceiver();
    NameReceiver(VelkorIdOf(playerId));
    Player().WaitFor("ایدی خود را وارد نکنید!");
    Player().Tap("Popup_FindPlayertoSendGift/closeButton");
    Player().WaitUntilGone("Popup_FindPlayertoSendGift");
    AskForReceiver();
    NameReceiver(" " + VelkorIdOf(friendId));
    Player().WaitFor("giftedPlayerPanel");
    constexpr int video = 41, chair = 160;
    EXPECT_FALSE(IsOnSale(video));

    Buy(chair);
    // Cancelling the question leaves the preview open, so its button can ask again. One gift is
    // paid for, 200 - 60 = 140 gems, and the chair waits for the friend instead of reaching the
    // player.
    Play({"Popup_Message/cancel", "shopPackageUnityView/purchaseButton", "Popup_Message/confirm"});
    Player().WaitFor("برای ادامه لمس کنید");
    Player().Back();
    EXPECT_EQ(WaitingFor(friendId), 1);
    EXPECT_EQ(Held("chair_1"), 0);
    EXPECT_EQ(Held("gem"), 140);

    Buy(chair);
    Player().Tap("Popup_Message/confirm");
    Acknowledge("دوست شما این بسته را دارد");
    backend.AnswerOnce("/api/player/gift-purchase/can-gift/", standin::Reply(502, "Bad Gateway", "text/plain"));
    // Another package than before, since the friend now has the first chair and would be refused
    // for that reason.
    Buy(chair + 1);
    Player().Tap("Popup_Message/confirm");
    Acknowledge("خرید شما با خطا مواجه شد");

    Player().Tap("cancelGifting");
    EXPECT_TRUE(IsOnSale(video));
    EXPECT_TRUE(IsOnSale(chair));

    // The mode leaves with the menu, as at a match.
    AskForReceiver();
    NameReceiver(VelkorIdOf(friendId));
    Player().WaitFor("giftedPlayerPanel");
    foundation::SceneController().RequestToChangeSceneToMeta(false);
    Step(3);
    AwaitMainMenu();
    VisitShop();
    EXPECT_TRUE(IsOnSale(video));
}

TEST_F(GiftsTest, GiftsAreCollectedAcrossPagesFailuresAndAnEarlyClosing) {
    SignInWith(0);
    const int coins = Held("coin");
    // Its gift is number 1 and brings no coins, so 12 of the 13 gifts are worth 250 each.
    const Package withdrawn{.id = 9999, .price = 1};
    Deliver(*backend.Lock(), {withdrawn, standin::SamplePlayerId(0), playerId});
    for (int count = 0; count < 12; ++count)
        Deliver(*backend.Lock(), {*FindPackage(6), standin::SamplePlayerId(count), playerId});
    VisitShop();
    GoHome();

    backend.AnswerOnce("/api/player/gifted-package/1/claim/", standin::Reply::Refusal(500));
    Player().Tap("claimSingle");
    Player().WaitFor("دریافت هدیه انجام نشد");
    // The refused gift stays first in line: these ten taps claim it and the nine after it, hence 9
    // * 250 coins.
    for (const char* counter : {"۲/۱۳", "۳/۱۳", "۴/۱۳", "۵/۱۳", "۶/۱۳", "۷/۱۳", "۸/۱۳", "۹/۱۳", "۱۰/۱۳", "۱۱/۱۳"}) {
        Player().Tap("claimSingle");
        Player().WaitFor(counter);
    }
    RunFor(4);
    SavePicture("Shop-receivedGift");
    Player().Back();
    Player().WaitUntilGone("Popup_RecivedGifts");
    AwaitReplies();
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins + 9 * 250);

    Restart();
    Player().WaitFor("۱/۳");
    // Gift 11 is claimed behind the client's back, and the tap must still move on to the next. Its
    // coins count in the final sum with those of 12 and 13.
    ClaimGift(*backend.Lock(), playerId, 11);
    Player().Tap("claimSingle");
    Player().WaitFor("۲/۳");
    Player().Tap("claimAll");
    Player().WaitUntilGone("Popup_RecivedGifts");
    EXPECT_EQ(Held("coin"), coins + 12 * 250);
    EXPECT_EQ(WaitingFor(playerId), 0);
}

}  // namespace

}  // namespace dezaz::shop::packages
