#include "data/items/PrefabRepository.h"
#include "engine/host/Driver.h"
#include "engine/loop/Time.h"
#include "foundation/app/EventManager.h"
#include "foundation/startup/GameStartupEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/offer/Popup_SeasonPassSubscription.h"
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"
#include "meta/seasonpass/server/SeasonPassRequests.h"
#include "meta/seasonpass/testing/SeasonReplies.h"
#include "shop/payment/testing/PaymentTest.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/Seasons.h"

namespace dezaz::meta::season {
namespace {

struct SeasonPassPlayTest : shop::PaymentTest {
    // A larger daysAgo moves the start back and so brings the finish nearer: the tests take 5 for
    // a season in full run and 28 for one about to end.
    void StartInSeason(int daysAgo = 5) {
        standin::BeginSeasons(*backend.Lock(), daysAgo);
        StartAsGuest();
        AwaitReplies();
    }

    // Waits for the replies as well as the menu, so that Model() and Waiting() read the reloaded
    // season afterwards.
    void RestartToMenu() {
        Restart();
        AwaitMainMenu();
        AwaitReplies();
    }

    // Settles a match on the backend with this player as its paid winner, and hands the points it
    // yields to the client's service. Both sides thus count the same points, which the score after
    // a restart confirms.
    void WinMatch(const std::string& matchId) {
        auto world = backend.Lock();
        standin::MatchBooks books(*world);
        books.Open(matchId, 1, {{.playerId = OwnId(), .hasPaid = true}});
        SeasonPass().Progress(books.Settle(matchId, {{.playerId = OwnId(), .hasWon = true}})[OwnId()].seasonPoints);
    }

    // Buy("upgradeButton", "premiumCard") presses upgradeButton, premiumCard/purchaseButton and
    // pay in turn. It returns once the offer has gone, so the next step finds the page uncovered.
    void Buy(std::string_view button, std::string_view card) {
        Play({button, Format("{}/purchaseButton", card), "pay"});
        Player().WaitUntilGone("Popup_SeasonPassTicketOffer");
    }

    // Call it only while a season is loaded, since the result is dereferenced at once. Copy what
    // has to outlast a restart, as the test of the next season does with the id.
    static const SeasonPassModel& Model() { return SeasonPass().RetrieveSeasonPass()->model; }
    // Reads the published field and not the model, so a test also notices when the field has not
    // followed.
    static int Waiting() { return static_cast<int>(data::Field<data::SeasonPassUnclaimedRewardAmount>().value); }
};

TEST_F(SeasonPassPlayTest, PointsOfMatchesBecomeRewardsThatLastOverARestart) {
    StartInSeason();
    // Six wins of 40 points each make 240, which opens the free rewards of levels 0, 1 and 2.
    for (int match = 0; match < 6; ++match) WinMatch(ToText(match));
    EXPECT_EQ(Waiting(), 3);
    // Raised by hand, since no restart comes between the matches and this check; the currency has
    // to show up and leave again by itself.
    foundation::Events().Propagate(foundation::MainMenuLoaded_GameStartupEvent(), nullptr);
    Player().WaitFor("SeasonPassProgressCurrency");
    Player().WaitUntilGone("SeasonPassProgressCurrency");
    Play({"SeasonPassIndicator"});
    Play({"understood"});
    EXPECT_TRUE(RunUntil([] { return data::Field<data::LastSeenSeasonPassProgressAmount>().value == 240; }));
    Player().Wait(4);
    Play({"level2/freeCell/chest"});
    Player().WaitFor("ChestBubble");
    Play({"tutorialButton"});
    Player().WaitUntilGone("ChestBubble", 1);
    Play({"understood"});

    const int coins = Held("coin");
    const std::string claim = "/api/season_pass/12/reward/12006/claim/";
    // Refuses the first claim only. The reward must then still count as waiting, and the second
    // press must get through.
    backend.AnswerOnce(claim, standin::Reply::Refusal(400, "busy"));
    Play({"level2/freeCell/claimButton"});
    Player().WaitFor("خطا در ارتباط با سرور");
    EXPECT_EQ(Waiting(), 3);
    Player().Wait(1);
    Play({"level2/freeCell/claimButton"});
    // Asks for the same reward again right after the press. The two requests counted below are the
    // refused one and the one that succeeded, so this call must send none.
    SeasonPass().ClaimReward(Plan::Free, 2);
    Player().WaitFor("level2/freeCell/claimedIndicator");
    EXPECT_EQ(backend.Requests("POST " + claim).size(), 2u);
    EXPECT_EQ(data::Wallet().AmountOf("tomato_emote_coupon"), Held("tomato_emote_coupon"));

    Player().Back();
    Player().WaitUntilGone("Popup_SeasonPassMainPage");
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins + 150);
    RestartToMenu();
    EXPECT_EQ(Model().score, 240);
    // Three rewards were waiting and one has been claimed.
    EXPECT_EQ(Waiting(), 2);
    Popup_SeasonPassMainPage::Open();
    Player().WaitFor("progressBarPresentation");
    EXPECT_EQ(data::Field<data::LastSeenSeasonPassProgressAmount>().value, 240) << "the gain is played again";
}

TEST_F(SeasonPassPlayTest, ARewardWhoseClaimWentUnheardIsTakenAtTheNextTry) {
    StartInSeason();
    const int coins = data::Wallet().AmountOf("coin");
    // Sent past the service, so the backend has booked the claim while the client still shows the
    // reward as open. The press below claims it a second time, and the hundred coins must be there
    // once only.
    Await(RequestToClaimReward(Model().id, Model().RetrieveTier(Plan::Free, 0)->reward.id));
    Play({"SeasonPassIndicator", "understood", "level0/freeCell/claimButton"});
    Player().WaitFor("level0/freeCell/claimedIndicator");
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins + 100);
    EXPECT_EQ(Held("coin"), coins + 100);
}

