#pragma once

#include "server/account/Popup_SelectAuthenticationMethod.h"
#include "server/screens/SigninSignupPhoneNumberEnteringStep.h"

namespace dezaz::server {

// The page on which a one-time code is entered. Its heirs say which requests verify it and send it again.
class OtpVerficationStep : public Component {
public:
    struct Options {
        std::string phoneNumberHolder;
        bool isMultipleAuthMethodAvailable = false;
        AuthenticationMethod authenticationMethod = AuthenticationMethod::None;
        Action changeAuthenticationMethod;
        Action notCorrectPhoneNumber;
        InlineErrorAction confirmFail;
    };

    // The object must be active, since the countdown starts.
    void Setup(Options options);
    void ShowCorrectTitle(AuthenticationMethod authenticationMethod);

    void OnConfirmOTPButtonPressed();
    void OnResendOTPButtonPressed();
    void OnNotCorrectMobileNumberClick();
    void ChangeAuthenticationMethod() { Call(options_.changeAuthenticationMethod); }

private:
    REFLECTED(OtpVerficationStep)

    virtual void Verify(const std::string& number, const std::string& code, Action onComplete, Action onFail) = 0;
    virtual void Resend(const std::string& number, const std::string& otpMode, Action onComplete, Action onFail) = 0;
    virtual void OnVerified() = 0;

    void RestartCountdown();
    void ShowResendButton(bool isShown);
    void ShowCodeRefused();

    std::vector<AuthenticationMethodUiPair> authenticationMethodPairs;
    Ref<SceneObject> changeAuthenticationMethodContainer;
    Ref<TextInput> otpInputField;
    Ref<Label> resendTimerCounter;
    Ref<SceneObject> resendButton;
    Ref<Label> stepTwoErrorMessageText;
    Ref<Label> stepTwophoneNumberText;
    Options options_;
};

// Signs in to the number's account, or makes one.
class SigninSignupOtpVerficationStep final : public OtpVerficationStep {
public:
    // onNewAccount follows the verified code of a player who is signing up; any other is signed in by it.
    void Setup(Options options, bool signingUp, Action onNewAccount);

private:
    void Verify(const std::string& number, const std::string& code, Action onComplete, Action onFail) override;
    void Resend(const std::string& number, const std::string& otpMode, Action onComplete, Action onFail) override;
    void OnVerified() override;

    bool isSigningup = true;
    Action confirmSuccess;
};

// Gives the number to this device's guest account.
class GuestMobileOtpVerficationStep final : public OtpVerficationStep {
    void Verify(const std::string& number, const std::string& code, Action onComplete, Action onFail) override;
    void Resend(const std::string& number, const std::string& otpMode, Action onComplete, Action onFail) override;
    void OnVerified() override;
};

}  // namespace dezaz::server
