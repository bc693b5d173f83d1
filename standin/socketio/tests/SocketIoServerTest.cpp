/*
 * Tests the Socket.IO server with a made-up namespace, "/parlour", first through a Node client and
 * then through the engine's own manager. The routes registered here greet a socket with its player
 * id, let it enter rooms and pass on what it says to the hall. Guests write down what reaches
 * them, refusals included, and the tests compare that list as one line of text. Handlers lock the
 * world themselves when the server calls them, so a test takes the lock just for each single step.
 */
#include <cstdio>

#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/loop/MainThread.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "engine/testing/EngineTest.h"
#include "standin/backend/Backend.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {
namespace {

SocketSpace& Parlour(World& world) {
    return world.Sockets("/parlour");
}

// Covers each hook: admits turns away a guest by a header, onConnect answers with his id, and
// onDisconnect leaves a mark in the world's state that a test can count.
const SocketRoutes parlourSocket(
    "/parlour",
    {{"enter",
      [](World& world, const SocketEvent& event) { Parlour(world).Join(event.socket.id, event.data.AsString()); }},
     {"say", [](World& world, const SocketEvent& event) { Parlour(world).ToRoom("hall", "said", event.data); }},
     {"misbehave", [](World& world, const SocketEvent& event) { Parlour(world).Disconnect(event.playerId); }}},
    {.admits = [](World&, const Socket& socket) { return !socket.headers.Contains("Muddy-Boots"); },
     .onConnect = [](World& world,
                     const Socket& socket) { Parlour(world).ToSocket(socket.id, "hello", socket.playerId); },
     .onDisconnect = [](World& world, const Socket&) { world.State("parlour").Add("left"); }});

class SocketIoServerTest : public EngineTest {
protected:
    struct Guest {
        Guest(const std::string& address, SocketIoOptions options) : manager(address, std::move(options)) {
            socket.connectFailed.Connect([this](const std::string& reason) { heard.push_back(reason); });
            for (const char* name : {"hello", "said"}) {
                socket.On(name, [this](const SocketIoEvent& event) { heard.push_back(event.Argument().Dump()); });
            }
        }

        SocketIoManager manager;
        // Must follow manager, since members are initialised in the order of declaration.
        SocketIoSocket& socket = manager.GetSocket("/parlour");
        std::vector<std::string> heard;
    };

    // Makes a new player each time; the tests count on the ids 1001, 1002 and so on, in the order
    // of the calls.
    std::string NewToken() {
        const auto world = backend.Lock();
        return world->players.Issue(Token::Access, world->players.Create("device")["id"].AsInt());
    }

    // Waits for at least count entries but returns all of them, so an unexpected extra one shows
    // up in the comparison.
    std::string Heard(const Guest& guest, size_t count) {
        EXPECT_TRUE(RunUntil([&] { return guest.heard.size() >= count; }));
        return Join(guest.heard, " ");
    }

    OutsideWork realTime;
    Backend backend;
    const std::string address = backend.Lock()->Sockets("/").Address();
};

TEST_F(SocketIoServerTest, ServesTheRealClient) {
    const std::string command =
        Format("node '{}/socketio-server/client.cjs' {} {}", ProgramFolder(), address, NewToken());
    FILE* client = popen(command.c_str(), "r");
    std::string story(1000, '\0');
    // Cuts the buffer to what was read; a story longer than 1000 bytes would be cut short.
    story.resize(std::fread(story.data(), 1, story.size(), client));
    EXPECT_EQ(pclose(client), 0);
    EXPECT_EQ(story, "Invalid namespace\nNOT AUTHORIZED\n1001\n{\"text\":\"سلام\"}\nio server disconnect\n");
}

TEST_F(SocketIoServerTest, KeepsRoomsApartAndForgetsThemWithTheConnection) {
    Guest inside(address, {.query = {{"token", NewToken()}}, .reconnectionDelayMilliseconds = 10});
    Guest outside(address, {.auth = [token = NewToken()] { return JsonNode{{"authorization", "Bearer " + token}}; }});
    // Her token is good, so the refusal comes from the admits hook, and the lower-case name shows
    // that case does not matter in headers.
    Guest muddy(address, {.headers = {{"authorization", NewToken()}, {"muddy-boots", "1"}}});
    EXPECT_EQ(Heard(muddy, 1), "NOT AUTHORIZED");
    inside.socket.Emit("enter", {"hall"});
    inside.socket.Emit("say", {1});
    EXPECT_EQ(Heard(inside, 2), "1001 1");

    Parlour(*backend.Lock()).Cut(1001);
    // The third entry is the new greeting after the reconnection, which proves that the player is
    // back before anything is sent.
    Heard(inside, 3);
    Heard(outside, 1);
    // Nobody should hear the 2, as the new socket has not entered the hall. The 4 sent later on
    // the same connection would arrive after it, so waiting for the 4 is enough to tell.
    Parlour(*backend.Lock()).ToRoom("hall", "said", 2);
    Parlour(*backend.Lock()).ToPlayer(1002, "said", 3);
    Parlour(*backend.Lock()).ToAll("said", 4);
    EXPECT_EQ(Heard(inside, 4), "1001 1 1001 4");
    EXPECT_EQ(Heard(outside, 3), "1002 3 4");

    outside.socket.Disconnect();
    // One mark comes from the cut connection and one from this disconnection; the guest who was
    // refused leaves none.
    EXPECT_TRUE(RunUntil([&] { return backend.Lock()->State("parlour").Size() == 2; }));
    EXPECT_FALSE(Parlour(*backend.Lock()).IsConnected(1002));
}

}  // namespace
}  // namespace dezaz::standin
