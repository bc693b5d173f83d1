#include "classic/agents/AIPortController.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/HostFlow.h"
#include "classic/model/AvatarManager.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/roles/RoleModel.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "classic/views/CardConfigs.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/OwnPlayerId.h"
#include "engine/gfx/Sprite.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/testing/RealtimeTest.h"
#include "server/support/EncryptionManager.h"
#include "standin/books/MatchBooks.h"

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

    // Seats go by the order of joining. The client's join is held back, so that he comes last and is not the host.
    void Join() {
        // The search starts from inside the callback, once the connection's prerequisites have
        // been met.
        Connection().HandleNakamaActivityPrequesites(
            [] { Connection().Matchmaker().RequestToFindAMatch({seats, seats}); });
        ASSERT_TRUE(RunUntil([&] { return WasLogged("TICKET:"); }));
        service.Hold(Field<data::UUID>().value);
        for (int seat = 1; seat < seats; ++seat) AddPlayer().FindMatch(seats);
        // The three others must see a lobby of 3 before the client's join is released. That gives
        // them seats 0 to 2 and leaves seat 3 to the client.
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.Presences().GetLobbySize() == seats - 1; }));
        service.Release(Field<data::UUID>().value);
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.HasHeard(realtime::opcode::roomData); }));
        ASSERT_TRUE(RunUntil([] { return Connection().Presences().GetLobbySize() == seats; }));
        // From here on players[n] sits in seat n, so players[0] is the host. The tests rely on
        // this when they cut or speak for a seat.
        std::ranges::sort(players, {}, &realtime::TestPlayer::Seat);
        // ReturnsToTheMenu looks for this field to be emptied, which proves something only if it
        // was filled before.
        Field<data::LastMatchID>().SetValue(MatchId());
        standin::MatchBooks(*standIns.GetBackend().Lock())
            .Open(Connection().Matchmaker().GetCleanedMatchID(), 1, {{data::OwnPlayerId()}});

        // The client's own id is read from the presences, so the session can be built only after
        // the lobby is complete.
        session.emplace(seats, Connection().Presences().GetThisUserID(), AgentStatus::NonHost);
        GiveAgentPorts(Model());
        // All four players report that their scene is ready, and only then does the test wait for
        // the start commands.
        Connection().SendMessage_AsMatchState(realtime::opcode::sceneReady, {});
        for (const auto& player : players) player->Send(realtime::opcode::sceneReady);
        ASSERT_TRUE(RunUntilAll([](const auto& player) { return player.HasHeard(realtime::opcode::startCommands); }));
    }

    // The session must have been emplaced, by Join or by the test itself, before this or Flow is
    // called.
    GameModel& Model() const { return session->GetAgent(0).GetGame(); }
    HostFlow& Flow() const { return static_cast<HostFlow&>(Model().Flow()); }
    std::string PathOf(const char* request) const {
        return Format("/api/match/{}/{}/", Connection().Matchmaker().GetCleanedMatchID(), request);
    }
    // The field is read once, right after the scene has changed, so it must have been cleared by
    // then.
    bool ReturnsToTheMenu() {
        return RunUntil([] { return Scene::Name() == "Meta"; }) && Field<data::LastMatchID>().value.empty();
    }

    // Empty until a test or Join fills it. A further emplace destroys the earlier session first,
    // and references into its models go with it.
    std::optional<MultipleAgentGameplayController> session;
};

TEST_F(LiveSessionTest, TheSessionsServicesSeatAnOfflineMatchThatStarts) {
    session.emplace(11);
    for (const auto& agent : session->GetAllAgents()) GiveAgentPorts(agent.GetGame());
    Model().StartGame();
    for (int frame = 0; frame < 2; ++frame) session->HandleCommands();
    // StartGame was called on agent 0, but the question goes to agent 10. A holder of the role
    // there shows that the deal has reached another agent's model.
    EXPECT_NE(session->GetAgent(10).GetGame().playerController.GetPlayerIdByRole(RoleList::Brontick), nobody);
}

