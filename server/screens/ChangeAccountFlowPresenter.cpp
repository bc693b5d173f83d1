/*
 * Lets a player move to another existing account by email or by mobile number. Each path is a
 * chain of popups: enter the contact, have a code sent, enter the code, and then restart the
 * client under the other account. The contact is handed from step to step inside the callbacks, as
 * nothing is stored between them. Requests run behind the loading overlay, which each answer has
 * to take down. The mobile path first checks that the number has an account.
 */
#include "server/screens/ChangeAccountFlowPresenter.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/ContactSteps.h"
#include "server/screens/Popup_ChooseEmailOrMobile.h"

namespace dezaz::server {
namespace {

constexpr char signInTitle[] = "ورود به حساب";

// Keeps only the pointer, so the text must outlive the action, as a string constant does.
Action FailWithText(const char* message) {
    return [message] { FailWithMessage(message); };
}

}  // namespace

REFLECT(ChangeAccountFlowPresenter, Operation(StartChangeAccountFlow))

void ChangeAccountFlowPresenter::StartChangeAccountFlow() {
    // Both handlers are static and take nothing from this component, so they do not depend on it
    // still being there when the player presses.
    OpenFlowPopup<Popup_ChooseEmailOrMobile>()->SetupForChangeAccount(
        "ورود به حساب کاربری", "برای ورود به حساب کاربریت، روی دکمه ایمیل یا موبایلت بزن", OpenEmailEnterPopup,
        OpenMobileEnterPopup);
}

void ChangeAccountFlowPresenter::OpenEmailEnterPopup() {
    const Ref popup = OpenFlowPopup<Popup_EnterEmail>();
    const auto sendCode = [popup](const std::string& email) {
        data::Overlay().StartShowingLoadingOverlay();
        // The callback for success copies the email, since the code popup needs it for resending
        // and for verifying.
        EmailService().SendChangeEmailRequest(email,
                                              AfterOverlayClose(popup, [email] { OpenEnterEmailOtpPopup(email); }),
                                              FailWithText(data::DialogTexts::title_CommonConfigGetFailed));
    };
    popup->SetupForChangeEmail(signInTitle, "اگر قبلا حساب کاربری داشتی شماره ایمیلت رو وارد کن تا وارد حسابت بشی",
                               sendCode);
}

void ChangeAccountFlowPresenter::OpenEnterEmailOtpPopup(const std::string& email) {
    const Ref popup = OpenFlowPopup<Popup_EnterOtp>();
    const auto resend = [popup, email] {
        data::Overlay().StartShowingLoadingOverlay();
        // Repeats the request that sent the first code, but stays on this popup and only restarts
        // its countdown.
        EmailService().SendChangeEmailRequest(email, AfterOverlayRestartCountdown(popup),
                                              FailWithText(emailCodeSentMessage));
    };
    const auto verify = [email](const std::string& code) {
        data::Overlay().StartShowingLoadingOverlay();
        // The overlay of the request comes down first, then the restart puts up one with its own
        // text.
        EmailService().SendVerifyOtpChangeEmailRequest(email, code, AfterOverlay(RestartAsOtherAccount),
                                                       FailWithMessage);
    };
    popup->SetupForChangeAccount(signInTitle, emailCodeSentMessage, codePopupResendSeconds, resend, verify);
}

void ChangeAccountFlowPresenter::OpenMobileEnterPopup() {
    const Ref popup = OpenFlowPopup<Popup_EnterMobile>();
    const auto check = [popup](const std::string& number) {
        // The number is bound as the first argument; the chosen method and the answer are supplied
        // as the other two when the check is done.
        ChooseMethodAndCheckNumber(popup, number, std::bind_front(OnNumberChecked, number));
    };
    popup->SetupForChangeEmail("ورود حساب کاربری",
                               "اگر قبلا حساب کاربری داشتی شماره موبایلت رو وارد کن تا وارد حسابت بشی", check);
}

void ChangeAccountFlowPresenter::OnNumberChecked(const std::string& phoneNumber, const std::string& otpMode,
                                                 bool exists) {
    using namespace data::DialogTexts;
    // FailWithPopup only builds an action, and the last pair of parentheses runs it at once. That
    // also hides the overlay left up by the number check.
    if (!exists) return FailWithPopup(title_SigninError, message_mobileNotFound)();
    // No overlay is started here, unlike before the other requests, because the one from the
    // number check is still up.
    AccountService().SigninByMobile(phoneNumber, otpMode,
                                    AfterOverlay([=] { OpenMobileOtpEnterPopup(phoneNumber, otpMode); }),
                                    FailWithPopup(title_SigninError, message_SigninError));
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(-1);
}

void ChangeAccountFlowPresenter::OpenMobileOtpEnterPopup(const std::string& phoneNumber, const std::string& otpMode) {
    const Ref popup = OpenFlowPopup<Popup_EnterOtp>();
    const auto resend = [=] {
        data::Overlay().StartShowingLoadingOverlay();
        // Uses the same method as the first code, so the new one arrives the same way. Verifying
        // needs only the number and the code.
        AccountService().SigninByMobile(phoneNumber, otpMode, AfterOverlayRestartCountdown(popup),
                                        FailWithText(data::DialogTexts::message_CommonConfigGetFailed));
    };
    const auto verify = [phoneNumber](const std::string& code) {
        data::Overlay().StartShowingLoadingOverlay();
        AccountService().VerifyNormalAccountOTP(phoneNumber, code, AfterOverlay(RestartAsOtherAccount),
                                                FailWithText(mobileCodeSentMessage));
    };
    popup->SetupForChangeAccount(signInTitle, mobileCodeSentMessage, codePopupResendSeconds, resend, verify);
}

// Both paths end here once the code is accepted.
void ChangeAccountFlowPresenter::RestartAsOtherAccount() {
    using foundation::ServiceLocator;
    data::Overlay().StartShowingLoadingOverlay("بارگزاری حساب کاربری");
    // The old profile goes before the guest flag is written, so that the wipe cannot undo the new
    // value.
    ServiceLocator::Find<data::DataManager>().WipePersistentDataOfCategory(data::DataFieldCategory::Profile);
    data::Field<data::IsUserGuest>().SetValue(false);
    foundation::ClientWiring::ResetStarterPack();
    // The change to the intro is requested last, after the stored data and the starter pack have
    // been reset, so that the new start does not meet the old player's state.
    foundation::SceneController().RequestToChangeSceneToIntro();
    // Matches the start at the top of this function; without it the overlay would stay up.
    data::Overlay().StopShowingLoadingOverlay();
}

}  // namespace dezaz::server
