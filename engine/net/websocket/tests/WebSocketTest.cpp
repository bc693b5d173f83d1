/*
 * Runs a real server and client against each other over the loopback address. A test calls Serve,
 * then Connect, and then AwaitClosure, which runs the loop until the client's close handler has
 * stored how the connection ended. What the client hears gathers in received, while the server's
 * handlers echo, count and, on the texts "cut" and "close", end the connection.
 */
#include <atomic>
#include <optional>
#include <thread>

#include "engine/loop/MainThread.h"
#include "engine/net/websocket/WebSocketClient.h"
#include "engine/net/websocket/WebSocketServer.h"
#include "engine/net/websocket/testing/SelfSigned.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

using Cause = WebSocketClosure::Cause;

class WebSocketTest : public EngineTest {
protected:
    // Echoes, and ends the connection when told to.
    void Serve(const WebSocketServer::Options& options = {}) {
        // Replaces a server from an earlier call, so a test can serve several times with different
        // options.
        server.emplace(options);
        server->Start({.onMessage =
                           [this](auto id, const WebSocketMessage& message) {
                               ++heardByServer;
                               if (message.data == "cut") return server->Cut(id);
                               if (message.data == "close") return server->Close(id);
                               server->Send(id, message);
                           },
                       .onClose = [this](auto) { ++closedAtServer; }});
    }

    void Connect(WebSocketClient::Options options = {}) {
        // The default address needs the port of a running server, so Serve has to come first.
        if (options.url.empty()) options.url = Format("ws://127.0.0.1:{}/echo?a=1", server->Port());
        // Forgets the previous client's end, or AwaitClosure would return at once with the old
        // cause. The received messages are kept from one client to the next.
        closure.reset();
        client.emplace(options, WebSocketClient::Handlers{
                                    .onMessage = [this](const auto& message) { received.push_back(message); },
                                    .onClose = [this](const auto& how) { closure = how; }});
    }

    std::optional<Cause> AwaitClosure() {
        // Running out of time gives nullopt, which equals no cause, so a comparison with an
        // expected cause fails then too.
        return RunUntil([&] { return closure.has_value(); }) ? std::optional(closure->cause) : std::nullopt;
    }

    OutsideWork realTime;
    std::atomic<int> heardByServer = 0, closedAtServer = 0;
    std::optional<WebSocketServer> server;
    std::optional<WebSocketClient> client;
    std::vector<WebSocketMessage> received;
    std::optional<WebSocketClosure> closure;
};

TEST_F(WebSocketTest, TextAndBinaryComeBackInOrderBeforeTheGoodbye) {
    Serve();
    Connect();
    // A megabyte of 0xff bytes is not valid UTF-8, so it can only travel as binary. Nothing here
    // waits for the connection to open: what is sent before that must be kept, in order.
    const std::string large(1 << 20, '\xff');
    client->SendBinary(large);
    for (int i = 0; i < 300; ++i) client->SendText(Format("سلام {}", i));
    client->SendText("close");

    EXPECT_EQ(AwaitClosure(), Cause::Closed);
    // One binary message and 300 texts. The server answers "close" by closing, not with an echo.
    ASSERT_EQ(received.size(), 301u);
    EXPECT_TRUE(received[0].data == large && received[0].kind == WebSocketPayload::Binary);
    for (int i = 0; i < 300; ++i) EXPECT_EQ(received[i + 1].data, Format("سلام {}", i));
    EXPECT_EQ(received.back().kind, WebSocketPayload::Text);
    EXPECT_FALSE(client->IsOpen());
}

TEST_F(WebSocketTest, ADestroyedClientStillDeliversWhatItSentAndHearsNothing) {
    Serve();
    Connect();
    client->SendText("last words");
    client.reset();
    ASSERT_TRUE(RunUntil([&] { return closedAtServer == 1; }));
    // Gives a late echo or closure the chance to arrive wrongly before the checks below.
    Step(2);
    EXPECT_EQ(heardByServer, 1);
    EXPECT_TRUE(received.empty() && !closure);
}

