/*
 * Two targets send generated bytes over the loopback interface, one as a client that talks to a
 * WebSocket server and one as a server that talks to a Socket.IO client. The server is a member
 * and serves all runs, while each run makes a connection of its own and waits for its end before
 * returning. The first target blocks on a plain socket, and the second has to step an engine for
 * its client to make progress.
 */
#include <netinet/in.h>
#include <unistd.h>

#include "engine/base/Strings.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/fuzz/ScriptedSocketServer.h"
#include "engine/net/socketio/SocketIoManager.h"

namespace dezaz {
namespace {

using namespace std::string_literals;

// The bytes that follow the handshake. Client and server read them with the same WebSocketSession.
class WebSocketFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {"\x81\x82\0\0\0\0hi\x89\x80\0\0\0\0\x88\x82\0\0\0\0\x03\xE8"s,
                "\x02\xFE\0\x01\0\0\0\0x\x80\xFF\0\0\0\0\0\0\0\x01\0\0\0\0y"s};
    }

    void Run(std::string_view input) override {
        const std::string_view handshake =
            "GET / HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
            "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\nSec-WebSocket-Version: 13\r\n\r\n";
        // A plain socket is used because a proper client would never send malformed frames.
        const int line = socket(AF_INET, SOCK_STREAM, 0);
        const sockaddr_in address{AF_INET, htons(server_.Port()), {htonl(INADDR_LOOPBACK)}};
        Expect(connect(line, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0, "The server is gone");
        char answer[4096];
        // The fuzzer's own timer signal interrupts a waiting read.
        const auto receive = [&] { return TEMP_FAILURE_RETRY(read(line, answer, sizeof answer)) > 0; };
        send(line, handshake.data(), handshake.size(), MSG_NOSIGNAL);
        // Waiting for the answer keeps the input behind the handshake. Its content is not looked
        // at.
        Expect(receive(), "The handshake was not answered");
        // The server may hang up in the middle of bad input, so the result is ignored, and
        // MSG_NOSIGNAL keeps the broken connection from ending the process.
        send(line, input.data(), input.size(), MSG_NOSIGNAL);
        // Closing only the sending half tells the server that a cut frame will get no more bytes,
        // while its answers can still be read. The reads below then last until the server has
        // finished too.
        shutdown(line, SHUT_WR);
        while (receive()) continue;
        close(line);
    }

    // Sends each text back unless it is empty, so the writing of frames is exercised along with
    // the reading.
    ScriptedSocketServer server_{[](const std::string& text) { return text; }};
};

// One frame a line.
class SocketIoFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        const std::string opening = "0{\"sid\":\"a\",\"pingInterval\":25000,\"pingTimeout\":20000}\n";
        // In these frames 42 is an event and 43 an acknowledgement; 427 is an event that asks for
        // acknowledgement 7.
        return {opening + "40{\"sid\":\"b\"}\n2\n42[\"chat\",{\"text\":\"hi\"}]\n427[\"chat\"]\n430[true]\n41",
                opening + "40/social,{\"sid\":\"c\"}\n42/social,1[\"chat\",2]\n44{\"message\":\"no\"}\n451-[\"x\"]\n1"};
    }

    void Run(std::string_view input) override {
        // Without reconnection, the client stays away once the server has said goodbye.
        SocketIoManager manager(Format("http://127.0.0.1:{}", server_.Port()), {.reconnection = false});
        for (const char* space : {"/", "/social"}) {
            SocketIoSocket& socket = manager.GetSocket(space);
            socket.On("chat",
                      [](const SocketIoEvent& event) { Call(event.acknowledge, std::vector{event.Argument()}); });
            // Asking for an acknowledgement gives the 43 frames a waiting callback to meet.
            socket.Emit("hello", {}, [](const auto&) {});
        }
        const OutsideWork work;
        // Frames said before the server knows its client would have nobody to go to.
        Expect(engine_.RunUntil([this] { return server_.HasClient(); }, 20), "The client did not connect");
        for (std::string& frame : Split(input, "\n")) server_.Say(std::move(frame));
        server_.Close(engine_);
    }

    Engine engine_;
    ScriptedSocketServer server_;
};

const FuzzRegistration webSocket("web_socket", MakeFuzzTarget<WebSocketFuzz>);
const FuzzRegistration socketIo("socket_io", MakeFuzzTarget<SocketIoFuzz>);

}  // namespace
}  // namespace dezaz
