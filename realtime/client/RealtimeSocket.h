#pragma once

#include <memory>

#include "engine/base/Object.h"
#include "realtime/client/Records.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::realtime {

class RequestChannel;

// The standing connection to the realtime service. Replies and notices come on the main thread in the order the
// service sent them, and any of them may destroy the socket.
class RealtimeSocket final : public Object {
public:
    struct ConnectOptions {
        bool appearOnline = false;
        double timeoutSeconds = 30;
        std::string language = "en";
    };

    RealtimeSocket();
    ~RealtimeSocket() override;

    // Only for a connection that stood and that Close did not end.
    Action onClosed;
    Callback<const MatchState&> onMatchState;
    Callback<const MatchmakerMatched&> onMatchmakerMatched;
    Callback<const MatchPresenceEvent&> onMatchPresence;

    // Replaces an earlier connection.
    void Connect(const std::string& url, const Session& session, const ConnectOptions& options, Reply<> reply);
    // What was sent still goes out; the replies still due are dropped.
    void Close();
    bool IsConnected() const { return isConnected_; }

    void Rpc(const std::string& name, const std::string& payload, Reply<std::string> reply);
    void AddMatchmaker(const MatchmakerRequest& request, Reply<std::string> ticket);
    void RemoveMatchmaker(const std::string& ticket, Reply<> reply);
    void CreateMatch(Reply<MatchRecord> reply);
    void JoinMatch(const std::string& matchId, Reply<MatchRecord> reply);
    void JoinMatch(const MatchmakerMatched& matched, Reply<MatchRecord> reply);
    void LeaveMatch(const std::string& matchId, Reply<> reply);
    // Without presences the whole match gets it, the sender too; with an empty list nobody does.
    void SendMatchState(const std::string& matchId, int opCode, const std::string& text,
                        const std::optional<std::vector<UserPresence>>& presences = {});

    // What the service says unasked. The connection calls it, and the fuzzer, which has none.
    void OnNotice(const JsonNode& notice);

private:
    void Request(JsonNode request, Reply<JsonNode> reply);
    void OnMatchStateNotice(const JsonNode& notice);

    std::unique_ptr<RequestChannel> channel_;
    bool isConnected_ = false;
};

}  // namespace dezaz::realtime
