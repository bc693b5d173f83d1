/*
 * Plays lists of notices to the client's realtime connection as though the service had sent them.
 * The connection is made to a scripted server that grants each request with an id. After that the
 * notices go straight to the socket object's handler, without passing through the server. One
 * session serves many inputs, and is built anew only when it is no longer connected.
 */
#include "app/fuzz/RunningClient.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/online/LobbyNakamaModel.h"
#include "engine/base/Log.h"
#include "engine/fuzz/ScriptedSocketServer.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "standin/fuzz/ScriptedPeers.h"

namespace dezaz::realtime {
namespace {

// One result that will do for signing in, connecting and joining.
std::string GrantEveryRequest(const std::string& text) {
    const JsonNode request = *JsonNode::Parse(text);
    // Only a message with an id waits for a result.
    if (!request.Contains("id")) return {};
    const JsonNode result{{"token", "t"}, {"user_id", "u1"}, {"username", "p1___1"}, {"match_id", "m"}};
    // The id is sent back unchanged, so that the client can tell which request is granted:
    // {"id":"3"} gets {"id":"3","result":{...}}.
    return JsonNode{{"id", request["id"]}, {"result", result}}.Dump();
}

// What the player p1 has during a match: a connection, and the listeners of a lobby and of a match.
struct Session {
    explicit Session(int port) {
        connection->SetClientSettings({"http", "127.0.0.1", port, "key"});
        connection->SetCredentials("p1");
        // This callback and the next hold the session's address, so a session must stay where it
        // was built. The optional below builds it in place.
        connection->Presences().RegisterCallBackForMatchPresenceLobbyUpdate(
            [this](const auto& table) { lobby.MatchPresenceHasBeenUpdatedCallback(table); });
        connection->RegisterLobbyStateCallback([this](int, const auto& text) { holder.FillLobbyPlayerData(text); });
        connection->Connect([](bool) {});
    }
    // Takes the connection's services out of the locator, because the next session brings its own.
    ~Session() {
        connection->KillTheSession();
        foundation::ServiceLocator::UnRegister(&connection->Matchmaker());
        foundation::ServiceLocator::UnRegister(&connection->Presences());
    }

    // Declared first because the two models below refer to it or to a part of it. Members are
    // destroyed in reverse order, so it outlasts them here.
    std::shared_ptr<NakamaManager> connection = std::make_shared<NakamaManager>(false);
    classic::DezazNakamaModel match{*connection};
    classic::LobbyNakamaModel lobby{connection->Presences()};
    classic::DezazMetaGameplayDataHolder holder;
};

// A list of the service's notices. The session outlives the input, for connecting takes longer than all the rest.
class RealtimeClientFuzz final : public ClientFuzzTarget {
    std::vector<std::string> Seeds() override {
        std::vector<std::string> seeds;
        for (const std::string& script : standin::ScriptedPeers::SoundScripts()) {
            standin::ScriptedPeers peers;
            peers.Play(*JsonNode::Parse(script));
            // A seed needs at least three notices.
            Expect(peers.Notices().Size() > 2, "The script led nowhere: {}", script);
            seeds.push_back(peers.Notices().Dump());
        }
        return seeds;
    }

    void Run(std::string_view input) override {
        const JsonNode notices = JsonNode::Parse(input).ValueOr({});
        if (!notices.IsArray()) return;
        if (!session_ || !session_->connection->IsConnected()) {
            // The old session's destructor has to clear the service locator before a new
            // connection is made.
            session_.reset();
            session_.emplace(server_.Port());
            const bool isConnected =
                client_.GetEngine().RunUntil([this] { return session_->connection->IsConnected(); }, 20);
            Expect(isConnected, "No connection came about");
        }
        // What one notice changes in the session is still there for the next, and for later
        // inputs.
        for (const JsonNode& notice : notices.Items())
            RunLoggingFailure([&] { session_->connection->GetSocket().OnNotice(notice); });
        client_.Settle(0);
    }

    // Declared before the session, so it is still there while the session's destructor closes the
    // connection.
    ScriptedSocketServer server_{GrantEveryRequest};
    std::optional<Session> session_;
};

const FuzzRegistration realtimeClient("realtime_client", MakeFuzzTarget<RealtimeClientFuzz>);

}  // namespace
}  // namespace dezaz::realtime
