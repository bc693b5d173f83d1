/*
 * Checks what becomes of a session when tokens expire, replies fail or the client restarts. Tests
 * expire tokens or script answers on the backend, make a call, and compare which callbacks ran and
 * how many requests arrived. A call refused for its access token is expected to wait for a renewal
 * and then be sent again, with the password token as the next resort and the error popup after it.
 * That takes several exchanges with gaps between them, which is why many tests wait through
 * HeardAfterRenewal rather than Heard.
 */
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/account/NewSignupAndSigninController.h"
#include "server/account/tests/AccountCallsTest.h"

namespace dezaz::server {
namespace {

using namespace data;
using standin::Reply;
using standin::Token;

constexpr const char* refreshPath = "/api/player/token/refresh/";
constexpr const char* signInPath = "/api/player/signin/username/";

class StayingSignedInTest : public AccountCallsTest {
protected:
    // Heard alone could return in a frame between the renewal and the resending, when no request
    // is under way but the caller has not been told. So this first waits for some callback, then
    // runs on a little to catch one that comes late or twice.
    std::string HeardAfterRenewal() {
        EXPECT_TRUE(RunUntil([this] { return !heard.empty(); }));
        RunFor(2);
        return Heard();
    }
    // Reads the stored id at the time of the call, so a test that changes the id has to take the
    // path beforehand.
    static std::string ProfilePath() { return "/api/player/" + Field<ID>().value + "/"; }
};

TEST_F(StayingSignedInTest, TheFirstStartMakesAGuestAndTheNextSignsHimIn) {
    const auto step = std::make_shared<NewSignupAndSigninController>();
    step->AuthenticateUser(ok);
    EXPECT_EQ(Heard(), "ok");
    step->AuthenticateUser(ok);
    // The same step object does its work once; a second call gives no callback.
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(backend.Requests("/api/player/signup/guest/").at(0).body["current_bundle"].IsString());
    EXPECT_EQ(backend.Requests("/api/player/set_market/").at(0).body["market"].AsString(),
              Accounts().GetCurrentMarket());
    const std::string id = Field<ID>().value;

    RestartClient();
    EXPECT_EQ(ToText(SignIn()), id);
    EXPECT_EQ(LastAsked().path, signInPath);
    for (const std::string& secret : {Field<AccessToken>().value, Field<PasswordToken>().value})
        EXPECT_FALSE(WasLogged(secret));
}

TEST_F(StayingSignedInTest, RequestsRefusedForAnExpiredTokenAreSentAgainOnceEach) {
    SignIn();
    backend.Lock()->players.Expire(Token::Access);
    Accounts().GetThisUserProfile(ok, fail);
    Accounts().GetThisUserProfile(ok, fail);
    EXPECT_EQ(HeardAfterRenewal(), "okok");
    // Two calls, each refused once and sent again once, make 4.
    EXPECT_EQ(backend.Requests(ProfilePath()).size(), 4);
}

TEST_F(StayingSignedInTest, AnExpiredRefreshTokenIsMendedByThePasswordToken) {
    const int id = SignIn();
    backend.Lock()->players.Expire(Token::Access);
    backend.Lock()->players.Expire(Token::Refresh);
    Accounts().GetThisUserProfile(ok, fail);
    EXPECT_EQ(HeardAfterRenewal(), "ok");
    EXPECT_EQ(backend.Requests(ProfilePath()).back().playerId, id);
}

TEST_F(StayingSignedInTest, ARefusedRequestIsNeverSentAgainForAnotherAccount) {
    SignIn();
    const std::string path = ProfilePath();
    backend.Lock()->players.Expire(Token::Access);
    Accounts().GetThisUserProfile(ok, fail);
    // Catches the moment after the new token has come and before the request goes out again.
    // Changing the id then makes it a request of an account that was left.
    ASSERT_TRUE(RunUntil([this] { return WasLogged("Refresh Succeeded: "); }));
    Field<ID>().SetValue("another");
    EXPECT_EQ(HeardAfterRenewal(), "fail");
    EXPECT_EQ(backend.Requests(path).size(), 1);
}

TEST_F(StayingSignedInTest, ACallerHearsOfARenewalThatFailsOrNeverHelps) {
    SignIn();
    // Renewals work here, but the profile is refused each time. After three of them the next
    // refusal goes to the caller instead of asking for yet another token.
    backend.AnswerAlways(ProfilePath(), Reply::ExpiredToken("access"));
    Accounts().GetThisUserProfile(ok, fail);
    EXPECT_EQ(HeardAfterRenewal(), "fail");

    backend.AnswerAlways(refreshPath, Reply::HangUp());
    Accounts().GetThisUserProfile(ok, fail);
    EXPECT_EQ(Heard(), "fail");
}

TEST_F(StayingSignedInTest, AFailedSignInOffersOnlyToTryAgainOrToLeave) {
    SignIn();
    backend.AnswerAlways(signInPath, Reply::Refusal(500, "user_not_found"));
    Accounts().AuthenticateUser(ok, fail);
    Accounts().AuthenticateUser(ok, fail);
    EXPECT_EQ(Heard(), "");
    Player().Back();
    RunFor(1);
    // Still exactly one: the second failure has not opened another popup, and Back has not closed
    // the first.
    EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 1);

