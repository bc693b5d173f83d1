/*
 * Stands in for the connection in tests: sending only stores the message, and connecting only sets
 * a flag. Tests read the public members directly or ask for the sent requests of one type.
 */
#pragma once

#include <vector>

#include "match/link/api/GameServerConnectionService.h"

namespace dezaz::match {

// Keeps what presenters send. Register it with the locator, or hand it over as a GameServer.
class RecordingGameServer final : public Object, public GameServerConnectionService {
public:
    std::vector<Message> sent;
    std::string matchId;
    bool isConnected = true;

    // Returns copies in the order of sending and skips messages of other types, so an empty result
    // means none was sent.
    template <class T>
    std::vector<T> Sent() const {
        std::vector<T> requests;
        for (const Message& message : sent) {
            if (const T* request = message.As<T>()) requests.push_back(*request);
        }
        return requests;
    }

    // Records even while isConnected is false; the flag does not hold messages back.
    Task<> Send(Message request) override { return sent.push_back(std::move(request)), Task<>(); }
    Task<> ConnectAsync() override { return Connect(), Task<>(); }
    void Connect() override { isConnected = true; }
    void Connect(std::string, int) override { Connect(); }
    void SetMatchId(std::string_view id) override { matchId = id; }
    Task<> DisconnectAsync() override { return isConnected = false, Task<>(); }
    // There is no client behind this double, so code under test must not depend on one.
    GameServerClient* GetClient() override { return nullptr; }
};

}  // namespace dezaz::match
