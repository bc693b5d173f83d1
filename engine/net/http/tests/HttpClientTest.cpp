/*
 * Runs HttpClient against real servers on the loopback interface and checks what reaches the
 * callback. ServeTestPaths picks a behaviour by path, such as a delay, a redirect or a dropped
 * connection, and echoes requests for other paths. Fetch turns the asynchronous Send into a plain
 * call by running the engine until the reply is there. Tests that need another server, many calls
 * at once or an engine restart set these up themselves. The last test checks Url alone, without an
 * engine.
 */
#include "engine/net/http/HttpClient.h"

#include <atomic>
#include <cstdlib>

#include "engine/crypto/Gzip.h"
#include "engine/net/http/Url.h"
#include "engine/net/httpserver/HttpServer.h"
#include "engine/net/websocket/testing/SelfSigned.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

HttpServer::Response ServeTestPaths(HttpServer::Request request) {
    const std::string& path = request.target;
    if (path == "/slow") return {.delaySeconds = 0.3};
    if (path == "/hang-up") return {.status = HttpServer::Response::hangUp};
    if (path == "/large") return {.body = std::string(4096, 'x')};
    // The body is far below 1024 bytes when packed and 100,000 when unpacked, so a limit of 1024
    // trips only if it counts unpacked bytes.
    if (path == "/bomb") return {.body = Gzip(std::string(100'000, 'x')), .headers = {{"Content-Encoding", "gzip"}}};
    if (path == "/moved") return {.status = 302, .headers = {{"Location", "/here"}}};
    if (path == "/to-file") return {.status = 302, .headers = {{"Location", "file:///etc/passwd"}}};
    if (path == "/missing") return {.status = 404, .body = "nothing"};
    // An absent header or body leaves its place empty but keeps the blanks, which is why the
    // expected texts below end in one or two of them.
    return {.body = Format("{} {} {} {}", request.method, path, request.headers.Get("x-mark"), request.body)};
}

class HttpClientTest : public EngineTest {
protected:
    HttpReply Fetch(HttpCall call) {
        if (call.url.starts_with('/')) call.url = server.Address() + call.url;
        std::optional<HttpReply> reply;
        HttpClient::Send(std::move(call), [&](const HttpReply& answer) { reply = answer; });
        // The callback must not run inside Send, even for a call that fails at once; callers may
        // rely on finishing their own step first.
        EXPECT_FALSE(reply);
        EXPECT_TRUE(RunUntil([&] { return reply.has_value(); }));
        return reply.value();
    }

    HttpServer server{ServeTestPaths};
};

TEST_F(HttpClientTest, SendsMethodHeadersAndBody) {
    EXPECT_EQ(Fetch({"GET", "/a?b=1", {{"X-Mark", "m"}}}).body, "GET /a?b=1 m ");
    // The zero byte must survive in both directions. The explicit lengths keep the literals from
    // ending at it: 9 characters of "POST /a  " and 3 of body make 12.
    EXPECT_EQ(Fetch({"POST", "/a", {}, std::string("x\0y", 3)}).body, std::string("POST /a  x\0y", 12));
    EXPECT_EQ(Fetch({"POST", "/a"}).body, "POST /a  ");
    EXPECT_EQ(Fetch({"DELETE", "/a", {}, "سلام"}).body, "DELETE /a  سلام");
    EXPECT_EQ(Fetch({"GET", "/moved"}).body, "GET /here  ");
    // After a 302 the POST goes on as a GET, without its body.
    EXPECT_EQ(Fetch({"POST", "/moved", {}, "x"}).body, "GET /here  ");
}

TEST_F(HttpClientTest, AnErrorStatusIsAnAnswer) {
    const HttpReply reply = Fetch({.url = "/missing"});
    EXPECT_FALSE(reply.Succeeded());
    EXPECT_EQ(reply.failure, HttpFailure::None);
    EXPECT_EQ(reply.status, 404);
    EXPECT_EQ(reply.body, "nothing");
}

TEST_F(HttpClientTest, TellsFailuresApart) {
    // The limits are set against ServeTestPaths: 0.05 s is shorter than the 0.3 s of /slow, and
    // 1024 bytes are fewer than the 4096 of /large. The file addresses must fail both when called
    // directly and when reached by a redirect. The last case holds a line break that would
    // otherwise add a second header. In each case the status and the body must stay empty, with
    // nothing left over from a partial reply.
    const std::pair<HttpCall, HttpFailure> cases[] = {
        {{.url = "http://backend.invalid/"}, HttpFailure::HostNotResolved},
        {{.url = "/slow", .timeLimitSeconds = 0.05}, HttpFailure::TimedOut},
        {{.url = "/large", .maxReplySize = 1024}, HttpFailure::TooLarge},
        {{.url = "/bomb", .maxReplySize = 1024}, HttpFailure::TooLarge},
        {{.url = "/hang-up"}, HttpFailure::Connection},
        {{.url = "/to-file"}, HttpFailure::Connection},
        {{.url = "file:///etc/passwd"}, HttpFailure::Connection},
        {{.url = "/a", .headers = {{"X-Mark", "m\r\nX-Smuggled: 1"}}}, HttpFailure::Connection},
    };
    for (const auto& [call, failure] : cases) {
        const HttpReply reply = Fetch(call);
        EXPECT_EQ(reply.failure, failure) << call.url;
        EXPECT_EQ(reply.status, 0);
        EXPECT_EQ(reply.body, "");
    }
}

TEST_F(HttpClientTest, AnOrderThatWentUnansweredIsNotSentAgain) {
    // Atomic because the handler counts on the server's thread while the test reads here.
    std::atomic<int> orders = 0;
    HttpServer forgetful([&](const HttpServer::Request& request) {
        if (request.method == "GET") return HttpServer::Response{};
        ++orders;
        return HttpServer::Response{.status = HttpServer::Response::hangUp};
    });
    // Leaves a connection to use again.
    EXPECT_TRUE(Fetch({.url = forgetful.Address()}).Succeeded());
    // libcurl may repeat a request by itself when a reused connection closes before any answer.
    // For a POST that could place the same order twice, so the server must have counted exactly
    // one.
    EXPECT_EQ(Fetch({"POST", forgetful.Address(), {}, "one"}).failure, HttpFailure::Connection);
    EXPECT_EQ(orders, 1);
}

// Any status shows that the certificate was accepted; a WebSocket server answers a plain request with 400.
TEST_F(HttpClientTest, HttpsChecksTheAuthorityAndTheName) {
    // Only the first case has both a known authority and a matching name. The other two each lack
    // one of them and must end without a status.
    const std::tuple<const char*, bool, int> cases[] = {
        {"IP:127.0.0.1", true, 400}, {"IP:127.0.0.1", false, 0}, {"DNS:elsewhere.invalid", true, 0}};
    for (const auto& [names, isTrusted, status] : cases) {
        const auto options = SelfSignedFor(names);
        WebSocketServer secure(options);
        secure.Start({});
        const HttpReply reply = Fetch({.url = Format("https://127.0.0.1:{}/", secure.Port()),
                                       .trustedAuthority = isTrusted ? options.certificate : ""});
        EXPECT_EQ(reply.status, status) << names << ": " << reply.error;
    }
}

TEST_F(HttpClientTest, LoopbackIgnoresTheEnvironmentsProxy) {
    // A request sent through this proxy would not reach the test server, so success shows that the
    // proxy was passed over.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    setenv("no_proxy", "", 1);
    EXPECT_TRUE(Fetch({.url = "/a"}).Succeeded());
}

TEST_F(HttpClientTest, RunsManyAtOnceAndReportsProgressUntilTheEnd) {
    int done = 0, reports = 0;
    for (int index = 0; index < 200; ++index) {
        HttpClient::Send(
            {.url = server.Address() + "/slow"}, [&](const HttpReply& reply) { done += reply.Succeeded(); },
            [&](int) { ++reports; });
    }
    // One after another, 200 answers delayed by 0.3 s would take 60 s, so the limit of 10 holds
    // only if they overlap.
    ASSERT_TRUE(RunUntil([&] { return done == 200; }, 10));
    // Reads the count and resets it, so that the next check sees only reports made after all calls
    // had ended.
    EXPECT_GT(std::exchange(reports, 0), 200);
    Step();
    EXPECT_EQ(reports, 0);
}

TEST_F(HttpClientTest, EndingTheEngineDropsWhatIsUnderWay) {
    const auto held = std::make_shared<int>();
    HttpClient::Send({.url = server.Address() + "/slow"}, [held](const HttpReply&) { ADD_FAILURE(); });
    RestartEngine();
    // The callback's copy of the pointer is the second owner. A count of 1 shows that the callback
    // was destroyed, not merely left uncalled.
    EXPECT_EQ(held.use_count(), 1);
}

TEST(UrlTest, KnowsLoopbackFromLookalikes) {
    for (const char* address : {"http://127.0.0.1:80/a", "http://localhost", "ws://[::1]/", "http://127.8.0.1"}) {
        EXPECT_TRUE(Url::Parse(address).value().IsLoopback()) << address;
    }
    // In the first address the number is only the start of a longer name; in the second,
    // "localhost" is the user and example.com the host.
    for (const char* address : {"http://127.0.0.1.example.com", "http://localhost@example.com"}) {
        EXPECT_FALSE(Url::Parse(address).value().IsLoopback()) << address;
    }
    for (const char* address : {"", "example.com", "https://", "https://a b"})
        EXPECT_FALSE(Url::Parse(address)) << address;
}

}  // namespace
}  // namespace dezaz