    Player().Tap("سعی دوباره");
    // The backend still refuses, so this try tells neither caller anything; both are answered by
    // the later one that succeeds.
    EXPECT_EQ(Heard(), "");
    RunFor(1);
    backend.ClearScripts();
    Player().Tap("سعی دوباره");
    EXPECT_EQ(Heard(), "okok");

    RunFor(1);
    backend.AnswerAlways(signInPath, Reply::HangUp());
    Accounts().AuthenticateUser(ok, fail);
    AwaitReplies();
    Player().Tap("خروج");
    EXPECT_TRUE(Global<Application>().quitRequested);
}

TEST_F(StayingSignedInTest, ASignUpThatIsToldOfAnExpiredTokenEndsInTheErrorPopup) {
    for (const char* tokenType : {"access", "refresh"}) {
        Field<IsGuestModeAvailable>().SetValue(true);
        backend.AnswerAlways("/api/player/signup/guest/", Reply::ExpiredToken(tokenType));
        Accounts().AuthenticateUser(ok, fail);
        Player().WaitFor("سعی دوباره");
        RestartClient();
    }
    // One request per token type: neither a renewal nor a second sign-up may follow the refusal.
    // The backend runs on through the restarts, so the count covers both rounds.
    EXPECT_EQ(backend.Requests().size(), 2);
}

TEST_F(StayingSignedInTest, ARequestBehindTheSignInErrorFailsWhenThePopupGoesWithItsScene) {
    SignIn();
    backend.Lock()->players.Expire(Token::Access);
    backend.Lock()->players.Expire(Token::Refresh);
    backend.AnswerAlways(signInPath, Reply::HangUp());
    Accounts().GetThisUserProfile(ok, fail);
    Player().WaitFor("سعی دوباره");
    EXPECT_EQ(Heard(), "");

    // Loading a scene takes the open popup away with the old one, and the call that waits behind
    // it must then fail rather than stay unanswered.
    Resources::Define("Scenes/Elsewhere", "<Scene><PopupCanvas/></Scene>");
    Scene::Load("Elsewhere");
    EXPECT_EQ(HeardAfterRenewal(), "fail");
}

TEST_F(StayingSignedInTest, OnlyThreeRefusalsWipeTheAccountNeverADeadNetwork) {
    const std::string path = "/api/player/signin/guest/";
    SignIn();
    Field<IsGuestModeAvailable>().SetValue(true);
    // Only the 401s count as refusals of the account. There are two among the six, one short of
    // three, so the account is kept and the next try gets a real answer.
    for (const int status : {401, 503, 429, 500, 401, 502}) backend.AnswerOnce(path, Reply::Refusal(status));
    Accounts().AuthenticateAgain(ok);
    EXPECT_EQ(HeardAfterRenewal(), "ok");
    EXPECT_TRUE(Accounts().IsUserLoggedIn());

    backend.Lock()->players.Expire(Token::Access);
    backend.AnswerAlways(refreshPath, Reply::HangUp());
    Accounts().AuthenticateAgain(ok);
    RunFor(30);
    backend.ClearScripts();
    EXPECT_EQ(HeardAfterRenewal(), "ok");

    backend.Lock()->players.Expire(Token::Password);
    Accounts().AuthenticateAgain(ok);
    EXPECT_TRUE(RunUntil([] { return Scene::Name() == "PhoneSignupVerification"; }));
    // The restart shows that the wiping reached the store and not just memory.
    RestartClient();
    EXPECT_EQ(Field<PasswordToken>().value, "");
}

}  // namespace
}  // namespace dezaz::server
