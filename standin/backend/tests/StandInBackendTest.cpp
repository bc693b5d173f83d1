/*
 * Runs a whole Backend against a temporary folder and checks it from two sides: over real HTTP
 * through Ask, and directly through Lock. The routes and samples are registered by static objects,
 * so each backend started here picks them up. State lives in the folder, which lets a test stop a
 * backend, change files and start another to see what survived. Player ids begin at 1001 in each
 * fresh folder, and several tests rely on that.
 */
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/loop/MainThread.h"
#include "engine/net/http/HttpClient.h"
#include "engine/testing/EngineTest.h"
#include "standin/backend/Backend.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin {
namespace {

// A name that was not counted yet reads as 0, so the first visit answers 1. The count goes through
// State, so tests can follow it to disk and see whether a failed request left a trace.
Reply CountVisit(World& world, const Request& request) {
    JsonNode& visits = world.State("visits");
    return visits.Set(request.Parameter("name"), visits[request.Parameter("name")].AsInt() + 1);
}

Reply WhoAmI(World&, const Request& request) {
    return JsonNode(request.playerId);
}

// The final 2 gives way to a page_size in the query: with page_size=3 the second page holds 4 and
// 5.
Reply ListNumbers(World& world, const Request& request) {
    Require(!request.query.contains("secret"), 403, "not_yours");
    return PageOf(world, request, {1, 2, 3, 4, 5}, 2);
}

// Each hook leaves a trace that tells how often it ran: seed uses up one id of "seedings", and
// welcome notes the id of the latest new player.
const SampleContent testSamples("test",
                                {.seed = [](World& world) { world.NextId("seedings"); },
                                 .welcome = [](World& world, int id) { world.State("visits").Set("new", id); }});

// "/test/me/" also fits "/test/{name}/", which is listed earlier. The tests expect WhoAmI to
// answer, so a literal path must win over a placeholder whatever the order.
const Routes testRoutes{
    {"GET /test/numbers/", Access::Open, ListNumbers},     {"GET /test/{name}/", Access::Open, CountVisit},
    {"POST /test/{name}/", Access::Open, CountVisit},      {"GET /test/me/", Access::Player, WhoAmI},
    {"GET /test/anyone/", Access::PlayerOrNobody, WhoAmI},
};

class StandInBackendTest : public EngineTest {
protected:
    // A body makes the call a POST, even an empty one. A failure gives its error text, such as
    // "HTTP 404", in place of the body. An empty answer means that no reply has come, so a route
    // that succeeds with an empty body would make the wait fail.
    std::string Ask(const std::string& path, const std::string& token = {}, std::optional<std::string> body = {}) {
        HttpCall call{body ? "POST" : "GET", backend->Address() + path, {}, body};
        if (!token.empty()) call.headers.Set("Authorization", "Bearer " + token);
        std::string answer;
        HttpClient::Send(call, [&](const HttpReply& reply) { answer = reply.Succeeded() ? reply.body : reply.error; });
        EXPECT_TRUE(RunUntil([&] { return !answer.empty(); }));
        return answer;
    }

    // Each call creates a new player, the first being 1001 and the second 1002. The lock is given
    // up on return, before a test sends its next request.
    std::string NewToken(Token kind = Token::Access) {
        const auto world = backend->Lock();
        return world->players.Issue(kind, world->players.Create("device")["id"].AsInt());
    }

    // Must stand before the backend, which reads its path when constructed and is destroyed first,
    // while the folder still exists.
    TemporaryFolder folder;
    // Optional, so that a test can stop it with reset or start it anew with emplace.
    std::optional<Backend> backend{std::in_place, BackendOptions{.folder = folder.Path()}};
};

// Rows are path, bearer token and expected answer. An open route ignores a junk token, while a
// route for a player or nobody accepts none at all, as player 0, but refuses junk. The refresh
// token in the list creates player 1002, so the altered token after it names a player who exists
// and must still fail.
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
        {"/test/numbers/?secret=1", "", "HTTP 403"},
        {"/test/anyone/", "", "0"},
        {"/test/anyone/", "junk", "HTTP 401"},
    };
    for (const auto& [path, bearer, answer] : cases) EXPECT_EQ(Ask(path, bearer), answer) << path;
}

