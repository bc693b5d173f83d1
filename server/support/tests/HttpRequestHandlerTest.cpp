/*
 * Runs HttpRequestHandler against a local backend and checks what callers rely on: a failure
 * arrives as a status or a missing ParsedBody, not as an exception, and credentials don't reach
 * the log. Each test scripts the backend's answers for one path, then asks through the shared
 * handler.
 */
#include "server/support/HttpRequestHandler.h"

#include "engine/device/RecordingDevice.h"
#include "engine/reflect/Reflect.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::server {

struct VerifiedPayment {
    int amount = 0;
};
REFLECT(VerifiedPayment, amount)

namespace {

class HttpRequestHandlerTest : public BackendTest {
protected:
    HttpResponse<VerifiedPayment> Ask(const HttpRequest& request = {"/verify", "GET"}) {
        return Await(handler.SendRequestAsync<VerifiedPayment>(request));
    }

    // Built after the base class, so the backend already has its address.
    HttpRequestHandler handler{backend.Address()};
};

TEST_F(HttpRequestHandlerTest, MapsASuccessAndSendsABodyExceptWithGet) {
    backend.AnswerAlways("/verify", JsonNode{{"amount", 9}});
    EXPECT_EQ(Ask({"/verify", "POST", JsonNode{{"id", 1}}}).ParsedBody.value().amount, 9);
    Ask({"/verify", "GET", JsonNode{{"id", 1}}});
    const auto asked = backend.Requests();
    EXPECT_EQ(asked[0].text, R"({"id":1})");
    EXPECT_EQ(asked[0].headers.Get("Content-Type"), "application/json; charset=utf-8");
    EXPECT_EQ(asked[1].text, "");
}

TEST_F(HttpRequestHandlerTest, EveryFailureBecomesAStatus) {
    // The body would map well, but a 500 keeps it from being parsed.
    backend.AnswerOnce("/verify", {500, R"({"amount":9})"});
    EXPECT_FALSE(Ask().ParsedBody);
    backend.AnswerAlways("/verify", standin::Reply::HangUp());
    EXPECT_EQ(Ask().StatusCode, 417);
    // The reply takes 5 seconds and the limit is 0.05, so the wait ends first.
    backend.Delay("/verify", 5);
    handler.timeLimitSeconds = 0.05;
    EXPECT_EQ(Ask().StatusCode, 408);
    // Names under .invalid never resolve.
    handler.BaseURI = "https://pay.invalid";
    EXPECT_EQ(Ask().StatusCode, 404);
    // The address is still the unknown one, yet the status changes from 404 to 503: a device
    // without a connection takes precedence.
    RecordingDevice::Current().reachable = false;
    EXPECT_EQ(Ask().StatusCode, 503);
}

TEST_F(HttpRequestHandlerTest, CredentialsStayOutOfTheLogAlsoWhenTheReplyIsUnreadable) {
    // The secret goes into the query, the body and a header, and the replies below bring it back.
    HttpRequest request("/verify?key=s3cret", "POST", JsonNode{{"purchaseToken", "s3cret"}});
    request.Headers.Set("X-Merchant", "s3cret");
    // The first is valid JSON whose amount can't become an int, the second is cut off in the
    // middle of a text.
    for (const char* body : {R"({"amount":[],"data":{"access_token":"s3cret"}})", R"({"token":"s3cret)"}) {
        backend.AnswerOnce("/verify", {200, body});
        const auto response = Ask(request);
        EXPECT_TRUE(response.IsShowingSuccess());
        EXPECT_FALSE(response.ParsedBody);
    }
    // Proves that the body's line was written at all, without which the next check would pass on
    // an empty log.
    EXPECT_TRUE(WasLogged("Raw Received Body: "));
    EXPECT_FALSE(WasLogged("s3cret"));
}

}  // namespace
}  // namespace dezaz::server
