/*
 * Runs the two-step e-mail popups: an address is checked and a code requested, then the code is
 * checked and sent for verification. The base class owns the input, the error line, the switch
 * between sections and the resend countdown, while the derived popups choose the requests and what
 * follows success. The address is held in email_ from the first step on, because the same input
 * field is emptied for the code. The overlay goes up just before a request, and the derived
 * popups' callbacks must lower it on success and on failure.
 */
#include "server/screens/EmailPopups.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/account/CodePacing.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/screens/AccountInputRules.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/ContactSteps.h"
#include "server/screens/CountdownTimer.h"

namespace dezaz::server {

REFLECT(RegisterEmailStaticTexts, emailFormatIsInvalid, placeHolderForEnterOtp, placeHolderForEnterEmail,
        enteredOtpIsNotValid, emailSuccessfullyRegistered)
REFLECT(EmailCodePopup, Base(foundation::BasePopup), Required(registerEmailStaticTexts), inputField, placeHolderText,
        errorText, resendTimerCounter, registerEmailSection, OtpSection, resendOtpButton,
        Operation(OnEmailConfirmButtonClick), Operation(OnOtpConfirmButtonClick), Operation(OnResendOtpButtonClick))
REFLECT(Popup_RegisterEmail, Base(EmailCodePopup), rewardAmountForRegisterEmail_)
REFLECT(Popup_ChangeAccountByEmail, Base(EmailCodePopup))
REFLECT(EmailPopupOpener, Operation(OpenRegisterEmail), Operation(OpenChangeAccountByEmail))

void EmailCodePopup::OnCreated() {
    BasePopup::OnCreated();
    SetupRegisterEmailState();
}

void EmailCodePopup::SetupRegisterEmailState() {
    errorText->SetText("");
    registerEmailSection->SetActive(true);
    OtpSection->SetActive(false);
    placeHolderText->SetText(registerEmailStaticTexts->placeHolderForEnterEmail);
}

void EmailCodePopup::OnEmailConfirmButtonClick() {
    errorText->SetText("");
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // The address is stored here because a resend and the code's verification need it after the
    // field has been cleared.
    email_ = Trim(inputField->Text());
    ValidateAndSendEmail();
}

// The first request and each resend both come through here. The check precedes the overlay, so a
// refused address returns without leaving an overlay that no request would lower.
void EmailCodePopup::ValidateAndSendEmail() {
    if (!IsValidEmail(email_)) return errorText->SetText(registerEmailStaticTexts->emailFormatIsInvalid);
    data::Overlay().StartShowingLoadingOverlay();
    SendCode(email_, AfterOverlay(Bind(this, &EmailCodePopup::SetupOtpState)));
}

// Runs after each code that is sent, not just the first: a resend empties the field again, hides
// the button and replaces the countdown.
void EmailCodePopup::SetupOtpState() {
    inputField->SetText("");
    registerEmailSection->SetActive(false);
    OtpSection->SetActive(true);
    placeHolderText->SetText(registerEmailStaticTexts->placeHolderForEnterOtp);
    ShowResendButton(false);
    GetObject().EnsureComponent<CountdownTimer>().StartCountdownThroughZero(
        GetRemainTimeToResend(),
        Bind(this, [this](int seconds) { resendTimerCounter->SetText(ResendWaitText(seconds)); }),
        Bind(this, [this] { ShowResendButton(true); }));
}

// Notes a new sending only if no fresh one is stored for this address. A wait that is already
// under way therefore goes on with its remaining seconds instead of starting over. Although const,
// this can change the stored pacing.
float EmailCodePopup::GetRemainTimeToResend() const {
    if (!CodePacing::IsCodeFresh(email_)) CodePacing::NoteCodeSent(email_);
    return static_cast<float>(CodePacing::SecondsLeft(email_));
}

// The button and the counter take turns, so the player sees either the wait or the way to end it.
void EmailCodePopup::ShowResendButton(bool isShown) {
    resendOtpButton->SetActive(isShown);
    resendTimerCounter->SetActive(!isShown);
}

void EmailCodePopup::OnOtpConfirmButtonClick() {
    errorText->SetText("");
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // Digits are converted before the check, so that the text which is checked is exactly the text
    // which is sent.
    const std::string otpCode = ToAsciiDigits(Trim(inputField->Text()));
    if (!IsValidOtp(otpCode)) return errorText->SetText(registerEmailStaticTexts->enteredOtpIsNotValid);
    data::Overlay().StartShowingLoadingOverlay();
    SendRegisterEmailOtpRequest(email_, otpCode);
}

void Popup_RegisterEmail::SendCode(const std::string& email, Action onSent) {
    EmailService().SendSyncEmailRequest(email, onSent, FailWithMessage);
}

void Popup_RegisterEmail::SendRegisterEmailOtpRequest(const std::string& emailAddress, const std::string& otpCode) {
    // The address is captured by value because the answer comes after this method has returned.
    // Only a verified code gets here, so the stored address and the guest flag change together,
    // and a failed request leaves both as they were.
    const auto onLinked = [this, emailAddress] {
        data::Field<data::SyncedEmail>().SetValue(emailAddress);
        data::Field<data::IsUserGuest>().SetValue(false);
        data::RefreshWalletAndAnnounce();
        SendSourceEvent();
        foundation::Toast(registerEmailStaticTexts->emailSuccessfullyRegistered);
    };
    EmailService().SendVerifyOtpRequest(emailAddress, otpCode, AfterOverlay(Bind(this, onLinked)), FailWithMessage);
}

void Popup_RegisterEmail::SendSourceEvent() {
    using namespace foundation::micro_events;
    // The amount comes from the popup's own field, not from the server's answer. This reports the
    // reward and does not pay it; the wallet is refreshed separately.
    const auto amount = static_cast<float>(rewardAmountForRegisterEmail_);
    foundation::Events().Propagate(ResourceChangedEvent(ResourceFlow::Source, ResourceCurrencyType::Coin, amount,
                                                        "RegisterEmail", "RegisterEmail"),
                                   this);
}

void Popup_ChangeAccountByEmail::SendCode(const std::string& email, Action onSent) {
    // This request's failure callback takes no message, so a fixed text is shown in place of the
    // service's own.
    EmailService().SendChangeEmailRequest(email, onSent,
                                          [] { FailWithMessage(data::DialogTexts::title_CommonConfigGetFailed); });
}

void Popup_ChangeAccountByEmail::SendRegisterEmailOtpRequest(const std::string& emailAddress,
                                                             const std::string& otpCode) {
    // Success lowers the overlay and closes the popup; the empty action means that nothing more is
    // run from here.
    EmailService().SendVerifyOtpChangeEmailRequest(emailAddress, otpCode, AfterOverlayClose(this, {}), FailWithMessage);
}

// The result can be ignored because the popup sets itself up in OnCreated and needs nothing from
// its opener.
void EmailPopupOpener::OpenRegisterEmail() {
    OpenFlowPopup<Popup_RegisterEmail>();
}

void EmailPopupOpener::OpenChangeAccountByEmail() {
    OpenFlowPopup<Popup_ChangeAccountByEmail>();
}

}  // namespace dezaz::server
