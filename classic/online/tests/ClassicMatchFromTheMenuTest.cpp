#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/commands/Payloads.h"
#include "classic/flow/CommandFlow.h"
#include "classic/flow/Snapshot.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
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
#include "server/support/Utility.h"
#include "social/hub/link/SocketIOManager.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/Seasons.h"

namespace dezaz::classic {
namespace {

// Each return sets the match's clock by the service's, which knows nothing of long frames. This sets it back.
struct MatchClockKeeper : Object {
    Task<> Keep() {
        // Has no end of its own. It writes only when the difference has moved from 0, and setting
        // the server's time to the current Unix time brings it back there.
        for (;; co_await NextFrame()) {
            if (server::Utility::GetServerTimeDifferenceInSeconds() != 0)
                server::Utility::SetServerTime(server::Utility::GetCurrentUnixTime());
        }
    }
};

struct ClassicMatchFromTheMenuTest : meta::AgentsTest {
    void SitDownWithAgents(std::initializer_list<std::string_view> choices = {"withoutGodButton", "nakamaModeButton"}) {
        StartWithAgents();
        // Taken before the choices, which cost the entry fee. The later sums count from this
        // balance.
        coinsBefore = Coins();
        Choose(choices);
        AwaitAgents();
        WatchUntil([] { return IsShown("board11"); }, 60);
    }

    // Until then the service waits for people.
    void AwaitAgents() {
        // Each turn moves the service on by 1 second but the engine by only 0.2, so the service's
        // wait for people passes quickly. After 600 turns without agents the test fails.
        for (int seconds = 0; crew.IsEmpty(); ++seconds, engine->Step(0.2f), Exchange()) {
            Expect(seconds < 600, "No agents came");
            service.Skip(1);
        }
    }

    // Needs a seated agent that already has its model, so callers wait for both first.
    GameModel& AgentsCopy() const { return *crew.Agents().front()->Model(); }
    OpCode RunningStep() const { return AgentsCopy().Strategy().rejoinHandler.RunningStep().front()->GetOpCode(); }
    std::string MatchUuid() const { return crew.Agents().front()->Connection().Matchmaker().GetCleanedMatchID(); }
    // The backend's paths and books use the id without the suffix; links, stored ids and injected
    // messages use this full one.
    std::string MatchId() const { return MatchUuid().append(realtime::nodeSuffix); }

    // Compares the day and the spectators, not the whole state. The two sides can differ while a
    // message is under way, so callers wait for this instead of checking it once.
    bool AgreesWithTheAgents() const {
        const GameModel& mine = Screen()->Model();
        return mine.dayCounter == AgentsCopy().dayCounter &&
               mine.playerController.spectatorsId == AgentsCopy().playerController.spectatorsId;
    }

    // How much later than the person's countdown the timer of the agent who is host ends. None between two steps.
    std::optional<double> HostsGrace() const {
        for (const auto& agent : crew.Agents()) {
            const std::optional<double> due = agent->Timer().SecondsUntilDue();
            // Both timers must be running for a value. With 12 seconds left for the host and 10 on
            // the screen the result is 2; a negative one means that the host would end the step
            // before the person's countdown does.
            if (agent->Model()->Strategy().AmIHost() && due && Screen()->timer->IsTimerActive())
                return *due - Screen()->timer->RemainSeconds();
        }
        return std::nullopt;
    }

    void ExpectTheXpThatWasCredited() {
        int xp = 0;
        for (const ActXpDto& act : Screen()->Model().MatchResultActs.ActXp) xp += act.maturity;
        EXPECT_TRUE(IsShown(Format("{}{} XP", xp < 0 ? "-" : "+", PersianNumber(std::abs(xp)))));
        // The screen shows the sum with its sign, but the account does not go below 0: a sum of -3
        // is shown as a loss and stored as 0, while 12 is stored as 12.
        EXPECT_EQ(backend.Lock()->players.Get(PlayerId())["maturity"].AsInt(), std::max(xp, 0));
    }

