#include "engine/device/TemporaryFolder.h"
#include "engine/net/http/HttpClient.h"
#include "engine/testing/EngineTest.h"
#include "standin/backend/Backend.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

Reply CountVisit(World& world, const Request& request) {
    JsonNode& visits = world.State("visits");
    return visits.Set(request.Parameter("name"), visits[request.Parameter("name")].AsInt() + 1);
}

Reply WhoAmI(World&, const Request& request) {
    return JsonNode(request.playerId);
}

const Routes testRoutes{
    {"GET /test/{name}/", Access::Open, CountVisit},
    {"GET /test/me/", Access::Player, WhoAmI},
    {"GET /test/anyone/", Access::PlayerOrNobody, WhoAmI},
};

class StandInBackendTest : public EngineTest {
protected:
    std::string Ask(const std::string& path, const std::string& token = {}, std::optional<std::string> body = {}) {
        HttpCall call{body ? "POST" : "GET", backend->Address() + path, {}, body};
        if (!token.empty()) call.headers.Set("Authorization", "Bearer " + token);
        std::string answer;
        HttpClient::Send(call, [&](const HttpReply& reply) { answer = reply.Succeeded() ? reply.body : reply.error; });
        EXPECT_TRUE(RunUntil([&] { return !answer.empty(); }));
        return answer;
    }

    std::string NewToken(Token kind = Token::Access) {
        const auto world = backend->Lock();
        return world->players.Issue(kind, world->players.Create("device")["id"].AsInt());
    }

    TemporaryFolder folder;
    std::optional<Backend> backend{std::in_place, BackendOptions{.folder = folder.Path()}};
};

TEST_F(StandInBackendTest, RoutesByPathAndChecksTheToken) {
    const std::string token = NewToken();
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {"/test/a%20b/?x=1", "junk", "1"},
        {"/test/a", "", "HTTP 404"},
        {"/test/a/b/", "", "HTTP 404"},
        {"/test/me/", token, "1001"},
        {"/test/me/", "", "HTTP 401"},
        {"/test/me/", NewToken(Token::Refresh), "HTTP 401"},
        {"/test/me/", "1002" + token.substr(4), "HTTP 401"},
        {"/test/anyone/", "", "0"},
        {"/test/anyone/", "junk", "HTTP 401"},
    };
    for (const auto& [path, bearer, answer] : cases) EXPECT_EQ(Ask(path, bearer), answer) << path;
}

TEST_F(StandInBackendTest, StateAndTokensAreOnDiskBeforeTheReplyLeaves) {
    const std::string token = NewToken();
    Ask("/test/a/");
    Backend successor({.folder = folder.Path()});
    EXPECT_EQ(successor.Lock()->State("visits")["a"].AsInt(), 1);
    EXPECT_EQ(successor.Lock()->players.OwnerOf(Token::Access, token), 1001);
}

TEST_F(StandInBackendTest, IsScriptedOverHttp) {
    const std::string token = NewToken();
    Ask("/standin/answer", "", R"({"path":"GET /test/me/","status":503})");
    EXPECT_EQ(Ask("/test/me/", token), "HTTP 503");
    EXPECT_EQ(Ask("/test/me/", token), "1001");
    Ask("/standin/expire", "", "{}");
    EXPECT_EQ(Ask("/test/me/", token), "HTTP 401");
    EXPECT_EQ(JsonNode::Parse(Ask("/standin/requests"))->Size(), 3);
}

}  // namespace
}  // namespace dezaz::standin
