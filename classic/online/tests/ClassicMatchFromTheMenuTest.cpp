#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/Snapshot.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/testing/TablePlayer.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/testing/AgentsTest.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "realtime/link/testing/TestPlayer.h"
#include "server/support/EncryptionManager.h"
#include "social/hub/link/SocketIOManager.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::classic {
namespace {

struct ClassicMatchFromTheMenuTest : meta::AgentsTest {
    void SitDownWithAgents(std::initializer_list<std::string_view> choices = {"withoutGodButton", "nakamaModeButton"}) {
        StartWithAgents();
        coinsBefore = Coins();
        Choose(choices);
        const OutsideWork realTime;
        ASSERT_TRUE(RunUntil([this] { return crew.Step(), IsShown("board11"); }, 60)) << Driver::Dump();
    }

    GameModel& AgentsCopy() const { return *crew.Agents().front()->Model(); }
    OpCode RunningStep() const { return AgentsCopy().Strategy().rejoinHandler.RunningStep().front()->GetOpCode(); }
    std::string MatchUuid() const { return crew.Agents().front()->Connection().Matchmaker().GetCleanedMatchID(); }
    std::string MatchId() const { return MatchUuid().append(realtime::nodeSuffix); }

    void ExpectTheXpThatWasCredited() {
        int xp = 0;
        for (const ActXpDto& act : Screen()->Model().MatchResultActs.ActXp) xp += act.maturity;
        EXPECT_TRUE(IsShown(Format("{}{} XP", xp < 0 ? "-" : "+", PersianNumber(std::abs(xp)))));
        EXPECT_EQ(backend.Lock()->players.Get(PlayerId())["maturity"].AsInt(), std::max(xp, 0));
    }

    int coinsBefore = 0;
};

TEST_F(ClassicMatchFromTheMenuTest, APersonPlaysAgainstAgentsOverTheRealtimeServiceAndComesHome) {
    SitDownWithAgents();
    EXPECT_EQ(Coins(), coinsBefore - 50);
    TablePlayer person(*engine);
    ASSERT_TRUE(person.PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();

    for (const char* expected : {"skipButton", "like", "votePresenter", "Popup_NightEventsLog"})
        EXPECT_TRUE(person.seen.contains(expected)) << expected;
    RunFor(2.5);
    SavePicture("ClassicResult");
    ExpectTheXpThatWasCredited();
    Player().Tap("matchXpItemPresentation");
    Player().WaitFor("شرکت در بازی");
    RunFor(6);
    SavePicture("ClassicResult-xp");
    Player().Back();
    RunFor(1);
    const bool hasWon = data::Field<data::LastMatchResult>().value;
    EXPECT_EQ(Coins(), coinsBefore - 50 + (hasWon ? 100 : 10));
    EXPECT_EQ(meta::season::SeasonPass().RetrieveSeasonPass()->model.score, hasWon ? 40 : 15);

    Play({"chatButton"});
    Fill("inputField", "خسته نباشید");
    Play({"Popup_FriendlyChat/send"});
    WatchUntil([] { return IsShown("MessagePresenter"); }, 10);
    RunFor(1);
    SavePicture("ClassicChat");
    Player().Back();
    social::SocialSocket().DisconnectSocket();
    Play({"continueButton"});
    AwaitMainMenu();
    EXPECT_EQ(data::Field<data::LastMatchID>().value, "");
    const OutsideWork connecting;
    EXPECT_TRUE(RunUntil([] { return social::SocialSocket().Connected(); }));
}

TEST_F(ClassicMatchFromTheMenuTest, TheHostLeavesAgainAndAgainAndFindsTheTableAsTheOthersSeeIt) {
    SitDownWithAgents();
    for (const OpCode step :
         {OpCode::ActivateVoice, OpCode::WaitForInitialVote, OpCode::WaitForFirstPartOfTheNightAction}) {
        WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == step; });
        LeaveAndComeBack();
        WatchUntil(IsAtTheTable, 90);
        const double later = Time::RealNow() + 6;
        WatchUntil([&] { return Time::RealNow() > later; });
        SavePicture(Format("ClassicReturn-{}-{}", AgentsCopy().dayCounter, static_cast<int>(step)));
        const GameModel& mine = Screen()->Model();
        EXPECT_EQ(mine.playerController.spectatorsId, AgentsCopy().playerController.spectatorsId);
        EXPECT_EQ(mine.dayCounter, AgentsCopy().dayCounter);
        EXPECT_FALSE(mine.Strategy().AmIHost());
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
    }
}

TEST_F(ClassicMatchFromTheMenuTest, AGameMasterGetsElevenPlayersAndIsPaidAtTheEnd) {
    SitDownWithAgents({"withGodButton", "nakamaModeButton", "godButton"});
    const int afterFee = Coins();
    EXPECT_EQ(afterFee, coinsBefore - 150);
    WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == OpCode::ActivateVoice; });
    LeaveAndComeBack();
    WatchUntil(IsAtTheTable, 90);
    RunFor(1);
    SavePicture("ClassicReturn-god");
    ASSERT_TRUE(TablePlayer(*engine).PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();
    EXPECT_GT(Coins(), afterFee);
    EXPECT_TRUE(standin::MatchBooks(*backend.Lock()).Find(MatchUuid()).Dump().find(R"("win")") != std::string::npos)
        << "an agent has been the host since, and tells of the acts too";
}

