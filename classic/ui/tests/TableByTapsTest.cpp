/*
 * Plays at a seated table by calling the ports as the host does and tapping as the player does,
 * then compares what comes back: answers, deeds, coins or the pictures on the boards. SeatTable
 * has to run before the ports or the screen are used, because it creates both. Seats count from 0
 * in the ports but from 1 in object names, so seat 4 is board5. The longer runs before a check
 * give a second, unwanted callback time to show up.
 */
#include "classic/ui/testing/MatchScreenTest.h"

#include "classic/ui/Timer.h"
#include "data/services/wallet/Wallet.h"
#include "engine/graphics/Image.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/api/InGameShopControllerService.h"
#include "shop/feature/ShopFeatureSwitches.h"

namespace dezaz::classic {
namespace {

// The answer and the host's timeout are separate: whatever was answered, and even if nothing was,
// the host gets one timeout per step.
TEST_F(MatchScreenTest, AStepAnswersExactlyOnceHoweverItEnds) {
    SeatTable(usualDeck);
    struct Case {
        const char* what;
        Action act;
        std::vector<int> answers;
    };
    MainGamePresenterManager& it = *screen;
    const auto send = [&](int code) { it.SendWithoutStopTimer(code, Handover::AtOnce); };
    // A step of 5 s with 1 s spent has 4 s left, so an answer after 3.98 s still counts, while one
    // after 4.2 s finds that the default 7 has gone out. After an early answer, later ones are
    // ignored: the double tap yields 1, not 2.
    const Case cases[] = {
        {"time runs out", [] {}, {7}},
        {"kept for the end", [&] { it.StopTimer(2, Handover::AtTimeout); }, {2}},
        {"double tap", [&] { send(1), send(2); }, {1}},
        {"sent, then stopped", [&] { send(1), it.StopTimer(2, Handover::AtOnce); }, {1}},
        {"in the last moment", [&] { RunFor(3.98), send(3); }, {3}},
        {"too late", [&] { RunFor(4.2), send(3); }, {7}},
        {"floor cleared", [&] { it.ResetAllVoiceStateOptions(); }, {7}},
        {"stopped as sent", [&] { it.JustStopTimer(true); }, {}},
    };
    for (const Case& step : cases) {
        std::vector<int> answers;
        hostTimeouts = 0;
        it.StartTimer({.spentTime = 1, .time = 5, .onTimeoutData = 7, .onComplete = [&](const StepAnswer& answer) {
                           answers.push_back(AnswerOr(answer, 0));
                       }});
        step.act();
        // Outlasts the 4 s that are left, so the step is over before the answers it refers to go
        // out of scope.
        RunFor(7);
        EXPECT_EQ(answers, step.answers) << step.what;
        EXPECT_EQ(hostTimeouts, 1) << step.what;
    }
}

TEST_F(MatchScreenTest, AnOldCountdownDoesNotEndTheNextStepAndALateStepNeverOpens) {
    SeatTable(usualDeck);
    screen->StartTimer({.time = 2});
    screen->StartTimer({.time = 6, .onComplete = [this](const StepAnswer&) { ++doneCount; }});
    // The first countdown would have ended after 2 s, but the second replaced it. At 5 s nothing
    // has ended yet; at 9 s the 6 s step has, once.
    RunFor(5);
    EXPECT_EQ(std::pair(doneCount, hostTimeouts), std::pair(0, 0));
    RunFor(4);
    EXPECT_EQ(std::pair(doneCount, hostTimeouts), std::pair(1, 1));

    // With 9 s spent of 6, onStart does not run and doneCount stays 1, yet the host gets its
    // timeout at once, before another frame.
    screen->StartTimer({.spentTime = 9, .time = 6, .onStart = Counting()});
    EXPECT_EQ(std::pair(doneCount, hostTimeouts), std::pair(1, 2));
}

TEST_F(MatchScreenTest, ACardThatIsClosedFromOutsideStillEndsItsCommandOnce) {
    SeatTable(usualDeck);
    Port().AnnouncementOfTheDaysDeaths(0, Counting());
    Player().WaitFor("Popup_Moderator");
    // Closing the card early must still mark the player dead and finish the command. The second
    // call below closes whatever has opened since and must not finish it again.
    Port().CloseAllPopup(0);
    RunFor(1);
    EXPECT_TRUE(Board(0).IsDead());
    Port().CloseAllPopup(0);
    RunFor(10);
    EXPECT_EQ(doneCount, 1);
}

TEST_F(MatchScreenTest, ListenersReactAndTheSpeakerGrantsAChallengeAndEndsHisTurn) {
    SeatTable(usualDeck);
    Port().ActivateVoice({.currentSpeakerId = 3, .nextSpeakerId = 0, .canEmotion = true, .canChallenge = true}, {}, {},
                         {});
    Player().WaitFor("like");
    Player().Tap("like");
    Player().Tap("challenge");
    Port().UpdateReacts("1", 1);
    Port().UpdateReacts("spine_2", 4);
    // An unknown sticker must do no harm to the speech that goes on.
    Port().UpdateReacts("no such sticker", 5);
    Port().AnnounceChallenge(2, false, {});
    RunFor(0.6);
    SavePicture("ClassicTable-speech");

    std::vector<bool> talk, ends;
    Port().ActivateVoice(
        {.currentSpeakerId = 0, .nextSpeakerId = 1}, {}, [&](bool isOn) { talk.push_back(isOn); },
        [&](bool bySpeaker) { ends.push_back(bySpeaker); });
    // The turn begins with an announcement, so the challenge is sent once the speaker's time is
    // running.
    ASSERT_TRUE(RunUntil([&] { return screen->timer->IsTimerActive(); }));
    Port().AnnounceChallenge(4, true, [] { return true; });
    RunFor(1);
    SavePicture("ClassicTable-myTurn");
    // The hint belongs to seat 4, who asked for the challenge, and tapping it gives the deed
    // "accept 4".
    Player().Tap("board5/hint");
    Player().Tap("speakerOptionsPresenter/skipButton");
    RunFor(5);
    EXPECT_EQ(deeds, (std::vector<std::string>{"react 0", "ask 3", "accept 4"}));
    EXPECT_EQ(talk, (std::vector{true, false}));
    // The single true says that the speaker ended the turn himself, not the clock.
    EXPECT_EQ(ends, std::vector{true});
}

TEST_F(MatchScreenTest, ATurnThatIsOverBeforeItWasAnnouncedNeverStarts) {
    SeatTable(usualDeck);
    // No frame runs between this call and the vote, so the turn is replaced while its announcement
    // is still due, and its voice callback must stay silent.
    Port().ActivateVoice({.currentSpeakerId = 0}, {}, [this](bool) { ++doneCount; }, {});
    std::vector<int> votes;
    Port().WaitForInitialVote(2, 3, true, 0, [&](int vote) { votes.push_back(vote); }, true, {});
    Player().WaitUntilGone("Popup_Moderator");
    Player().Tap("votePresenter");
    RunFor(10);
    EXPECT_EQ(votes, std::vector{yesVote});
    EXPECT_EQ(doneCount, 0);
}

TEST_F(MatchScreenTest, OnlyTheirOwnSideSeesWhoTheDezazAndTheWizardAre) {
    // The letters stand for seats 0 to 5: d and i for the two marked discs, a dot for any other.
    // The watcher's row comes last because its swap changes the deck for good. Seat 0 then holds
    // Brontick, whose view would give "d..d..", so six dots prove that the watcher does not borrow
    // it.
    const std::pair<int, const char*> cases[] = {{0, "......"}, {1, ".d.d.."}, {2, "..i..."}, {13, "......"}};
    Roles deck = usualDeck;
    for (const auto& [myId, expected] : cases) {
        // A watcher must not look through the eyes of seat 0.
        if (myId == 13) std::swap(deck[0], deck[1]);
        SeatTable(deck, myId);
        std::string sides;
        for (int seat = 0; seat < std::ssize(deck); ++seat) {
            const std::string disc = Get<Image>(Format("board{}/idBack", seat + 1)).GetSprite().Name();
            sides += disc.ends_with("dezaz") ? 'd' : disc.ends_with("independent") ? 'i' : '.';
        }
        EXPECT_EQ(sides, expected) << myId;
        // A watcher has no board of his own, so seat 0 takes the place at the bottom.
        const int atBottom = myId < std::ssize(deck) ? myId : 0;
        EXPECT_EQ(Board(atBottom).GetTransformSide().side, Side::Down);
    }
}

TEST_F(MatchScreenTest, AMorningShowsTheRevivedAndTheDeadAndARevivedPlayerCanDieAgain) {
    SeatTable(usualDeck);
    // The same death is reported twice, and no popup may be left open by it.
    Port().SetDead(4, false);
    Port().SetDead(4, false);
    RunFor(8);
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0);
    Model().thessamarInfo.isAbilityUsed = true;
    // Seats 1 and 3 each stand in two of the lists and must count once: {1, 3}, {3, 5} and {1}
    // join to {1, 3, 5}. Seat 4 is dead by now and comes back through revivedId.
    Port().DayAnnouncement(
        {.lastNightKilledIds = {1, 3}, .deadOfflines = {3, 5}, .dayNumber = 2, .revivedId = 4, .slaughteredIds = {1}},
        Counting());
    ASSERT_TRUE(RunUntil([this] { return doneCount == 1; }, 60));
    EXPECT_EQ(screen->Boards().GetAlreadyDead(), (Seats{1, 3, 5}));
    EXPECT_FALSE(Board(4).IsDead());

