/*
 * Plays whole stories from the menu into a room, through a match and back, with the backend's
 * sample players taking part. Those players act as the backend's clock moves, so Await advances
 * that clock and the client together until a condition holds. PlayTheMatchAndReturn joins the wait
 * for the match, the play itself and the return to the same lobby. The test with a link uses the
 * first two parts alone, because it ends in a different room.
 */
#include "engine/device/Device.h"
#include "engine/scene/Scene.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/testing/TapPlayer.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/standin/Room.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "standin/game/GameDesk.h"

namespace dezaz::rooms {
namespace {

// From the menu's room button on, by taps, among the stand-in's sample players.
class RoomMatchTest : public meta::MatchEntryTest {
protected:
    void SetUp() override {
        backend.Lock()->AddSamples();
        StartAtHome();
        // Comes after StartAtHome because the grant needs the player's id.
        backend.Lock()->holdings.Grant(PlayerId(), {{"coin", 5000}});
        // A fixed seed keeps the match the same from run to run, and zero lobby seconds spare the
        // wait before it.
        backend.Lock()->Memory<standin::game::GameDesk>().settings = {.seed = 3, .lobbySeconds = 0};
        // Completed before the room button is tapped, so that the tour doesn't get in the way of
        // the taps.
        Tutorial().Complete();
        Player().Tap("roomButton");
    }

    // Looked up at each call, so that a check made after a match reads the lobby that is current
    // by then.
    static RoomLobbyViewModel& Lobby() { return *Ref(Services().lobbyNavigation->CurrentLobby().get()); }

    // The sample players act by the stand-in's clock.
    void Await(const std::function<bool()>& condition) {
        // At most 120 rounds, which is two minutes for the backend but about 36 seconds for the
        // client. The condition is tested once more after the loop, and a failure prints what is
        // on the screen.
        for (int second = 0; second < 120 && !condition(); ++second) {
            backend.Lock()->AdvanceClock(1);
            AwaitReplies();
            RunFor(0.3);
        }
        Expect(condition(), "It did not come: {}", Driver::Dump());
    }

    void AwaitMatch() {
        Await([] { return Scene::Name() == match::ServerAuthoritativeGameInitializer::sceneName; });
    }

    void PlayToTheEnd() {
        ASSERT_TRUE(match::TapPlayer(*engine).PlayToTheFinish()) << Driver::Dump();
        Player().Tap("openResultButton");
        RunFor(3.5);
        // This popup may or may not come after a match, so it is closed only if it is there.
        if (IsShown("XpReportPopupView")) Player().Back();
        Player().Tap("continueButton");
    }

    void PlayTheMatchAndReturn() {
        AwaitMatch();
        PlayToTheEnd();
        Player().WaitFor("RoomLobbyView", 60);
        // Waits for others to be back at the table as well. The readiness of the last match must
        // be gone by then and the button for it offered again.
        Await([] { return Lobby().TablePlayers().Count() > 1; });
        EXPECT_FALSE(Lobby().IsLocalPlayerReady());
        EXPECT_TRUE(Lobby().IsActionVisible(RoomActionType::ReadyForGame));
    }

