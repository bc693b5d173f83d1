#pragma once

#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"

namespace dezaz::devtools {

// Plays a lobby on the mocked socket: people come, sit down and leave, and at last the room is deleted. The stickers
// and likes go on for as long as the script lives.
class LobbyScript final : public Object {
public:
    using Socket = MockLobbyRealtimeServiceImplementation;

    explicit LobbyScript(std::shared_ptr<Socket> socket) : socket_(std::move(socket)) {}

    Task<> SimulateRealtimeFlow(float simulationStartDelay, float simulationStepDelay);

private:
    enum class Gesture { Sticker, Reaction, Either };

    Task<> GestureLoop(Gesture gesture, std::vector<std::string> senders);

    const std::string roomId_ = Socket::mockRoomId;
    std::shared_ptr<Socket> socket_;
};

}  // namespace dezaz::devtools