    void ExpectToBePaidForTheShownResult() {
        const bool hasWon = data::Field<data::LastMatchResult>().value;
        const int points = hasWon ? 40 : 15;
        // From 1000 coins, the fee of 50 and a win's 100 leave 1050; a defeat's 10 leaves 960. The
        // season points, 40 or 15, must be the same in the client and in the backend.
        EXPECT_EQ(Coins(), coinsBefore - 50 + (hasWon ? 100 : 10));
        EXPECT_EQ(meta::season::SeasonPass().RetrieveSeasonPass()->model.score, points);
        EXPECT_EQ(standin::SeasonStanding(*backend.Lock(), PlayerId())["score"].AsInt(), points);
    }

    int coinsBefore = 0;
};

TEST_F(ClassicMatchFromTheMenuTest, APersonPlaysAgainstAgentsOverTheRealtimeServiceAndComesHome) {
    SitDownWithAgents();
    EXPECT_EQ(Coins(), coinsBefore - 50);
    TablePlayer person(*engine);
    // The comma runs Exchange for its effect on each check and hands on only the search for the
    // popup.
    ASSERT_TRUE(person.PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();

    for (const char* expected : {"skipButton", "like", "votePresenter", "Popup_NightEventsLog"})
        EXPECT_TRUE(person.seen.contains(expected)) << expected;
    AwaitReplies();
    RunFor(2.5);
    SavePicture("ClassicResult");
    ExpectTheXpThatWasCredited();
    Player().Tap("matchXpItemPresentation");
    Player().WaitFor("شرکت در بازی");
    RunFor(6);
    SavePicture("ClassicResult-xp");
    Player().Back();
    RunFor(1);
    ExpectToBePaidForTheShownResult();
    // Read before the way home, where it decides whether the rating popup is expected.
    const bool hasWon = data::Field<data::LastMatchResult>().value;

    Play({"chatButton"});
    Fill("inputField", "خسته نباشید");
    Play({"Popup_FriendlyChat/send"});
    WatchUntil([] { return IsShown("MessagePresenter"); }, 10);
    RunFor(1);
    SavePicture("ClassicChat");
    Player().Back();
    // Cut here so that the last check of the test can see the menu connect it again.
    social::SocialSocket().DisconnectSocket();
    Play({"continueButton"});
    AwaitMainMenu();
    EXPECT_EQ(data::Field<data::LastMatchID>().value, "");
    EXPECT_TRUE(RunUntil([] { return Scene::FindObject("SeasonPassProgressCurrency"); })) << "the points fly in";
    EXPECT_EQ(Scene::FindObject("Popup_RateApp") != nullptr, hasWon);
    SavePicture(hasWon ? "ClassicHome-won" : "ClassicHome-lost");
    const OutsideWork connecting;
    EXPECT_TRUE(RunUntil([] { return social::SocialSocket().Connected(); }));
}

TEST_F(ClassicMatchFromTheMenuTest, WhoTakesAnOpponentsRoleOnHisWayOutIsPaidByThatRole) {
    SitDownWithAgents();
    WatchUntil([&] { return RunningStep() == OpCode::ActivateVoiceBlind; });
    GameModel& match = Screen()->Model();
    PlayerController& table = match.playerController;
    // The test changes the table in the person's own copy alone, so he has to be the host for the
    // match to be decided from it.
    ASSERT_TRUE(match.Strategy().AmIHost());
    const bool wasCitizen = table.IsOnSide(table.myId, TeamsideRole::Citizen);
    int opponent = nobody;
    for (const int seat : table.GetInGamePlayerIds(/*includeMyId=*/false)) {
        const bool isCitizen = table.IsOnSide(seat, TeamsideRole::Citizen);
        // Ends with the last seat found on the other side, whichever side the person is on.
        if (isCitizen != wasCitizen) opponent = seat;
        // Leaves the city alone at the table, so that it wins.
        if (!isCitizen) table.AddSpectator(seat);
    }
    // Needed when the opponent is a citizen, whom the loop has left in his seat. Any other
    // opponent is a spectator already.
    table.AddSpectator(opponent);
    table.AddSpectator(table.myId);
    match.Flow().Send(SetVertigoOnPlayerCommandData{.vertigoPlayerId = opponent, .exitPlayerId = table.myId});
    ASSERT_TRUE(TablePlayer(*engine).PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();
    AwaitReplies();
    // The city wins, and the person is judged by the role he took over: one who was a citizen now
    // counts among the losers, and one who was not has won as a citizen.
    EXPECT_EQ(data::Field<data::LastMatchResult>().value, !wasCitizen);
    ExpectToBePaidForTheShownResult();
}

TEST_F(ClassicMatchFromTheMenuTest, TheHostLeavesAgainAndAgainAndFindsTheTableAsTheOthersSeeIt) {
    SitDownWithAgents();
    MatchClockKeeper clock;
    clock.Keep();
    // One return each during a speech, a vote and the night, since the returned player has to pick
    // up a different running step each time.
    for (const OpCode step :
         {OpCode::ActivateVoice, OpCode::WaitForInitialVote, OpCode::WaitForFirstPartOfTheNightAction}) {
        WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == step; });
        LeaveAndComeBack();
        WatchUntil(IsAtTheTable, 90);
        // Between two steps there is no value, so this wait has to come before the value is read.
        WatchUntil([&] { return HostsGrace().has_value(); }, 90);
        if (step == OpCode::ActivateVoice) EXPECT_GT(*HostsGrace(), 0) << "his speech would be cut short";
        // Two give or take two: the host may end the vote from 0 to 4 seconds after the person's
        // countdown.
        if (step == OpCode::WaitForInitialVote) EXPECT_NEAR(*HostsGrace(), 2, 2);
        const double later = Time::RealNow() + 6;
        WatchUntil([&] { return Time::RealNow() > later; });
        SavePicture(Format("ClassicReturn-{}-{}", AgentsCopy().dayCounter, static_cast<int>(step)));
        WatchUntil([&] { return AgreesWithTheAgents(); }, 30);
        // Coming back does not give him the host's part again; it stays with another at the table.
        EXPECT_FALSE(Screen()->Model().Strategy().AmIHost());
        EXPECT_FALSE(data::Overlay().IsLoadingOverlayBeingShown());
    }
}

TEST_F(ClassicMatchFromTheMenuTest, AGameMasterGetsElevenPlayersAndIsPaidAtTheEnd) {
    SitDownWithAgents({"withGodButton", "nakamaModeButton", "godButton"});
    const int afterFee = Coins();
    // The game master's seat costs 150, against 50 for an ordinary one.
    EXPECT_EQ(afterFee, coinsBefore - 150);
    WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == OpCode::ActivateVoice; });
    LeaveAndComeBack();
    WatchUntil(IsAtTheTable, 90);
    RunFor(1);
    SavePicture("ClassicReturn-god");
    ASSERT_TRUE(TablePlayer(*engine).PlayUntil([this] { return Exchange(), Scene::FindObject("Popup_MatchResult"); }))
        << Driver::Dump();
    EXPECT_GT(Coins(), afterFee);
    EXPECT_EQ(backend.Lock()->players.Get(PlayerId())["cup"].AsInt(), 0) << "his result shows none";
    EXPECT_TRUE(standin::MatchBooks(*backend.Lock()).Find(MatchUuid()).Dump().find(R"("win")") != std::string::npos)
        << "an agent has been the host since, and tells of the acts too";
}

