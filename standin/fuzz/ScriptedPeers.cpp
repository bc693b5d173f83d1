/*
 * Drives a realtime service in memory with scripted players, and registers this as a fuzz target
 * that starts from three sound scripts. Play turns each step into a frame, a reconnection or a
 * stretch of time. What the service sends comes back through Send, which stores the match id,
 * token and ticket that later steps refer to by placeholder. A step with a placeholder therefore
 * needs an earlier one whose answer supplied the value.
 */
#include "standin/fuzz/ScriptedPeers.h"

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "engine/fuzz/FuzzTarget.h"

namespace dezaz::standin {
namespace {

// The match id stays a placeholder here, because it is known only once the script is being played.
JsonNode StateStep(int player, int opCode, std::string_view data = {}) {
    return JsonNode::Array(
        {player, JsonNode{{"type", "match_state"}, {"match_id", "$match"}, {"op_code", opCode}, {"data", data}}});
}

// The id is what marks a request's answer for Send, which looks only at whether there is one, so
// the same number does for all. The members come by value, so the caller's node stays as it was.
JsonNode RequestStep(int player, std::string_view type, JsonNode members) {
    members.Set("id", 1);
    members.Set("type", type);
    return JsonNode::Array({player, members});
}

// With min and max both 2, the ticket asks for a match of exactly two players.
JsonNode TicketStep(int player, JsonNode strings = JsonNode::Object()) {
    return RequestStep(player, "add_ticket", {{"query", "*"}, {"min", 2}, {"max", 2}, {"strings", strings}});
}

// Dumped to text, since a match_state carries its data as a string inside the frame's own JSON.
std::string LobbyRecordOf(int player) {
    return JsonNode{{"uuid", Format("p{}", player)},
                    {"playerName", "Sara"},
                    {"isPlayerReady", true},
                    {"clanData", {{"tag", "A"}, {"id", 3}}}}
        .Dump();
}

struct RealtimeServiceFuzz final : FuzzTarget {
    std::vector<std::string> Seeds() override { return ScriptedPeers::SoundScripts(); }
    // Each input gets its own service and players, so that no connection, token or clock carries
    // over from one run to the next. Input that is not JSON is played as an empty script.
    void Run(std::string_view input) override { ScriptedPeers().Play(JsonNode::Parse(input).ValueOr({})); }
};

const FuzzRegistration realtimeService("realtime_service", MakeFuzzTarget<RealtimeServiceFuzz>);

}  // namespace

std::vector<std::string> ScriptedPeers::SoundScripts() {
    using namespace realtime::opcode;
    const JsonNode byToken{{"token", "$token"}}, byId{{"match_id", "$match"}};
    // A bare number lets time pass, while the array with only a 2 in it makes player 2 lose his
    // connection. He comes back by match id rather than by token.
    const JsonNode found =
        JsonNode::Array({TicketStep(1), TicketStep(2), RequestStep(2, "join_match", byToken),
                         RequestStep(1, "join_match", byToken), 6, StateStep(1, sceneReady), StateStep(2, sceneReady),
                         StateStep(2, 39, "text"), RequestStep(3, "join_match", byId), JsonNode::Array({2}), 6,
                         StateStep(1, hostIsAlive), RequestStep(2, "join_match", byId), StateStep(2, rejoinReady, "0"),
                         StateStep(1, statistics, "{}"), RequestStep(1, "leave_match", byId), 200});
    // The payload of create_room is JSON text within JSON. The joins that follow use the match id
    // which Send has taken from the answer to that call.
    const JsonNode lobby = JsonNode::Array(
        {RequestStep(1, "rpc", {{"name", "create_room"}, {"payload", R"({"roomSize":2})"}}),
         RequestStep(1, "join_match", byId), RequestStep(2, "join_match", byId), StateStep(1, lobbyId, "5"),
         StateStep(1, lobbyJoin, LobbyRecordOf(1)), StateStep(2, lobbyReady, LobbyRecordOf(2)),
         StateStep(2, chatSend, "hi"), StateStep(1, chatHistoryOfLobby), StateStep(1, lobbyStart), 70});
    // Player 4 files a ticket only to withdraw it, which is what exercises "$ticket".
    const JsonNode withGameMaster = JsonNode::Array(
        {RequestStep(1, "rpc", {{"name", "find_match_with_god_test"}}), RequestStep(1, "join_match", byId),
         TicketStep(2, {{"amIGod", "false"}}), TicketStep(3, {{"amIGod", "false"}}), TicketStep(4),
         RequestStep(4, "remove_ticket", {{"ticket", "$ticket"}}), RequestStep(2, "join_match", byToken),
         RequestStep(1, "join_match", byId), RequestStep(4, "create_match", {}), 200});
    return {found.Dump(), lobby.Dump(), withGameMaster.Dump()};
}

ScriptedPeers::ScriptedPeers() {
    for (int number = 1; number <= playerCount; ++number) Connect(number);
}

void ScriptedPeers::Connect(int number) {
    Player& player = players_[number];
    // Connection numbers are never used twice, so a late frame for a closed connection matches no
    // player in Send. The number also goes into the name: when player 2 is the first to reconnect,
    // he becomes "p2", the separator and 5.
    player.connection = ++lastConnection_;
    const std::string name = Format("p{}{}{}", number, realtime::usernameSeparator, player.connection);
    const JsonNode account{{"server_key", "key"}, {"device_id", name}, {"username", name}};
    // RequestStep gives a pair of player and request, of which only the second is the frame. The
    // order matters: the next frame reads the token that Send stores from the answer to this one.
    service_.OnFrame(player.connection, RequestStep(number, "authenticate", account)[1].Dump());
    service_.OnFrame(player.connection, RequestStep(number, "connect", {{"token", player.token}})[1].Dump());
}

void ScriptedPeers::Play(const JsonNode& script) {
    for (const JsonNode& step : script.Items()) {
        if (!step.IsArray()) {
            // The clamp keeps time from running back and a single step from growing huge. Ticks
            // get the running total: the steps 6, 6 and 200 arrive as 6, 12 and 212.
            service_.Tick(now_ += std::clamp(step.AsDouble(), 0.0, 1e5));
            continue;
        }
        // Any number in a script lands on an existing player, so that 9 acts as 4 and at() style
        // lookups of strangers never arise.
        const int number = std::clamp(step[0].AsInt(), 1, playerCount);
        const Player& player = players_[number];
        if (step.Size() < 2) {
            // The old connection must be closed first, as Connect overwrites its number in this
            // same player.
            service_.OnClosed(player.connection);
            Connect(number);
            continue;
        }
        // Replacing in the dumped text reaches placeholders at any depth, even inside strings.
        const std::string frame =
            ReplaceAll(ReplaceAll(step[1].Dump(), "$token", player.token), "$ticket", player.ticket);
        service_.OnFrame(player.connection, ReplaceAll(frame, "$match", matchId_));
    }
}

void ScriptedPeers::Send(std::uint64_t connection, const std::string& frame) {
    const JsonNode message = *JsonNode::Parse(frame);
    // An answer has its content under "result", a notice at the top level.
    const JsonNode& news = message.Contains("id") ? message["result"] : message;
    const JsonNode remote = JsonNode::Parse(news["payload"].AsString()).ValueOr({});
    // Only answers change the match id. It is looked for in the result itself, then in the first
    // entry of a payload that is a list, then in a payload that is an object, and failing these
    // the former one stays.
    if (message.Contains("id"))
        matchId_ = news["match_id"].AsString(remote[0]["match_id"].AsString(remote["id"].AsString(matchId_)));
    for (auto& [number, player] : players_) {
        if (player.connection != connection) continue;
        player.token = news["token"].AsString(player.token);
        player.ticket = news["ticket"].AsString(player.ticket);
        if (number == 1 && !message.Contains("id")) notices_.Add(message);
    }
}

}  // namespace dezaz::standin
