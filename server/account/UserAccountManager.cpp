// The service's life, and how it keeps the player signed in.
#include "server/account/UserAccountManager.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/account/AccountDialogs.h"
#include "server/account/SignInRequests.h"
#include "server/account/UserAccountBuildOptions.h"
#include "server/request/AuthenticationEvents.h"
#include "server/support/Redaction.h"

namespace dezaz::server {

REFLECT(UserAccountBuildOptions, Base(foundation::ScriptableConfiguration), mustIncludeFakeOtpUrl, fakeOtp)
PLAIN_INSTALLER(UserAccountManager_ServiceInstaller, UserAccountManager)

namespace {

constexpr double resendDelaySeconds = 0.5;
constexpr double signInAgainPauseSeconds = 5;
constexpr int refusalsBeforeWipe = 3;
constexpr int guestSignInMarket = 1;

#ifdef DEZAZ_RELEASE
constexpr bool allowsFakeCode = false;
#else
constexpr bool allowsFakeCode = true;
#endif

// Not MobileNumber, which holds whatever number was last typed.
std::string StoredSignInName() {
    if (!data::Field<data::IsUserAuthenticatedProperly>().GetBool()) return data::Field<data::UserName>().value;
    const std::string& number = data::Field<data::ConfirmedMobileNumber>().value;
    return number.empty() ? data::Field<data::DeviceID>().value : number;
}

// Empty while guests are welcome.
Action WayOnForRefusedGuest() {
    if (data::Field<data::IsGuestModeAvailable>().value) return {};
    return [] { foundation::SceneController().RequestToChangeSceneToSignupSigninFlow(); };
}

// Answering a refused sign-in by signing in would never end.
bool IsStartUpSignIn(const Object* request) {
    return dynamic_cast<const SignInWithUserNamePasswordRequest*>(request) ||
           dynamic_cast<const SignupGuestRequest*>(request);
}

}  // namespace

UserAccountManager::UserAccountManager() {
    const auto marketType = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketType();
    currentMarket = marketType == data::MarketType::Bazaar ? "VLK-GOLP" : EnumName(marketType);
    foundation::Events().Register(this);
    foundation::ConfigureService(*this);
    applicationVersionAsIntegerUsedForAuthentication = data::Field<data::ApplicationVersion>().value;
}

void UserAccountManager::SetMustIncludeFakeOTP(bool mustInclude, std::string fakeCode) {
    Expect(!mustInclude || allowsFakeCode, "A release build never asks for a fake one-time code");
    Expect(!mustInclude || !fakeCode.empty(), "The fake one-time code is switched on but has no value");
    fakeCode_ = mustInclude ? std::move(fakeCode) : std::string();
}

void UserAccountManager::OnEvent(const foundation::GameEvent& event, Object* sender) {
    if (event.Is<AccessTokenExpiredEvent>()) {
        if (auto* refused = dynamic_cast<GeneralPurposeRequest*>(sender)) SendRefreshRequest(Shared(refused));
    } else if (event.Is<RefreshTokenExpiredEvent>() && !IsStartUpSignIn(sender)) {
        AuthenticateUser({});
    }
}

void UserAccountManager::AuthenticateUser(Action onSuccess, Action) {
    SignIn({{.onSuccess = std::move(onSuccess)}});
}

void UserAccountManager::SignIn(std::vector<SignInWaiter> waiters, int refusals) {
    const std::string passwordToken = data::Field<data::PasswordToken>().value;
    const Action onSuccess = [waiters] {
        for (const SignInWaiter& waiter : waiters) RunLoggingFailure([&] { Call(waiter.onSuccess); });
    };
    const auto onFail = Bind(this, [this, waiters](const std::string&) { OnAuthenticationFailed(waiters); });
    Log::Info("[UserAccountManager]: Authenticating user - isSignedIn:{}", passwordToken.empty() ? "False" : "True");
    if (passwordToken.empty()) {
        SignupGuest(data::Field<data::DeviceID>().value, onSuccess, onFail, WayOnForRefusedGuest());
    } else {
        const auto onRefused = [=, this] { OnPasswordRefused(passwordToken, waiters, refusals + 1); };
        SignInWithUserNamePassword(StoredSignInName(), passwordToken, onSuccess, onFail, Bind(this, onRefused));
    }
}

// Trying again would never help. Of sign-ins that are refused together, the first wipes the token.
void UserAccountManager::OnPasswordRefused(std::string passwordToken, std::vector<SignInWaiter> waiters, int refusals) {
    if (passwordToken == data::Field<data::PasswordToken>().value) {
        if (refusals < refusalsBeforeWipe) return SignIn(std::move(waiters), refusals);
        WipeDataAndGoToTheSignupSigninFlowAgain();
    }
    for (const SignInWaiter& waiter : waiters) RunLoggingFailure([&] { Call(waiter.onDropped); });
}

// Sign-ins that fail together share one popup, and one new attempt.
Task<> UserAccountManager::OnAuthenticationFailed(std::vector<SignInWaiter> waiters) {
    failedSignIns_.insert(failedSignIns_.end(), waiters.begin(), waiters.end());
    if (signInErrorPopup_) co_return;
    signInErrorPopup_ = AccountDialogs::ShowSignInFailed(Bind(this, [this] {
        signInErrorPopup_ = nullptr;
        SignIn(std::exchange(failedSignIns_, {}));
    }));
    co_await Until([this] { return !signInErrorPopup_; });
    for (const SignInWaiter& waiter : std::exchange(failedSignIns_, {})) {
        RunLoggingFailure([&] { Call(waiter.onDropped); });
    }
}

// When the player changes account on the way, neither the token nor the request is the new account's.
void UserAccountManager::SendRefreshRequest(std::shared_ptr<GeneralPurposeRequest> refused) {
    const auto isSameAccount = [playerId = data::Field<data::ID>().value] {
        return playerId == data::Field<data::ID>().value;
    };
    const Action resend = [=] { isSameAccount() ? refused->ResendWithNewToken() : refused->Abandon(""); };
    const auto onRefreshed = [=, this](const RefreshTokenResponseData& reply) {
        Log::Info("Refresh Succeeded: ");
        if (isSameAccount()) data::Field<data::AccessToken>().SetValue(reply.GetAccessToken());
        RunAfter(resendDelaySeconds, resend);
    };
    const auto onFailed = [=, this](const std::string& error) {
        Log::Info("Refresh Failed: {}", RedactBody(error));
        const bool hasExpired =
            GetString(JsonNode::Parse(error).ValueOr({}), "detail") == "Token is invalid or expired";
        const Action abandon = [=] { refused->Abandon(error); };
        hasExpired ? SignIn({{resend, abandon}}) : abandon();
    };
    std::make_shared<RefreshTokenRequest>(data::Field<data::RefreshToken>().value, data::Field<data::DeviceID>().value)
        ->SendRequest(Bind(this, onRefreshed), Bind(this, onFailed));
}

void UserAccountManager::AuthenticateAgain(Action onSuccess) {
    using namespace data;
    Log::Info("[UserAccountManager]: Signing in again...");
    const int bundleVersion = foundation::ServiceLocator::Find<ApplicationMetaDataContainer>().GetBundleVersion();
    std::shared_ptr<ProfileRequest> request;
    if (Field<IsGuestModeAvailable>().value) {
        request = std::make_shared<SigninGuestWithPasswordTokenRequest>(Field<DeviceID>().value, guestSignInMarket,
                                                                        bundleVersion, Field<PasswordToken>().value);
    } else {
        request = std::make_shared<SigninWithMobilePasswordTokenRequest>(
            Field<ConfirmedMobileNumber>().value, Field<PasswordToken>().value,
            applicationVersionAsIntegerUsedForAuthentication, Field<DeviceID>().value, Field<ServerTimeZone>().value,
            bundleVersion);
    }
    const auto onSignedIn = [this, onSuccess](const SingleUserDataResponseData&) {
        authenticationStatus = AuthenticationStatus::LoggedIn;
        retryCounter = 0;
        Call(onSuccess);
    };
    const auto onFailed = [this, onSuccess, sent = Ref(request.get())](const std::string&) {
        OnSignInAgainFailed(sent->GetLastStatus(), onSuccess);
    };
    request->SendRequest(Bind(this, onSignedIn), Bind(this, onFailed));
}

// A time-out, a throttled request or a server in trouble says nothing about the account.
bool UserAccountManager::IsRefusalOfCredentials(int status) {
    return status >= 400 && status < 500 && status != 408 && status != 429;
}

void UserAccountManager::OnSignInAgainFailed(int status, Action onSuccess) {
    authenticationStatus = AuthenticationStatus::LoginFailed;
    if (!IsRefusalOfCredentials(status)) {
        RunAfter(signInAgainPauseSeconds, [this, onSuccess] { AuthenticateAgain(onSuccess); });
    } else if (++retryCounter < refusalsBeforeWipe) {
        AuthenticateAgain(std::move(onSuccess));
    } else {
        retryCounter = 0;
        WipeDataAndGoToTheSignupSigninFlowAgain();
    }
}

void UserAccountManager::WipeDataAndGoToTheSignupSigninFlowAgain() {
    foundation::ServiceLocator::Find<foundation::ApplicationManager>().WipeAllDataAndRestartTheGame();
}

Task<> UserAccountManager::RunAfter(double seconds, Action action) {
    co_await Seconds(seconds);
    action();
}

}  // namespace dezaz::server