TEST_F(LiveSessionTest, AModelOfTheSessionHasACardForEveryRoleAndLastMove) {
    session.emplace(11);
    const GameConfig& config = Model().Config();
    // Some of these configs are dereferenced below, so a missing one has to end the test here.
    ASSERT_TRUE(config.roleCardsConfig && config.lastMoveConfig && config.inGameStaticConfigs &&
                config.nightActionOption && config.rolesActionPopupConfig && config.moderatorTextConfig);
    for (const RoleList role : config.roleConfig.GetAllRoles(12)) {
        // A card without a front image counts as missing.
        const auto isHis = [role](const RoleCard& card) { return card.role == role && card.frontImage; };
        EXPECT_TRUE(FindIf(config.roleCardsConfig->roles, isHis)) << EnumName(role);
    }
    for (const LastMove move : Model().playerController.lastMoveModel.availableLastMoves)
        EXPECT_TRUE(config.lastMoveConfig->GetLastMoveDetail(move).icon) << EnumName(move);
    EXPECT_TRUE(config.inGameStaticConfigs->GetDezazHat(RoleList::Brontick));
}

TEST_F(LiveSessionTest, TheAvatarManagerKnowsWhatWasBoughtAndFindsBuiltInPictures) {
    auto& avatars = ServiceLocator::Find<AvatarManager>();
    EXPECT_FALSE(avatars.IsSet());
    avatars.SetPurchaseAvatars({3, 8});
    EXPECT_TRUE(avatars.IsSet());
    EXPECT_TRUE(avatars.IsPurchasedThisAvatar(8));
    EXPECT_FALSE(avatars.IsPurchasedThisAvatar(4));
    EXPECT_TRUE(AvatarManager::GetSpriteByTypeAndId("", "icons/coin"));
    // The picture's id is the same as in the call before, so it is the type that makes this one
    // fail.
    EXPECT_FALSE(AvatarManager::GetSpriteByTypeAndId("full_man", "icons/coin"));
}

TEST_F(LiveSessionTest, TheScreenHearsHowManyAreWatching) {
    struct Counter final : MatchScreenHooks {
        void ShowWatcherCount(int count) override { shown = count; }
        // No real count is -1, so a 1 or a 0 seen later must have come through the hook.
        int shown = -1;
    };
    Join();
    const auto counter = std::make_shared<Counter>();
    Model().screen = counter;

    // The watcher joins by the match's id and not through matchmaking, as a fifth connection
    // beside the four seats.
    AddPlayer("watcher").Join(MatchId());
    EXPECT_TRUE(RunUntil([&] { return counter->shown == 1; }));
    service.CutPlayer("watcher");
    EXPECT_TRUE(RunUntil([&] { return counter->shown == 0; }));
}

TEST_F(LiveSessionTest, TheClientThatBecomesHostGoesOnFromTheOldHostsLastCommand) {
    Join();
    using enum RoleList;
    // One role for each of the four seats, dealt on the client's model alone, since the other
    // players are bare connections.
    Model().gameLogicController.AssignRoles({Brontick, Doctor, Detective, NormalCitizen1});
    Model().Checker().SetCurrentGameState(GameStates::DaySpeaking);
    // The command is built and stamped by the client's own flow but sent by seat 0, so that it
    // reaches him as the host's.
    const Command<EndOfTheIntroNightCommandData> last(Model(), Flow().Stamp(EndOfTheIntroNightCommandData{}));
    players[0]->Send(static_cast<int>(last.GetOpCode()), server::EncryptionManager::Encrypt(last.ToString()));
    ASSERT_TRUE(RunUntil([&] { return Model().commandManager.HasQueuedCommands(); }));
    // The command has only been queued so far. It must run, so that the client has a last step to
    // go on from.
    Model().commandManager.HandleCommands();

    realtime::TestPlayer& watcher = AddPlayer("watcher");
    watcher.Join(MatchId());
    ASSERT_TRUE(RunUntil([&] { return watcher.joinOutcome.has_value(); }));
    // Emptied before the host is cut, so that a command found here later was sent after this
    // point.
    watcher.commands.clear();
    // Cuts seats 0, 1 and 2. The client in seat 3 is then the only seated player left to become
    // host.
    for (int seat = 0; seat < seats - 1; ++seat) service.CutPlayer(players[seat]->uuid);

    // His step has gone out, come back to him and been taken as the host's.
    EXPECT_TRUE(RunUntil([&] {
        // The condition runs the queue as well, because the client's own command has to be
        // executed after it returns before it can be found.
        Model().commandManager.HandleCommands();
        return !watcher.commands.empty() && Model().commandManager.FindTodaysCommand(0, OpCode::ActivateVoice);
    }));
    EXPECT_TRUE(session->GetAgent(0).IsHost());
    // A text that the client refused on the way would be counted here.
    EXPECT_EQ(Model().Strategy().droppedTexts, 0);
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
}

