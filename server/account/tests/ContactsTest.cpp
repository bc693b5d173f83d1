/*
 * Checks the calls that tie a mobile number or an email address to an account, from asking for a
 * one-time code to verifying it. A typical test makes a call with callbacks that append to one
 * string, lets Heard run frames until the replies are in, and compares the gathered text. Codes
 * are read from the backend, where scripted answers and lost replies also play the failures.
 * Several tests then look at the stored fields, the requests that the backend noted, or the log,
 * where numbers and addresses must not appear.
 */
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/wallet/Wallet.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/account/CodePacing.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/account/Popup_SelectAuthenticationMethod.h"
#include "server/account/standin/OneTimeCodes.h"
#include "server/account/tests/AccountCallsTest.h"

namespace dezaz::server {
namespace {

using namespace data;
using namespace data::MessagePopupTitleAndContentContainer;

class ContactsTest : public AccountCallsTest {
protected:
    // Its plus sign would read as a space if the address went into a query unescaped, which the
    // last test would notice.
    static constexpr const char* address = "sara+game@mail.example";

    static EmailAuthentication_Service& Emails() {
        return foundation::ServiceLocator::Find<EmailAuthentication_Service>();
    }
};

TEST_F(ContactsTest, SignsUpByMobileNumberWithAFreshCode) {
    Accounts().SignupByMobile(number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_TRUE(LastAsked().query.empty());
    // The code below is the right one but too late, so the player has to see the message for an
    // expired code.
    standin::OneTimeCodes(*backend.Lock()).Expire(number);
    Accounts().VerifyNormalAccountOTP(number, CodeFor(number), ok, fail);
    EXPECT_EQ(Heard(), "fail");
    Player().WaitFor(message_verifyOTPExpired);

    Accounts().SignupByMobile(number, "bale", {}, {});
    AwaitReplies();
    // CodeFor reads the last code sent, so this uses the fresh one and not the expired one.
    Accounts().VerifyNormalAccountOTP(number, CodeFor(number), ok, fail);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_TRUE(Accounts().IsUserLoggedIn());
    // The same number in its international form, +98 in place of the leading 0, must find the
    // account that signed up with 09121234567.
    Accounts().DoesThisAccountExistWithMobile("+989121234567", [&](bool exists) { tell(ToText(exists)); }, fail);
    EXPECT_EQ(Heard(), "true");

    Accounts().AuthenticateAgain(ok);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_EQ(LastAsked().headers.Get("version"), Field<ApplicationVersion>().value);
    // Searched without the leading 0, so that both the local and the international form would be
    // found.
    EXPECT_FALSE(WasLogged("9121234567"));
}

#ifndef DEZAZ_RELEASE
TEST_F(ContactsTest, TheFakeCodeNeedsAValueAndStaysOutOfTheLog) {
    EXPECT_THROW(Accounts().SetMustIncludeFakeOTP(true), Error);
    Accounts().SetMustIncludeFakeOTP(true, "0071");
    Accounts().SignupByMobile(number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    // Until isDev is set on the backend, the code it sends is its own, whatever the client asks
    // for.
    EXPECT_NE(CodeFor(number), "0071");

    backend.Lock()->isDev = true;
    Accounts().SignupByMobile(number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_EQ(CodeFor(number), "0071");
    EXPECT_FALSE(WasLogged("fake="));
}
#endif

TEST_F(ContactsTest, AGuestKeepsHisAccountWhenHeAddsANumber) {
    const int id = SignIn();
    Accounts().SyncGuestMobileNumber(Field<DeviceID>().value, number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    Accounts().VerifyGuestOtp(number, CodeFor(number), ok, fail);
    EXPECT_EQ(Heard(), "ok");
    // The id is compared with the one from before, since a new account made for the number could
    // answer "ok" as well.
    EXPECT_EQ(Field<ID>().value, ToText(id));
    EXPECT_EQ(Field<SyncedMobile>().value, number);
}

TEST_F(ContactsTest, ANumberThatWasOnlyTypedIsNotUsedToSignIn) {
    const int id = CreateOtherPlayer("mobile_number", number);
    Accounts().SigninByMobile(number, "sms", {}, {});
    AwaitReplies();
    Accounts().VerifyNormalAccountOTP(number, CodeFor(number), {}, {});
    AwaitReplies();
    Field<IsUserAuthenticatedProperly>().SetValue(1);
    // This number is typed but its code is not verified, so the restart below must still sign in
    // to the account of the first number.
    Accounts().SigninByMobile("09350000000", "sms", {}, {});
    AwaitReplies();

    RestartClient();
    EXPECT_EQ(SignIn(), id);
    EXPECT_FALSE(WasLogged("9121234567"));
}

TEST_F(ContactsTest, ACodeCountsAsSentOnlyWhereItWent) {
    Field<MobileNumber>().SetValue(number);
    // The stored number is the one asked about, but the code went to the address, so the wait must
    // not apply to the number.
    CodePacing::NoteCodeSent(address);
    EXPECT_TRUE(UserAccountManager::CanResendCode(number));

    CodePacing::NoteCodeSent(number);
    Accounts().SigninByMobile(number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "ok");
    // The number is still within its wait here: the call succeeds, yet no resend request may reach
    // the backend.
    EXPECT_TRUE(backend.Requests("/api/player/resend/mobile/").empty());
    RunFor(122);
    EXPECT_TRUE(UserAccountManager::CanResendCode(number));
}

TEST_F(ContactsTest, ThrottlingIsExplainedBesidesFailing) {
    backend.AnswerOnce("/api/player/signup/mobile/",
                       standin::Reply::Refusal(429, "Request was throttled. Expected available in 7768 seconds"));
    Accounts().SignupByMobile(number, "sms", ok, fail);
    EXPECT_EQ(Heard(), "fail");
    Player().WaitFor(title_SignupError);
}

TEST_F(ContactsTest, LinkingTellsOneTextForEachFailure) {
    SignIn();
    CreateOtherPlayer("email", "taken@mail.example");
    CreateOtherPlayer("mobile_number", number);
    Accounts().SendSyncMobileRequest(number, "sms", ok, tell);
    EXPECT_EQ(Heard(), message_mobileAlreadyInUsed);
    Emails().SendSyncEmailRequest("taken@mail.example", ok, tell);
    EXPECT_EQ(Heard(), message_emailAlreadyInUsed);
    // A refusal that the client has no text of its own for falls back to the general failure
    // message.
    backend.AnswerOnce("/api/player/sync_email/", standin::Reply::Refusal(409, "other"));
    Emails().SendSyncEmailRequest(address, ok, tell);
    EXPECT_EQ(Heard(), title_CommonConfigGetFailed);

    Emails().SendSyncEmailRequest(address, ok, tell);
    EXPECT_EQ(Heard(), "ok");
    Emails().SendVerifyOtpRequest(address, "0", ok, tell);
    EXPECT_EQ(Heard(), message_verifyOTPInvalid);
    Emails().SendVerifyOtpRequest(address, CodeFor(address), ok, tell);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_FALSE(WasLogged("mail.example"));
}

TEST_F(ContactsTest, AnAddressWhoseLinkWentUnheardIsKnownAllTheSame) {
    const int id = SignIn();
    Emails().SendSyncEmailRequest(address, ok, tell);
    Accounts().SendSyncMobileRequest(number, "sms", ok, tell);
    AwaitReplies();
    // Empties what the two calls left in the string, so that the next comparison sees only its own
    // callback.
    Heard();
    // Set up only now, as the codes had to be sent first. The caller hears a failure because the
    // reply is lost, while the stored fields must still show the link that the backend made.
    for (const char* path : {"/api/player/sync_email/verify/", "/api/player/sync-mobile-number-verify/"})
        backend.LoseReplies(path);
    Emails().SendVerifyOtpRequest(address, CodeFor(address), ok, tell);
    EXPECT_EQ(Heard(), title_CommonConfigGetFailed);
    EXPECT_EQ(Field<SyncedEmail>().value, address);
    Accounts().SendSyncMobileVerifyRequest(number, CodeFor(number), ok, tell);
    EXPECT_EQ(Heard(), title_CommonConfigGetFailed);
    EXPECT_EQ(Field<SyncedMobile>().value, number);
    // The client's balance has to match the backend's as well, even though no reply told of the
    // link.
    EXPECT_EQ(Wallet().AmountOf("coin"), backend.Lock()->holdings.Amount(id, "coin"));
}

TEST_F(ContactsTest, AChangeOfAccountByEmailSurvivesAKillRightAfterIt) {
    SignIn();
    // Marks the account about to be left, so that the check after the restart shows whether its
    // data was carried over to the other one.
    Field<HasChooseName>().SetValue(true);
    const int other = CreateOtherPlayer("email", address);
    Emails().SendChangeEmailRequest(address, ok, fail);
    EXPECT_EQ(Heard(), "ok");
    Emails().SendVerifyOtpChangeEmailRequest(address, CodeFor(address), ok, tell);
    EXPECT_EQ(Heard(), "ok");

    RestartClient();
    EXPECT_FALSE(Field<HasChooseName>().value);
    EXPECT_EQ(SignIn(), other);
    EXPECT_EQ(LastAsked().body["username"].AsString(), Field<DeviceID>().value);
}

TEST_F(ContactsTest, ARewardThatCannotBeReadKeepsItsValue) {
    // The order counts, as one service keeps the reward between rounds. An empty list leaves the
    // 500 coins that it starts with; the second body replaces them with 7 gems; in the third an
    // item exists but gives no amount or currency, which reads as 0 coins.
    const std::pair<const char*, RewardDto> cases[] = {
        {"[]", {RewardType::Coin, 500}},
        {R"([{"items":[{"amount":7,"currency":{"name":"coin_GEM"}}]}])", {RewardType::Gem, 7}},
        {R"([{"items":[{}]}])", {RewardType::Coin, 0}},
    };
    for (const auto& [body, reward] : cases) {
        backend.AnswerAlways("/api/reward/package/list_with_item/", {200, body});
        Emails().SendGettingRewardRequest();
        AwaitReplies();
        EXPECT_EQ(Emails().EmailRewardDto, reward) << body;
    }
}

TEST_F(ContactsTest, ThePlayerPicksAmongTheServersMethods) {
    AuthenticationMethodRepositoryService methods;
    // One name in capitals, one repeated and one unknown: the popup still has to offer bale and
    // sms.
    methods.AddAuthenticationMethods({"sms", "BALE", "sms", "pigeon"});
    std::vector<AuthenticationMethodDto> choices;
    for (const auto method : methods.GetSafeAvailableMethods()) {
        // The method is copied into the callback because the loop variable is gone by the time the
        // player taps.
        choices.push_back({method, [=, this] { tell(ResolveAuthNameBasedOnType(method)); }});
    }
    foundation::Popups().OpenPopup<Popup_SelectAuthenticationMethod>()->Setup(choices);
    Player().Tap("bale");
    Player().Tap("sms");
    EXPECT_EQ(heard, "balesms");
    EXPECT_FALSE(IsShown("password"));
}

TEST_F(ContactsTest, AsksWhetherADeviceOrAnAddressHasAnAccount) {
    SignIn();
    for (const auto& [device, answer] : {std::pair(Field<DeviceID>().value, "known"), {"another", "unknown"}}) {
        Accounts().DoesThisAccountExistWithDeviceId(
            device, [this](bool exists) { tell(exists ? "known" : "unknown"); }, fail);
        EXPECT_EQ(Heard(), answer);
    }
    Emails().DoesThisEmailExist(address, ok, fail);
    EXPECT_EQ(Heard(), "ok");
    EXPECT_EQ(LastAsked().query.at("email"), address);
}

}  // namespace
}  // namespace dezaz::server