TEST_F(StandInBackendTest, StateAndTokensAreOnDiskBeforeTheReplyLeaves) {
    const std::string token = NewToken();
    Ask("/test/a/");
    // Starts while the first backend still runs, so nothing that it would write only on stopping
    // can help the test pass.
    Backend successor({.folder = folder.Path()});
    EXPECT_EQ(successor.Lock()->State("visits")["a"].AsInt(), 1);
    EXPECT_EQ(successor.Lock()->players.OwnerOf(Token::Access, token), 1001);
}

TEST_F(StandInBackendTest, ASaveThatWasCutBetweenTwoFilesIsFinishedAtTheNextStart) {
    backend.reset();
    // The state of a folder after a kill halfway: the joint file holds the text of both states,
    // but only goods.json has been written. The next start has to supply receipts.
    ASSERT_TRUE(WriteFileAtomically(folder.Path() + "/unfinished-save.json", R"({"goods": "[1]", "receipts": "[2]"})"));
    ASSERT_TRUE(WriteFileAtomically(folder.Path() + "/goods.json", "[1]"));
    backend.emplace(BackendOptions{.folder = folder.Path()});
    EXPECT_EQ(backend->Lock()->State("receipts").Dump(), "[2]");
    // A later change must win. Were the unfinished save applied again at the third start, receipts
    // would be back at [2].
    backend->Lock()->State("receipts").Add(3);
    EXPECT_EQ(Backend({.folder = folder.Path()}).Lock()->State("receipts").Dump(), "[2,3]");
}

TEST_F(StandInBackendTest, IsScriptedOverHttp) {
    const std::string token = NewToken();
    // A scripted answer is used up by one request: the first call gets 503, the second reaches the
    // route.
    Ask("/standin/answer", "", R"({"path":"GET /test/me/","status":503})");
    EXPECT_EQ(Ask("/test/me/", token), "HTTP 503");
    EXPECT_EQ(Ask("/test/me/", token), "1001");
    // Only the reply is lost. The handler has run and its change is kept, hence the count of 1.
    Ask("/standin/lose", "", R"({"path":"/test/a/"})");
    Ask("/test/a/", "", "{}");
    EXPECT_EQ(backend->Lock()->State("visits")["a"].AsInt(), 1);
    Ask("/standin/expire", "", "{}");
    EXPECT_EQ(Ask("/test/me/", token), "HTTP 401");
    // The three calls to /test/me/ and the one to /test/a/. Calls to /standin/ itself are not
    // counted.
    EXPECT_EQ(JsonNode::Parse(Ask("/standin/requests"))->Size(), 4);
}

TEST_F(StandInBackendTest, RefusesScriptsFromWebPages) {
    for (const HttpHeaders::Field& header :
         {HttpHeaders::Field{"Origin", "https://evil.invalid"}, {"Origin", "null"}, {"Host", "evil.invalid"}}) {
        // Stays empty until a reply comes, so that the wait ends for a refusal as well as for a
        // success.
        std::optional<int> status;
        HttpClient::Send({"POST", backend->Address() + "/standin/clear", {header}, "{}"},
                         [&](const HttpReply& reply) { status = reply.status; });
        ASSERT_TRUE(RunUntil([&] { return status.has_value(); }));
        EXPECT_EQ(status, 403) << header.second;
    }
}

