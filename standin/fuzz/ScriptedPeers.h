#pragma once

#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {

// A realtime service and four signed-in players, p1 to p4, who follow a script: a list of steps, each one of
//
//   [player, {request}]    in which "$match", "$token" and "$ticket" stand for the latest that he has been told
//   [player]               he loses his connection, and makes another
//   seconds                time passes
class ScriptedPeers final : private PeerLink {
public:
    static constexpr int playerCount = 4;

    // A found match with a return and a change of host, a friendly lobby, and a match with a game master.
    static std::vector<std::string> SoundScripts();

    ScriptedPeers();

    void Play(const JsonNode& script);
    // All the notices that p1 got.
    const JsonNode& Notices() const { return notices_; }

private:
    struct Player {
        std::uint64_t connection = 0;
        std::string token, ticket;
    };

    void Connect(int number);
    void Send(std::uint64_t connection, const std::string& frame) override;
    void Cut(std::uint64_t) override {}

    RealtimeService service_{{.serverKey = "key"}, *this};
    std::map<int, Player> players_;
    std::uint64_t lastConnection_ = 0;
    std::string matchId_;
    JsonNode notices_;
    double now_ = 0;
};

}  // namespace dezaz::standin
