/*
 * Plays the questions, popups and results of a match at a seated table. Callbacks made by Noted
 * write their values down as text; AnswersAfter asks, taps, lets the time run out and takes the
 * list away, so one comparison checks both the values and how often the callback ran. The other
 * tests look at what is on the screen or at the requests that reached the backend.
 */
#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/chat/Popup_FriendlyChat.h"
#include "classic/model/GameModel.h"
#include "classic/popups/Popup_GuessRoleResult.h"
#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/IPlayerSelectionPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/ui/testing/MatchScreenTest.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

namespace {

using Answers = std::vector<std::string>;

struct TableDialoguesTest : MatchScreenTest {
    TableDialoguesTest() { SeatTable(usualDeck); }

    IPlayerSelectionPort& Selection() const { return Model().GetPlayerSelectionPort(); }
    IAbilityUsePort& Ability() const { return Model().GetAbilityPort(); }

    // Takes callbacks of different signatures: the values 2 and 1 become "2 1". A call without
    // values adds an entry too, which is how plain done actions are counted.
    auto Noted() {
        return [this](const auto&... values) { answers.push_back(Join(Answers{ToText(values)...}, " ")); };
    }

    // A tap is "#3" for a board, "+text" for typing, or a target. Afterwards every countdown runs out.
    Answers AnswersAfter(const Action& ask, const Answers& taps) {
        ask();
        for (const std::string& tap : taps) {
            // Four steps of 0.2 give the dialogue 0.8 seconds to appear or change before the next
            // tap.
            for (int frame = 0; frame < 4; ++frame) engine->Step(0.2f);
            if (tap[0] == '#') {
                Player().Tap(Driver::PlaceOf(Board(*ParseInt(tap.substr(1))).GetObject()));
            } else {
                tap[0] == '+' ? Player().Type(tap.substr(1)) : Player().Tap(tap);
            }
        }
        // 200 steps of 0.2 make 40 seconds, well past the 10 that the questions are mostly given,
        // so a late second answer would be caught as well.
        for (int frame = 0; frame < 200; ++frame) engine->Step(0.2f);
        // Whatever the answer was, no popup and no discard footer may stay behind to disturb the
        // next question.
        EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0);
        EXPECT_FALSE(Scene::FindObject("footerDiscard"));
        // Emptying the list lets one test ask many questions without mixing their answers.
        return std::exchange(answers, {});
    }

    Answers answers;
};

TEST_F(TableDialoguesTest, EveryQuestionIsAnsweredAtMostOnce) {
    // Seats 0, 2 and 3 may be chosen; a tap on another one, such as 5, has to count for nothing.
    const Seats offered = {0, 2, 3};
    const auto now = [] { return server::Utility::GetDateTimeUtc(); };
    const Action heal = [&] { Selection().WaitForSelectToHeal(0, offered, Noted(), 10); };
    const Action curse = [&] { Selection().WaitForSelectMurrovaneTarget(0, {3}, true, Noted(), 10, false); };
    const Action gun = [&] { Selection().WaitForGivingGun({}, 0, offered, 2, 1, Noted(), 10); };
    const Action bomb = [&] { Selection().WaitForSelectToAttachBomb(0, offered, 10, now(), Noted(), 10); };
    const Action letter = [&] { Selection().WaitForKestruneLetter(0, 10, now(), Noted(), 10); };
    // The vote's countdown doesn't have to be running when the call returns, so the taps wait
    // until it is.
    const Action vote = [&] {
        Selection().WaitForFinalVote(0, offered, true, Noted(), 10);
        EXPECT_TRUE(RunUntil([&] { return screen->timer->IsTimerActive(); }));
    };
    // This question has two stages. The first answer is a code, which goOn passes into the second
    // question, and only that one's answer is noted.
    const Action boss = [&] {
        const auto goOn = [&](int code, RoleList) {
            Selection().WaitForShotOrSixSense(0, offered, true, {offered, {RoleList::Doctor, RoleList::Gunner}},
                                              Noted(), code, 10);
        };
        Selection().WaitForSelectNightActionAbility(0, RoleList::Brontick, NightActionState::DezazAbilities,
                                                    TeamsideRole::Dezaz, goOn, 10);
    };
    const Action dieHard = [&] { Ability().WaitForDeadAnnounceInquiry(0, Noted(), 10); };
    const Action guardian = [&] { Ability().WaitForGuardianAction(0, true, false, 1, now(), {}, Noted()); };
    const Action mayor = [&] { Ability().WaitForMayorAction(0, offered, true, true, Noted()); };

    // Each row holds a question, the taps and the answers expected. An empty list means that the
    // callback never ran, which differs from an answer of "-1". Healing shows the rules for time
    // running out: seat 2, tapped last, counts without its button, while seat 5 gives "-1". The
    // curse offers seat 3 alone and takes it without a tap.
    const std::tuple<Action, Answers, Answers> cases[] = {
        {heal, {"#3", "نجات بده"}, {"3"}},
        {heal, {"#3", "#2"}, {"2"}},
        {heal, {"#5"}, {"-1"}},
        {curse, {}, {"3"}},
        {gun, {}, {}},
        {gun, {"#2", "تفنگ بده", "جنگی", "تأیید"}, {"2 1"}},
        {gun, {"#2", "تفنگ بده", "مشقی"}, {"2 0"}},
        {gun, {"#0", "تفنگ بده", "جنگی"}, {"0 -1"}},
        {gun, {"#2"}, {}},
        {bomb, {"#3", "بمب بذار", "Gunner_Popup_NightDialogue/TogglePresenter", "تأیید"}, {"3 4"}},
        {letter, {"+سلام", "بفرست"}, {"سلام"}},
        {letter, {"+سلام"}, {""}},
        {vote, {"#2", "رأی نمی‌دم"}, {"-1"}},
        {boss, {"حس ششم", "#2", "حدس می‌زنم", "تفنگدار"}, {"2 17"}},
        {boss, {"حس ششم"}, {"-1 13"}},
        {boss, {"شلیک", "#3", "شلیک کن"}, {"3 3"}},
        {dieHard, {}, {"false"}},
        {guardian, {}, {"-2"}},
        {mayor, {"حکم خروج", "#3", "تأیید"}, {"3"}},
    };
    // The taps are printed on failure, since all rows share this line and would otherwise look
    // alike.
    for (const auto& [ask, taps, expected] : cases) EXPECT_EQ(AnswersAfter(ask, taps), expected) << Join(taps, ", ");
}

