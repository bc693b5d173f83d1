/*
 * Checks what the player typed and hands it to the callback that the flow supplied. A setup call
 * fills in the texts and stores the callback through Show; a confirm then ends either in Refuse,
 * which shows an error and leaves the popup waiting, or in Accept, which clears the error and
 * passes the text on. The code popup adds a resend button that stays locked while its countdown
 * runs. Nothing here sends a request or closes a popup: both are left to the flow.
 */
#include "server/screens/EntryPopups.h"

#include "data/services/widgets/ArabicToEnglishConvertor.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"
#include "server/screens/AccountInputRules.h"
#include "server/screens/CountdownTimer.h"
#include "server/screens/RewardView.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {

REFLECT(EntryPopup, Base(foundation::BasePopup), titleText, messageText, errorText, inputField, rewardContainer)
REFLECT(Popup_EnterEmail, Base(EntryPopup), Operation(OnConfirm))
REFLECT(Popup_EnterMobile, Base(EntryPopup), Operation(OnConfirm))
REFLECT(Popup_EnterOtp, Base(EntryPopup), resendTimerCounter, resendOtpButton, Operation(OnResendOtpClicked),
        Operation(OnOtpConfirmClicked))

void EntryPopup::Show(const std::string& title, const std::string& message, const RewardDto* reward,
                      EnteredCallback onEntered) {
    titleText->SetText(title);
    messageText->SetText(message);
    rewardContainer->SetActive(reward != nullptr);
    if (reward) rewardContainer->ShowAmountAndCurrency(*reward);
    onEntered_ = std::move(onEntered);
}

std::string EntryPopup::TypedText() const {
    return Trim(inputField->Text());
}

// The old error is removed before the callback runs, so an error that the callback causes is not
// wiped out by this call.
void EntryPopup::Accept(const std::string& text) {
    ErrorMassagesRemove(*errorText);
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    Call(onEntered_, text);
}

void EntryPopup::Refuse(const std::string& error) {
    ErrorMassagesSetup(error, *errorText);
}

void Popup_EnterEmail::OnConfirm() {
    if (!IsValidEmail(TypedText())) return Refuse("ایمیل وارد شده صحیح نمیباشد");
    Accept(TypedText());
}

void Popup_EnterMobile::OnConfirm() {
    // The number is converted first, so the check and the callback both get the same digits.
    const std::string number = data::ArabicToEnglishConvertor::toEnglishNumber(TypedText());
    if (!data::InputFieldChecker::IsPhoneNumberValid(number)) return Refuse("شماره وارد شده صحیح نمیباشد");
    Accept(number);
}

void Popup_EnterOtp::SetupForChangeAccount(const std::string& title, const std::string& message, float secondsToWait,
                                           Action onResend, EnteredCallback onOtpEntered) {
    Show(title, message, nullptr, std::move(onOtpEntered));
    OfferResend(secondsToWait, std::move(onResend));
}

void Popup_EnterOtp::SetupForSyncAccount(const std::string& title, const std::string& message,
                                         const RewardDto& syncReward, float secondsToWait, Action onResend,
                                         EnteredCallback onOtpEntered) {
    // Show takes a pointer so that null can mean no reward; it reads the reward during the call
    // and does not store the pointer.
    Show(title, message, &syncReward, std::move(onOtpEntered));
    OfferResend(secondsToWait, std::move(onResend));
}

// The duration must be stored before the countdown starts, because ResetCountDown reads it.
void Popup_EnterOtp::OfferResend(float secondsToWait, Action onResend) {
    resendDuration = secondsToWait;
    onResendOtp = std::move(onResend);
    ResetCountDown();
}

// Starts a whole new countdown rather than calling the timer's own reset, which does nothing once
// the timer has finished, and the resend button can only be pressed after that. With 60 seconds to
// wait, the counter shows 60 down to 0 and the button unlocks after 61.
void Popup_EnterOtp::ResetCountDown() {
    const auto onTick = [this](int seconds) { resendTimerCounter->SetText(PersianNumber(seconds) + "ثانیه"); };
    const auto onEnd = [this] {
        resendTimerCounter->SetText("ارسال مجدد");
        resendOtpButton->SetInteractable(true);
    };
    resendOtpButton->SetInteractable(false);
    GetObject().EnsureComponent<CountdownTimer>().StartCountdownThroughZero(resendDuration, Bind(this, onTick),
                                                                            Bind(this, onEnd));
}

void Popup_EnterOtp::OnOtpConfirmClicked() {
    if (!IsValidOtp(TypedText())) return Refuse("کد زده شده درست نمیاشد");
    Accept(ToAsciiDigits(TypedText()));
}

}  // namespace dezaz::server
