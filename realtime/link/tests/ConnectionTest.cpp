#include "realtime/link/testing/RealtimeTest.h"

namespace dezaz::realtime {
namespace {

using ConnectionTest = RealtimeTest;

TEST_F(ConnectionTest, EveryOpcodeReachesItsOwnListenerOnly) {
    NakamaManager& connection = *AddPlayer().connection;
    std::string heard;
    // Ignores its arguments, so that one helper fits listeners of different signatures.
    const auto note = [&](const char* name) { return [&heard, name](const auto&...) { heard += name; }; };
    connection.RegisterMatchStateOutsideNakamaSecondaryCallback(note("command"));
    connection.RegisterSpecificOpcodesCallback(note("specific"));
    connection.RegisterLobbyStateCallback(note("lobby"));
    connection.RegisterChatStateCallback(note("chat"));
    connection.RegisterFriendlyMatchStateCallback(note("friendly"));
    connection.RegisterMatchPresenceUpdateMessageCallback(note("table"));
    connection.RegisterMatchDataRetrieveCallback(note("room"));
    // Writes down the tag it is given instead of a fixed name, so the case of opcode 187 also
    // checks that the tag is "nakama".
    connection.RegisterMatchStartFailedCallback([&](const std::string& tag) { heard += tag; });
    connection.RegisterMatchMakingMatchedForGodCallback(note("god"));
    connection.RegisterMatchMakingTimeOutForGodCallback(note("timeout"));
    connection.Matchmaker().RegisterCallbackForMatchMakeWithMatchIdSuccess(note("matched"));

    // Most cases sit at the edges of a range: 0 and 99 are commands, while -1 and 100 just outside
    // must reach nobody, which the empty string stands for.
    const std::pair<int, const char*> cases[] = {
        {-1, ""},      {0, "command"},    {99, "command"},   {100, ""},      {101, "specific"}, {155, "matched"},
        {161, "room"}, {187, "nakama"},   {199, "specific"}, {200, "lobby"}, {299, "lobby"},    {300, "chat"},
        {399, "chat"}, {400, "friendly"}, {409, "friendly"}, {410, ""},      {500, "god"},      {501, "timeout"},
        {502, ""},     {9090, "table"},   {9091, ""},        {9092, ""}};
    for (const auto& [opCode, listener] : cases) {
        connection.OnReceivedMatchState({.opCode = opCode});
        // The exchange empties `heard` for the next case. A second listener for the same opcode
        // would show as a longer string.
        EXPECT_EQ(std::exchange(heard, {}), listener) << opCode;
    }
}

TEST_F(ConnectionTest, RefusedAttemptsSlowDownAndWaitingActionsRunInOrder) {
    // Frees the frames from real time, so that RunFor(30) need not last that long.
    realTime.reset();
    NakamaManager& connection = *AddPlayer("abc").connection;
    NakamaClientSettings wrong = Settings();
    wrong.serverKey = "wrong key";
    connection.SetClientSettings(wrong);
    std::string order;
    // None of these can run while the key is refused, so they have to wait in the order they came.
    for (const char* step : {"a", "b", "c"}) connection.HandleNakamaActivityPrequesites([&, step] { order += step; });

    RunFor(30);
    const auto attempts = std::ranges::count(logLines, "[NakamaManager]: Server key invalid", &LogEntry::text);
    // One attempt each second would log about 30 lines. The upper bound shows that the attempts
    // are spaced further apart, the lower one that they do not stop.
    EXPECT_GE(attempts, 5);
    EXPECT_LE(attempts, 8);
    EXPECT_FALSE(WasLogged("wrong key"));

    connection.SetClientSettings(Settings());
    Await(connection.HandleNakamaActivityPrequesites([&] { order += "d"; }));
    EXPECT_EQ(order, "abcd");
    EXPECT_EQ(connection.GetThisUserUsername(), "abc");
    // The task must end although its callback is not called.
    Await(connection.Connect([](bool) { ADD_FAILURE() << "a second attempt while connected"; }));
}

TEST_F(ConnectionTest, AServiceThatKeepsSilentFailsTheRequestAndTheAttempt) {
    TestPlayer& player = AddPlayer();
    Await(player.connection->Connect({}));
    service.Hold(player.uuid);
    player.Join("any");
    // Passes the request's time limit in one step. Silence does not say that the match is gone, so
    // the outcome must be (false, false), and the stored id need not be wiped.
    engine->Step(31);
    ASSERT_TRUE(RunUntil([&] { return player.joinOutcome.has_value(); }, 1));
    EXPECT_EQ(player.joinOutcome, std::pair(false, false));

    // Takes messages and answers none, so here it is the attempt to connect that has to run into
    // its own time limit.
    WebSocketServer mute({});
    mute.Start({.onMessage = [](auto, const auto&) {}});
    NakamaManager& connection = *AddPlayer().connection;
    connection.SetClientSettings({"http", "127.0.0.1", mute.Port()});
    connection.Connect([](bool isConnected) { EXPECT_FALSE(isConnected); });
    engine->Step(16);
    EXPECT_TRUE(RunUntil([&] { return connection.GetConnectionStatus() == NakamaConnectionStatus::Disconnected; }, 1));
}

TEST_F(ConnectionTest, AClosedSocketMeansWhatThePlayerWasDoing) {
    using enum NakamaMatchmakingStatus;
    // The text tells which listener is called and how the connection stands at that moment. In
    // matchmaking it is up again before the listener hears of the loss; in the lobby and the game
    // it is still down.
    const std::pair<NakamaMatchmakingStatus, const char*> cases[] = {
        {Idle, "lobby, down"}, {Started, "matchmaking, up"}, {Done, "game, down"}};
    for (const auto& [status, expected] : cases) {
        TestPlayer& player = AddPlayer();
        NakamaManager& connection = *player.connection;
        std::string heard;
        const auto note = [&](const char* name) {
            return [&, name](auto...) { heard += Format("{}, {}", name, connection.IsConnected() ? "up" : "down"); };
        };
        connection.RegisterOnSocketCloseInLobbyCallback(note("lobby"));
        connection.RegisterOnSocketCloseInMatchmakingCallback(note("matchmaking"));
        connection.RegisterOnSocketCloseInGameCallback(note("game"));
        Await(connection.Connect({}));
        player.Matchmaker().SetMatchMakingStatus(status);

        service.CutPlayer(player.uuid);
        ASSERT_TRUE(RunUntil([&] { return !heard.empty(); }));
        EXPECT_EQ(heard, expected);
        // A cut in the game leaves the connection Disconnected; in the other two cases it must not
        // stay so.
        EXPECT_EQ(connection.GetConnectionStatus() == NakamaConnectionStatus::Disconnected, status == Done);
        // The listeners hold references to `heard` and `connection`, so the session ends before
        // these go out of scope.
        connection.KillTheSession();
    }
}

TEST_F(ConnectionTest, KillingTheSessionLogsOutAndIsNoLostSocket) {
    StartMatch(2);
    // Sent right before the end, to show that a message already on its way is delivered before the
    // logout.
    players[0]->Send(7, "last words");
    players[0]->connection->KillTheSession();
    ASSERT_TRUE(RunUntil([&] { return players[1]->IsHost(); }));
    ASSERT_TRUE(RunUntil([&] { return service.With([](auto& it) { return it.SessionCount(); }) == 1; }));
    EXPECT_EQ(players[1]->commands, std::vector<std::string>{"last words"});
    // A session that the player ends himself must not be reported as a socket lost in the game.
    EXPECT_FALSE(players[0]->hasLostMatch);
    EXPECT_EQ(players[0]->connection->GetConnectionStatus(), NakamaConnectionStatus::Disconnected);
}

TEST_F(ConnectionTest, SignalsCountFromTheServiceOnly) {
    StartMatch(3);
    const std::string table = players[2]->Table();
    // Shaped like a real presence table, so a client that accepted it would show a changed Table.
    const std::string forged = Format(R"([{"user_username":"{}","logical_id":1,"user_stat":2}])", players[1]->uuid);
    const int signals[] = {9090, 185, 151, 199, 143, 251, 287, 365};
    for (const auto& player : players) player->signals.clear();
    for (const int opCode : signals) {
        players[1]->Send(opCode, forged);
        service.Inject(MatchId(), opCode, forged, players[1]->uuid);
    }
    players[1]->Send(opcode::rejoinReady, "2");
    players[1]->Send(opcode::statistics, "{}");
    Settle();
    // Refused are the 8 signals that players[1] sent and his two further messages, 10 in all. The
    // injected copies are not in this count, so it falls to the clients to ignore them.
    EXPECT_EQ(service.With([](auto& it) { return it.RefusedMessageCount(); }), std::ssize(signals) + 2);
    EXPECT_EQ(players[2]->Table(), table);
    EXPECT_TRUE(players[2]->signals.empty());
}

TEST_F(ConnectionTest, TheHistoryHoldsTheHostsBroadcastsInOrder) {
    StartMatch(2);
    std::vector<std::string> sent;
    // The remainder keeps the opcodes within 0 to 99, the range of the commands: "command 249"
    // goes out under 49.
    for (int i = 0; i < 250; ++i) players[0]->Send(i % 100, sent.emplace_back(Format("command {}", i)));
    // Neither this message, which names its receivers, nor the next, from another player, may turn
    // up in the history.
    players[0]->connection->SendMessage_AsMatchState(37, "addressed", players[0]->Presences().GetPresencesInMatch());
    players[1]->Send(39, "not the host's");
    Settle();
    EXPECT_EQ(Await(players[1]->connection->GetCommandHistoryFromServer()), sent);

    TestPlayer& stranger = AddPlayer();
    Await(stranger.connection->Connect({}));
    // The stranger has no match of his own, so his match id falls back to this name. His request
    // thus names a real match, and is refused because he is not in it.
    data::Field<data::LastFriendlyRoomName>().SetValue(MatchId());
    EXPECT_THROW(Await(stranger.connection->GetCommandHistoryFromServer()), Error);
}

TEST_F(ConnectionTest, AMatchIsAliveUntilItsHostSendsTheStatistics) {
    StartMatch(2);
    NakamaManager& connection = *players[1]->connection;
    EXPECT_TRUE(Await(connection.GetMatchAliveFromServer(MatchId())));
    EXPECT_FALSE(Await(connection.GetMatchAliveFromServer("unknown")));
    players[0]->Send(opcode::statistics, R"({"winner_side":1})");
    players[1]->Send(opcode::chatHistoryAfterMatch);
    // Chat must still get through once the statistics have ended the match. The history was asked
    // for before this line was sent, which is why it is "{}".
    players[1]->Send(opcode::chatSend, R"({"m":"gg"})");
    Settle();
    EXPECT_FALSE(Await(connection.GetMatchAliveFromServer(MatchId())));
    EXPECT_EQ(service.With([&](auto& it) { return it.MatchOf(MatchId()).Statistics()["winner_side"].AsInt(); }), 1);
    EXPECT_EQ(players[1]->signals[opcode::chatHistory], "{}");
    EXPECT_EQ(players[0]->signals[opcode::chatMessage], R"({"m":"gg"})");

    connection.KillTheSession();
    // Without a session a request must fail, and not leave its caller waiting.
    EXPECT_THROW(Await(connection.GetCurrentUTCTimeFromServer()), Error);
}

}  // namespace
}  // namespace dezaz::realtime
