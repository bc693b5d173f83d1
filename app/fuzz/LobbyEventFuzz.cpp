#include "app/fuzz/RunningClient.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/fuzz/ScriptedSocketServer.h"
#include "engine/net/socketio/SocketIoPacket.h"
#include "engine/net/socketio/SocketIoSocket.h"
#include "engine/scene/Scene.h"
#include "match/matchmaking/MatchMakingPage.h"
#include "match/matchmaking/SocketIoMatchMaker.h"

namespace dezaz::match {
namespace {

// A list of events, [NAME, ARGUMENT...], that the matchmaker's socket brings during a search for a server-run match.
// The search outlives the input. An event that ends it leaves the next ones without a search for a while.
class LobbyEventFuzz final : public ClientFuzzTarget {
    std::vector<std::string> Seeds() override {
        return {R"([["joined_match",{}],["user_joined_lobby",{"player":["7","8"]}]])",
                R"([["user_left_lobby",{"players":["7"]}],["match_made",{"match_uuid":"u"}]])",
                R"([["match_made_broadcast",{"match_uuid":"u"}],["joined_match"]])"};
    }

    void Run(std::string_view input) override {
        const JsonNode events = JsonNode::Parse(input).ValueOr({});
        if (!events.IsArray()) return;
        // A new search takes as long as a hundred inputs.
        if (runs_++ % 100 == 0 && !matchMaker_->IsInMatchmaking()) Search();
        for (const JsonNode& event : events.Items()) {
            SocketIoSocket* lobby = matchMaker_->LobbySocket();
            if (lobby) RunLoggingFailure([&] { lobby->OnPacket({.data = event}); });
        }
        client_.Settle(0);
    }

    void Search() {
        data::Field<data::MatchmakerSocketUrl>().SetValue(Format("http://127.0.0.1:{}", lobby_.Port()));
        for (const auto& [status, body] : {std::pair(200, ""),
                                           {200, R"({"id":1})"},
                                           {202, R"({"ticket":{"lobby_uuid":"u","players":["7"],"user_label":"a"}})"}})
            client_.Connection().AnswerNext(status, body);
        hasJoined_ = false;
        matchMaker_->Join("simple", "player");
        const OutsideWork work;
        Expect(client_.GetEngine().RunUntil([this] { return hasJoined_.load(); }, 20), "The search has not begun");
    }

    // On the server's thread.
    std::string Answer(const std::string& text) {
        hasJoined_ = hasJoined_ || text.starts_with(R"(42["join_match)");
        return text.starts_with("40") ? R"(40{"sid":"b"})" : "";
    }

    int runs_ = 0;
    std::atomic<bool> hasJoined_ = false;
    ScriptedSocketServer lobby_{[this](const std::string& text) { return Answer(text); },
                                R"(0{"sid":"a","pingInterval":25000,"pingTimeout":20000})"};
    std::shared_ptr<SocketIoMatchMaker> matchMaker_ =
        std::make_shared<SocketIoMatchMaker>(Scene::Find<MatchMakingPage>());
};

const FuzzRegistration lobbyEvents("lobby_events", MakeFuzzTarget<LobbyEventFuzz>);

}  // namespace
}  // namespace dezaz::match
