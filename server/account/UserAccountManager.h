#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/reflect/Enum.h"
#include "foundation/app/EventManager.h"
#include "server/account/OtherUserProfileDataStructure.h"

namespace dezaz::server {

class GeneralPurposeRequest;
class SingleUserDataResponseData;

enum class AuthenticationStatus { LoggedIn, NotLoggedIn, LoginFailed, Disconnected, None };
REFLECT_ENUM(AuthenticationStatus, LoggedIn, NotLoggedIn, LoginFailed, Disconnected, None)

// The account service: it signs the player up and in, keeps him signed in, and reads and edits profiles. A reply that
// describes this player is in the data store before its callback runs. Any callback may be empty.
class UserAccountManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    using TextCallback = Callback<const std::string&>;

    UserAccountManager();

    // Signs in with the stored password token, or else signs up as a guest. A failure opens a popup that offers only
    // to try again or to leave, so onFailed is never called. A guest who is refused while guest play is switched off
    // is led to the sign-up scene instead, and so, with the data wiped, is a player whose password token is
    // refused three times.
    void AuthenticateUser(Action onSuccess, Action onFailed = {});
    // Signs in again with the password token. The third refusal in a row wipes the data; other failures only delay.
    void AuthenticateAgain(Action onSuccess);
    // These two pass the raw reply to their failure callback. With onRefused, that hears the server's no instead.
    void SignupGuest(const std::string& deviceId, Action onComplete, TextCallback onFail, Action onRefused = {});
    void SignInWithUserNamePassword(const std::string& userName, const std::string& password, Action onComplete,
                                    TextCallback onFail, Action onRefused = {});
    // The logout is the caller's UserLogout event; the account stays on the device.
    void SignoutOfTheGame() {}
    void WipeDataAndGoToTheSignupSigninFlowAgain();

    // The first two have a one-time code sent; the mode is ResolveAuthNameBasedOnType's.
    void SignupByMobile(const std::string& mobileNumber, const std::string& otpMode, Action onComplete, Action onFail);
    void SigninByMobile(const std::string& mobileNumber, const std::string& otpMode, Action onComplete, Action onFail);
    void VerifyNormalAccountOTP(const std::string& phoneNumber, const std::string& otp, Action onComplete,
                                Action onFail);
    // False while CodePacing holds the code that was sent to this, the stored, number.
    static bool CanResendCode(const std::string& mobileNumber);

    void SyncGuestMobileNumber(const std::string& deviceId, const std::string& mobileNumber, const std::string& otpMode,
                               Action onComplete, Action onFail);
    void VerifyGuestOtp(const std::string& mobileNumber, const std::string& otp, Action onComplete, Action onFail);
    // Link a number to the account that is signed in. The failure's text is one for the player.
    void SendSyncMobileRequest(const std::string& mobileNumber, const std::string& otpMode, Action onSuccess,
                               TextCallback onFailed);
    void SendSyncMobileVerifyRequest(const std::string& mobileNumber, const std::string& otp, Action onSuccess,
                                     TextCallback onFailed);

    void DoesThisAccountExistWithMobile(const std::string& phoneNumber, Callback<bool> onReqSuccess, Action onReqFail);
    void DoesThisAccountExistWithDeviceId(const std::string& deviceId, Callback<bool> onReqSuccess, Action onReqFail);

    // Renews the access token and sends the request again, or else makes it fail.
    void SendRefreshRequest(std::shared_ptr<GeneralPurposeRequest> refused);

    void GetThisUserProfile(Action onRequestComplete, Action onRequestFail);
    // Answers inside the call when the profile was read within the last two hours.
    void GetOtherUserProfile(Callback<const OtherUserProfileDataStructure&> onRequestComplete, Action onRequestFail,
                             const std::string& id, bool mustShowLoadingOverlay);
    void ForgetOtherUserProfile(const std::string& id);
    void CacheThisPlayerXpData(const SingleUserDataResponseData& response);

    // An empty text leaves that value as it is.
    void ChangeAvatarIDAndProfileName(const std::string& newProfileName, const std::string& newAvatarId,
                                      Action onReqSuccess, Action onReqFail);
    // 1 is under age, 2 over age.
    void ChangeUserProfileAgeRange(int ageRange, Action onReqSuccess, Action onReqFail);
    void SignUpUserNameProfile(const std::string& profileName, Action onSuccess, Action onFailure);
    void SignUpUserAvatarProfile(const std::string& avatarId, Action onSuccess, Action onFailure);
    // Through the user model. The name shows at once and is taken back when refused; either outcome lowers the overlay.
    void SendEditProfileNameRequest(const std::string& profileName);
    // Asks what a change of name costs.
    void SendGetChangeProfileRequest(Callback<int> onReqSuccess, Action onReqFail);

    AuthenticationStatus GetAuthenticationStatus() const { return authenticationStatus; }
    bool IsUserLoggedIn() const { return authenticationStatus == AuthenticationStatus::LoggedIn; }
    bool IsUserLoggingInForTheFirstTimeEver() const { return true; }
    // The build's market as the backend calls it.
    const std::string& GetCurrentMarket() const { return currentMarket; }
    // Has development servers send this code. Fails in a release build, and without a code.
    void SetMustIncludeFakeOTP(bool mustInclude, std::string fakeCode = {});
    const std::string& FakeCode() const { return fakeCode_; }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    // onDropped runs instead of onSuccess when the error popup goes unanswered, as it does with its scene.
    struct SignInWaiter {
        Action onSuccess;
        Action onDropped;
    };

    void SignIn(std::vector<SignInWaiter> waiters, int refusals = 0);
    void OnPasswordRefused(std::string passwordToken, std::vector<SignInWaiter> waiters, int refusals);
    Task<> OnAuthenticationFailed(std::vector<SignInWaiter> waiters);
    static bool IsRefusalOfCredentials(int status);
    static TextCallback TellingRefusalApart(GeneralPurposeRequest& request, TextCallback onFail, Action onRefused);
    void OnSignInAgainFailed(int status, Action onSuccess);
    void EditProfile(const std::string& profileName, const std::string& avatarId, int ageRange, Action onReqSuccess,
                     Action onReqFail);
    void AnnounceProfileChange();
    Task<> RunAfter(double seconds, Action action);

    AuthenticationStatus authenticationStatus = AuthenticationStatus::None;
    std::string applicationVersionAsIntegerUsedForAuthentication;
    std::string currentMarket;
    int retryCounter = 0;
    std::string fakeCode_;
    // The sign-ins that the error popup will try again.
    std::vector<SignInWaiter> failedSignIns_;
    Ref<Object> signInErrorPopup_;
    std::shared_ptr<Object> renaming_;
};

}  // namespace dezaz::server