TEST_F(StandInBackendTest, PagesLinkToEachOther) {
    const JsonNode first = *JsonNode::Parse(Ask("/test/numbers/?page_size=3"));
    // The link is a full address and Ask puts the address in front itself, so it is cut off first.
    const JsonNode second = *JsonNode::Parse(Ask(ReplaceAll(first["next"].AsString(), backend->Address(), "")));
    EXPECT_TRUE(first["previous"].IsNull() && second["next"].IsNull());
    EXPECT_EQ(second["results"].Dump(), "[4,5]");
    // The largest int: multiplied by a page size it no longer fits one, yet the answer must be an
    // empty page.
    EXPECT_EQ((*JsonNode::Parse(Ask("/test/numbers/?page=2147483647")))["results"].Dump(), "[]");
}

TEST_F(StandInBackendTest, KeepsADamagedStateAndTakesBackWhatCannotBeSaved) {
    const std::string path = folder.Path() + "/visits.json";
    // The closing brace is missing, so the text does not parse. Counting starts again at 1, and
    // the damaged text must remain under another file name.
    ASSERT_TRUE(WriteFileAtomically(path, R"({"a":7)"));
    EXPECT_EQ(Ask("/test/a/"), "1");
    EXPECT_EQ(ReadFile(folder.Path() + "/" + ListFiles(folder.Path()).back()), R"({"a":7)");

    RemovePath(path);
    // Makes a folder called visits.json, so the state cannot be written there. The count of 2 is
    // taken back with the failed request, and the next one gives 2 again, not 3.
    ASSERT_TRUE(WriteFileAtomically(path + "/in-the-way", ""));
    EXPECT_EQ(Ask("/test/a/"), "HTTP 500");
    RemovePath(path);
    EXPECT_EQ(Ask("/test/a/"), "2");
}

TEST_F(StandInBackendTest, RunsWhatWasPutOffByItselfOrWhenTheClockIsMoved) {
    const OutsideWork realTime;
    const DateTime start = backend->Lock()->Now();
    std::vector<int> hours;
    // Storing into an int cuts off the fraction. The added 0.01 hours keep a time just short of 2
    // hours from becoming 1.
    const World::LaterAction note = [&](World& world) { hours.push_back((world.Now() - start).TotalHours() + 0.01); };
    // Shows that each action sees its own due time. The outer one runs at hour 1 and puts the note
    // at hour 2. If it saw the clock's final time, hour 3, the note would fall at hour 4 and be
    // missing.
    backend->Lock()->After(3600, [&](World& world) { world.After(3600, note); });
    backend->Lock()->After(4 * 3600, note);
    backend->Lock()->After(0.01, note);
    // The comma keeps the lock until the expression ends, so hours is not read while an action
    // adds to it.
    ASSERT_TRUE(RunUntil([&] { return backend->Lock(), !hours.empty(); }));
    backend->Lock()->AdvanceClock(3 * 3600);
    EXPECT_EQ(hours, (std::vector{0, 2}));
}

TEST_F(StandInBackendTest, SamplesStayOutOfSightUntilAskedForAndAreSeededOnce) {
    NewToken();
    EXPECT_EQ(backend->Lock()->players.PublicProfile(SamplePlayerId(0))["profile_name"].AsString(), "آرش");
    EXPECT_EQ(backend->Lock()->players.FindBy("velkor_id", "VLK-101"), nullptr);
    EXPECT_FALSE(backend->Lock()->State("visits").Contains("new"));

    // Two starts on one folder. The seed may run only in the first, so the test's own NextId gives
    // 2. Player 1001 dates from before the samples, and the one welcomed is 1002.
    for (int run = 0; run < 2; ++run) backend.emplace(BackendOptions{.folder = folder.Path(), .hasSamples = true});
    NewToken();
    EXPECT_NE(backend->Lock()->players.FindBy("velkor_id", "VLK-101"), nullptr);
    EXPECT_EQ(backend->Lock()->NextId("seedings"), 2);
    EXPECT_EQ(backend->Lock()->State("visits")["new"].AsInt(), 1002);
}

}  // namespace
}  // namespace dezaz::standin