// Seat 3 is the voter, so its board alone may show a timer; neither the asked seat 0 nor the
// offered seats 1 and 4 may. All boards are checked, so a timer on a wrong seat fails too.
TEST_F(TableDialoguesTest, AHandshakesTimeRunsOnTheBoardOfWhoChooses) {
    Selection().WaitForHandshake(0, {1, 4}, Noted(), /*voter=*/3, /*canSelect=*/false, defaultTimer);
    RunFor(0.5);
    for (int seat = 0; seat < std::ssize(usualDeck); ++seat)
        EXPECT_EQ(Board(seat).GetObject().Find("timer")->IsActiveSelf(), seat == 3) << seat;
}

TEST_F(TableDialoguesTest, WhatTheMatchWaitsForEndsOnceHoweverItEnds) {
    const Action closeAll = [&] { screen->CloseAllPopup(0); };
    const Action shows[] = {
        [&] { screen->ShowLastMoveResult(0, LastMove::GreenPath, Noted()); },
        [&] { screen->Boards().SetupRandomExitPopup({1, 4}, 4, Noted()); },
        [&] { screen->ShowLastMoveResult(3, LastMove::GreenPath, Noted()); },
        [&] {
            // The thrown cards are still on their way when the result arrives. It must neither be
            // lost nor be reported twice because of them.
            screen->OpenLastMovePopup(3, {LastMove::Vertigo, LastMove::GreenPath}, /*canSelect=*/false);
            screen->ShowLastMoveResult(3, LastMove::GreenPath, Noted());
        },
    };
    // Each one is shown twice: first it runs to its own end, then it is closed as soon as it has
    // opened. Both ways must give exactly one call, since none would leave the match waiting and
    // two would move it on twice.
    for (const Action& show : shows) {
        EXPECT_EQ(AnswersAfter(show, {}).size(), 1u);
        show();
        EXPECT_EQ(AnswersAfter(closeAll, {}).size(), 1u);
    }
}