TEST_F(SeasonPassPlayTest, ATicketUnlocksItsColumnAndLeadsToTheUpgrade) {
    StartInSeason();
    Play({"SeasonPassIndicator", "understood", "page/purchaseButton"});
    // A cancelled payment must leave the plan as it was. The two steps back then clear the way for
    // Buy, which starts from the page again.
    Play({"paidCard/purchaseButton", "cancelPayment"});
    Player().WaitFor("نتیجه خرید");
    Player().Back();
    EXPECT_EQ(Model().ownedPlan, Plan::Free);
    Player().Wait(1);
    Player().Back();

    Buy("page/purchaseButton", "paidCard");
    Player().WaitFor("level0/paidCell/claimButton");
    // The paid ticket opens the paid column and leaves the premium one locked.
    EXPECT_TRUE(Driver::IsShown("level0/premiumCell/lockedIndicator"));
    Play({"upgradeButton", "premiumCard/infoButton", "premiumCard/scrollForwardButton"});
    Player().WaitFor("دریافت شد!");
    Player().Back();
    Buy("upgradeButton", "premiumCard");
    Play({"level0/premiumCell/claimButton"});
    Player().WaitFor("level0/premiumCell/claimedIndicator");
    EXPECT_EQ(Held("avatar_22"), 1);
    // Whoever holds the paid ticket pays for the upgrade alone, so the key of the full price must
    // not turn up among the payments.
    EXPECT_EQ(backend.Lock()->State("paid").Dump().find("\"902\""), std::string::npos) << "the full price was charged";
    // Above the premium plan there is nothing left to sell.
    EXPECT_FALSE(Driver::IsShown("upgradeButton"));
    RestartToMenu();
    EXPECT_EQ(Model().ownedPlan, Plan::Premium);
}

TEST_F(SeasonPassPlayTest, TheIntroductionAndTheReminderComeOnceEach) {
    StartAsGuest();
    EXPECT_FALSE(Driver::IsShown("SeasonPassIndicator"));
    standin::BeginSeasons(*backend.Lock(), 5);
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(0);
    data::Field<data::HasSeenStarterPackPopup>().SetValue(true);
    RestartToMenu();
    // Offers stand before it in the queue.
    for (int turn = 0; turn < 5 && !Driver::IsShown("Popup_SeasonPassIntroduction"); ++turn) {
        // Puts away one popup a turn, for five turns at most. The loop looks for the introduction
        // before each step back, so that it is not closed along with the offers.
        if (foundation::Popups().CurrentPopup()) Player().Back();
        Player().Wait(2);
    }
    Play({"Popup_SeasonPassIntroduction/confirmButton", "understood"});
    EXPECT_FALSE(Driver::IsShown("Popup_SeasonPassTicketOffer"));

    // The same season moved close to its end: now the page brings up the ticket offer, which it
    // did not do at five days.
    standin::BeginSeasons(*backend.Lock(), 28);
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(1);
    RestartToMenu();
    Play({"SeasonPassIndicator"});
    Player().WaitFor("Popup_SeasonPassTicketOffer");
    Play({"Popup_SeasonPassTicketOffer/closeButton", "page/closeButton", "SeasonPassIndicator"});
    Player().WaitFor("Popup_SeasonPassMainPage");
    // One open popup means the page alone, so the offer has not come a second time.
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 1);
}

