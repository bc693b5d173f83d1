// The ways into an account, and linking a mobile number to one.
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Bind.h"
#include "server/account/AccountDialogs.h"
#include "server/account/CodePacing.h"
#include "server/account/ContactRequests.h"
#include "server/account/SignInRequests.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::server {
namespace {

// The server gives this sentence, number and all, as its error code.
constexpr const char* throttledCode = "Request was throttled. Expected available in 7768 seconds";

// Hands the request back unsent, with the throttling dialog already registered, so a caller can
// still build failure callbacks that need the request before it goes out. The code is compared as
// a whole sentence, so the text of throttledCode must stay exactly as the server writes it.
template <class Request, class... Arguments>
std::shared_ptr<Request> NewThrottledRequest(const Arguments&... arguments) {
    const auto request = std::make_shared<Request>(arguments...);
    request->AddSpecificError(throttledCode, IgnoringReply(AccountDialogs::ShowThrottled));
    return request;
}

int BundleVersion() {
    return foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetBundleVersion();
}

const std::string& StoredDeviceId() {
    return data::Field<data::DeviceID>().value;
}

// Unwraps the reply to a plain bool, so that callers need not know the response type. The callback
// is captured by copy because the returned function outlives this call.
auto PassingExistence(Callback<bool> onAnswer) {
    return [onAnswer](const DoesAccountExistResponseData& reply) { Call(onAnswer, reply.DoesItExist()); };
}

}  // namespace

// The status drops to NotLoggedIn before the request leaves, and neither callback here raises it
// again. A caller must not take onComplete alone as a sign that the status has become LoggedIn.
void UserAccountManager::SignupGuest(const std::string& deviceId, Action onComplete, TextCallback onFail,
                                     Action onRefused) {
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    const auto request = NewThrottledRequest<SignupGuestRequest>(deviceId, currentMarket, BundleVersion());
    // The failure callback is given the request itself, because it later asks that same request
    // for its status.
    request->SendRequest(IgnoringReply(onComplete), TellingRefusalApart(*request, onFail, onRefused));
}

void UserAccountManager::SignInWithUserNamePassword(const std::string& userName, const std::string& password,
                                                    Action onComplete, TextCallback onFail, Action onRefused) {
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    const auto request = NewThrottledRequest<SignInWithUserNamePasswordRequest>(userName, password);
    request->SendRequest(IgnoringReply(onComplete), TellingRefusalApart(*request, onFail, onRefused));
}

// Builds a failure callback with two exits. If the status means refused credentials and onRefused
// was given, only onRefused runs and the reply text is dropped. In every other case onFail gets
// the text, so a caller that passes no onRefused hears of refusals through onFail as well.
UserAccountManager::TextCallback UserAccountManager::TellingRefusalApart(GeneralPurposeRequest& request,
                                                                         TextCallback onFail, Action onRefused) {
    // The status is read when the callback runs, not when it is made, since the request has no
    // outcome before it is sent.
    return [onFail, onRefused, sent = Ref(&request)](const std::string& reply) {
        if (onRefused && IsRefusalOfCredentials(sent->GetLastStatus())) return onRefused();
        Call(onFail, reply);
    };
}

// The number is stored before the server has answered and stays stored after a failure.
// CanResendCode compares against this field when the player later asks to sign in with a number.
void UserAccountManager::SignupByMobile(const std::string& mobileNumber, const std::string& otpMode, Action onComplete,
                                        Action onFail) {
    data::Field<data::MobileNumber>().SetValue(mobileNumber);
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    NewThrottledRequest<SignupMobileRequest>(mobileNumber, StoredDeviceId(), otpMode, fakeCode_, currentMarket,
                                             BundleVersion())
        ->SendRequest(IgnoringReply(onComplete), IgnoringReply(onFail));
}

void UserAccountManager::SigninByMobile(const std::string& mobileNumber, const std::string& otpMode, Action onComplete,
                                        Action onFail) {
    // While a code for this number is still fresh, nothing is sent and the caller is told of
    // success at once, so the player goes on to enter the code he already has.
    if (!CanResendCode(mobileNumber)) return Call(onComplete);
    // This must come after CanResendCode, which compares with the number stored by the previous
    // request. Stored earlier, the new number would always match itself.
    data::Field<data::MobileNumber>().SetValue(mobileNumber);
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    std::make_shared<SigninMobileRequest>(mobileNumber, StoredDeviceId(), otpMode, fakeCode_)
        ->SendRequest(IgnoringReply(onComplete), IgnoringReply(onFail));
}

// More than a question: a true answer also resets the pacing, so call it only when a code is about
// to be requested. It says no only if the code is fresh and the number is the stored one. With a
// fresh code for 09121234567 stored, asking for that number gives false, and asking for another
// resets the pacing and gives true.
bool UserAccountManager::CanResendCode(const std::string& mobileNumber) {
    if (CodePacing::IsCodeFresh(mobileNumber) && mobileNumber == data::Field<data::MobileNumber>().value) return false;
    CodePacing::Reset();
    return true;
}

