/*
 * Exercises single requests from end to end: each test sets the backend's answer, sends a request
 * and compares what the backend received or what the callbacks heard. The tests cover the form on
 * the wire, the routing of refusals, unusable replies, resending, lifetime, logging and media
 * downloads. Replies arrive only while the test waits, so an expectation about them has to follow
 * Send or AwaitReplies, and whatever the callbacks capture by reference must live until then.
 */
#include "engine/audio/AudioClip.h"
#include "engine/base/Files.h"
#include "engine/gfx/Texture.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/GeneralRequest.h"
#include "server/request/UnityServerConnection.h"
#include "server/request/UnityServerConnectionManager.h"
#include "server/request/testing/BackendTest.h"
#include "server/request/testing/EventRecorder.h"

namespace dezaz::server {

// Has no constructor from a JsonNode, so its amount can be filled only through the reflected
// field.
struct ReflectedPrice {
    int amount = 0;
};
REFLECT(ReflectedPrice, amount)

namespace {

using standin::Reply;
using Names = std::vector<std::string>;

struct PriceResponse : IData {
    // The fallback of -1 tells a reply without an amount from one whose amount is zero.
    explicit PriceResponse(const JsonNode& node) : amount(GetInt(node, "amount", -1)) {}
    int amount;
};

template <class T = PriceResponse>
struct PriceRequest final : GeneralPurposeMainServerRequest<T> {
    explicit PriceRequest(RequestContent content = {HTTPRequestType::GET, "/price/"})
        : GeneralPurposeMainServerRequest<T>(std::move(content)) {}
};

class RequestTest : public BackendTest {
protected:
    static auto NewRequest() { return std::make_shared<PriceRequest<>>(); }
    static ServerConnection& Transport() { return foundation::ServiceLocator::Find<ServerConnection>(); }
    // Needs at least one request to have arrived, since back() of an empty list is undefined.
    standin::Request LastAsked() const { return backend.Requests().back(); }
};

TEST_F(RequestTest, CarriesTheDefaultHeadersAndTheTokenWhenThereIsOne) {
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    backend.AnswerAlways("/price/", JsonNode{{"amount", 7}});
    EXPECT_EQ(Send(NewRequest()).response.value().amount, 7);
    EXPECT_FALSE(LastAsked().headers.Contains("Authorization"));
    EXPECT_EQ(LastAsked().headers.Get("time-zone-offset"), "3.5");
    EXPECT_EQ(LastAsked().headers.Get("Accept-Language"), "fa, en");
    EXPECT_EQ(LastAsked().headers.Get("Content-Type"), "application/json");

    const int id = SignInNewPlayer();
    Send(NewRequest());
    EXPECT_EQ(LastAsked().playerId, id);
    Send(std::make_shared<PriceRequest<>>(RequestContent{HTTPRequestType::GET, "/price/"}.WithoutToken()));
    EXPECT_EQ(LastAsked().playerId, 0);
}

TEST_F(RequestTest, EachKindHasItsWireForm) {
    using enum HTTPRequestType;
    // The key b stands before a, and one value is a Persian letter, so the expected text also
    // proves that the order of keys is kept and that letters are not escaped.
    const JsonNode members{{"b", 1}, {"a", "ی"}};
    const std::string text = R"({"b":1,"a":"ی"})";
    // GET drops its body and PATCH goes out as PUT. An empty object is still sent as {} by POST,
    // but as no text at all by DELETE.
    const std::tuple<HTTPRequestType, JsonNode, std::string, std::string> cases[] = {
        {GET, members, "GET", ""},
        {POST, members, "POST", text},
        {POST, JsonNode::Object(), "POST", "{}"},
        {PUT, members, "PUT", text},
        {PATCH, members, "PUT", text},
        {DELETE, members, "DELETE", text},
        {DELETE, JsonNode::Object(), "DELETE", ""},
    };
    for (const auto& [type, body, method, sent] : cases) {
        const auto request = std::make_shared<GeneralRequest>();
        // The plus, the space and the ampersand all have a meaning of their own in a query, so the
        // value comes back whole only if Link escapes it.
        request->DumpRequestContentDirectly(body, Link("/thing/?number={}", "+98 9&"), type);
        Send(request);
        EXPECT_EQ(LastAsked().method, method);
        EXPECT_EQ(LastAsked().text, sent);
        EXPECT_EQ(LastAsked().Query("number"), "+98 9&");
    }
}

TEST_F(RequestTest, AnUploadSendsItsBytesAndAQueryTheLatestValueOfAKey) {
    const auto connection = std::make_shared<UnityServerConnectionManager>();
    HTTPRequestBuilder builder;
    // All three kinds of content are set at once, so the type alone decides what is sent: UPLOAD
    // takes the files' "bytes", and GET takes none of them.
    builder.SetURL(backend.Address() + "/thing/").SetBody("text").SetFiles("bytes").SetMultiFiles({{"a", "b"}});
    // The second value replaces the first, so GET asks for page 2; the upload carries no
    // parameter.
    builder.AddParameters("page", "1").AddParameters("page", "2");
    for (const auto& [type, sent, page] :
         {std::tuple{HTTPRequestType::UPLOAD, "bytes", ""}, {HTTPRequestType::GET, "", "2"}}) {
        connection->RequestWithoutLoading(builder.SetType(type).Build(), {}, {});
        AwaitReplies();
        EXPECT_EQ(LastAsked().text, sent);
        EXPECT_EQ(LastAsked().Query("page"), page);
    }
}

TEST_F(RequestTest, ASuccessfulDeleteHasNoBodyAndStatus204) {
    backend.AnswerOnce("/price/", JsonNode{{"amount", 7}});
    const auto request = std::make_shared<PriceRequest<>>(RequestContent{HTTPRequestType::DELETE, "/price/"});
    // The optional tells a handler that was called with an empty text from one that was not
    // called.
    std::optional<std::string> handled;
    request->AddSpecificCode(204, [&](const std::string& text) { handled = text; });
    // The answer was set up with an amount of 7, but no body reaches the response, which falls
    // back to -1.
    EXPECT_EQ(Send(request).response.value().amount, -1);
    EXPECT_EQ(handled, "");
}

TEST_F(RequestTest, RoutesRefusals) {
    struct Case {
        Reply reply;
        Names heard;
        bool handleError = true;
    };
    // Each row gives a reply and what must be heard, in order. An expired access token raises its
    // event without a failure, while an expired refresh token also fails the request. The text
    // token_not_valid counts only with status 401, so the 400 row just fails. A known error such
    // as "poor" goes to its own handler instead of the one for 402, unless handleError is off. A
    // body that is not JSON is treated like one without a code.
    const Case cases[] = {
        {Reply::ExpiredToken("access"), {"AccessTokenExpiredEvent", "401 handler"}},
        {Reply::ExpiredToken("refresh"), {"RefreshTokenExpiredEvent", "401 handler", "failure"}},
        {Reply::Refusal(400, "token_not_valid"), {"failure"}},
        {Reply::Refusal(404, "user_not_found"), {"RefreshTokenExpiredEvent", "failure"}},
        {Reply::Refusal(402, "poor", "by 5"), {"poor by 5", "failure"}},
        {Reply::Refusal(402, "poor"), {"failure"}, false},
        {Reply::Refusal(402), {"402 handler", "failure"}},
        {Reply(402, "<html>"), {"402 handler", "failure"}},
        {Reply(500, R"({"code":{"a":1},"detail":[],"messages":7})"), {"failure"}},
    };
    EventRecorder events;
    for (const Case& each : cases) {
        Names heard;
        // The name is copied because the returned callback outlives this call; the list is shared
        // by reference and lives until the end of the round, after the replies.
        const auto note = [&](std::string name) { return [&heard, name](const auto&) { heard.push_back(name); }; };
        // Events go into the same list as the callbacks, so their order relative to each other is
        // checked too.
        events.onEvent = [&](auto&, auto) { heard.push_back(events.Take().back()); };
        const auto request = NewRequest();
        request->handleError = each.handleError;
        request->AddSpecificError("poor", [&](const std::string& detail) { heard.push_back("poor " + detail); });
        // The handlers named "never" are those that lose to another route: user_not_found ends the
        // session instead, and for 402 the status handler is preferred to the code handler.
        request->AddSpecificError("user_not_found", note("never"));
        request->AddSpecificCode(402, note("never"));
        request->AddSpecificStatus({402, ""}, note("402 handler"));
        request->AddSpecificStatus({401, "token_not_valid"}, note("401 handler"));
        backend.AnswerOnce("/price/", each.reply);
        request->SendRequest(note("success"), [&](const std::string& text) {
            // The failure callback must get the raw body. Any other text enters the list as it is
            // and breaks the comparison.
            heard.push_back(text == each.reply.body ? "failure" : text);
        });
        AwaitReplies();
        EXPECT_EQ(heard, each.heard) << each.reply.body;
    }
}

TEST_F(RequestTest, AnUntrustworthyReplyEndsInTheFailureCallback) {
    // The bodies are text that is not JSON, an amount of the wrong type, one far beyond the range
    // of an int, nesting deep enough to exhaust the stack of a recursive parser, and a huge blank
    // reply.
    for (const std::string& body :
         {std::string("<html>"), std::string(R"({"amount":"many"})"), std::string(R"({"amount":1e30})"),
          std::string(100'000, '['), std::string(100'000'000, ' ')}) {
        backend.AnswerOnce("/price/", Reply(200, body));
        const auto outcome = Send(NewRequest());
        EXPECT_FALSE(outcome.response);
        // Exactly one failure is allowed, so a caller is neither left waiting nor told twice. The
        // body is cut to 20 characters because the largest has a hundred million.
        EXPECT_EQ(outcome.failures.size(), 1) << body.substr(0, 20);
    }
}

TEST_F(RequestTest, ResponsesComeByReflectionOrUnread) {
    backend.AnswerOnce("/price/", JsonNode{{"amount", 7}});
    EXPECT_EQ(Send(std::make_shared<PriceRequest<ReflectedPrice>>()).response.value().amount, 7);
    // "OK" is not JSON, so this passes only if a response type of plain IData leaves the text
    // unread.
    backend.AnswerOnce("/price/", Reply(200, "OK"));
    EXPECT_TRUE(Send(std::make_shared<PriceRequest<IData>>()).response);
}

TEST_F(RequestTest, ACallerWhoseSuccessCallbackThrowsHearsNoFailure) {
    backend.AnswerOnce("/price/", {});
    // The request itself has succeeded, so an error in the caller's own code must surface as an
    // exception and not be reported as a failed request.
    NewRequest()->SendRequest([](const auto&) { Fail("broken view"); }, [](const auto&) { ADD_FAILURE(); });
    AwaitReplies();
    EXPECT_EQ(TakeExceptions().size(), 1);
}

TEST_F(RequestTest, TellsAnUnknownHostFromATimeOut) {
    // Made before the address changes, this request still goes to the backend, which lets the
    // second half test a time-out after the transport points elsewhere.
    const auto madeEarlier = NewRequest();
    // The ending .invalid is reserved and never resolves.
    Transport().SetUrl("https://backend.invalid");
    EXPECT_EQ(Send(NewRequest()).failures, Names{"hostUnreachable"});

    data::Field<data::ServerTimeoutValue>().SetValue(1);
    // The stored value is applied by this call; the delay set below then outlasts it.
    UnityServerConnection::UpdateTimeoutValue();
    backend.Delay("/price/", 5);
    EXPECT_EQ(Send(madeEarlier).failures, Names{"timeout"});
}

TEST_F(RequestTest, ResendsTheLastRequestTwiceInARow) {
    const auto request = NewRequest();
    Send(request);
    // Send made request 1, and two resends bring the count to 2 and 3. The third call sends
    // nothing, so the count stays at 3, and the fourth sends again.
    for (const size_t expected : {2, 3, 3, 4}) {
        PriceRequest<>::ResendLastRequest();
        AwaitReplies();
        EXPECT_EQ(backend.Requests().size(), expected);
    }
    // Retrying through the request itself goes out as well and makes 5.
    request->RetryRequest();
    AwaitReplies();
    EXPECT_EQ(backend.Requests().size(), 5);
}

TEST_F(RequestTest, KeepsItselfOnlyUntilItsReplyOrItsSuccessor) {
    auto request = NewRequest();
    const std::weak_ptr watched = request;
    // The exchange gives up the test's own pointer, so from here on only the sending keeps the
    // request alive.
    std::exchange(request, nullptr)->SendRequest({}, {});
    // Takes the first one's place as the last request, which would otherwise be kept for
    // resending.
    NewRequest()->SendRequest({}, {});
    EXPECT_FALSE(watched.expired());
    AwaitReplies();
    EXPECT_TRUE(watched.expired());
}

TEST_F(RequestTest, NoSecretReachesTheLog) {
    SignInNewPlayer();
    // The reply holds a code, an email address and a phone number; the request below adds a
    // password in its body, the number in its path and the code in its query.
    backend.AnswerOnce("/find/09121234567/", Reply(400, R"({"otp":"4821","detail":"a@b.example has +989121234567"})"));
    Send(std::make_shared<PriceRequest<>>(
        RequestContent{HTTPRequestType::POST, "/find/09121234567/?fake=4821", {{"password", "hunter"}}}));
    // Proves that the refusal was logged at all, without which the checks below would pass on an
    // empty log.
    EXPECT_TRUE(WasLogged("[SERVER ERROR]:"));
    // The number is sought without its prefix, since the path writes it with 0 and the reply with
    // +98. The code is sought with the sign before it, as its bare digits might occur elsewhere.
    for (const char* secret : {"\"4821", "=4821", "9121234567", "a@b", "hunter"})
        EXPECT_FALSE(WasLogged(secret)) << secret;
    EXPECT_FALSE(WasLogged(data::Field<data::AccessToken>().value));
}

TEST_F(RequestTest, DownloadsAndDecodesImagesAndSounds) {
    backend.AnswerOnce("/a.png", Reply(200, Texture(Bitmap(3, 2)).EncodePng(), "image/png"));
    backend.AnswerAlways("/junk", Reply(200, "junk"));
    int width = 0, failures = 0;
    for (const char* path : {"/a.png", "/junk", "/missing"}) {
        Transport().RequestGetTexture(
            {.url = backend.Address() + path}, [&](const Texture& image) { width += image.Width(); },
            [&](const std::string& error, int) { failures += !error.empty(); });
    }
    Transport().RequestGetSound({.url = backend.Address() + "/junk"}, {}, [&](const std::string&) { ++failures; });
    backend.AnswerOnce("/a.wav", Reply(200, ReadFile(AssetsFolder() + "/sounds/tap.wav").value(), "audio/wav"));
    float seconds = 0;
    Transport().RequestGetSound({.url = backend.Address() + "/a.wav"},
                                [&](const AudioClip& sound) { seconds = sound.Length(); }, {});
    AwaitReplies();
    // Only one picture, 3 wide, can be decoded, so the sum of the widths is 3.
    EXPECT_EQ(width, 3);
    EXPECT_GT(seconds, 0);
    // The junk and the missing picture make two failures, each counted only if it has an error
    // text, and the junk sound makes the third.
    EXPECT_EQ(failures, 3);
}

TEST_F(RequestTest, AThousandAtOnceAreAllAnswered) {
    backend.AnswerAlways("/price/", JsonNode{{"amount", 1}});
    int total = 0;
    // Each reply adds 1, so the total equals the number of successes. The sum has no lock, so the
    // callbacks must not run on several threads at once.
    for (int index = 0; index < 1000; ++index)
        NewRequest()->SendRequest([&](const auto& price) { total += price.amount; }, {});
    AwaitReplies();
    EXPECT_EQ(total, 1000);
}

}  // namespace
}  // namespace dezaz::server
