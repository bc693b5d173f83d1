#include "classic/agents/AIPortController.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/HostFlow.h"
#include "classic/model/AvatarManager.h"
#include "classic/roles/RoleModel.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/classic/DezazNakamaModel.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/support/EncryptionManager.h"

namespace dezaz::classic::live_session_test {
namespace {

using data::Field;
using foundation::ServiceLocator;
using realtime::AgentStatus;

// The client with the services of a gameplay session, beside three players who are bare connections.
class LiveSessionTest : public realtime::RealtimeTest {
protected:
    static constexpr int seats = 4;

    LiveSessionTest() {
        LoadPlayer();
        ServiceLocator::Find<realtime::AbstractMetaGameplayPort>().SetupANewGameplaySession(false);
    }

    static realtime::NakamaManager& Connection() { return ServiceLocator::Find<realtime::NakamaManager>(); }

    // The client comes last, and so is not the host.
    void Join() {
        for (int seat = 1; seat < seats; ++seat) AddPlayer().FindMatch(seats);
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.connection->IsConnected(); }));
        Settle();
        Connection().HandleNakamaActivityPrequesites(
            [] { Connection().Matchmaker().RequestToFindAMatch({seats, seats}); });
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.HasHeard(realtime::opcode::roomData); }));
        ASSERT_TRUE(RunUntil([] { return Connection().Presences().GetLobbySize() == seats; }));
        std::ranges::sort(players, {}, &realtime::TestPlayer::Seat);
        Field<data::LastMatchID>().SetValue(MatchId());

        session.emplace(seats, Connection().Presences().GetThisUserID(), AgentStatus::NonHost);
        GiveAgentPorts(Model());
        Connection().SendMessage_AsMatchState(realtime::opcode::sceneReady, {});
        for (const auto& player : players) player->Send(realtime::opcode::sceneReady);
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.HasHeard(realtime::opcode::startCommands); }));
    }

    GameModel& Model() const { return session->GetAgent(0).GetGame(); }
    HostFlow& Flow() const { return static_cast<HostFlow&>(Model().Flow()); }
    std::string PathOf(const char* request) const {
        return Format("/api/match/{}/{}/", Connection().Matchmaker().GetCleanedMatchID(), request);
    }
    bool ReturnsToTheMenu() {
        return RunUntil([] { return Scene::Name() == "Meta"; }) && Field<data::LastMatchID>().value.empty();
    }

    std::optional<MultipleAgentGameplayController> session;
};

TEST_F(LiveSessionTest, TheSessionsServicesSeatAnOfflineMatchThatStarts) {
    session.emplace(11);
    for (const auto& agent : session->GetAllAgents()) GiveAgentPorts(agent.GetGame());
    Model().StartGame();
    for (int frame = 0; frame < 2; ++frame) session->HandleCommands();
    EXPECT_NE(session->GetAgent(10).GetGame().playerController.GetPlayerIdByRole(RoleList::Brontick), nobody);
    EXPECT_TRUE(ServiceLocator::TryFind<AvatarManager>());
}

TEST_F(LiveSessionTest, TheNewHostsFirstCommandEndsTheWaitForHimAndTheOldOneCountsAsAway) {
    Join();
    service.CutPlayer(players[0]->uuid);
    ASSERT_TRUE(RunUntil([] { return data::Overlay().IsLoadingOverlayBeingShown(); }));
    EXPECT_EQ(Model().playerController.offlinesId, Seats{0});

    players[1]->Send(46, server::EncryptionManager::Encrypt(R"({"opCode":46,"nextGameState":4})"));
    ASSERT_TRUE(RunUntil([&] { return Model().commandManager.HasQueuedCommands(); }));
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());

    players[0]->Restart();
    players[0]->Join(Field<data::LastMatchID>().value);
    EXPECT_TRUE(RunUntil([&] { return Model().playerController.offlinesId.empty(); }));
}

TEST_F(LiveSessionTest, APlayerReturnsToTheMenuOnlyOnceTheServerHasLetHimGo) {
    Join();
    standIns.GetBackend().AnswerOnce(PathOf("kill"), standin::Reply::Refusal(500));
    Flow().SendKillRequest();
    ASSERT_TRUE(RunUntil([&] { return !standIns.GetBackend().Requests(PathOf("kill")).empty(); }));
    Settle();
    EXPECT_NE(Scene::Name(), "Meta");

    Flow().SendKillRequest();
    EXPECT_TRUE(ReturnsToTheMenu());
}

TEST_F(LiveSessionTest, AKickNamesThePlayerOfThatSeat) {
    Join();
    Model().playerController.players[2].user.uuid = Field<data::UUID>().value;
    Flow().SendKickRequest(2);
    EXPECT_TRUE(RunUntil([&] { return WasLogged("Kick Request Successful!"); }));
    Flow().SendKickRequest(1);
    EXPECT_TRUE(RunUntil([&] { return WasLogged("Kick Request Failed!"); }));
}

TEST_F(LiveSessionTest, AWatcherHasARoleWithoutASeatAndLeavesWithoutAskingTheServer) {
    Join();
    session.emplace(seats, 13, AgentStatus::Spectator);
    EXPECT_EQ(Model().playerController.GetMyRole().GetPlayerId(), 13);

    Field<data::LastFriendlyRoomName>().SetValue(MatchId());
    Flow().ExitSpectatorFromGamePlay();
    EXPECT_TRUE(ReturnsToTheMenu());
}

}  // namespace
}  // namespace dezaz::classic::live_session_test
