#pragma once

#include <map>
#include <vector>

#include "engine/net/websocket/WebSocketServer.h"
#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {

// The stand-in realtime service on loopback, on a thread of its own. Its operations may be called from any thread;
// besides the address, they are for tests, which name a player by his uuid.
class RealtimeServer final : private PeerLink {
public:
    explicit RealtimeServer(RealtimeSettings settings = {});

    int Port() const { return server_.Port(); }
    const std::string& ServerKey() const { return service_.Settings().serverKey; }

    // Runs the function with the service on its thread, and gives its result.
    template <class Function>
    auto With(Function function) {
        using Value = decltype(function(service_));
        if constexpr (std::is_void_v<Value>) {
            server_.Run([&] { function(service_); });
        } else {
            std::decay_t<Value> value{};
            server_.Run([&] { value = function(service_); });
            return value;
        }
    }

    void CutPlayer(const std::string& uuid);
    // Keeps back what the player sends, as a slow network would, until Release. It is lost when he is cut.
    void Hold(const std::string& uuid);
    void Release(const std::string& uuid);
    // Sends a text to a whole match, unchecked: in a member's name, or as the service's own without one.
    void Inject(const std::string& matchId, int opCode, const std::string& text, const std::string& senderUuid = {});
    // Moves the service's clock forward.
    void Skip(double seconds);
    // From now on only Skip moves it, so that a slow machine misses none of the service's deadlines.
    void StopClock();

private:
    void Send(std::uint64_t connection, const std::string& frame) override;
    void Cut(std::uint64_t connection) override;
    const Peer& PeerOf(const std::string& uuid) const;

    RealtimeService service_;
    std::map<std::uint64_t, std::vector<std::string>> heldFrames_;
    double uptime_ = 0;
    double skippedSeconds_ = 0;
    bool isClockStopped_ = false;
    // Last, so that its thread ends before what the thread uses.
    WebSocketServer server_;
};

}  // namespace dezaz::standin
