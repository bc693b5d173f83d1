/*
 * Plays whole auctions by delivering server messages and pressing the buttons on screen, then
 * checks the requests sent, the wallet, the texts and the sounds. The fixture fills the wallet,
 * and OpenTheBubble brings a test to the point where the player can bid. Players are counted from
 * 0 in the messages but from 1 on screen, so owner 4 is expected as "۵".
 */
#include "data/services/wallet/Wallet.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/RoleResponses.h"
#include "match/panels/auction/SpecialChallengeCounters.h"
#include "match/panels/auction/SpecialChallengePopupView.h"
#include "match/panels/auction/SpecialChallengeTexts.h"
#include "match/panels/auction/SpecialChallengeWallet.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

namespace Texts = SpecialChallengeTexts;

class Auction : public MatchTest {
protected:
    Auction() {
        // "Coin" is capitalised here and lower case in the prices, so the tests also cover names
        // that differ in case.
        foundation::ServiceLocator::Find<data::WalletInitializerService>().InitializeCurrencies(
            {{1, "Coin", 120}, {2, "gem", 5}});
    }

    // A price of 100 coins is also offered as 10 gems. The player's 5 gems cover none of the
    // prices used here, so coins alone decide whether he can pay.
    static std::vector<Currency> Prices(int coins) { return {{"coin", coins}, {"gem", coins / 10}}; }
    static void Bid(int owner, int nextPrice) {
        Deliver(SpecialChallengeBidAcceptedResponse{{}, owner, Prices(nextPrice)});
    }
    static int Coins() { return SpecialChallengeWallet::HoldingsFor({{"coin"}}).at(0).amount; }
    size_t BidCount() const { return server.Sent<BidOnSpecialChallengeRequest>().size(); }
    static std::string TextOf(std::string_view name) {
        return Ref(Scene::FindObject(name)->GetComponentInChildren<Label>())->Text();
    }

    void OpenTheBubble() {
        Deliver(SpecialChallengeAuctionOpenedResponse{{}, Prices(100)});
        // The icon needs time to appear before it is clicked, and the bubble after that.
        RunFor(0.5);
        Get<Button>("auctionButton").Click();
        RunFor(0.6);
    }
    void PressBuy() { Player().Tap("buyButton"); }
};

TEST_F(Auction, ABidIsSentOncePaidForAndLostAgain) {
    SeatPlayers(1);
    OpenTheBubble();
    EXPECT_TRUE(IsShown(Texts::introductionDescriptionFirstTimes.builtIn));
    PressBuy();
    // The first bid is still unanswered, so this press must send nothing.
    PressBuy();
    ASSERT_EQ(BidCount(), 1);
    EXPECT_EQ(server.Sent<BidOnSpecialChallengeRequest>()[0].requesterId, 1);

    // 120 coins less the price of 100. The unknown currency must be passed over without harm.
    Deliver(UpdateInventoryResponse{{}, {{"coin", 20}, {"unknown", 7}}});
    Bid(1, 150);
    RunFor(2);
    EXPECT_EQ(Coins(), 20);
    EXPECT_TRUE(IsShown(Texts::toastYouWon.builtIn));
    EXPECT_EQ(TextOf("seatBadge"), "۲");
    // The next bid costs 150 and only 20 coins are left, so the press is refused locally: the
    // toast shows and the count stays at 1.
    PressBuy();
    RunFor(0.5);
    EXPECT_EQ(BidCount(), 1);
    EXPECT_TRUE(IsShown(Texts::toastInsufficientFunds.builtIn));

    Bid(4, 200);
    // The refund brings 220 coins, enough for the price of 200, so the next press is sent.
    Deliver(UpdateInventoryResponse{{}, {{"coin", 220}}});
    EXPECT_TRUE(WasPlayed(SFXViewManager::Sound::SpecialChallengeOutbidLoss));
    PressBuy();
    EXPECT_EQ(BidCount(), 2);
    // A refusal also answers the bid, so the button works again at once.
    Deliver(CannotBuySpecialChallengeResponse{{}, CannotBuySpecialChallengeReason::IsDead});
    PressBuy();
    EXPECT_EQ(BidCount(), 3);

    Deliver(SpecialChallengeAuctionWonResponse{{}, 4});
    // After the win the bubble goes but the icon stays with the winner's number, until the auction
    // ends.
    RunFor(3.5);
    EXPECT_FALSE(IsShown("buyButton"));
    EXPECT_EQ(TextOf("seatBadge"), "۵");
    Deliver(SpecialChallengeAuctionEndedResponse{});
    RunFor(0.5);
    EXPECT_FALSE(IsShown("auctionButton"));
}

