/*
 * Tests the game master at an offline table from both sides: as the user's own role, and as an
 * agent whose actions reach the user. Most checks read another seat's copy of the model, so they
 * pass only if the action has travelled beyond the seat where it began. The last test follows a
 * player report through a refusal and a second attempt.
 */
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "data/store/DataFields.h"
#include "devtools/harnesses/testing/OfflineTableTest.h"
#include "engine/graphics/CanvasGroup.h"

namespace dezaz::devtools {

namespace {

using classic::GodAction;
using classic::Question;
using classic::RoleList;
using classic::Seats;

struct GameMasterTableTest : OfflineTableTest {
    // The agents use their whole time on the first day, which leaves room to act.
    static classic::ScriptedAnswers LongSpeeches() { return {{.question = Question::EndTurn, .answer = 0, .day = 1}}; }

    // The master is one of the agents here, and the user plays from seat 0.
    void SitDownUnderAGameMaster() {
        using enum RoleList;
        SitDown({.deck = {Doctor, Brontick, Magician, Pemberlow, Professional, Quillard, Thessamar, Tavrosk, Gunner,
                          NormalCitizen1, Murrovane, God},
                 .answers = LongSpeeches()});
        AwaitASpeechOfTheFirstDay();
    }

    void AwaitASpeechOfTheFirstDay() {
        WatchUntil([] {
            // More than 30 seconds must remain, so the speech does not end amid the taps. Someone
            // else has to be speaking, and no popup may cover the table.
            const classic::GameModel& model = Table().Model();
            return model.dayCounter == 1 && !model.isNight && Table().timer->GetRemainTime() > 30 &&
                   model.Flow().currentSpeakerId != model.playerController.myId && !foundation::Popups().CurrentPopup();
        });
        Player().Wait(1);
    }

    void Press(std::string_view answer) {
        // A popup's buttons ignore taps at first, as the kick test checks, so the tap waits for
        // them. The pause after it lets the popup go.
        Player().Wait(2.1);
        Player().Tap(answer);
        Player().Wait(0.6);
    }

    void GodDoes(GodAction action, int seat) {
        // Acts through the master's own copy, as his client would.
        Copy(classic::gameMasterSeat).Strategy().HandleSendingGodAction(action, seat);
    }
};

TEST_F(GameMasterTableTest, HeKicksThePlayersHeTapsUntilHeHasNoKickLeft) {
    SitDown({.role = RoleList::God, .answers = LongSpeeches()});
    AwaitASpeechOfTheFirstDay();
    // Three and four seats after the speaker, so neither target is speaking. The remainder keeps
    // them within seats 0 to 10: with speaker 9 they are 1 and 2.
    const int first = (Table().Model().Flow().currentSpeakerId + 3) % 11, second = (first + 1) % 11;

    const auto& skipTurn = *Player().WaitFor("skipTurn").GetComponent<CanvasGroup>();
    EXPECT_EQ(skipTurn.Alpha(), 1);
    TapOnBoard(first);
    EXPECT_LT(skipTurn.Alpha(), 1) << "Only the speaker's turn can be skipped";
    Play({"kicks/open", "morningKick"});
    // This tap comes without the wait in Press and must have no effect. The same popup then takes
    // the later one.
    Player().Tap(Driver::PlaceOf(Player().WaitFor("yesButton")));
    EXPECT_TRUE(Copy(2).playerController.godKickPlayerIds.empty()) << "The buttons were to sleep at first";
    Press("yesButton");
    TapOnBoard(second);
    Play({"kicks/open", "instantKick"});
    Press("yesButton");
    // The two kinds of kick leave different marks: the morning kick lists its player among the
    // master's kicks, while the instant one makes a spectator at once.
    EXPECT_EQ(Copy(2).playerController.godKickPlayerIds, Seats{first});
    EXPECT_EQ(Copy(2).playerController.spectatorsId, Seats{second});

    AwaitASpeechOfTheFirstDay();
    Play({"kicks/open", "instantKick"});
    // The text speaks of the kick limit: two kicks have used it up.
    Player().WaitFor("سقف اخراج");
    Press("okayButton");
    Player().Hold("askToSpeak", 1.2);
    // Holding the button must earn the master a turn of his own.
    WatchUntil([] { return Copy(2).Flow().currentSpeakerId == classic::gameMasterSeat; });

    // The match still has to reach its result with two players kicked.
    ASSERT_TRUE(classic::TablePlayer(*engine).PlayToResult()) << Driver::Dump();
}

TEST_F(GameMasterTableTest, APlayerIsToldWhatWasDoneAndJudgesIt) {
    SitDownUnderAGameMaster();
    // Seats count from 0 but the texts count players from 1, so seat 3 is player ۴. Seat 0 is the
    // user, whom the text addresses directly.
    const std::tuple<GodAction, int, const char*> notices[] = {
        {GodAction::PublicWarning, 3, "بازیکن شماره ۴ توسط ناظر اخطار"},
        {GodAction::PrivateWarning, 0, "شما توسط ناظر اخطار"},
        {GodAction::VotePermission, 3, "حق رای بازیکن شماره ۴"},
    };
    for (const auto& [action, seat, text] : notices) {
        GodDoes(action, seat);
        // The repeat is deliberate: after one press no popup may be left, so a second identical
        // action must not add a notice.
        GodDoes(action, seat);
        Player().WaitFor(text);
        Press("okayButton");
        EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0) << text;
    }

