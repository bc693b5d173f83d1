/*
 * Takes a typed one-time code, checks its form locally, and has it verified by the request that
 * the concrete step supplies. The base class owns the page: title, error label, and a countdown
 * that alternates with the resend button. Setup must come first, because the handlers read the
 * number, the method and the callbacks from options_. A verified code clears the guest flag and
 * then calls OnVerified, where the steps differ: a new sign-up continues to its profile, while an
 * existing account or a linked guest finishes signing in.
 */
#include "server/screens/OtpVerficationStep.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/widgets/ArabicToEnglishConvertor.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"
#include "server/account/CodePacing.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/CountdownTimer.h"
#include "server/screens/LoginSignupErrorMassages.h"
#include "server/support/Logger.h"

namespace dezaz::server {

REFLECT(OtpVerficationStep, authenticationMethodPairs, changeAuthenticationMethodContainer, otpInputField,
        resendTimerCounter, resendButton, stepTwoErrorMessageText, stepTwophoneNumberText,
        Operation(OnConfirmOTPButtonPressed), Operation(OnResendOTPButtonPressed),
        Operation(OnNotCorrectMobileNumberClick), Operation(ChangeAuthenticationMethod))
REFLECT(SigninSignupOtpVerficationStep, Base(OtpVerficationStep))
REFLECT(GuestMobileOtpVerficationStep, Base(OtpVerficationStep))

void OtpVerficationStep::Setup(Options options) {
    options_ = std::move(options);
    // Reads from options_ here and below, since the parameter has been moved from.
    ShowCorrectTitle(options_.authenticationMethod);
    changeAuthenticationMethodContainer->SetActive(options_.isMultipleAuthMethodAvailable);
    stepTwophoneNumberText->SetText(ToPersianDigits(options_.phoneNumberHolder));
    RestartCountdown();
}

void OtpVerficationStep::ShowCorrectTitle(AuthenticationMethod authenticationMethod) {
    // Pairs that do not match are told to hide, so a title left by an earlier Setup does not stay
    // beside the new one.
    for (const auto& pair : authenticationMethodPairs) pair.Show(pair.method == authenticationMethod);
}

// Swaps the resend button for the counter until CodePacing::pauseSeconds have run out.
// ShowResendButton keeps exactly one of the two active.
void OtpVerficationStep::RestartCountdown() {
    ShowResendButton(false);
    GetObject().EnsureComponent<CountdownTimer>().StartCountdown(
        CodePacing::pauseSeconds,
        Bind(this, [this](int seconds) { resendTimerCounter->SetText(ResendWaitText(seconds)); }),
        Bind(this, [this] { ShowResendButton(true); }));
}

void OtpVerficationStep::ShowResendButton(bool isShown) {
    resendButton->SetActive(isShown);
    resendTimerCounter->SetActive(!isShown);
}

void OtpVerficationStep::OnConfirmOTPButtonPressed() {
    // Clears the message of the previous attempt, so that an old refusal is not read as the answer
    // to this code.
    stepTwoErrorMessageText->SetActive(false);
    // A code that was copied from a message often comes with a blank at its end.
    const std::string code = Trim(data::ArabicToEnglishConvertor::toEnglishNumber(otpInputField->Text()));
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // The check sees the converted and trimmed text: "۱۲۳۴ " becomes "1234" and passes, while
    // "12a4" is refused here without a request.
    if (!data::InputFieldChecker::IsInputFieldOnlyNumber(code)) return ShowCodeRefused();

    const auto onAccepted = [this] {
        // Set before OnVerified, so that whatever it starts already finds a player who is no
        // guest.
        data::Field<data::IsUserGuest>().SetValue(false);
        OnVerified();
    };
    data::Overlay().StartShowingLoadingOverlay();
    // Both outcomes are wrapped in AfterOverlay, to pair with the overlay started just above.
    Verify(options_.phoneNumberHolder, code, AfterOverlay(Bind(this, onAccepted)),
           AfterOverlay(Bind(this, &OtpVerficationStep::ShowCodeRefused)));
}

// Serves the local check and a failed request alike, so the player gets the same text for both.
void OtpVerficationStep::ShowCodeRefused() {
    Call(options_.confirmFail, LoginSignupErrorMassages::OTPInvalidInput, *stepTwoErrorMessageText);
}

void OtpVerficationStep::OnResendOTPButtonPressed() {
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // So that the account service does not take the last code for still good.
    data::Field<data::MobileNumber>().SetValue("");
    data::Overlay().StartShowingLoadingOverlay();
    Resend(options_.phoneNumberHolder, ResolveAuthNameBasedOnType(options_.authenticationMethod), AfterOverlay(),
           FailWithSound);
    // Restarts without waiting for the answer, so a resend that fails also has to sit out the full
    // pause before the next try.
    RestartCountdown();
}

void OtpVerficationStep::OnNotCorrectMobileNumberClick() {
    foundation::PlayUiSound(data::SoundType::CancelButton);
    // The typed code belongs to the number being given up, so it is wiped before the flow returns
    // to the number.
    otpInputField->SetText("");
    stepTwoErrorMessageText->SetActive(false);
    Call(options_.notCorrectPhoneNumber);
}

void SigninSignupOtpVerficationStep::Setup(Options options, bool signingUp, Action onNewAccount) {
    // Resend and OnVerified both depend on this flag, so it is stored before the base Setup makes
    // the page ready.
    isSigningup = signingUp;
    confirmSuccess = std::move(onNewAccount);
    OtpVerficationStep::Setup(std::move(options));
}

void SigninSignupOtpVerficationStep::Verify(const std::string& number, const std::string& code, Action onComplete,
                                            Action onFail) {
    AccountService().VerifyNormalAccountOTP(number, code, onComplete, onFail);
}

void SigninSignupOtpVerficationStep::Resend(const std::string& number, const std::string& otpMode, Action onComplete,
                                            Action onFail) {
    // Repeats the kind of request that sent the first code: a new number signs up again, a known
    // one signs in again.
    if (isSigningup) {
        AccountService().SignupByMobile(number, otpMode, onComplete, onFail);
    } else {
        AccountService().SigninByMobile(number, otpMode, onComplete, onFail);
    }
}

void SigninSignupOtpVerficationStep::OnVerified() {
    if (!isSigningup) return FinishSignIn(this);
    // Marks the sign-up as half done before moving on. MobileSignupAndSigninFlowHandler::StartFlow
    // reads the mark to go straight to the profile, and it stands until
    // SigninSignupProfileSettingaStep sets it to -1.
    data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().SetValue(1);
    Call(confirmSuccess);
}

void GuestMobileOtpVerficationStep::Verify(const std::string& number, const std::string& code, Action onComplete,
                                           Action onFail) {
    AccountService().VerifyGuestOtp(number, code, onComplete, onFail);
}

void GuestMobileOtpVerficationStep::Resend(const std::string& number, const std::string& otpMode, Action onComplete,
                                           Action onFail) {
    // The device ID goes along with the number because the number is being tied to this device's
    // guest account.
    AccountService().SyncGuestMobileNumber(data::Field<data::DeviceID>().value, number, otpMode, onComplete, onFail);
}

void GuestMobileOtpVerficationStep::OnVerified() {
    Logger::Print(LogLevel::Debug, "OTP verification done.");
    FinishSignIn(this);
}

}  // namespace dezaz::server