TEST_F(Auction, AnOwnerWhoReturnsAtOnceIsNotOverwrittenByReelOrComet) {
    SeatPlayers(1);
    OpenTheBubble();
    // The owners change every 0.2 seconds, faster than the reel's default 0.85, so each change
    // arrives during the previous animation. A late finish for owner 3 would leave "۴" instead of
    // "۳".
    for (const int owner : {2, 3, 2}) {
        Bid(owner, 100);
        RunFor(0.2);
    }
    RunFor(2.5);
    EXPECT_EQ(TextOf("ownerName"), "بازیکن ۳");
    EXPECT_EQ(TextOf("seatBadge"), "۳");

    Bid(5, 100);
    // The winner differs from the last bidder, and the winner's number must remain.
    Deliver(SpecialChallengeAuctionWonResponse{{}, 7});
    RunFor(2.5);
    EXPECT_EQ(TextOf("seatBadge"), "۸");
}

TEST_F(Auction, TheConfigurationSetsTextsAndTimesAndACatchUpIsNotCounted) {
    SpecialChallengeRemoteConfigCache::SetRawJson(R"({"introduction_limit": 1, "auto_hide_seconds": 1,
        "texts": {"introduction_description_later_times": "بخر", "short_title": ""}})");
    SeatPlayers(1);
    CatchUp(SpecialChallengeAuctionOpenedResponse{{}, Prices(100)});
    EXPECT_EQ(auctionOpenCount.Get(), 0);
    // This live opening uses up the limit of 1, so the opening in OpenTheBubble shows the later
    // text.
    Deliver(SpecialChallengeAuctionOpenedResponse{{}, Prices(100)});
    OpenTheBubble();
    EXPECT_EQ(TextOf("descriptionText"), "بخر");
    EXPECT_EQ(Texts::shortTitle.Get(), "چالش آخر");
    // With the 0.6 seconds already run after the click, this passes the configured second.
    RunFor(1);
    EXPECT_FALSE(IsShown("buyButton"));

    SpecialChallengeRemoteConfigCache::SetRawJson("{broken");
    EXPECT_FALSE(SpecialChallengeRemoteConfigCache::GetIntroductionLimit());
}

TEST_F(Auction, AnUnansweredBidFreesTheButtonAndManyAuctionsLeaveNothingBehind) {
    // Long enough to keep the bubble open through the 6.2 seconds of waiting below.
    SpecialChallengeRemoteConfigCache::SetRawJson(R"({"auto_hide_seconds": 30})");
    SeatPlayers(1);
    size_t afterTheFirst = 0;
    for (size_t auction = 1; auction <= 20; ++auction) {
        OpenTheBubble();
        for (const double wait : {5.0, 1.2, 0.0}) {
            PressBuy();
            RunFor(wait);
        }
        // Of the presses at 0, 5 and 6.2 seconds two get through: waiting alone frees the button,
        // but not at once.
        ASSERT_EQ(BidCount(), 2 * auction);
        Bid(4, 110);
        Deliver(SpecialChallengeAuctionWonResponse{{}, 4});
        Deliver(SpecialChallengeAuctionEndedResponse{});
        RunFor(6);
        // Objects that the first auction leaves for reuse are in this count; the 19 that follow
        // must add none.
        if (auction == 1) afterTheFirst = Scene::FindAll<Component>().size();
    }
    EXPECT_EQ(Scene::FindAll<Component>().size(), afterTheFirst);
}

TEST_F(Auction, TheGameMasterOnlyWatches) {
    SeatPlayersWithGameMaster(gameMasterId);
    OpenTheBubble();
    EXPECT_FALSE(IsShown("buyButton"));
    Bid(3, 150);
    EXPECT_EQ(TextOf("seatBadge"), "۴");
}

TEST_F(Auction, TheBackKeyClosesTheBubbleAlsoWhileAPromptIsUp) {
    SeatPlayers(1);
    // The prompt is up before the bubble opens, and Back must close only the bubble.
    Deliver(UseHealAbilityResponse{{{}, {2}}});
    OpenTheBubble();
    Player().Back();
    Player().WaitUntilGone("buyButton", 1);
    EXPECT_TRUE(IsShown("نجات دکتر"));
}

TEST_F(Auction, AChangeReachesOnlyThePillOfItsCurrency) {
    SeatPlayers(1);
    OpenTheBubble();
    // Capitals must still find the coin pill, while 88 has no pill and must show nowhere.
    Scene::Find<SpecialChallengePopupView>()->ApplyInventoryChanges({{"COIN", 77}, {"unknown", 88}});
    EXPECT_TRUE(RunUntil([&] { return IsShown("۷۷"); }, 3));
    EXPECT_FALSE(IsShown("۸۸"));
}

}  // namespace
}  // namespace dezaz::match