TEST_F(LiveSessionTest, TheNewHostsFirstCommandEndsTheWaitForHimAndTheOldOneCountsAsAway) {
    Join();
    service.CutPlayer(players[0]->uuid);
    ASSERT_TRUE(RunUntil([] { return data::Overlay().IsLoadingOverlayBeingShown(); }));
    EXPECT_EQ(Model().playerController.offlinesId, Seats{0});

    // Seat 1 is next in line after seat 0. The text repeats the opcode under which it is sent.
    players[1]->Send(46, server::EncryptionManager::Encrypt(R"({"opCode":46,"nextGameState":4})"));
    ASSERT_TRUE(RunUntil([&] { return Model().commandManager.HasQueuedCommands(); }));
    // The test has not run the queue since the command came in, so its arrival alone must have
    // closed the overlay.
    EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());

    players[0]->Restart();
    // LastMatchID still holds the id stored by Join, so the old host comes back to the same match.
    players[0]->Join(Field<data::LastMatchID>().value);
    EXPECT_TRUE(RunUntil([&] { return Model().playerController.offlinesId.empty(); }));
}

TEST_F(LiveSessionTest, APlayerReturnsToTheMenuOnlyOnceTheServerHasLetHimGo) {
    Join();
    // Only one request gets this refusal. The second kill request below gets the backend's usual
    // answer.
    standIns.GetBackend().AnswerOnce(PathOf("kill"), standin::Reply::Refusal(500));
    Flow().SendKillRequest();
    // The request must have gone out, its answer come back and two more steps passed. Otherwise
    // the check that the client is still in the match would pass merely because nothing had
    // happened yet.
    ASSERT_TRUE(RunUntil([&] { return !standIns.GetBackend().Requests(PathOf("kill")).empty(); }));
    ASSERT_TRUE(RunUntil([] { return HttpClient::PendingCount() == 0; }));
    Step(2);
    EXPECT_NE(Scene::Name(), "Meta");

    Flow().SendKillRequest();
    EXPECT_TRUE(ReturnsToTheMenu());
}

TEST_F(LiveSessionTest, AKickNamesThePlayerOfThatSeat) {
    Join();
    // Seat 2 gets the client's own uuid and seat 1 keeps what it had. One kick succeeds and the
    // other fails, which shows that the request carries the uuid of the seat it was asked for.
    Model().playerController.players[2].user.uuid = Field<data::UUID>().value;
    Flow().SendKickRequest(2);
    EXPECT_TRUE(RunUntil([&] { return WasLogged("Kick Request Successful!"); }));
    Flow().SendKickRequest(1);
    EXPECT_TRUE(RunUntil([&] { return WasLogged("Kick Request Failed!"); }));
}

TEST_F(LiveSessionTest, AWatcherHasARoleWithoutASeatAndLeavesWithoutAskingTheServer) {
    Join();
    // Replaces the session made by Join. The id 13 lies outside seats 0 to 3, yet a role must be
    // found for it.
    session.emplace(seats, 13, AgentStatus::Spectator);
    EXPECT_EQ(Model().playerController.GetMyRole().GetPlayerId(), 13);

    Field<data::LastFriendlyRoomName>().SetValue(MatchId());
    Flow().ExitSpectatorFromGamePlay();
    EXPECT_TRUE(ReturnsToTheMenu());
}

}  // namespace
}  // namespace dezaz::classic::live_session_test
