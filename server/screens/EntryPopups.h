/*
 * Declares popups that validate one typed text and return it through a callback. The flow opens a
 * popup, calls one of its Setup methods, and gets the text when the player confirms a valid entry.
 * The shared base holds the widgets and the callback, and the derived classes decide what counts
 * as valid.
 */
#pragma once

#include "foundation/ui/BasePopup.h"
#include "server/account/RewardDto.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

// The popups that ask for one text each while an account is linked or changed. Linking shows its reward in them.
namespace dezaz::server {

class RewardView;

using EnteredCallback = Callback<const std::string&>;

class EntryPopup : public foundation::BasePopup {
protected:
    // Without a reward its view is hidden.
    void Show(const std::string& title, const std::string& message, const RewardDto* reward, EnteredCallback onEntered);
    // Without the spaces around it, which are trimmed on each call.
    std::string TypedText() const;
    void Accept(const std::string& text);
    void Refuse(const std::string& error);

private:
    REFLECTED(EntryPopup)

    Ref<Label> titleText, messageText, errorText;
    Ref<TextInput> inputField;
    Ref<RewardView> rewardContainer;
    EnteredCallback onEntered_;
};

// Gives the address popup and the number popup the same setup. Despite the names of its methods,
// they serve the mobile number as well.
class ContactEntryPopup : public EntryPopup {
public:
    void SetupForChangeEmail(const std::string& title, const std::string& message, EnteredCallback onEntered) {
        Show(title, message, nullptr, std::move(onEntered));
    }
    void SetupForSyncEmail(const std::string& title, const std::string& message, const RewardDto& syncReward,
                           EnteredCallback onEntered) {
        Show(title, message, &syncReward, std::move(onEntered));
    }
};

class Popup_EnterEmail final : public ContactEntryPopup {
public:
    void OnConfirm();
};

class Popup_EnterMobile final : public ContactEntryPopup {
public:
    void OnConfirm();
};

class Popup_EnterOtp final : public EntryPopup {
public:
    void SetupForChangeAccount(const std::string& title, const std::string& message, float secondsToWait,
                               Action onResend, EnteredCallback onOtpEntered);
    void SetupForSyncAccount(const std::string& title, const std::string& message, const RewardDto& syncReward,
                             float secondsToWait, Action onResend, EnteredCallback onOtpEntered);
    // Public because the flow calls it once another code has been sent.
    void ResetCountDown();

    // Does not restart the countdown itself, so after a failed resend the button is still usable
    // and the player can try again at once.
    void OnResendOtpClicked() { Call(onResendOtp); }
    void OnOtpConfirmClicked();

private:
    REFLECTED(Popup_EnterOtp)

    void OfferResend(float secondsToWait, Action onResend);

    Ref<Label> resendTimerCounter;
    Ref<Button> resendOtpButton;
    Action onResendOtp;
    // Kept so that each later restart waits as long as the first.
    float resendDuration = 0;
};

}  // namespace dezaz::server