TEST_F(ClassicMatchFromTheMenuTest, APlayerSitsUnderAnAgentAsGameMasterAndIsKickedByHim) {
    SitDownWithAgents({"withGodButton", "nakamaModeButton", "playerButton"});
    WatchUntil([&] { return IsAtTheTable() && AgentsCopy().dayCounter > 0 && RunningStep() == OpCode::ActivateVoice; });
    const int mySeat = Screen()->Model().playerController.myId;
    for (const auto& agent : crew.Agents()) {
        GameModel& copy = *agent->Model();
        // The agent whose own seat is the game master's gives the kick through its own strategy,
        // so it reaches the person as a message from another player.
        if (copy.playerController.myId == copy.playerController.GetGodId())
            copy.Strategy().HandleSendingGodAction(GodAction::InstantKick, mySeat);
    }
    WatchUntil([] { return IsShown("تو از بازی بیرون رفتی"); }, 20);
    // The kick must also have reached the table, not just the screen of the player who was sent
    // out.
    WatchUntil([&] { return !AgentsCopy().playerController.IsPlayerInGame(mySeat); }, 5);
}

TEST_F(ClassicMatchFromTheMenuTest, ActsWhosePostFailsAreLostAndTheMatchGoesOn) {
    SitDownWithAgents();
    const std::string path = Format("POST /api/match/{}/act/", MatchUuid());
    backend.AnswerAlways(path, standin::Reply::Refusal(500));
    WatchUntil([&] { return AgentsCopy().dayCounter == 1; });
    const auto creditsTakingPart = [](const standin::Request& post) { return Contains(post.body.Dump(), R"("play")"); };
    // Exactly one post with this act, although it was refused: it was not sent again by the time
    // day 1 came.
    EXPECT_EQ(std::ranges::count_if(backend.Requests(path), creditsTakingPart), 1);
    EXPECT_EQ(backend.Lock()->players.Get(PlayerId())["maturity"].AsInt(), 0);
}

