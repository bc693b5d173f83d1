/*
 * Covers what players pay for at the table, namely emotes and shop packages, along with the
 * sponsors' pictures. The fixture signs in and sets up three emotes with prices, and SitDownWith
 * then seats player 3 with a chosen number of coins. Tests tap through the popups or deliver
 * server messages, then compare the wallet, the requests sent and the pictures on the seats. The
 * shop is switched on by the tests that need it.
 */
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/graphics/Image.h"
#include "engine/templates/Instantiate.h"
#include "foundation/startup/standin/Configuration.h"
#include "match/board/MatchTable.h"
#include "match/board/shop/InGameShopPresenter.h"
#include "match/board/sponsors/SponsorshipView.h"
#include "match/items/api/MatchItemServices.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/testing/TableTest.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/payment/PaymentSystem.h"
#include "shop/payment/VirtualMoneyPurchaseHandler.h"
#include "standin/backend/World.h"

namespace dezaz::match {
namespace {

class PaidExtrasTest : public TableTest {
protected:
    PaidExtrasTest() {
        SignIn();
        const auto emote = [](int id, const char* name, int price) {
            return ConsumableMatchItem({.id = id, .name = name, .costs = {{{1, "coin", price}}}});
        };
        // Prices are chosen around the wallets used below: 25 coins pay for an Egg but not for an
        // axe. The item named unknown is left out of the popup, which the first test counts at two
        // emotes.
        foundation::ServiceLocator::Find<MatchItemInitializerService>().InitializeMatchItems(
            {emote(7, "Egg", 10), emote(8, "axe", 500), emote(9, "unknown", 1)});
    }

    static void SwitchShopOn() {
        foundation::ServiceLocator::Find<shop::InGameShopActivationService>().SetFeatureActivationState(true);
    }
    void SitDownWith(int coins) {
        SeatPlayers(3);
        AwaitReplies();
        // The wallet is filled after the pending replies have come in, so that the tests start
        // from this amount.
        data::Wallet().InitializeCurrencies({{1, "coin", coins}});
    }

