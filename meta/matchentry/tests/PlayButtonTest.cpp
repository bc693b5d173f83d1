#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/startup/standin/Configuration.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/matchentry/MetaUtilitty.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "realtime/link/testing/TestPlayer.h"

namespace dezaz::meta {
namespace {

using data::Field;
using foundation::GamePages;
namespace dialog = data::DialogTexts;

struct PlayButtonTest : MatchEntryTest {
    void AwaitTicket() {
        Await([this] { return Tickets() == 1; });
    }
    // The nine seconds after the return home give a late popup or overlay the time to appear and
    // be caught.
    void ExpectNothingLeftOfTheSearch() {
        Await([this] { return Tickets() == 0 && Page() == GamePages::HOME; });
        RunFor(9);
        EXPECT_TRUE(IsShown("شروع بازی"));
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
        EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0);
    }
};

// Each road lists the taps after the play button and the one path they must lead to. Roads two and
// three share type 2 and differ only in the seat, which decides between can_join and can_join_god.
TEST_F(PlayButtonTest, EveryChoiceAsksTheBackendAboutItsOwnTypeAndSeat) {
    const std::pair<std::vector<std::string_view>, const char*> roads[] = {
        {{"withoutGodButton", "nakamaModeButton"}, "/api/match/type/1/can_join/"},
        {{"withGodButton", "nakamaModeButton", "hintButton", "okayButton", "playerButton"},
         "/api/match/type/2/can_join/"},
        {{"withGodButton", "nakamaModeButton", "godButton"}, "/api/match/type/2/can_join_god/"},
        {{"withGodButton", "ServerAuthModeButton", "godButton"}, "/api/match/type/8/can_join_god/"},
    };
    StartAtHome();
    for (const auto& [choices, path] : roads) {
        // The empty object grants nothing, so the client stays on the home page and the next road
        // can start from there.
        backend.AnswerOnce(path, JsonNode::Object());
        Choose({});
        for (const std::string_view choice : choices) {
            RunFor(0.7);
            // The second choice is the engine, which keeps the pictures of different roads apart.
            SavePicture(Format("Modes-{}-{}", choices[1], choice));
            Player().Tap(choice);
        }
        RunFor(0.5);
        AwaitReplies();
        EXPECT_EQ(backend.Requests(path).size(), 1u) << path;
        EXPECT_EQ(Page(), GamePages::HOME) << "a reply without servers is a no";
    }
}

TEST_F(PlayButtonTest, TheConfigurationCanPrescribeAnEngineAndSwitchTheGameMasterOff) {
    const JsonNode mode{{"game_server_mode", "client_authoritative"}};
    // Both entries are changed before the client starts, so that it meets them from its first read
    // on.
    SetConfigurationEntry(*backend.Lock(), "GameServerMode_activation_controller_v3", {{"normal_mode", mode}});
    SetConfigurationEntry(*backend.Lock(), "god_active_v3", {{"isActive", false}, {"isAvailable", true}});
    StartAtHome();
    Choose({});
    RunFor(0.7);
    SavePicture("Modes-prescribed");
    // The last text is the upper line of the banner served with the match configuration.
    EXPECT_TRUE(IsShown("۴۰") && IsShown("۲۰%") && IsShown("ساعت خوش!"));
    // The button can still be tapped while the game master is switched off, but it leads to a
    // message instead of a choice of seats.
    Player().Tap("withGodButton");
    Player().WaitFor("بازی با ناظر در حال حاظر در دسترس نیست، لطفا بعدا\nمراجعه کنید.");
    RunFor(0.5);
    // With the engine prescribed, the search starts right after this choice, without a tap on an
    // engine button.
    Choose({"withoutGodButton"});
    AwaitTicket();
}

TEST_F(PlayButtonTest, EachRefusalHasItsPopupAndTheNextTryWorks) {
    using standin::Reply;
    // The block ends at a Unix time far in the future, in 2096, so the ban still holds when the
    // test runs.
    const JsonNode godBan{{"is_blocked", true}, {"un_block_time", 4'000'000'000}, {"block_reason", "توهین"}};
    const JsonNode ban{{"code", "you_are_blocked"}, {"god_block_info", godBan}};
    const std::tuple<Reply, std::string, const char*> refusals[] = {
        {Reply::Refusal(400, "Insufficient_cup_to_play."), "کاپ کافی نداری", "okayButton"},
        {Reply(403, ban.Dump()), dialog::title_YouAreBlocked, "closeButton"},
        {Reply::Refusal(400, "server_not_available"), dialog::title_ServerNotAvailable, "closeButton"},
        {Reply::Refusal(503, "maintenance_mode"), dialog::title_ServerUpdating, "closeButton"},
        {Reply::Refusal(400, "ALREADY_IN_GAME"), dialog::title_AlreadyInGame, "closeButton"},
        {Reply::HangUp(), dialog::title_internetIsntConnected, "closeButton"},
    };
    StartAtHome();
    for (const auto& [reply, title, wayOut] : refusals) {
        // Every round replaces the reply for the same path. The popup must be closed by its own
        // button, or the next round could not reach the play button.
        backend.AnswerAlways("/api/match/type/2/can_join_god/", reply);
        Choose({"withGodButton", "nakamaModeButton", "godButton"});
        Player().WaitFor(title);
        RunFor(1.1);
        Player().Tap(wayOut);
        RunFor(0.5);
    }
    // The reason came with the second refusal and must outlast the four that follow.
    EXPECT_EQ(Field<data::GodBlockReason>().value, "توهین");

    RecordingDevice::Current().microphoneGranted = false;
    SearchClassicMatch();
    Player().WaitFor(dialog::title_microphonepermission);
    Player().Tap("confirm");
    // The microphone is asked for before the backend, so no request may have gone out yet.
    EXPECT_TRUE(backend.Requests("/api/match/type/1/can_join/").empty());
    RunFor(0.5);
    SearchClassicMatch();
    AwaitTicket();
}

// A double tap must not open a second popup or send a second request at any of the three steps.
TEST_F(PlayButtonTest, TwoTapsStartOneSearch) {
    StartAtHome();
    const auto tapTwice = [this](std::string_view target) {
        Player().WaitFor(target);
        RunFor(0.7);
        Button& button = Get<Button>(target);
        // Clicks the widget directly, with no frame run in between, so the second click comes
        // before the screen can move on.
        button.Click();
        button.Click();
    };
    for (const char* target : {"newMatchButtonGameObject", "withoutGodButton", "nakamaModeButton"}) tapTwice(target);
    AwaitTicket();
    AwaitReplies();
    EXPECT_EQ(backend.Requests("/api/match/type/1/can_join/").size(), 1u);
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0);
}

TEST_F(PlayButtonTest, TooFewCoinsLeadToTheShop) {
    StartAtHome();
    // Leaves exactly 49 coins, whatever the guest began with: from 500, 451 would be spent. The
    // backend then refuses for lack of credits.
    ASSERT_TRUE(backend.Lock()->holdings.Spend(PlayerId(), {{"coin", Coins() - 49}}));
    SearchClassicMatch();
    Player().WaitFor(dialog::title_notEnoughCredits);
    Player().Tap("confirm");
    EXPECT_TRUE(RunUntil([] { return Page() == GamePages::SHOP; }));
}

// Ends three searches in different ways, one after another in the same client. Each new search
// therefore also proves that the one before left nothing behind to block it.
TEST_F(PlayButtonTest, ASearchEndsWithoutTraceByCancelPauseOrALostConnection) {
    StartAtHome();
    SearchClassicMatch();
    AwaitTicket();
    RunFor(12);
    SavePicture("Search");
    Player().Back();
    Player().Tap("confirm");
    ExpectNothingLeftOfTheSearch();

    SearchClassicMatch();
    AwaitTicket();
    // Drops the connection from the service's side, so the client has to notice the loss by
    // itself.
    service.CutPlayer(Field<data::UUID>().value);
    {
        // Scoped to the wait for the disconnect message; the taps and checks after it run without
        // it.
        const OutsideWork realTime;
        Player().WaitFor(dialog::message_SocketDisconnectInMatchMaking);
    }
    Player().Tap("closeButton");
    ExpectNothingLeftOfTheSearch();

    SearchClassicMatch();
    AwaitTicket();
    RunFor(2);
    Global<Application>().pausedChanged.Emit(true);
    // Lets a frame pass while paused, so the client acts on the pause before it is resumed.
    Step();
    Global<Application>().pausedChanged.Emit(false);
    ExpectNothingLeftOfTheSearch();
}

}  // namespace
}  // namespace dezaz::meta