TEST_F(ClassicMatchFromTheMenuTest, AWatcherFollowsARunningMatchByItsLink) {
    StartWithAgents();
    // The person takes no seat here. The service makes up the match from agents, one of them as
    // game master.
    service.With([](auto& it) { it.MakeMatchOfAgents(/*needsGameMaster=*/true); });
    // The order matters: the crew may be empty and the first agent may have no model yet, and
    // AgentsCopy needs both.
    WatchUntil([&] { return !crew.IsEmpty() && crew.Agents().front()->Model() && AgentsCopy().dayCounter == 1; });
    WatchUntil([&] { return RunningStep() == OpCode::ActivateVoice; });
    MatchClockKeeper clock;
    clock.Keep();
    Device::Links().activated.Emit("dravok://game?spectate_match?match!" + MatchId());
    WatchUntil(IsAtTheTable, 120);
    RunFor(4);
    SavePicture("ClassicWatcher");
    EXPECT_TRUE(Screen()->Boards().AmIWatching());
    // Waits for nightfall, so that the comparison covers changes that came while he was watching
    // and not just the state he was given on arrival.
    WatchUntil([] { return Screen()->Model().isNight; });
    WatchUntil([&] { return AgreesWithTheAgents(); }, 30);
}

TEST_F(ClassicMatchFromTheMenuTest, AnOutageAndUnreadableSnapshotsLeaveTheWayBackOpen) {
    SitDownWithAgents();
    WatchUntil([&] { return Screen()->Model().playerController.GetRole(0); });
    ComeBackAfterAnOutage(MatchId());
    WatchUntil(IsAtTheTable, 90);
    const int mySeat = Screen()->Model().playerController.myId;
    // The next host's own snapshot must not get through.
    const std::string host = AgentsCopy().playerController.players[mySeat + 1].playerData.uuid;
    // Held before the person leaves, so that the injected snapshots are what he meets on his
    // return.
    service.Hold(host);
    LeaveAndComeBack();
    WatchUntil([] { return Screen(); }, 60);

    // The first state is no packed snapshot at all. The second unpacks properly, but a short
    // message turns into 9,000,000 spaces.
    for (const std::string& state : {std::string("damaged"), CompressAndEncodeToBase64(std::string(9'000'000, ' '))}) {
        const Command<SendGameDataCommandData> snapshot(AgentsCopy(), {.gameData = state, .rejoinedUserId = mySeat});
        service.Inject(MatchId(), static_cast<int>(snapshot.GetOpCode()),
                       server::EncryptionManager::Encrypt(snapshot.ToString()), host);
        // Cleared for each snapshot, so that the line logged for the first cannot end the wait for
        // the second.
        logLines.clear();
        WatchUntil([this] { return WasLogged("[SendGameData]"); }, 10);
    }
    Player().WaitFor(data::DialogTexts::message_ConnectionProblem, 5);
    RunFor(0.5);
    Player().Tap("confirm");
    WatchUntil([] { return !Screen(); }, 10);
    // The id must outlive the failed return, because it is what leads back into the match once the
    // host is heard again.
    EXPECT_EQ(data::Field<data::LastMatchID>().value, MatchId());

    service.Release(host);
    WatchUntil(IsAtTheTable, 90);
}

