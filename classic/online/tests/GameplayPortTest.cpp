/*
 * Drives the meta game's port against a test service: finding a match, seating the players,
 * leaving, rejoining and running a friendly room. The first fixture stores an account and can
 * search for a match with other players. The second adds a connected friendly session and helpers
 * that let guests join a room and announce themselves. The session's objects live in the service
 * locator, so the tests look there to see what a step created or tore down. A session is set up
 * through the port before a search or a rejoin.
 */
#include "classic/model/GameDataManagers.h"
#include "classic/online/CustomMatch.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/LobbyManager.h"
#include "classic/online/LobbyNakamaModel.h"
#include "classic/online/ZevozIvozAdorividIroz.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/request/testing/EventRecorder.h"
#include "server/support/Utility.h"

namespace dezaz::classic {
namespace {

using data::Field;
using foundation::ServiceLocator;

class GameplayPortTest : public realtime::RealtimeTest {
protected:
    GameplayPortTest() {
        Field<data::UUID>().SetValue("me");
        Field<data::ID>().SetValue("7");
        Field<data::ProfileName>().SetValue("سارا");
    }

    // Looked up afresh on each call, because ending a session takes these objects out of the
    // locator and a kept reference would outlast them.
    static realtime::NakamaManager& Connection() { return ServiceLocator::Find<realtime::NakamaManager>(); }
    static DezazMetaGameplayDataHolder& Holder() { return ServiceLocator::Find<DezazMetaGameplayDataHolder>(); }

    void AddSearchingPlayers(int count) {
        const int version = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetNakamaVersion();
        for (int index = 0; index < count; ++index) {
            realtime::TestPlayer& player = AddPlayer();
            player.connection->HandleNakamaActivityPrequesites(
                [&player, version] { player.Matchmaker().RequestToFindAMatch({11, 11, version}); });
        }
    }

    // Runs until the match is found and all have joined; the port's six seconds are still to pass.
    void Search(decltype(&realtime::AbstractMetaGameplayPort::RequestToFindMatch) request, int otherPlayers) {
        // A failed ASSERT in here returns from Search alone; the calling test goes on with its
        // next line.
        port.SetupANewGameplaySession(false);
        (port.*request)([this](const std::string& id) { foundId = id; }, [this] { backDisabledAt = Time::Now(); });
        AddSearchingPlayers(otherPlayers);
        ASSERT_TRUE(RunUntilAll(
            [&](const auto& player) { return backDisabledAt && player.HasHeard(realtime::opcode::roomData); }));
        // The count takes in the client itself: with 10 others it has to reach 11.
        ASSERT_TRUE(RunUntil([&] { return Connection().Presences().GetLobbySize() == otherPlayers + 1; }));
        realTime.reset();
    }