    void Picture(const std::string& name, double after = 0.6) {
        AwaitReplies();
        RunFor(after);
        SavePicture("RoomLobby_" + name);
    }
};

TEST_F(RoomMatchTest, AGuestGetsASeatGesturesReportsPlaysAndComesBack) {
    Fill("searchInput", "دادگاه");
    Player().Tap("searchButton");
    Player().Tap("joinButton");
    Player().WaitFor("RoomInspectorPanelView");
    // The inspector opened by itself on joining; closing it uncovers the lobby.
    Player().Back();
    Picture("spectator");
    Player().Tap("requestSeat");
    // A sample owner has to grant the seat, so the ready button appears only after the backend's
    // clock has moved on.
    Await([] { return IsShown("ready"); });

    Player().Tap("ownerSeat/speakerButton");
    EXPECT_TRUE(IsShown("ownerSeat/speakerOffObject"));
    Player().Tap("like");
    Player().WaitFor("RoomReactionView");
    Picture("like");
    // Lets the cooldown begun by the like run out, since a tap on sticker would otherwise be
    // ignored.
    RunFor(3);
    // Refused for as long as the script stands and not just once, so that the panel reliably
    // offers retry. Clearing the scripts is what lets the retry succeed.
    backend.AnswerAlways(Format("/api/player/{}", PlayerId()), standin::Reply::Refusal(500));
    Player().Tap("sticker");
    Player().WaitFor("retry");
    backend.ClearScripts();
    Player().Tap("retry");
    Picture("stickers");
    Player().Tap("Sticker_1");
    Player().WaitFor("InLobbyStickerReactionView");
    Player().Tap("godSeat/emoteBtn");
    Picture("emotes");
    Player().Tap("Emote_tomato");
    // Asks what the game master has received, so the emote must have arrived and not merely been
    // tapped.
    Await([] { return Lobby().Reactions().GetLastReceivedEmoteId(Lobby().GodId()) == "tomato"; });
    Picture("emote");

    Player().Tap("ownerSeat/avatarButton");
    Picture("bubble");
    Player().Tap("showProfileButton");
    Player().WaitFor("InLobbyProfileView");
    Picture("profile");
    Player().Back();
    Play({"ownerSeat/avatarButton", "reportPlayerButton", "InLobbyReportOptionView"});
    Picture("report");
    Player().Tap("confirmButton");
    Player().WaitUntilGone("InLobbyReportView");

    const int coins = Coins();
    Player().Tap("ready");
    // Waits for any change first and checks the amount afterwards: getting ready costs 50 coins,
    // and a wrong fee fails on the next line instead of running into the time limit.
    Await([&] { return Coins() != coins; });
    EXPECT_EQ(Coins(), coins - 50);
    PlayTheMatchAndReturn();
}

TEST_F(RoomMatchTest, ALinkThatComesDuringTheMatchWaitsForTheMenu) {
    Fill("searchInput", "دادگاه");
    Play({"searchButton", "joinButton", "RoomInspectorPanelView/closeButton", "requestSeat"});
    Await([] { return IsShown("ready"); });
    Player().Tap("ready");
    AwaitMatch();

    // The first room in the backend's store serves as the one the link leads to.
    const JsonNode other = standin::hub::Room::All(*backend.Lock()).Members().front().value;
    const std::string otherId = other["id"].AsString();
    Device::Links().activated.Emit(
        Format("dravok://room/invite?roomId={}&deepLinkCode={}", otherId, other["linkCode"].AsString()));
    const auto joins = [&] { return backend.Requests("/api/match_hub/room/" + otherId + "/join-by-deeplink/").size(); };
    // Gives a join that is sent too early the time to show up before the count is checked.
    RunFor(1);
    AwaitReplies();
    EXPECT_EQ(joins(), 0u);

    PlayToTheEnd();
    // Back in the menu the waiting link is followed without a further tap: one join, and no popup
    // left that asks about it.
    Await([&] { return Scene::Name() == "Meta" && Services().lobbyNavigation->CurrentRoomId() == otherId; });
    EXPECT_EQ(joins(), 1u);
    EXPECT_FALSE(IsShown("ConfirmPopupView"));
}

TEST_F(RoomMatchTest, AnOwnerFillsHisTableNamesAGameMasterPaysForAllAndStarts) {
    Player().Tap("createRoomButton");
    Fill("roomNameInput", "میز ما");
    Play({"confirmBtn", "purchaseButton"});
    Player().WaitFor("RoomLobbyView");
    Await([] { return Lobby().TableJoinRequests().Count() == 8; });
    Play({"roomInspector", "requests/toggleHeader"});
    Picture("requests");
    // Starts at 2 because the owner is already seated, so accepting the eight requests takes the
    // table from 2 to 9. Each round waits until the last answer is through, or the next tap could
    // come while a request is still being sent.
    for (int seated = 2; seated <= 9; ++seated) {
        Player().Tap("acceptButton");
        Await([=] { return Lobby().TablePlayers().Count() == seated && !Lobby().IsRequestSending(); });
        if (seated != 3) continue;
        // Two who are ready are enough for the one offer to start.
        Await([] { return IsShown("ConfirmPopupView"); });
        Player().Back();
    }
    Player().Back();
    Player().Tap("playerSeats/avatarButton");
    Picture("menu");
    Player().Tap("ارتقا به ناظر");
    // The promoted player counts as ready without a tap of his own; the steps below rely on it.
    Await([] { return Lobby().Members().IsPlayerReady(Lobby().GodId()); });

    const int coins = Coins();
    Player().Tap("sponsor");
    Picture("pay");
    Player().Tap("آره");
    Player().WaitFor("RoomFeePaidView");
    Picture("paid");
    // Paying for the table takes 800 coins from the owner in one sum, before he gets ready
    // himself.
    EXPECT_EQ(Coins(), coins - 800);
    Player().Back();
    Player().Tap("ready");
    Picture("owner");
    // The second tap confirms the start in the popup opened by the first.
    Play({"startGameButton", "شروع بازی"});
    PlayTheMatchAndReturn();
    // The room is still his after the match, so returning must not turn him into a guest.
    EXPECT_TRUE(Lobby().IsLocalOwner());
}

}  // namespace
}  // namespace dezaz::rooms