TEST_F(ClassicMatchFromTheMenuTest, APlayerSitsUnderAnAgentAsGameMasterAndIsKickedByHim) {
    SitDownWithAgents({"withGodButton", "nakamaModeButton", "playerButton"});
    WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == OpCode::ActivateVoice; });
    const int mySeat = Screen()->Model().playerController.myId;
    for (const auto& agent : crew.Agents()) {
        GameModel& copy = *agent->Model();
        if (copy.playerController.myId == copy.playerController.GetGodId())
            copy.Strategy().HandleSendingGodAction(GodAction::InstantKick, mySeat);
    }
    WatchUntil([] { return IsShown("تو از بازی بیرون رفتی"); }, 20);
    WatchUntil([&] { return !AgentsCopy().playerController.IsPlayerInGame(mySeat); }, 5);
}

TEST_F(ClassicMatchFromTheMenuTest, AWatcherFollowsARunningMatchByItsLink) {
    StartWithAgents();
    service.With([](auto& it) { it.MakeMatchOfAgents(/*needsGameMaster=*/true); });
    WatchUntil([&] { return !crew.IsEmpty() && crew.Agents().front()->Model() && AgentsCopy().dayCounter == 1; });
    Device::Links().activated.Emit("dravok://game?spectate_match?match!" + MatchId());
    WatchUntil(IsAtTheTable, 120);
    RunFor(1);
    SavePicture("ClassicWatcher");
    EXPECT_TRUE(Screen()->Boards().AmIWatching());
    WatchUntil([] { return Screen()->Model().isNight; });
    EXPECT_EQ(Screen()->Model().playerController.spectatorsId, AgentsCopy().playerController.spectatorsId);
}

TEST_F(ClassicMatchFromTheMenuTest, UnreadableSnapshotsLeadToTheMenuAndLeaveTheWayBackOpen) {
    SitDownWithAgents();
    WatchUntil([&] { return Screen()->Model().playerController.GetRole(0); });
    const int mySeat = Screen()->Model().playerController.myId;
    LeaveAndComeBack();
    // With the clock standing, or he would be back before the new host is held.
    for (int tries = 0; tries < 3000 && AgentsCopy().Strategy().GetHostId() == mySeat; ++tries)
        Exchange(), engine->Step(0);
    const std::string host = AgentsCopy().playerController.players[AgentsCopy().Strategy().GetHostId()].playerData.uuid;
    service.Hold(host);
    WatchUntil([] { return Screen(); }, 60);

    for (const std::string& state : {std::string("damaged"), CompressAndEncodeToBase64(std::string(9'000'000, ' '))}) {
        const Command<SendGameDataCommandData> snapshot(AgentsCopy(), {.gameData = state, .rejoinedUserId = mySeat});
        service.Inject(MatchId(), static_cast<int>(snapshot.GetOpCode()),
                       server::EncryptionManager::Encrypt(snapshot.ToString()), host);
        for (int frame = 0; frame < 3; ++frame) Exchange(), Step();
    }
    Player().WaitFor(data::DialogTexts::message_ConnectionProblem, 2);
    RunFor(0.5);
    Player().Tap("confirm");
    WatchUntil([] { return !Screen(); }, 10);
    EXPECT_EQ(data::Field<data::LastMatchID>().value, MatchId());

    service.Release(host);
    WatchUntil(IsAtTheTable, 90);
}

TEST_F(ClassicMatchFromTheMenuTest, APauseBetweenTheFindAndTheSceneLeavesThePlayerAtHome) {
    StartWithAgents();
    SearchClassicMatch();
    {
        const OutsideWork realTime;
        const auto isFound = [] {
            return meta::OrdinaryJoinFlow().GetJoinFlowState() == meta::MatchJoinFlowState::ReadyToEnterTheMatch;
        };
        ASSERT_TRUE(RunUntil([&] { return crew.Step(), isFound(); }, 60));
    }
    Global<Application>().pausedChanged.Emit(true);
    Step();
    Global<Application>().pausedChanged.Emit(false);
    RunFor(9);
    EXPECT_EQ(Scene::Name(), "Meta");
    EXPECT_TRUE(IsShown("شروع بازی"));
    EXPECT_FALSE(foundation::ServiceLocator::TryFind<realtime::NakamaManager>());
}

TEST_F(ClassicMatchFromTheMenuTest, AgentsFillALobbyAndAreReadyForItsStart) {
    StartWithAgents();
    const auto owner = std::make_shared<realtime::TestPlayer>(
        "owner", realtime::NakamaClientSettings{"http", "127.0.0.1", service.Port(), service.ServerKey()});
    const auto await = [&](const std::function<bool()>& condition) { WatchUntil(condition, 60); };
    owner->connection->Connect({});
    await([&] { return owner->connection->IsConnected(); });
    std::string lobby;
    owner->connection->GetSocket().Rpc("create_room", R"({"roomSize":11})", [&](const auto& reply) {
        lobby = (*JsonNode::Parse(*reply))[0]["match_id"].AsString();
    });
    await([&] { return !lobby.empty(); });
    owner->Join(lobby);
    await([&] { return owner->joinOutcome.has_value(); });
    owner->Send(realtime::opcode::lobbyJoin, R"({"uuid":"owner"})");

    service.With([&](auto& it) {
        for (int asked = 0; asked < 12; ++asked) it.SeatAgent(lobby, it.Settings().agents->Choose());
    });
    await([&] { return JsonNode::Parse(owner->signals[realtime::opcode::lobbyMembers]).ValueOr({}).Size() == 11; });
    EXPECT_EQ(crew.Agents().size(), 10u);
    owner->Send(realtime::opcode::lobbyStart);
    await([&] { return owner->HasHeard(realtime::opcode::roomData); });
    owner->Send(realtime::opcode::sceneReady);
    await([&] { return owner->HasHeard(realtime::opcode::startCommands); });
    EXPECT_TRUE(owner->IsHost());
}

}  // namespace
}  // namespace dezaz::classic