TEST_F(WebSocketTest, BrokenLimitsAndCutsLoseTheConnection) {
    Serve({.limits = {.maxMessageBytes = 1000}});
    const struct {
        size_t clientLimit;
        std::string text;
    } cases[] = {{5000, "cut"}, {5000, std::string(1001, 'x')}, {10, std::string(11, 'x')}};
    // In turn: the server cuts the connection, 1001 bytes exceed the server's limit of 1000, and
    // an 11-byte text passes the server but its echo exceeds the client's limit of 10.
    for (const auto& [clientLimit, text] : cases) {
        Connect({.limits = {.maxMessageBytes = clientLimit}});
        client->SendText(text);
        // A timeout is turned into NeverOpened, so it fails the check as well.
        EXPECT_NE(AwaitClosure().value_or(Cause::NeverOpened), Cause::NeverOpened);
        EXPECT_TRUE(received.empty());
    }
}

TEST_F(WebSocketTest, ASilentServerIsGivenUp) {
    Serve();
    Connect({.limits = {.silenceSeconds = 0.5}});
    ASSERT_TRUE(RunUntil([&] { return client->IsOpen(); }));
    // The server's only thread is held up for as long as the client waits.
    std::atomic<bool> isOver = false;
    // Declared after isOver, so the thread is joined before the flag it waits on is destroyed.
    std::jthread holder([&] { server->Run([&] { isOver.wait(false); }); });
    EXPECT_EQ(AwaitClosure(), Cause::Lost);

    // The server's thread is still held, so nobody answers the handshake and the client gives up
    // after 0.2 seconds.
    Connect({.limits = {.handshakeSeconds = 0.2}});
    EXPECT_EQ(AwaitClosure(), Cause::NeverOpened);
    // The value must change before the notification, as a waiter that still finds false goes back
    // to waiting. Without the release, joining the holder would never finish.
    isOver = true;
    isOver.notify_one();
}

TEST_F(WebSocketTest, BadAddressesFailAfterTheCall) {
    Serve();
    const std::string good = Format("ws://127.0.0.1:{}/", server->Port());
    // A foreign scheme, no host, a port where no server is expected, and line breaks in the path
    // and in a header's value, which would start a header line of their own.
    for (const WebSocketClient::Options& options :
         std::vector<WebSocketClient::Options>{{"ftp://127.0.0.1/"},
                                               {"ws://"},
                                               {"ws://127.0.0.1:1/"},
                                               {good + "a\r\nB: c"},
                                               {good, {{"A", "b\r\nC: d"}}}}) {
        Connect(options);
        // Even an address that is wrong from the start is reported later from the loop, not from
        // inside the client's constructor.
        EXPECT_FALSE(closure);
        EXPECT_EQ(AwaitClosure(), Cause::NeverOpened) << options.url;
    }
}

TEST_F(WebSocketTest, TlsChecksTheAuthorityAndTheName) {
    const struct {
        const char* names;
        bool isTrusted;
        Cause outcome;
    } cases[] = {{"IP:127.0.0.1", true, Cause::Closed},
                 {"IP:127.0.0.1", false, Cause::NeverOpened},
                 {"DNS:elsewhere.invalid", true, Cause::NeverOpened}};
    for (const auto& [names, isTrusted, outcome] : cases) {
        const auto options = SelfSignedFor(names);
        Serve(options);
        Connect({.url = Format("wss://127.0.0.1:{}", server->Port()),
                 .trustedAuthority = isTrusted ? options.certificate : ""});
        client->SendText("secret");
        client->SendText("close");
        EXPECT_EQ(AwaitClosure(), outcome) << names;
    }
    // Counts over all three rounds: only the first connection opens, and it echoes "secret" but
    // not "close".
    EXPECT_EQ(received.size(), 1u);
}

}  // namespace
}  // namespace dezaz
