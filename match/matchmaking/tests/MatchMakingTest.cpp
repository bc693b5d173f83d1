#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/standin/Configuration.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/GameServerClient.h"
#include "match/link/Protocol.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/LinkMessages.h"
#include "match/matchmaking/FakeMatchMaker.h"
#include "match/matchmaking/MatchMakingPage.h"
#include "match/matchmaking/MatchMakingRequests.h"
#include "meta/matchentry/search/SearchPanel.h"
#include "meta/matchentry/testing/MatchEntryTest.h"
#include "standin/game/GameFront.h"
#include "standin/game/Lobbies.h"
#include "standin/game/rules/Match.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::match {
namespace {

using foundation::GamePages;
using foundation::GeneralStaticTexts::Confirm;
using standin::game::Lobbies;
namespace dialog = data::DialogTexts;

constexpr char joinPath[] = "/api/match/type/7/join_matchmaking/";

// Searches stay open by default, because SetUp gives the lobby 10,000 seconds. Tests that want a
// table call EnterMatch, which lowers this to 0.
struct MatchMakingTest : meta::MatchEntryTest {
    void SetUp() override { SetLobbySeconds(10'000); }

    // Replaces the settings as a whole, so any field not named here falls back to its default. The
    // fixed seed goes in again with each call.
    void SetLobbySeconds(double seconds) {
        backend.Lock()->Memory<standin::game::GameDesk>().settings = {.seed = 3, .lobbySeconds = seconds};
    }
    void PressPlay() { Choose({"withoutGodButton", "ServerAuthModeButton"}); }
    void Search() {
        PressPlay();
        Await([] { return Page() == GamePages::SERVER_AUTHORITATIVE_MATCHMAKING; });
    }
    // The 0 remains in force afterwards, so a later Search in the same test also gets its match at
    // once.
    void EnterMatch() {
        SetLobbySeconds(0);
        Search();
        AwaitTable();
    }
    void AwaitTable() {
        Expect(RunUntil(
                   [] {
                       const auto* root = Scene::Find<ServerAuthoritativeGameInitializer>();
                       // A ready scene is not enough: the player's own logical id must have
                       // reached the model too, or a test could act before its seat is known.
                       return root && root->IsReady() &&
                              root->GetMatchScene().Model().GetGameStateAttribute<MyLogicalIdAttribute>();
                   },
                   60),
               "There is no table: {}", Driver::Dump());
    }
    // The page and the backend's lobby are awaited together, since the client may be home before
    // its leave has reached the server. The further 3.5 seconds would bring out a late event that
    // drags the player off the home page.
    void ExpectHomeWithoutASearch() {
        Await([this] { return Page() == GamePages::HOME && !backend.Lock()->Memory<Lobbies>().Of(PlayerId()); });
        RunFor(3.5);
        EXPECT_TRUE(IsShown("shopTab"));
    }
    static GameServerConnectionService& Link() {
        return foundation::ServiceLocator::Find<GameServerConnectionService>();
    }

    standin::game::GameFront& front = standIns.Companion<standin::game::GameFront>("game");
};

// Runs seven ways out one after the other in the same session, each from a new search, so anything
// one of them leaves behind disturbs the next.
TEST_F(MatchMakingTest, EveryWayOutOfASearchLeadsHomeAndAllowsTheNext) {
    // Back is pressed first to show that it does not close the popup: the tap afterwards still
    // needs its button.
    const auto confirm = [this](const char* title) {
        Await([title] { return IsShown(title); });
        Player().Back();
        Player().Tap(Confirm);
    };
    const std::function<void()> waysOut[] = {
        [&] {
            RunFor(3);
            Player().Back();
            SavePicture("ServerSearch");
            EXPECT_EQ(
                Scene::Find<MatchMakingPage>()->GetObject().GetComponentInChildren<meta::SearchPanel>()->FoundCount(),
                1);
            Play({"leaveMatchmakingButton", Confirm});
        },
        [&] {
            backend.Lock()->Sockets(Lobbies::socketSpace).Cut(PlayerId()),
                confirm(dialog::message_SocketDisconnectInMatchMaking);
        },
        [&] { front.Cut(PlayerId()), confirm(dialog::message_SocketDisconnectInMatchMaking); },
        [&] { Global<Application>().pausedChanged.Emit(true), Global<Application>().pausedChanged.Emit(false); },
        [&] { RunFor(60), confirm(dialog::title_MatchmakingTookTooLong); },
        [&] {
            // Only the client is told of a match here, and no game server has made one. The leave
            // button goes, as after a real match, but the scene never comes, and the wait for it
            // has to end in the popup.
            backend.Lock()->Sockets(Lobbies::socketSpace).ToPlayer(PlayerId(), "match_made_broadcast");
            Await([] { return !IsShown("leaveMatchmakingButton"); });
            RunFor(25);
            confirm(dialog::title_matchNotSetup);
        },
        [&] { Play({"leaveMatchmakingButton", Confirm}); },
    };
    // Set before the start, so the first configuration the game can load already has it. The
    // RunFor(60) case depends on this value; the other cases end sooner by their own means.
    SetConfigurationEntry(*backend.Lock(), "matchmaker_socket_config", {{"matchmaker_timeout", 1}});
    StartAtHome();
    for (const auto& leave : waysOut) {
        Search();
        leave();
        ExpectHomeWithoutASearch();
    }
}

// Each row pairs a reply with whether the player is told of it. The 208 and the 202 with an empty
// ticket send him home silently; an unexpected 200, a body that is not JSON and a 500 show the
// popup.
TEST_F(MatchMakingTest, ARefusedJoinLeavesThePlayerAtHome) {
    const std::pair<standin::Reply, bool> refusals[] = {{{208, "{}"}, false},
                                                        {{202, R"({"ticket":{}})"}, false},
                                                        {{200, "{}"}, true},
                                                        {{202, "<html>"}, true},
                                                        {{500, ""}, true}};
    StartAtHome();
    for (size_t count = 0; const auto& [reply, isTold] : refusals) {
        backend.AnswerOnce(joinPath, reply);
        PressPlay();
        ++count;
        // Requests add up over the rows, so the third row waits for three of them. Without this
        // wait the checks below could run before the refusal has arrived.
        Await([&] { return backend.Requests(joinPath).size() == count; });
        RunFor(1);
        EXPECT_EQ(IsShown(dialog::title_internetIsntConnected), isTold) << count;
        if (isTold) Player().Back();
        ExpectHomeWithoutASearch();
    }
    EXPECT_EQ(backend.Requests(joinPath).back().queryText, "team=player&version=121");
}

TEST_F(MatchMakingTest, ASearchWithoutOneOfItsTwoServersTellsThePlayerAndCanBeTriedAgain) {
    StartAtHome();
    const auto pressPlayInVain = [this] {
        PressPlay();
        Await([] { return IsShown(dialog::title_internetIsntConnected); });
        Player().Back();
        ExpectHomeWithoutASearch();
        // No join may be sent while either server is out of reach, or the player would sit in a
        // lobby he cannot follow.
        EXPECT_TRUE(backend.Requests(joinPath).empty());
    };
    // Breaks one address at a time and restores it before the next round, so each round shows that
    // its own server is needed. The link is dropped first, because one that is still open would
    // not need the game server's address.
    for (auto* address : std::initializer_list<data::StringDataField*>{&data::Field<data::MatchmakerSocketUrl>(),
                                                                       &data::Field<data::GameServerIp>()}) {
        Link().DisconnectAsync();
        const std::string served = address->value;
        address->SetValue("http://127.0.0.1:9");
        pressPlayInVain();
        address->SetValue(served);
    }
    // Proves that the failed attempts have left nothing that blocks a search.
    Search();
}

TEST_F(MatchMakingTest, WhoLosesTheLinkIsPutBackIntoHisMatchAndCanPlayAnother) {
    StartAtHome();
    EnterMatch();
    const std::string firstMatch = data::Field<data::ZuraMatchId>().value;
    // Three losses: a cut connection, a pause of the application, and a server that stays
    // connected but no longer answers.
    const std::function<void()> losses[] = {
        [&] { front.Cut(PlayerId()); },
        [&] { Global<Application>().pausedChanged.Emit(true), Global<Application>().pausedChanged.Emit(false); },
        [&] { front.isSilent = true; },
    };
    for (const auto& lose : losses) {
        // The message holds nothing but a type name. The player must still be in his match 12
        // seconds later, before the loss itself begins.
        front.SendBytes(PlayerId(), R"({"typeName":"Frameworks.Contract._Shared.Pang"})");
        RunFor(12);
        ASSERT_TRUE(GameServerClient::IsInMatchScene());
        lose();
        // The condition also acts: at each poll without a link it sends a request, like a player
        // who goes on tapping, until the home scene has loaded.
        const auto tapsOnUntilHome = [] {
            if (!Link().GetClient()->IsConnected()) Link().SendGeneralRequest(JoinToChatRoomRequest{});
            return Scene::Name() == "Meta";
        };
        ASSERT_TRUE(RunUntil(tapsOnUntilHome));
        // Must come before AwaitTable, since a silent server could not put the player back. After
        // the other two losses it changes nothing.
        front.isSilent = false;
        AwaitTable();
        EXPECT_EQ(data::Field<data::ZuraMatchId>().value, firstMatch);
    }

    const MatchScene& scene = Scene::Find<ServerAuthoritativeGameInitializer>()->GetMatchScene();
    const int me = front.LatestMatch()->GetTable().seats.Humans().at(0);
    // Leaves the match for good, unlike the losses above. That is why the stored match id empties
    // and the next match gets a new one.
    scene.Server().SendRequest(ExitGameRequestModel{{me}});
    Link().DisconnectAsync();
    AwaitMainMenu();
    ASSERT_TRUE(RunUntil([] { return data::Field<data::ZuraMatchId>().value.empty(); }));
    RunFor(3.1);
    EnterMatch();
    EXPECT_NE(data::Field<data::ZuraMatchId>().value, firstMatch);
    // Neither the access token nor the client's guid may show up in the log, even after all these
    // reconnects.
    EXPECT_FALSE(WasLogged(data::Field<data::AccessToken>().value));
    EXPECT_FALSE(WasLogged(data::Field<data::ClientGuid>().value));
}

TEST_F(MatchMakingTest, ASearchCanBeLookedInto) {
    StartAtHome();
    Search();
    const std::vector<std::string> waiting = Await(MatchMakingRequests::GetMatchInfo());
    const std::string me = backend.Lock()->players.Get(PlayerId())["uuid"].AsString();
    EXPECT_EQ(std::ranges::count(waiting, me), 1);

    Player().PressKey(Key::A);
    EXPECT_TRUE(WasLogged("socket io connection : "));
}

// Join is not awaited, so IsInMatchmaking is read as soon as the call returns: without a link it
// must stay false, with one it must already be true. The match is then announced by a message over
// the link, not by the lobby's socket.
TEST_F(MatchMakingTest, AGameServerThatMakesMatchesItselfIsJoinedOverTheLink) {
    StartAtHome();
    const auto maker = std::make_shared<FakeMatchMaker>(Scene::Find<MatchMakingPage>());
    Link().DisconnectAsync();
    maker->Join("", "");
    EXPECT_FALSE(maker->IsInMatchmaking());

    Link().ConnectAsync();
    Await([] { return Link().GetClient()->IsConnected(); });
    maker->Join("", "");
    EXPECT_TRUE(maker->IsInMatchmaking());
    Await([] { return IsShown("leaveMatchmakingButton"); });
    front.SendBytes(PlayerId(),
                    Protocol::PackMessage(Message::Bare(FakeMatchMade{"11111111-2222-3333-4444-555555555555"})));
    Await([] { return !IsShown("leaveMatchmakingButton"); });
}

// The server falls silent before the token goes out, so the scene opens but gets no answers.
// Nothing is shown after 115 seconds, yet the button is there after 122, which puts the giving up
// between the two.
TEST_F(MatchMakingTest, AMatchThatNeverStartsIsGivenUp) {
    StartAtHome();
    Search();
    Await([] { return Link().GetClient()->IsConnected(); });
    RunFor(1);
    front.isSilent = true;
    const std::string guid = "11111111-2222-3333-4444-555555555555";
    front.SendBytes(PlayerId(), Protocol::PackMessage(Message::Bare(ClientMatchToken{guid, guid})));
    ASSERT_TRUE(RunUntil(GameServerClient::IsInMatchScene));
    RunFor(115);
    EXPECT_FALSE(IsShown("متوجه شدم"));
    RunFor(7);
    Player().Tap("متوجه شدم");
    EXPECT_TRUE(RunUntil([] { return Scene::Name() == "Meta"; }));
}

// The token repeats the current match id and guid. The first initializer's Ref turns empty once
// its scene is gone, which proves that the table was really built anew.
TEST_F(MatchMakingTest, ATokenDuringAMatchOpensTheTableAnewOverTheSameLink) {
    StartAtHome();
    EnterMatch();
    const Ref<ServerAuthoritativeGameInitializer> first = Scene::Find<ServerAuthoritativeGameInitializer>();
    const ClientMatchToken token{data::Field<data::ZuraMatchId>().value, data::Field<data::ClientGuid>().value};
    front.SendBytes(PlayerId(), Protocol::PackMessage(Message::Bare(token)));
    ASSERT_TRUE(RunUntil([&] { return !first; }));
    // Expected to run out: for 15 seconds neither the match scene nor the link may be lost, not
    // even for a moment.
    EXPECT_FALSE(
        RunUntil([] { return !GameServerClient::IsInMatchScene() || !Link().GetClient()->IsConnected(); }, 15));
    AwaitTable();
}

// The first calls are not awaited, so they overlap. Were a disconnect to run late, it would end
// the link within the two seconds before the check.
TEST_F(MatchMakingTest, ConnectsAndDisconnectsRunInTheOrderAsked) {
    StartAtHome();
    Link().DisconnectAsync();
    Link().ConnectAsync();
    Await(Link().ConnectAsync());
    RunFor(2);
    EXPECT_TRUE(Link().GetClient()->IsConnected());

    Link().DisconnectAsync();
    // Changed between the disconnect and the connect, so the new connection has to present the
    // forged token. Awaiting a refused connect still returns normally; the refusal shows in
    // IsConnected and the log.
    data::Field<data::AccessToken>().SetValue("forged");
    Await(Link().ConnectAsync());
    EXPECT_FALSE(Link().GetClient()->IsConnected());
    EXPECT_TRUE(WasLogged("Connection failed: Disconnected: Kicked"));
}

}  // namespace
}  // namespace dezaz::match