TEST_F(ClassicMatchFromTheMenuTest, APauseBetweenTheFindAndTheSceneLeavesThePlayerAtHome) {
    StartWithAgents();
    SearchClassicMatch();
    AwaitAgents();
    WatchUntil(
        [] { return meta::OrdinaryJoinFlow().GetJoinFlowState() == meta::MatchJoinFlowState::ReadyToEnterTheMatch; });
    Global<Application>().pausedChanged.Emit(true);
    // One step lies between pause and return, so that the game runs a frame while paused.
    Step();
    Global<Application>().pausedChanged.Emit(false);
    // Longer than the 6 seconds for which a find is held back, so a report still pending would
    // have come by now.
    RunFor(9);
    EXPECT_EQ(Scene::Name(), "Meta");
    EXPECT_TRUE(IsShown("شروع بازی"));
    // The session has to be torn down as well; being at home with a live connection is not enough.
    EXPECT_FALSE(foundation::ServiceLocator::TryFind<realtime::NakamaManager>());
}

TEST_F(ClassicMatchFromTheMenuTest, AgentsFillALobbyAndAreReadyForItsStart) {
    StartWithAgents();
    const auto owner = Connect("owner");
    const auto await = [&](const std::function<bool()>& condition) { WatchUntil(condition, 60); };
    std::string lobby;
    owner->connection->GetSocket().Rpc("create_room", R"({"roomSize":11})", [&](const auto& reply) {
        lobby = (*JsonNode::Parse(*reply))[0]["match_id"].AsString();
    });
    await([&] { return !lobby.empty(); });
    owner->Join(lobby);
    await([&] { return owner->joinOutcome.has_value(); });
    owner->Send(realtime::opcode::lobbyJoin, R"({"uuid":"owner"})");

    service.With([&](auto& it) {
        // Twelve are asked for, but beside the owner only 10 of the 11 seats are free. The two
        // left over must not be seated, as the count of agents below confirms.
        for (int asked = 0; asked < 12; ++asked) it.SeatAgent(lobby, it.Settings().agents->Choose());
    });
    // Until a readable list of members has come, the empty node stands in with size 0 and the wait
    // goes on.
    await([&] { return JsonNode::Parse(owner->signals[realtime::opcode::lobbyMembers]).ValueOr({}).Size() == 11; });
    EXPECT_EQ(crew.Agents().size(), 10u);
    owner->Send(realtime::opcode::lobbyStart);
    await([&] { return owner->HasHeard(realtime::opcode::roomData); });
    owner->Send(realtime::opcode::sceneReady);
    await([&] { return owner->HasHeard(realtime::opcode::startCommands); });
    // Ten agents have joined since, and the owner must still be the host.
    EXPECT_TRUE(owner->IsHost());
}

}  // namespace
}  // namespace dezaz::classic