    realtime::AbstractMetaGameplayPort& port = ServiceLocator::Find<realtime::AbstractMetaGameplayPort>();
    // Empty until the port reports that going back is disabled. The six seconds up to the found
    // callback are measured from this moment.
    std::optional<double> backDisabledAt;
    std::string foundId;
};

TEST_F(GameplayPortTest, FindsElevenPlayersSeatsThemAndTearsAllDown) {
    // Puts the client's clock 10,000 seconds ahead, so that a measured difference to the server's
    // time can be told from one that was never taken.
    Time::SetUtcNow(Time::UtcNow().AddSeconds(10'000));
    Search(&realtime::AbstractMetaGameplayPort::RequestToFindMatch, 10);
    ASSERT_TRUE(RunUntil([&] { return !foundId.empty(); }));
    EXPECT_NEAR(Time::Now() - *backDisabledAt, 6, 0.05);
    EXPECT_EQ(foundId + ".nakama-node-1", port.GetMatchId());
    // The hand-driven clock falls behind the service's on a busy machine.
    EXPECT_NEAR(server::Utility::GetServerTimeDifferenceInSeconds(), 10'000, 600);

    std::vector<realtime::RoomPlayerData> room{{"سارا", "3", 7, "me", realtime::ClanData{"ABC"}}};
    // The other players get nothing but their uuid, which is enough for the call below to accept
    // the room.
    for (const auto& player : players) room.push_back({.uuid = player->uuid});
    port.MakeThePlayersPresentationDataReadyForGameplay(room, false);
    const int seat = Connection().Presences().GetThisUserID();
    const realtime::PlayerData& me = Holder().GetPlayersData().at(seat);
    // The 7 of the room entry becomes the server id, while the user id is the seat in the match.
    // The clan given above does not reach the player's data.
    EXPECT_EQ(std::tuple(me.playerName, me.userId, me.serverId, me.clanData.has_value()),
              std::tuple("سارا", seat, 7, false));
    EXPECT_NO_THROW(classic::CurrentGameConfig());

    // Stored by hand, so that the test can show that this way of terminating leaves the id alone.
    // The rejoin further down needs it.
    Field<data::LastMatchID>().SetValue(port.GetMatchId());
    port.TerminateGameplaySession(false);
    EXPECT_TRUE(port.DoesUserHaveOngoingMatchIdCached());
    EXPECT_FALSE(ServiceLocator::TryFind<realtime::NakamaManager>() ||
                 ServiceLocator::TryFind<realtime::NakamaMatchmaker>() ||
                 ServiceLocator::TryFind<realtime::NakamaMatchPresenceManager>() ||
                 ServiceLocator::TryFind<realtime::GameplaySessionService>());
    EXPECT_FALSE(WasLogged(service.ServerKey()));

    // Search switched real time off; it is put back before the new session is set up and the match
    // is rejoined.
    realTime.emplace();
    port.SetupANewGameplaySession(false);
    bool isBack = false;
    port.RejoinPreviousMatch(Field<data::LastMatchID>().value, [&] { isBack = true; });
    // The returning player must get the old seat back, not just any free one.
    EXPECT_TRUE(RunUntil([&] { return isBack && Connection().Presences().GetThisUserID() == seat; }));
}

TEST_F(GameplayPortTest, MissingRoomDataLeadsBackToTheMenuAndAnEndedSessionFindsNothing) {
    Search(&realtime::AbstractMetaGameplayPort::RequestToFindMatch, 10);
    // One entry for a match of eleven: the other players have no room data, so the call throws.
    EXPECT_THROW(port.MakeThePlayersPresentationDataReadyForGameplay({{.uuid = "me"}}, false), Error);
    // A single refused player request must not keep the client from reaching the menu.
    standIns.GetBackend().AnswerOnce("/api/player/7/", standin::Reply::Refusal(503));
    Player().Tap("confirm");
    ASSERT_TRUE(RunUntil([] { return Scene::Name() == "Meta"; }));
    EXPECT_FALSE(ServiceLocator::TryFind<realtime::NakamaManager>());
    // Seven seconds outlast the six before the found callback, so a callback that survived its
    // session would show up in foundId.
    RunFor(7);
    EXPECT_EQ(foundId, "");
}

TEST_F(GameplayPortTest, TheGameMasterMovesIntoThePlayersMatch) {
    Field<data::MatchType>().SetValue(4);
    Field<data::AmIGod>().SetValue(true);
    // The eleven others fill seats 0 to 10, so the game master is the twelfth member and sits on
    // 11.
    Search(&realtime::AbstractMetaGameplayPort::GodModeRequestToFindMatch, 11);
    ASSERT_TRUE(RunUntil([&] { return !foundId.empty(); }));
    EXPECT_EQ(port.GetMatchId(), MatchId());
    EXPECT_EQ(Connection().Presences().GetThisUserID(), 11);
}

TEST_F(GameplayPortTest, AFailedRejoinWipesOnlyAStaleId) {
    port.SetupANewGameplaySession(false);
    Field<data::LastMatchID>().SetValue("gone");
    // The first join fails for a passing reason and the id stays cached. The second attempt gets
    // past that and names a match that does not exist, so the id is wiped.
    service.With([](auto& it) { it.FailNextJoin("Overloaded"); });
    for (const bool staysCached : {true, false}) {
        // Shown by hand before each attempt, since its disappearance is the sign that the failed
        // rejoin has been dealt with.
        data::Overlay().StartShowingLoadingOverlay();
        port.RejoinPreviousMatch("gone", [] { ADD_FAILURE(); });
        ASSERT_TRUE(RunUntil([] { return !data::Overlay().IsLoadingOverlayBeingShown(); }));
        EXPECT_EQ(port.DoesUserHaveOngoingMatchIdCached(), staysCached);
    }
}

TEST_F(GameplayPortTest, TheRoomVoiceSceneOpensWithoutASearchAndSparesTheStoredAccount) {
    Scene::Load("VeviVirezUrizudAdar");
    Step(2);
    // The 0 stands in the field's memory only. Reading the persistent data at the end of the test
    // brings the stored 7 back.
    EXPECT_EQ(Field<data::ID>().value, "0");
    EXPECT_TRUE(ServiceLocator::TryFind<DezazMetaGameplayDataHolder>());

    port.TerminateGameplayPhoton(true);
    EXPECT_FALSE(ServiceLocator::TryFind<realtime::GameplaySessionService>());
    Field<data::ID>().ReadPersistentData();
    EXPECT_EQ(Field<data::ID>().value, "7");
}

TEST_F(GameplayPortTest, TheWayHomeEndsTheSessionButTheRoomVoiceWayKeepsItsConnection) {
    LoadPlayer();
    port.SetupANewGameplaySession(false);
    Field<data::LastMatchID>().SetValue("running");
    // This way to the menu drops the gameplay data but keeps the connection and the cached match
    // id. The step to home further down ends both and is reported once.
    foundation::SceneController().ChangeSceneToMetaAfterGameplayPhoton(true);
    ASSERT_TRUE(RunUntil([] { return Scene::Name() == "Meta"; }));
    EXPECT_FALSE(ServiceLocator::TryFind<DezazMetaGameplayDataHolder>());
    EXPECT_TRUE(ServiceLocator::TryFind<realtime::NakamaManager>() && port.DoesUserHaveOngoingMatchIdCached());

    server::EventRecorder events;
    foundation::SceneController().ChangeMetaNavigationToHome(true);
    ASSERT_TRUE(RunUntil([] { return !ServiceLocator::TryFind<realtime::NakamaManager>(); }));
    EXPECT_FALSE(port.DoesUserHaveOngoingMatchIdCached());
    EXPECT_EQ(std::ranges::count(events.Take(), "ReturnToHomeEvent"), 1);
}

TEST_F(GameplayPortTest, WaitAndDoWaitsASecondLongerThanItIsTold) {
    realTime.reset();
    const double start = Time::Now();
    double waited = 0;
    Await(ServiceLocator::Find<ZevozIvozAdorividIroz>().WaitAndDo(2, [&] { waited = Time::Now() - start; }));
    EXPECT_NEAR(waited, 3, 0.1);
}

TEST_F(GameplayPortTest, ClearingTheCacheTakesTheCredentialsToo) {
    Field<data::PasswordToken>().SetValue("secret");
    LobbyManager::ClearCacheAll();
    realTime.reset();
    // After a restart the fields come from storage, so values that were cleared merely in memory
    // would return and fail the check.
    RestartClient();
    EXPECT_EQ(Field<data::UUID>().value + Field<data::PasswordToken>().value, "");
}

class FriendlyLobbyTest : public GameplayPortTest {
protected:
    // ASSERT cannot be used in a constructor. A failed connection is therefore only recorded, and
    // the test body still runs.
    FriendlyLobbyTest() {
        port.SetupANewGameplaySession(true);
        port.RequestToConnectToNakama({});
        EXPECT_TRUE(RunUntil([] { return Connection().IsConnected(); }));
    }

    static std::string RoomId() { return Field<data::LastFriendlyRoomName>().value; }
    // One word per member, each with a space after it: an owner who is not ready and a ready guest
    // give "owner* me+ ".
    static std::string Members() {
        std::string list;
        for (const realtime::RoomPlayerInfo& member : Holder().GetInLobbyPlayersData()) {
            list += Format("{}{}{} ", member.uuid, member.isHost ? "*" : "", member.isPlayerReady ? "+" : "");
        }
        return list;
    }
    bool AwaitMembers(const std::string& list) {
        return RunUntil([&] { return Members() == list; });
    }

    // The record says isHost whoever sends it, so a plain guest claims to be the host as well.
    static void Announce(const realtime::TestPlayer& guest, int opCode, bool isReady) {
        guest.Send(
            opCode,
            realtime::RoomPlayerInfo{.uuid = guest.uuid, .isHost = true, .isPlayerReady = isReady}.ToJson().Dump());
    }
    void Enter(realtime::TestPlayer& guest) {
        guest.Join(RoomId());
        ASSERT_TRUE(RunUntil([&] { return guest.joinOutcome.has_value(); }));
        Announce(guest, realtime::opcode::lobbyJoin, false);
        Settle();
    }
    realtime::TestPlayer& OpenRoomOfAnother(int size) {
        realtime::TestPlayer& owner = AddPlayer("owner");
        Await(owner.connection->Connect({}));
        // Stored before Enter is called, which reads the room's id from this field. With a size of
        // 1 the owner alone fills the room.
        Field<data::LastFriendlyRoomName>().SetValue(Await(owner.Matchmaker().CreateCustomMatch({.roomSize = size})));
        Enter(owner);
        return owner;
    }
};

TEST_F(FriendlyLobbyTest, FillsAndStarts) {
    const auto lobby = std::make_shared<CustomMatch>(realtime::GameScenario::Default, 12, std::nullopt);
    lobby->CreateCustomMatch({});
    ASSERT_TRUE(AwaitMembers("me* "));
    // The client holds seat 0 and the ten guests seats 1 to 10, so players[2] sits on 3. Its lost
    // session frees that seat, and the late guest gets it.
    for (int index = 0; index < 10; ++index) Enter(AddPlayer());
    players[2]->connection->KillTheSession();
    ASSERT_TRUE(RunUntil([] { return Holder().GetInLobbyPlayersData().size() == 10; }));
    Enter(AddPlayer("late"));
    EXPECT_EQ(players.back()->Seat(), 3);
    // The dead guest has to go, as it would never hear the start commands that the last check
    // awaits from all players.
    players.erase(players.begin() + 2);

    Connection().SendMessage_AsMatchState(realtime::opcode::lobbyId, "41");
    for (const auto& guest : players) Announce(*guest, realtime::opcode::lobbyReady, true);
    // The guests are ready, yet a start sent by one of them has no effect. The same op code from
    // the client, who opened the room, starts the match.
    players[0]->Send(realtime::opcode::lobbyStart);
    Settle();
    EXPECT_FALSE(players[1]->HasHeard(realtime::opcode::lobbyStarted));
    Connection().SendMessage_AsMatchState(realtime::opcode::lobbyStart, {});
    ASSERT_TRUE(RunUntil([] { return !Holder().GetPlayersData().empty(); }));

    EXPECT_EQ(Connection().Matchmaker().GetMatchmakingStatus(), realtime::NakamaMatchmakingStatus::Done);
    EXPECT_EQ(service.With([id = RoomId()](auto& it) { return it.MatchOf(id).BackendLobbyId(); }), 41);
    ASSERT_EQ(Holder().GetPlayersData().size(), 11u);
    EXPECT_EQ(Holder().GetPlayersData()[0].playerName, "سارا");
    // The data is indexed by seat, so the late guest is found at 3 although it joined last.
    EXPECT_EQ(Holder().GetPlayersData()[3].uuid, "late");
    // The client and its ten guests all report their scene ready before the start commands are
    // awaited.
    Connection().SendMessage_AsMatchState(realtime::opcode::sceneReady, {});
    for (const auto& guest : players) guest->Send(realtime::opcode::sceneReady);
    EXPECT_TRUE(
        RunUntilAll([](const realtime::TestPlayer& guest) { return guest.HasHeard(realtime::opcode::startCommands); }));
}

TEST_F(FriendlyLobbyTest, AGuestGetsReadyOutlivesTheOwnerAndLeavesWhenTheTimeIsOver) {
    realtime::TestPlayer& owner = OpenRoomOfAnother(2);
    LobbyNakamaModel hosts(Connection().Presences());
    Connection().Presences().RegisterCallBackForMatchPresenceLobbyUpdate(
        Bind(&hosts, &LobbyNakamaModel::MatchPresenceHasBeenUpdatedCallback));
    const auto lobby = std::make_shared<CustomMatch>();
    lobby->JoinCustomMatchLobby([&] { lobby->SendReadyStatusToNakamaServer(true); });
    ASSERT_TRUE(AwaitMembers("owner* me+ "));
    lobby->SendReadyStatusToNakamaServer(false);
    ASSERT_TRUE(AwaitMembers("owner* me "));
    // The client has just withdrawn its readiness, so even the owner's start fails.
    owner.Send(realtime::opcode::lobbyStart);
    ASSERT_TRUE(RunUntil([&] { return owner.HasHeard(realtime::opcode::startFailed); }));

    owner.connection->KillTheSession();
    ASSERT_TRUE(AwaitMembers("me "));
    // Seat 0 went with the owner, which leaves the client on seat 1 as the host.
    EXPECT_EQ(hosts.GetHostId(), 1);

    server::EventRecorder events;
    Field<data::LastFriendlyMatchID>().SetValue("12");
    // The hour passes at the service. The client then has to end its session by itself and forget
    // the friendly match id.
    service.Skip(3600);
    ASSERT_TRUE(RunUntil([] { return !ServiceLocator::TryFind<realtime::NakamaManager>(); }));
    EXPECT_EQ(events.Take(), std::vector<std::string>{"OnMatchTerminateEvent"});
    EXPECT_EQ(Field<data::LastFriendlyMatchID>().value, "");
}

TEST_F(FriendlyLobbyTest, TheOwnersListIsReadyEachTimeItFillsAndCountsNobodyTwice) {
    CustomMatch lobby(realtime::GameScenario::Default, 2, std::nullopt);
    std::string heard;
    lobby.ReadyToPlayEvent.Connect([&] { heard += "ready "; });
    lobby.JoinEvent.Connect([&](const realtime::RoomPlayerInfo& member) { heard += Format("+{} ", member.uuid); });
    lobby.LeaveEvent.Connect([&](const realtime::RoomPlayerInfo& member) { heard += Format("-{} ", member.uuid); });
    // The list holds two. The second "a" is heard but not counted, so "b" fills the list, and
    // ready comes before its join event. The second "b" finds the list already full and gives no
    // new ready. Once "a" has left, "c" fills it again.
    for (const char* uuid : {"a", "a", "b", "b"}) lobby.PublishRoomJoinEvent({uuid});
    lobby.PublishRoomLeaveEvent({"a"});
    lobby.PublishRoomJoinEvent({"c"});
    EXPECT_EQ(heard, "+a +a ready +b +b -a ready +c ");
}

TEST_F(FriendlyLobbyTest, AFullOrMissingRoomIsExplained) {
    OpenRoomOfAnother(1);
    const auto lobby = std::make_shared<CustomMatch>();
    lobby->JoinCustomMatchLobby([] { ADD_FAILURE(); });
    Player().WaitFor("اتاق پر شده است");

    // The same lobby object tries again, and its new message must take the place of the first one.
    Field<data::LastFriendlyRoomName>().SetValue("gone");
    lobby->JoinCustomMatchLobby([] { ADD_FAILURE(); });
    Player().WaitFor("اتاق مورد نظر وجود ندارد");
    Player().WaitUntilGone("اتاق پر شده است");
}

}  // namespace
}  // namespace dezaz::classic