    // Muting and skipping are tried in the user's own turn, with the timer running.
    WatchUntil([] { return Table().timer->IsTimerActive() && Copy(0).Flow().currentSpeakerId == 0; });
    GodDoes(GodAction::MutePlayer, 0);
    Press("okayButton");
    EXPECT_FALSE(Driver::IsShown("microphonePresenter"));
    GodDoes(GodAction::SkipSpeakTurn, 0);
    Press("okayButton");
    EXPECT_FALSE(Driver::IsShown("skipButton"));

    GodDoes(GodAction::InstantKick, 0);
    Player().WaitFor("تو از بازی بیرون رفتی");
    // The notice has to go before the next popup's buttons can be pressed.
    Player().WaitUntilGone("Popup_Moderator");
    Press("okayButton");
    Press("noButton");
    Press("dislikeButton");
    WatchUntil([] { return !foundation::Popups().CurrentPopup(); });
    TapOnBoard(classic::gameMasterSeat, "godReportOption");
    Play({"جانبداری", "sendButton"});
    Player().WaitFor("گزارش شما پیگیری خواهد شد");

    // Read from seat 5, so the user's verdict must have reached the other players.
    const auto& judged = Copy(5).playerController.godData;
    EXPECT_EQ(judged.reports.size(), 2u);
    EXPECT_LT(judged.score, 10);
    EXPECT_TRUE(Driver::IsShown("killRequestButton"));
}

TEST_F(GameMasterTableTest, AReportUsesUpItsReasonsOnlyOnceItHasArrived) {
    SitDownUnderAGameMaster();
    // The first report is refused and each later one accepted.
    backend.AnswerOnce("POST /api/report/", standin::Reply::Refusal(500));
    backend.AnswerAlways("POST /api/report/", JsonNode::Object());
    // A reference, so the checks below see the field's value at that moment.
    const auto& used = data::Field<data::ReportedPlayersRole>().value;

    Table().OnReport(4, 77, RoleList::Professional);
    // Two reasons are ticked, insult and exposing a role. The second asks for a guess of the role,
    // and this first guess is wrong.
    Play({"توهین و بی‌احترامی", "افشای نقش", "sendButton", "کشیش"});
    Player().WaitFor("خطا در انجام عملیات");
    EXPECT_EQ(used, "");

    Player().WaitUntilGone("Popup_GuessRole");
    // The reasons are still ticked from the first attempt, so only the guess is given anew, this
    // time the right one.
    Play({"sendButton", "حرفهای"});
    Player().WaitFor("گزارش شما پیگیری خواهد شد");
    const std::vector<standin::Request> sent = backend.Requests("POST /api/report/");
    ASSERT_EQ(sent.size(), 2u);
    // The wrong guess leaves the role reason out, so only 2 is sent; the right guess adds 6.
    EXPECT_EQ(sent[0].body["reason"].Dump(), "[2]");
    EXPECT_EQ(sent[1].body["reason"].Dump(), "[2,6]");
    EXPECT_EQ(sent[1].body["reported"].Dump(), "77");
    // Both reasons are now marked as used against seat 4, which was not so after the refusal.
    EXPECT_EQ(used, R"({"reasons":{"Insult":[4],"RoleExpose":[4]}})");
}

}  // namespace

}  // namespace dezaz::devtools
