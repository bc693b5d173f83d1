/*
 * Speaks to the backend's matchmaking endpoints over HTTP. Each request goes through AskBackend,
 * which turns the connection's callbacks into a task with status and body; the caller then names
 * the status it expects and picks its values from the JSON. An unexpected status becomes an
 * exception in the caller's task, except for 208 on joining, which has an exception of its own.
 */
#include "match/matchmaking/MatchMakingRequests.h"

#include "data/store/DataFields.h"
#include "engine/async/Promise.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/RequestContent.h"
#include "server/request/ServerConnection.h"

namespace dezaz::match {
namespace {

using server::HTTPRequestType;
using server::Link;

// Keeps the status beside the body, so that each request can decide for itself which status is a
// success.
struct StatusReply {
    JsonNode Json(int expectedStatus) const {
        Expect(status == expectedStatus, "The backend has answered with status {}", status);
        // An empty body is no error: a 204, which Leave expects, comes without one.
        return body.empty() ? JsonNode() : *JsonNode::Parse(body);
    }

    int status = 0;
    std::string body;
};

Task<StatusReply> AskBackend(HTTPRequestType type, const std::string& link) {
    auto& connection = foundation::ServiceLocator::Find<server::ServerConnection>();
    server::HTTPRequest request{.requestType = type, .url = connection.GetBaseUrl() + link};
    request.headers.Set("Authorization", "Bearer " + data::Field<data::AccessToken>().value);

    const Promise<StatusReply> reply;
    // Serves as both callbacks, so a refused request also resolves the task, and Json judges it
    // later by status. The promise is captured by value because the answer may come after this
    // function has returned.
    const auto answer = [reply](const std::string& body, int status) { reply.Resolve(StatusReply{status, body}); };
    connection.Request(request, answer, answer);
    return reply.GetTask();
}

}  // namespace

std::vector<std::string> PlayerList(const JsonNode& list) {
    return FromJson<std::vector<std::string>>(list).ValueOr({});
}

namespace MatchMakingRequests {

Task<int> GetMatchTypeId(std::string matchTypeName) {
    const StatusReply reply = co_await AskBackend(HTTPRequestType::GET, Link("/v1/api/match/type/{}/", matchTypeName));
    const JsonNode type = reply.Json(200);
    // Without a number in the reply the stored value stays as it was.
    if (type["max_maturity"].IsNumber()) data::Field<data::MaxXp>().SetValue(type["max_maturity"].AsInt());
    co_return type["id"].AsInt(-1);
}

Task<JoinMatchMakingResponse> Join(std::string userInGameType, int matchTypeId, int minimumMatchmakerVersion) {
    // For type 7, team "god" and version 3 this gives
    // /api/match/type/7/join_matchmaking/?team=god&version=3.
    const std::string link = Link("/api/match/type/{}/join_matchmaking/?team={}&version={}", matchTypeId,
                                  userInGameType, minimumMatchmakerVersion);
    const StatusReply reply = co_await AskBackend(HTTPRequestType::POST, link);
    // Has to come before Json(202), which would turn this status into the general error, and the
    // caller could not tell the two apart.
    if (reply.status == 208) throw AlreadyInMatchException();

    const JsonNode ticket = reply.Json(202)["ticket"];
    // An accepted request without a lobby counts as being in a match too. An empty ticket must not
    // get out, since the matchmaker takes it to mean that no search is running.
    if (ticket["lobby_uuid"].AsString().empty()) throw AlreadyInMatchException();
    co_return JoinMatchMakingResponse{.ticket = ticket["lobby_uuid"].AsString(),
                                      .playersId = PlayerList(ticket["players"]),
                                      .player = PlayerList(ticket["player"]),
                                      .myId = ticket["user_id"].AsString(),
                                      .userLabel = ticket["user_label"].AsString()};
}

Task<> Leave(int matchTypeId) {
    (co_await AskBackend(HTTPRequestType::POST, Link("/api/match/type/{}/leave_matchmaking/", matchTypeId))).Json(204);
    // Reached only after a 204; with another status the line above has thrown.
    Log::Trace("leave match making execution success - {0}", matchTypeId);
}

Task<std::vector<std::string>> GetMatchInfo() {
    const StatusReply reply = co_await AskBackend(HTTPRequestType::GET, "/api/match/type/match_make_info/");
    co_return PlayerList(reply.Json(200)["matchmaking_info"]["player"]);
}

}  // namespace MatchMakingRequests
}  // namespace dezaz::match
