#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::server {

struct RegisterEmailStaticTexts {
    std::string emailFormatIsInvalid = "آدرس ایمیل نامعتبر است, لطفا یک ایمیل معتبر وارد کنید! ";
    std::string placeHolderForEnterOtp = "کد ارسال شده به ایمیل را وارد کنید . ";
    std::string placeHolderForEnterEmail = "ایمیل خودتون رو وارد کنید ";
    std::string enteredOtpIsNotValid = "کد وارد شده معتبر نیست ! ";
    std::string emailSuccessfullyRegistered = "ایمیل شما با موفقیت ثبت شد! ";
};

// Asks for an e-mail address and then, in the same field, for the code that was sent to it. The wait before another
// code is stored, so it goes on when the popup is opened again.
class EmailCodePopup : public foundation::BasePopup {
public:
    void OnEmailConfirmButtonClick();
    void OnOtpConfirmButtonClick();
    void OnResendOtpButtonClick() { ValidateAndSendEmail(); }

protected:
    std::shared_ptr<const RegisterEmailStaticTexts> registerEmailStaticTexts;

private:
    REFLECTED(EmailCodePopup)

    // Both run behind the overlay, and lower it.
    virtual void SendCode(const std::string& email, Action onSent) = 0;
    virtual void SendRegisterEmailOtpRequest(const std::string& emailAddress, const std::string& otpCode) = 0;

    void OnCreated() override;
    void SetupRegisterEmailState();
    void SetupOtpState();
    void ValidateAndSendEmail();
    float GetRemainTimeToResend() const;
    void ShowResendButton(bool isShown);

    Ref<TextInput> inputField;
    Ref<Label> placeHolderText, errorText, resendTimerCounter;
    Ref<SceneObject> registerEmailSection, OtpSection, resendOtpButton;
    std::string email_;
};

// Links the address to this account.
class Popup_RegisterEmail final : public EmailCodePopup {
    REFLECTED(Popup_RegisterEmail)

    void SendCode(const std::string& email, Action onSent) override;
    void SendRegisterEmailOtpRequest(const std::string& emailAddress, const std::string& otpCode) override;
    void SendSourceEvent();

    int rewardAmountForRegisterEmail_ = 0;
};

// Moves this device to the account that has the address.
class Popup_ChangeAccountByEmail final : public EmailCodePopup {
    void SendCode(const std::string& email, Action onSent) override;
    void SendRegisterEmailOtpRequest(const std::string& emailAddress, const std::string& otpCode) override;
};

// Lets a screen's buttons open the two.
class EmailPopupOpener final : public Component {
public:
    void OpenRegisterEmail();
    void OpenChangeAccountByEmail();
};

}  // namespace dezaz::server