// Unlike the other ways in, this one settles the status itself: LoggedIn on success, LoginFailed
// on failure, in both cases before the caller's callback runs, so the callback can already read
// it. Both lambdas use the manager and therefore go through Bind with it; callbacks that hold only
// the caller's actions are passed on without it.
void UserAccountManager::VerifyNormalAccountOTP(const std::string& phoneNumber, const std::string& otp,
                                                Action onComplete, Action onFail) {
    const auto onVerified = [this, onComplete](const SingleUserDataResponseData&) {
        data::Field<data::IsUserAuthenticatedProperly>().SetValue(-1);
        authenticationStatus = AuthenticationStatus::LoggedIn;
        Call(onComplete);
    };
    // Makes no difference between kinds of failure, and the reply text goes no further.
    const auto onRefused = [this, onFail](const std::string&) {
        authenticationStatus = AuthenticationStatus::LoginFailed;
        Call(onFail);
    };
    const auto request =
        std::make_shared<SignupOrSigninMobileVerifyOTPRequest>(phoneNumber, otp, currentMarket, BundleVersion());
    request->AddSpecificError("otp_expired", IgnoringReply(AccountDialogs::ShowCodeExpired));
    request->SendRequest(Bind(this, onVerified), Bind(this, onRefused));
}

// Takes the device id from the caller, where SignupByMobile reads the stored one, and leaves the
// stored mobile number alone. The request wants the number before the device id, the reverse of
// this method's order. Both are strings, so the compiler would not notice a swap.
void UserAccountManager::SyncGuestMobileNumber(const std::string& deviceId, const std::string& mobileNumber,
                                               const std::string& otpMode, Action onComplete, Action onFail) {
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    NewThrottledRequest<SyncGuestMobileNumberRequest>(mobileNumber, deviceId, otpMode, fakeCode_)
        ->SendRequest(IgnoringReply(onComplete), IgnoringReply(onFail));
}

// A verified code does not change the status here; it remains NotLoggedIn when onComplete runs, in
// contrast to VerifyNormalAccountOTP.
void UserAccountManager::VerifyGuestOtp(const std::string& mobileNumber, const std::string& otp, Action onComplete,
                                        Action onFail) {
    authenticationStatus = AuthenticationStatus::NotLoggedIn;
    NewThrottledRequest<VerifyGuestOtpRequest>(mobileNumber, StoredDeviceId(), otp)
        ->SendRequest(IgnoringReply(onComplete), IgnoringReply(onFail));
}

// Linking happens inside an account that is already in use, so authenticationStatus is left as it
// is, here and in SendSyncMobileVerifyRequest.
void UserAccountManager::SendSyncMobileRequest(const std::string& mobileNumber, const std::string& otpMode,
                                               Action onSuccess, TextCallback onFailed) {
    const auto request = std::make_shared<SyncMobileRequest>(mobileNumber, otpMode);
    request->SendRequest(
        IgnoringReply(onSuccess),
        ExplainingFailure(*request, contactInUseStatus, data::DialogTexts::message_mobileAlreadyInUsed, onFailed));
}

void UserAccountManager::SendSyncMobileVerifyRequest(const std::string& mobileNumber, const std::string& otp,
                                                     Action onSuccess, TextCallback onFailed) {
    // The number is marked as set before the caller hears of it, so that whatever onSuccess
    // refreshes finds the checker service up to date.
    const auto onLinked = [onSuccess](const SingleUserDataResponseData&) {
        foundation::ServiceLocator::Find<data::UserPhoneNumberCheckerService>().MarkPhoneNumberAsSet();
        Call(onSuccess);
    };
    // The caller gets the message first and the profile is read afterwards. The lambda does not
    // look at the cause, so a mistyped code leads to a profile read too.
    const auto onRefused = [this, onFailed](const std::string& message) {
        Call(onFailed, message);
        // Perhaps only an answer was lost. Then the profile has the number, and the reward.
        GetThisUserProfile({}, {});
    };
    const auto request = std::make_shared<SyncMobileVerifyRequest>(mobileNumber, otp);
    request->SendRequest(onLinked,
                         ExplainingFailure(*request, wrongCodeStatus, data::DialogTexts::message_verifyOTPInvalid,
                                           Bind(this, onRefused)));
}

// An account that does not exist is still a success: onReqSuccess then gets false. onReqFail means
// that the question itself went unanswered, and must not be read as a no.
void UserAccountManager::DoesThisAccountExistWithMobile(const std::string& phoneNumber, Callback<bool> onReqSuccess,
                                                        Action onReqFail) {
    NewThrottledRequest<DoesAccountExistWithMobileRequest>(phoneNumber)
        ->SendRequest(PassingExistence(onReqSuccess), IgnoringReply(onReqFail));
}

void UserAccountManager::DoesThisAccountExistWithDeviceId(const std::string& deviceId, Callback<bool> onReqSuccess,
                                                          Action onReqFail) {
    NewThrottledRequest<DoesAccountExistWithDeviceIdRequest>(deviceId)->SendRequest(PassingExistence(onReqSuccess),
                                                                                    IgnoringReply(onReqFail));
}

}  // namespace dezaz::server