    // Seat 4 has died before, so a memory of past deaths that outlived the revival would swallow
    // this one.
    Port().SetDead(4, false);
    EXPECT_TRUE(RunUntil([this] { return Board(4).IsDead(); }));
}

TEST_F(MatchScreenTest, TheGunCarrierAimsDuringASpeechAndMayThinkAgain) {
    SeatTable(usualDeck);
    Model().playerController.SetGun(0, BulletType::Real);
    Port().ActivateVoice({.currentSpeakerId = 3}, {}, {}, {});
    ASSERT_TRUE(RunUntil([&] { return screen->timer->IsTimerActive(); }));
    Seats shots;
    // The first round backs out and the second fires. Tapping the gun again in the second round
    // shows that backing out gave it back.
    for (const bool fires : {false, true}) {
        Player().Tap("gunPresenter");
        Port().OpenGunCarrierAbility({1, 2}, [&](int target) { shots.push_back(target); }, true);
        // Seat 4 is not among the targets {1, 2} and its tap must not count. Of the two valid taps
        // the later one wins, so the shot goes to seat 2.
        TapBoard(4);
        TapBoard(1);
        TapBoard(2);
        RunFor(1);
        EXPECT_FALSE(IsShown("gunPresenter"));
        const auto& buttons = Player().WaitFor("buttonContainer").Children();
        // Button 0 fires and button 1 backs out, so one entry in shots means that backing out
        // reported nothing.
        Player().Tap(Driver::PlaceOf(*buttons.at(fires ? 0 : 1)));
        Player().WaitUntilGone("Popup_GunAbility");
    }
    EXPECT_EQ(shots, Seats{2});
    EXPECT_FALSE(IsShown("gunPresenter"));
}

TEST_F(MatchScreenTest, AnEmoteIsSentAndPaidOnceAndOnlyWhileSomebodySpeaks) {
    SeatTable(usualDeck);
    const auto gift = [this](int seat) {
        return Driver::PlaceOf(Player().WaitFor(Format("board{}/iconImage", seat + 1)));
    };
    // Nobody speaks yet, so the gift must not open the popup.
    Player().Tap(gift(2));
    EXPECT_FALSE(IsShown("Popup_SelectEmote"));

    Port().ActivateVoice({.currentSpeakerId = 3}, {}, {}, {});
    const int coins = data::Wallet().AmountOf("coin");
    Player().Tap(gift(2));
    // Leaving the popup without a choice must cost nothing, which the price check below includes.
    Player().Back();
    Player().WaitUntilGone("Popup_SelectEmote");
    Player().Tap(gift(2));
    RunFor(0.5);
    SavePicture("ClassicTable-emotes");
    // The place is kept so that the second tap lands on the same spot, whatever the first has done
    // to the bubble.
    const Vec2 egg = Driver::PlaceOf(Player().WaitFor("bubble/egg"));
    Player().Tap(egg);
    Player().Tap(egg);
    EXPECT_EQ(deeds, std::vector<std::string>{"egg 2"});
    // One egg costs 10 coins, so a tap counted twice would take 20.
    EXPECT_EQ(data::Wallet().AmountOf("coin"), coins - 10);

    Port().AnnounceSendEmote({0, 2, "Egg"});
    // An emote without a picture leaves the gift icon on seat 1's board.
    Port().AnnounceSendEmote({0, 1, "no such emote"});
    RunFor(5);
    EXPECT_EQ(Get<Image>("board3/iconImage").GetSprite().Name(), "emotes/egg");
    EXPECT_EQ(Get<Image>("board2/iconImage").GetSprite().Name(), "icons/gift");
}

TEST_F(MatchScreenTest, ThePlusBesideTheCoinsOpensTheSmallShopWhichTellsOfThePurchaseItself) {
    // The shop is switched on and its availability has arrived before the table is built, so the
    // emote bubble can offer the way to it.
    foundation::ServiceLocator::Find<shop::InGameShopActivationService>().SetFeatureActivationState(true);
    foundation::ServiceLocator::Find<shop::InGameShopControllerService>().GetFeatureAvailability();
    AwaitReplies();
    SeatTable(usualDeck);
    Port().ActivateVoice({.currentSpeakerId = 3}, {}, {}, {});
    Player().Tap(Driver::PlaceOf(Player().WaitFor("board3/iconImage")));
    Play({"bubble/add", "package403/purchaseButton", "shopPackageUnityView/purchaseButton"});
    Player().WaitFor("خرید شما با موفقیت انجام شد");
    // The bubble has to be gone by the time the shop reports the purchase.
    EXPECT_FALSE(IsShown("bubble"));
}

}  // namespace
}  // namespace dezaz::classic
