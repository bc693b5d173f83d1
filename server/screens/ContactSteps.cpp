/*
 * Carries out the contact steps that linking an account and changing accounts share. Each step is
 * a free function that captures only the popups and callbacks it needs, and tests each popup
 * handle before using it.
 */
#include "server/screens/ContactSteps.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/LoginSignupErrorMassages.h"

namespace dezaz::server {

void ChooseMethodAndCheckNumber(Ref<foundation::BasePopup> numberPopup, const std::string& phoneNumber,
                                Callback<const std::string&, bool> onAnswer) {
    // The callback is built before the popup's handle exists, so it captures a shared cell that is
    // filled once ChooseAuthenticationMethod returns. Capturing the handle itself would copy an
    // empty one, and the method popup would stay open.
    const auto methodPopup = std::make_shared<Ref<foundation::BasePopup>>();
    *methodPopup = ChooseAuthenticationMethod([=](AuthenticationMethod method) {
        if (*methodPopup) (*methodPopup)->Dismiss();
        if (numberPopup) numberPopup->Dismiss();
        CheckNumberExists(
            phoneNumber, [=](bool exists) { onAnswer(ResolveAuthNameBasedOnType(method), exists); },
            FailWithPopup(LoginSignupErrorMassages::loginSignupServerError, data::DialogTexts::message_SignupError));
    });
}

Action AfterOverlayClose(Ref<foundation::BasePopup> popup, Action next) {
    return AfterOverlay([popup, next] {
        if (popup) popup->Dismiss();
        Call(next);
    });
}

Action AfterOverlayRestartCountdown(Ref<Popup_EnterOtp> codePopup) {
    return AfterOverlay([codePopup] {
        if (codePopup) codePopup->ResetCountDown();
    });
}

void FailWithMessage(const std::string& message) {
    // FailWithPopup only builds an action; the last pair of parentheses runs it at once.
    FailWithPopup(data::DialogTexts::title_VerifyOTPExpired, message)();
}

}  // namespace dezaz::server