TEST_F(SeasonPassPlayTest, WhoBuysTheTopTicketHasAllBelowAndIsRemindedByTheEndNotice) {
    StartInSeason(28);
    Popup_SeasonPassSubscription::Open(Plan::Premium);
    Play({"Popup_SeasonPassSubscription/purchaseButton", "pay"});
    Player().WaitUntilGone("Popup_SeasonPassSubscription");
    // No match was played, so these are the level 0 rewards, one for each of the three plans: the
    // premium ticket opens the free and paid columns too.
    EXPECT_EQ(Waiting(), 3);
    Play({"SeasonPassIndicator"});
    Player().WaitFor("Popup_SeasonPassIntroduction");
    // The missing button tells the end notice from the introduction, which uses the same popup.
    EXPECT_FALSE(Driver::IsShown("Popup_SeasonPassIntroduction/confirmButton"));
}

TEST_F(SeasonPassPlayTest, AnUnknownRewardCanBeClaimed) {
    // Step 0 needs no points, so its free reward can be claimed at once. AddReward gives step 0
    // and plan 0 the id 0, which is the one in the claim's path below.
    SeasonReplies replies;
    replies.AddReward(0, 0, {SeasonReplies::Item(99, "comet")});
    replies.AddReward(0, 1, {SeasonReplies::Item(0, "golden_name")});
    backend.AnswerAlways("/api/season_pass/12", replies.detail);
    backend.AnswerOnce("/api/season_pass/12/reward/0/claim/", JsonNode::Object());
    StartInSeason();
    Play({"SeasonPassIndicator", "understood", "freeCell/claimButton"});
    Player().WaitFor("freeCell/claimedIndicator");
    SavePicture("SeasonPass-unknown");
    EXPECT_TRUE(IsShown("freeCell/placeholder") && IsShown("paidCell/goldenName"));
}

TEST_F(SeasonPassPlayTest, ARewardsTemplateIsTheFirstThatItsNameContains) {
    // The template's name has to lie within the reward's name, whatever the case of the letters:
    // "big_chestbubble_2" contains ChestBubble, while "chest" is only a part of it and finds
    // nothing.
    const data::PrefabRepository repository{{Template::Find("SeasonTicketReward"), Template::Find("ChestBubble")}};
    EXPECT_EQ(repository.GetPrefab("big_chestbubble_2").Path(), repository.prefabs[1].Path());
    EXPECT_FALSE(repository.GetPrefab("chest"));
}

TEST_F(SeasonPassPlayTest, TheNextSeasonBeginsWithoutPoints) {
    StartInSeason();
    WinMatch("last");
    const int id = Model().id;
    // Five days had passed at the start, so thirty more lead beyond the season and into the one
    // with the following id.
    backend.Lock()->AdvanceClock(30 * 86400);
    RestartToMenu();
    EXPECT_EQ(std::pair(Model().id, Model().score), std::pair(id + 1, 0));
    EXPECT_TRUE(IsShown("SeasonPassIndicator"));
}

TEST_F(SeasonPassPlayTest, AnEndedSeasonStillGivesItsRewardsButSellsNoTicket) {
    StartInSeason();
    // Moves the client's time after the season has been loaded: 5 + 26 days put the page past the
    // finish.
    Time::SetUtcNow(Time::UtcNow() + TimeSpan::FromDays(26));
    Play({"SeasonPassIndicator", "understood", "level0/freeCell/claimButton"});
    Player().WaitFor("level0/freeCell/claimedIndicator");
    EXPECT_FALSE(Driver::IsShown("page/purchaseButton"));
}

TEST_F(SeasonPassPlayTest, AnUnreadableSeasonIsHiddenAndAnEmptyOneOpens) {
    // Given once, so only the first load meets a score that is no number. The restart reads a
    // proper status together with a detail that has no levels, and that season must open.
    backend.AnswerOnce("/api/season_pass/12/my-status/", JsonNode{{"score", "many"}});
    backend.AnswerAlways("/api/season_pass/12", SeasonReplies().detail);
    StartInSeason();
    EXPECT_FALSE(Driver::IsShown("SeasonPassIndicator"));
    RestartToMenu();
    Play({"SeasonPassIndicator", "understood", "page/closeButton"});
    Player().WaitUntilGone("Popup_SeasonPassMainPage");
}

}  // namespace

}  // namespace dezaz::meta::season
