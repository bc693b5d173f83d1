/*
 * Tests SocketIoManager and its sockets against a live Node server. The fixture's Connect makes
 * the signals of "/social" append to heard. ExpectToHear runs the loop until enough entries have
 * come, compares them and empties the list, so each check covers what was heard since the one
 * before.
 */
#include "engine/base/Strings.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "engine/net/socketio/testing/NodeServer.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

class SocketIoTest : public EngineTest {
protected:
    void Connect(SocketIoOptions options = {.reconnectionDelayMilliseconds = 20}) {
        ASSERT_FALSE(server.address.empty());
        manager = std::make_unique<SocketIoManager>(server.address, std::move(options));
        social = &manager->GetSocket("/social");
        social->connected.Connect([this] { heard.push_back("connected"); });
        social->disconnected.Connect([this](const std::string& reason) { heard.push_back(reason); });
        social->connectFailed.Connect([this](const std::string& reason) { heard.push_back("failed: " + reason); });
        social->On("echo", [this](const SocketIoEvent& event) { heard.push_back(event.arguments.Dump()); });
    }

    SocketIoSocket::Acknowledgement Recorder() {
        return [this](const Result<JsonNode>& answer) { heard.push_back(answer ? answer->Dump() : "no answer"); };
    }

    void ExpectToHear(const std::vector<std::string>& expected) {
        // Waits for the count only; a wrong or surplus entry then fails the comparison.
        EXPECT_TRUE(RunUntil([&] { return heard.size() >= expected.size(); }));
        EXPECT_EQ(std::exchange(heard, {}), expected);
    }

    // Declared first and so destroyed last, after the manager that talks to it.
    NodeServer server;
    std::optional<OutsideWork> realTime{std::in_place};
    std::unique_ptr<SocketIoManager> manager;
    Ref<SocketIoSocket> social;
    std::vector<std::string> heard;
};

TEST_F(SocketIoTest, TheHandshakeCarriesQueryHeaderAndAuth) {
    Connect(
        {.autoConnect = false, .query = {{"token", "a b&c=+/"}}, .headers = {{"Authorization", "bare"}}, .auth = [] {
             return JsonNode{{"authorization", "jwt"}};
         }});
    JsonNode hello;
    social->On("hello", [&](const SocketIoEvent& event) { hello = event.Argument(); });
    manager->Open();
    ASSERT_TRUE(RunUntil([&] { return hello.IsObject(); }));
    const JsonNode expected{
        {"token", "a b&c=+/"}, {"auth", {{"authorization", "jwt"}}}, {"header", "bare"}, {"id", social->Id()}};
    EXPECT_EQ(hello.Dump(), expected.Dump());
}

TEST_F(SocketIoTest, EventsAndAcknowledgementsGoBothWaysInTheirNamespace) {
    Connect();
    social->On("question", [](const SocketIoEvent& event) { event.acknowledge({42}); });
    // Nothing is expected back for this one, but the emissions after it must still get through.
    social->Emit("binary");
    social->Emit("echo", {"سلام", JsonNode{{"a", 1}}});
    social->Emit("sum", {2, 3}, Recorder());
    // Has no recorder, so the "[42]" below comes in through the echo handler, after the question
    // handler has answered 42.
    social->Emit("ask");
    ExpectToHear({"connected", R"(["سلام",{"a":1}])", R"([5,"done"])", "[42]"});

    SocketIoSocket& main = manager->GetSocket();
    // Records the bare string. Had the event reached the handler of "/social", the entry would be
    // an array in brackets.
    main.On("echo", [&](const SocketIoEvent& event) { heard.push_back(event.Argument().AsString()); });
    main.Emit("echo");
    ExpectToHear({"main"});

    social->Off("echo");
    social->Emit("echo");
    // Serves as a marker: its empty answer as the only entry shows that the echo before it went
    // unheard.
    social->Emit("pings", {}, Recorder());
    ExpectToHear({"[]"});
}

TEST_F(SocketIoTest, ReconnectsAfterACutOrSilenceButNotAfterAKick) {
    Connect();
    social->Emit("cut", {}, Recorder());
    // Drop fails the pending acknowledgements before it emits disconnected, hence this order.
    ExpectToHear({"connected", "no answer", "transport close"});
    social->Emit("echo", {"kept"});
    ExpectToHear({"connected", R"(["kept"])"});

    social->Emit("kick");
    // Many times the 20 ms delay, so an unwanted reconnection would show up as an extra
    // "connected".
    RunFor(0.3);
    ExpectToHear({"io server disconnect"});
    social->Connect();
    social->Emit("freeze");
    // The three are "connected", the reason of the loss, and "connected" again.
    ASSERT_TRUE(RunUntil([&] { return heard.size() == 3; }));
    EXPECT_EQ(std::exchange(heard, {}).back(), "connected");

    manager->Close();
    RunFor(0.2);
    ExpectToHear({"io client disconnect"});
}

TEST_F(SocketIoTest, ARefusalIsReportedAndItsHandlerMayDropTheManager) {
    Connect({.query = {{"token", "expired"}}});
    // Runs after the recording handler of the same signal and destroys the socket while that
    // signal is still being emitted.
    social->connectFailed.Connect([&](const std::string&) { manager.reset(); });
    ExpectToHear({"failed: NOT AUTHORIZED"});
    RunFor(0.1);
    EXPECT_FALSE(social);
}

TEST_F(SocketIoTest, PausesGrowToTheirLimitAndAttemptsRunOut) {
    Connect({.reconnectionAttempts = 6});
    std::vector<double> pauses;
    double lostAt = 0;
    bool hasGivenUp = false;
    // With the server gone there is nothing outside left to wait for, so the hold on the clock
    // ends here.
    social->disconnected.Connect([&](const std::string&) { lostAt = Time::RealNow(), realTime.reset(); });
    social->connectFailed.Connect([&](const std::string&) { lostAt = Time::RealNow(); });
    manager->reconnectAttempted.Connect([&](int) { pauses.push_back(Time::RealNow() - lostAt); });
    manager->reconnectFailed.Connect([&] { hasGivenUp = true; });
    social->Emit("exit");

    ASSERT_TRUE(RunUntil([&] { return hasGivenUp; }, 90));
    ASSERT_EQ(pauses.size(), 6u);
    // The bounds allow half of the pause plus 0.05 s either way: 0.45 to 1.55 here, 0.95 to 3.05
    // for the second. The sixth has reached the limit of 5 and may hardly differ.
    EXPECT_NEAR(pauses[0], 1, 0.55);
    EXPECT_NEAR(pauses[1], 2, 1.05);
    EXPECT_NEAR(pauses[5], 5, 0.05);
}

}  // namespace
}  // namespace dezaz
