/*
 * Checks UdpManager over real loopback sockets, up to the ways a connection can end here: goodbye,
 * rejection, failure and timeout. A UdpSide starts a manager and records what it reports.
 * PollUntil drives the managers from the test's own thread until a condition over these records
 * holds, and the test then compares the records with what it expects.
 */
#include "engine/net/udp/UdpManager.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <functional>
#include <optional>
#include <thread>
#include <vector>

namespace dezaz {
namespace {

struct UdpSide : UdpEventListener {
    explicit UdpSide(int timeoutMilliseconds = 5000)
        : manager(*this, {.updateMilliseconds = 2,
                          .pingIntervalMilliseconds = 50,
                          .disconnectTimeoutMilliseconds = timeoutMilliseconds,
                          .maxMessageBytes = 200'000,
                          .localAddress = "127.0.0.1"}) {
        manager.Start();
    }

    void OnPeerConnected(const Peer& connected) override { peer = connected; }
    void OnPeerDisconnected(const Peer&, UdpDisconnectReason why) override { reason = why; }
    void OnNetworkReceive(const Peer&, const std::string& bytes) override { received.push_back(bytes); }
    void OnNetworkLatencyUpdate(const Peer&, int) override { ++latencyUpdates; }
    bool OnConnectionRequest(const Peer&, const std::string& data) override { return data != "wrong token"; }

    Peer peer;
    std::optional<UdpDisconnectReason> reason;
    std::vector<std::string> received;
    int latencyUpdates = 0;
    // Declared last, so the records above exist before the manager starts and are still there
    // while it is destroyed.
    UdpManager manager;
};

bool PollUntil(std::initializer_list<UdpSide*> sides, const std::function<bool()>& isDone) {
    // Each round sleeps for at least 1 ms, so a condition gets 15 seconds or more, well past the
    // default timeout of 5 seconds.
    for (int round = 0; round < 15'000 && !isDone(); ++round) {
        for (UdpSide* side : sides) side->manager.PollEvents();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return isDone();
}

TEST(UdpManagerTest, MessagesArriveWholeAndInOrderBeforeTheGoodbye) {
    UdpSide server, client;
    const auto peer = client.manager.Connect("127.0.0.1", server.manager.LocalPort(), "");
    EXPECT_FALSE(peer->Send("too early"));
    ASSERT_TRUE(PollUntil({&server, &client}, [&] { return client.latencyUpdates > 0; }));

    // The first message is larger than one UDP datagram can be (about 64 KB), and its zero bytes
    // would cut it short if it were handled as a C string. The empty one must still arrive as a
    // message.
    std::vector<std::string> sent{std::string(150'000, '\0'), ""};
    for (int i = 0; i < 500; ++i) sent.push_back(std::to_string(i));
    for (const auto& message : sent) EXPECT_TRUE(peer->Send(message));
    EXPECT_FALSE(peer->Send(std::string(200'001, 'x')));
    // Follows the sends without any polling in between, so all 502 messages must arrive ahead of
    // the goodbye.
    peer->Disconnect();

    ASSERT_TRUE(PollUntil({&server, &client}, [&] { return server.reason && client.reason; }));
    EXPECT_EQ(server.received, sent);
    EXPECT_TRUE(client.received.empty());
    EXPECT_EQ(server.reason, UdpDisconnectReason::RemoteConnectionClose);
    EXPECT_EQ(client.reason, UdpDisconnectReason::DisconnectPeerCalled);
}

TEST(UdpManagerTest, ARejectedRequestNeverCountsAsConnected) {
    UdpSide server, client;
    client.manager.Connect("127.0.0.1", server.manager.LocalPort(), "wrong token");
    ASSERT_TRUE(PollUntil({&server, &client}, [&] { return client.reason.has_value(); }));
    EXPECT_EQ(client.reason, UdpDisconnectReason::ConnectionRejected);
    EXPECT_FALSE(client.peer || server.peer || server.reason);
}

TEST(UdpManagerTest, FailsWithoutAServerAndRefusesNames) {
    UdpSide client(200), gone;
    const int port = gone.manager.LocalPort();
    gone.manager.Stop();
    EXPECT_FALSE(client.manager.Connect("localhost", port, ""));
    // Cut to 16 bits, this would be the valid port again: with port 40000, 105536 becomes 40000.
    EXPECT_FALSE(client.manager.Connect("127.0.0.1", 65536 + port, ""));
    const auto peer = client.manager.Connect("127.0.0.1", port, "token");
    ASSERT_TRUE(PollUntil({&client}, [&] { return client.reason.has_value(); }));
    EXPECT_EQ(client.reason, UdpDisconnectReason::ConnectionFailed);
    EXPECT_EQ(peer->GetState(), UdpPeer::State::Disconnected);
}

TEST(UdpManagerTest, APeerThatFallsSilentTimesOut) {
    int pipeEnds[2];
    ASSERT_EQ(pipe(pipeEnds), 0);
    const pid_t serverProcess = fork();
    if (serverProcess == 0) {
        UdpSide server;
        const int port = server.manager.LocalPort();
        // The condition never holds, so the child serves until it is killed or the rounds run out.
        if (write(pipeEnds[1], &port, sizeof port) > 0) PollUntil({&server}, [] { return false; });
        _exit(0);
    }
    int port = 0;
    ASSERT_GT(read(pipeEnds[0], &port, sizeof port), 0);
    UdpSide client(1500);
    client.manager.Connect("127.0.0.1", port, "token");
    ASSERT_TRUE(PollUntil({&client}, [&] { return client.peer != nullptr; }));

    // SIGKILL gives the child no chance to say goodbye, so silence is what the client has to
    // notice.
    kill(serverProcess, SIGKILL);
    ASSERT_TRUE(PollUntil({&client}, [&] { return client.reason.has_value(); }));
    EXPECT_EQ(client.reason, UdpDisconnectReason::Timeout);
}

}  // namespace
}  // namespace dezaz