TEST_F(TableDialoguesTest, TheNarratorsVerdictsGoByThemselves) {
    const auto showGuess = [&] {
        foundation::Popups().OpenPopup<Popup_GuessRoleResult>()->Setup(
            false, screen->Boards(), 2, RoleList::Murrovane,
            Model().Config().inGameStaticConfigs->GetPublicRole(TeamsideRole::Independent));
    };
    // The first verdict opens through the screen with a bare success flag and shows the inquiry's
    // text. The second is filled with a guess made by seat 2, so it takes the wording for others.
    const std::pair<Action, const char*> verdicts[] = {
        {[&] { screen->OpenGuessRolePopup(true); }, PopupsStaticTexts::InquiryWasPositive},
        {showGuess, PopupsStaticTexts::GuessRoleFailByOthers}};
    for (const auto& [show, text] : verdicts) {
        show();
        RunFor(1);
        EXPECT_TRUE(IsShown(text)) << text;
        // Nothing is tapped: the popup has to leave by itself within the time given.
        Player().WaitUntilGone("Popup_GuessRoleResult", 6);
    }
}

TEST_F(TableDialoguesTest, TheResultShowsThePlayersSideAndAmountsOnce) {
    // A negative amount and a zero are both stored, because a zero must still be shown as an
    // amount and not be hidden.
    data::Field<data::ThisMatchLoseCupAmount>().SetValue(-15);
    data::Field<data::ThisMatchLoseCoinAmount>().SetValue(0);
    Port().SetPublicRoleData({RoleList::Magician, RoleList::Brontick, RoleList::Murrovane, RoleList::Doctor,
                              RoleList::NormalCitizen1, RoleList::Thessamar});
    screen->OpenMatchResultPopup(false);
    // The second call has to be swallowed, which the count of one open popup below confirms.
    screen->OpenMatchResultPopup(false);

    Player().WaitFor("-۱۵");
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 1);
    for (const char* shown : {"dezazLose", "نقش تو: تردست", "۰"}) EXPECT_TRUE(Driver::IsShown(shown)) << shown;
    // A lost match has no confetti, and without a match channel there is no chat button.
    for (const char* hidden : {"confetti", "starAmount", "chatButton"}) EXPECT_FALSE(Driver::IsShown(hidden)) << hidden;
}

// The letter contains markup on purpose: the backend has to get the text as it was written, tags
// included.
TEST_F(TableDialoguesTest, ALetterIsReportedUnderItsWritersId) {
    screen->ShowKestruneLetter("<b>ناسزا</b>", data::OwnPlayerId());
    Play({"reportButton"});
    Player().WaitFor("گزارش نامه کسترون با موفقیت ارسال شد");
    EXPECT_EQ(backend.Requests("POST /api/report/kestrune_letter/").at(0).body["description"].AsString(),
              "<b>ناسزا</b>");

    // The first letter is closed so that the next tap finds the second one's button. That report
    // is expected to fail, and the player has to be told.
    screen->CloseAllPopup(0);
    screen->ShowKestruneLetter("ناسزا", /*kestruneServerID=*/-5);
    Play({"reportButton"});
    Player().WaitFor("خطا در انجام عملیات");
}

TEST_F(TableDialoguesTest, TheChatReportsASenderByHisServerIdAndEndsInTheMenu) {
    backend.AnswerAlways("POST /api/report/", JsonNode::Object());
    auto& chat = *foundation::Popups().OpenPopup<Popup_FriendlyChat>();
    // Seats map to 700 and up, so the 704 expected below proves that seat 4 was translated and not
    // sent as it is. The relay hands a sent message straight back to the chat, which is how the
    // typed text gets to be shown. Starting at 340 seconds spent leaves little time until the chat
    // ends.
    chat.Setup({.spentTime = 340,
                .serverIdOf = [](int seat) { return std::optional(700 + seat); },
                .relay = {[&](const social::ChatMessage& sent) { chat.GetMessageGroup(sent); }}});
    chat.GetChatHistory({{"rude", {}, {.logicalId = 4, .uuid = "other"}}});
    // History is accepted once, so the message of this second delivery must not appear.
    chat.GetChatHistory({{"unasked", {}, {.logicalId = 5, .uuid = "other"}}});
    Fill("inputField", "سلام");
    Play({"Popup_FriendlyChat/send"});
    Player().WaitFor("سلام");
    EXPECT_FALSE(Driver::IsShown("unasked"));

    Play({"reportButton", "Popup_Message/confirm"});
    Player().WaitFor("گزارش شما ثبت و پیگیری خواهد شد.");
    EXPECT_EQ(backend.Requests("POST /api/report/").at(0).body["reported"].AsInt(), 704);
    // 100 steps of 0.2 add 20 seconds, enough to use up the chat's remaining time and bring back
    // the menu.
    for (int frame = 0; frame < 100; ++frame) engine->Step(0.2f);
    AwaitMainMenu();
}

}  // namespace

}  // namespace dezaz::classic
