#pragma once

#include <memory>

#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/screens/EntryPopups.h"

// What linking an account and changing to another do alike. No step belongs to the screen that began the flow, so
// that closing that screen cannot leave a request without anybody to lower its overlay.
namespace dezaz::server {

inline constexpr float codePopupResendSeconds = 60;
inline constexpr char emailCodeSentMessage[] = "کد تایید به ایمیلت ارسال شده لطفا کد رو وارد کن";
inline constexpr char mobileCodeSentMessage[] = "کد تایید به موبایل ارسال شده لطفا کد رو وارد کن";

// Using the result throws if the popup could not be opened.
template <class Popup>
Ref<Popup> OpenFlowPopup() {
    return foundation::Popups().OpenPopup<Popup>();
}

// Has the method chosen, closes the number's popup and asks the server about the number. The overlay is still up when
// onAnswer gets the method's mode and whether an account has the number.
void ChooseMethodAndCheckNumber(Ref<foundation::BasePopup> numberPopup, const std::string& phoneNumber,
                                Callback<const std::string&, bool> onAnswer);

// For a request's success: lower the overlay, and go on.
Action AfterOverlayClose(Ref<foundation::BasePopup> popup, Action next);
Action AfterOverlayRestartCountdown(Ref<Popup_EnterOtp> codePopup);
// For a request's failure: lowers the overlay and shows the service's message in an error popup.
void FailWithMessage(const std::string& message);

}  // namespace dezaz::server
