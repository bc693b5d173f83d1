#include "app/fuzz/RunningClient.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "classic/online/DezazNakamaModel.h"
#include "classic/online/LobbyNakamaModel.h"
#include "engine/fuzz/FuzzTarget.h"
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
    if (!request.Contains("id")) return {};
    const JsonNode result{{"token", "t"}, {"user_id", "u1"}, {"username", "p1___1"}, {"match_id", "m"}};
    return JsonNode{{"id", request["id"]}, {"result", result}}.Dump();
}

// A list of frames for the player p1, whose session has the listeners of a lobby and of a match.
class RealtimeClientFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        std::vector<std::string> seeds;
        for (const std::string& script : standin::ScriptedPeers::SoundScripts()) {
            standin::ScriptedPeers peers;
            peers.Play(*JsonNode::Parse(script));
            Expect(peers.Notices().Size() > 2, "The script led nowhere: {}", script);
            seeds.push_back(peers.Notices().Dump());
        }
        return seeds;
    }

    void Run(std::string_view input) override {
        const JsonNode frames = JsonNode::Parse(input).ValueOr({});
        if (!frames.IsArray()) return;
        const auto connection = std::make_shared<NakamaManager>(false);
        connection->SetClientSettings({"http", "127.0.0.1", server_.Port(), "key"});
        connection->SetCredentials("p1");
        connection->Connect([](bool) {});
        Expect(client_.GetEngine().RunUntil([&] { return connection->IsConnected(); }, 20), "No connection came about");

        classic::DezazNakamaModel match(*connection);
        classic::LobbyNakamaModel lobby(connection->Presences());
        classic::DezazMetaGameplayDataHolder holder;
        connection->Presences().RegisterCallBackForMatchPresenceLobbyUpdate(
            [&lobby](const auto& table) { lobby.MatchPresenceHasBeenUpdatedCallback(table); });
        connection->RegisterLobbyStateCallback([&holder](int, const auto& text) { holder.FillLobbyPlayerData(text); });
        for (const JsonNode& frame : frames.Items()) server_.Say(frame.Dump());
        server_.Close(client_.GetEngine());

        connection->KillTheSession();
        foundation::ServiceLocator::UnRegister(&connection->Matchmaker());
        foundation::ServiceLocator::UnRegister(&connection->Presences());
        client_.Settle(0);
    }

    RunningClient client_;
    ScriptedSocketServer server_{GrantEveryRequest};
};

const FuzzRegistration realtimeClient("realtime_client", MakeFuzzTarget<RealtimeClientFuzz>);

}  // namespace
}  // namespace dezaz::realtime