    static std::string PictureOf(std::string_view name, SceneObject& within) {
        return within.Find(name)->GetComponent<Image>()->GetSprite().Name();
    }
    // Waits until the emote button of that seat is there, then reads the name of the sprite in its
    // icon.
    std::string LastEmoteOf(int id) {
        return PictureOf("icon", Player().WaitFor(Format("seats/Seat{}/PlayerEmoteButtonView", id)));
    }
};

TEST_F(PaidExtrasTest, AnEmoteIsPaidOnceByItsSenderWhenTheServerHasTakenIt) {
    SitDownWith(25);
    BeginTurn(4);
    TapSeat(5, "PlayerEmoteButtonView");
    EXPECT_EQ(Player().WaitFor("SelectEmotePopup/emotes").ChildCount(), 2);
    Player().Tap("Emote_Egg");
    const PlayerEmoteRequest sent = server.Sent<PlayerEmoteRequest>().at(0);
    EXPECT_EQ(Format("{} {} {} {}", sent.requesterId, sent.EmoteName, sent.EmoteId, sent.ReceiverId), "3 Egg 7 5");
    // Sending costs nothing yet. The coins go when the server's response comes back.
    EXPECT_EQ(data::Wallet().AmountOf("coin"), 25);

    // Just the first of these three is charged, 25 - 10 = 15. The second was sent by player 4, and
    // the third is caught up on rather than live, so its axe for 500 costs player 3 nothing. The
    // response says "egg" where the item is called "Egg", so case does not matter.
    Deliver(PlayerEmoteResponse{{}, {}, 3, "egg", 5});
    Deliver(PlayerEmoteResponse{{}, {}, 4, "egg", 3});
    CatchUp(PlayerEmoteResponse{{}, {{6, "egg"}, {6, "axe"}, {40, "egg"}, {6, "unknown"}}, 3, "axe", 6});
    EXPECT_EQ(data::Wallet().AmountOf("coin"), 15);
    RunFor(5);
    // Seat 6 ends with the axe although an unknown emote follows it in the history, and the entry
    // for 40, which has no seat, does no harm.
    EXPECT_EQ(LastEmoteOf(5), "emotes/egg");
    EXPECT_EQ(LastEmoteOf(6), "emotes/axe");
    EXPECT_FALSE(Driver::IsShown("SpineEmotePresentation"));

    TapSeat(5, "PlayerEmoteButtonView");
    // The wallet drops to 9 while the popup is open, one short of the Egg's price. The price must
    // thus be checked at the tap and not just when the popup opens, and the request count stays at
    // one.
    data::Wallet().InitializeCurrencies({{1, "coin", 9}});
    Player().Tap("Emote_Egg");
    EXPECT_EQ(server.Sent<PlayerEmoteRequest>().size(), 1);

    // With a minimum of two matches the tap brings up a message that names the number.
    data::Field<data::MinMatchCountToSendEmote>().SetValue(2);
    TapSeat(5, "PlayerEmoteButtonView");
    Player().WaitFor("پس از انجام ۲ دست");
}

TEST_F(PaidExtrasTest, APurchaseThatWasMadeWhileAwayIsShownOnce) {
    SwitchShopOn();
    auto& bought = data::Field<data::InGamePurchasedShopPackageItemIdentifier>();
    // The result is left in the store before the match opens, as if the player had come back from
    // paying. Sitting down shows it and empties the identifier, which keeps it from being shown
    // again.
    bought.SetValue("Coin");
    data::Field<data::IsInGameShopPurchaseResultSuccessful>().SetValue(true);
    SitDownWith(0);
    Player().WaitFor("ShopItemView", 3);
    EXPECT_EQ(bought.value, "");
    Player().WaitUntilGone("ShopItemView", 3);

    // The identifier is set again but the success flag is not, and this time the failure message
    // appears.
    bought.SetValue("coin");
    Match().Get<InGameShopPresenter>().TryShowPurchaseResult();
    Player().WaitFor("خرید شما با خطا مواجه شد");

    BeginTurn(4);
    TapSeat(5, "PlayerEmoteButtonView");
    // An axe costs 500 and the wallet holds 0, so the shop opens in place of a request. Going back
    // must leave no popup behind it and nothing sent.
    Player().Tap("Emote_axe");
    Player().WaitFor("InGameShopUnityPopupView");
    RunFor(1);
    Player().Back();
    Player().WaitUntilGone("InGameShopUnityPopupView");
    EXPECT_FALSE(Scene::Find<data::PopupView>());
    EXPECT_TRUE(server.sent.empty());
}

TEST_F(PaidExtrasTest, WhatIsBoughtAtTheTableFliesToTheSeat) {
    SwitchShopOn();
    using namespace shop::payment;
    Payments().SetPurchaseHandlerRegistry(
        {{CostKind::InGameCurrency, std::make_shared<VirtualMoneyPurchaseHandler>()}});
    SitDownWith(0);
    const int playerId = data::OwnPlayerId();
    backend.Lock()->holdings.Grant(playerId, {{"gem", 10}});
    // The expected sum starts from the backend's own balance. The 0 in the player's wallet was put
    // there locally and is replaced by the server's figure after the purchase.
    const int coins = backend.Lock()->holdings.Amount(playerId, "coin");
    Player().Tap("shopIcon");
    Player().Tap("package400/purchaseButton");
    Player().WaitFor("ShopItemView");
    Player().WaitUntilGone("InGameShopUnityPopupView");
    AwaitReplies();
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins + 250);
    EXPECT_EQ(data::Field<data::InGamePurchasedShopPackageItemIdentifier>().value, "");
}

TEST_F(PaidExtrasTest, TheSponsorsPicturesTakeTurnsWithoutTheOneThatIsMissing) {
    JsonNode images = JsonNode::Array();
    // The middle address leads to no picture, so the rotation should run tea, books, tea.
    for (const char* sprite : {"sponsors/tea", "sponsors/gone", "sponsors/books"}) {
        images.Add({{"ad_image_url", backend.Lock()->MediaAddress(sprite)}});
    }
    standin::SetConfigurationEntry(*backend.Lock(), "advertisement_table_images",
                                   {{"is_active", true}, {"ad_mode", 2}, {"advertisement_images", images}});
    SeatPlayers(3);
    const Image& image = *Player().WaitFor("SponsorshipView").GetComponentInChildren<Image>();
    std::vector<Sprite> shown;
    ASSERT_TRUE(RunUntil(
        [&] {
            // A sprite is noted when it is visible and differs from the last one noted, so a
            // picture that stays up over many frames counts once. With the missing picture
            // skipped, the third entry is the first picture again.
            if (image.Alpha() > 0 && (shown.empty() || shown.back() != image.GetSprite()))
                shown.push_back(image.GetSprite());
            return shown.size() == 3;
        },
        30));
    EXPECT_EQ(shown[0], shown[2]);

    auto& view = *Scene::Find<SponsorshipView>();
    // The reset ends the rotation, which would otherwise move the alpha as well. Show and Hide
    // each fade for half a second, well within the one second allowed.
    view.ResetView();
    view.Show();
    EXPECT_TRUE(RunUntil([&] { return image.Alpha() == 1; }, 1));
    view.Hide();
    EXPECT_TRUE(RunUntil([&] { return image.Alpha() == 0; }, 1));
}

}  // namespace

}  // namespace dezaz::match
