/*
 * Leads the player through a chain of popups: the choice of e-mail or mobile, the address or
 * number, the code, and the reward. Each step is opened by a callback of the one before, and both
 * branches meet in OnLinked. No state is kept in the component; reward, address and method travel
 * from step to step as captured values. The account fields for the link are written only after the
 * code has been verified.
 */
#include "server/screens/SyncAccountFlowPresenter.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/ContactSteps.h"
#include "server/screens/Popup_ChooseEmailOrMobile.h"

namespace dezaz::server {
namespace {

constexpr char linkEmailTitle[] = "ثبت ایمیل";
constexpr char linkMobileTitle[] = "ثبت موبایل";

}  // namespace

REFLECT(SyncAccountFlowPresenter, Operation(StartSyncAccountFlow))

void SyncAccountFlowPresenter::StartSyncAccountFlow() {
    const RewardDto emailRewardDto = EmailService().EmailRewardDto, mobileRewardDto = EmailService().MobileRewardDto;
    // The steps are static, so these lambdas capture the rewards and not the component. They keep
    // working if it is destroyed while a popup is open.
    OpenFlowPopup<Popup_ChooseEmailOrMobile>()->SetupForSyncAccount(
        "ثبت اکانت",
        "با متصل کردن حساب کاربریت به شماره موبایل یا ایمیلت، هم جایزه بگیر هم خیالت راحت باشه که اکانتت ذخیره شده",
        emailRewardDto, mobileRewardDto, [=] { OpenEmailEnterPopup(emailRewardDto); },
        [=] { OpenMobileEnterPopup(mobileRewardDto); });
}

void SyncAccountFlowPresenter::OpenEmailEnterPopup(RewardDto reward) {
    const Ref popup = OpenFlowPopup<Popup_EnterEmail>();
    // The address comes in as a reference that may not last until the reply. The inner lambda
    // copies it, so that the next step verifies the very address to which the code was sent.
    const auto sendCode = [=](const std::string& email) {
        data::Overlay().StartShowingLoadingOverlay();
        EmailService().SendSyncEmailRequest(
            email, AfterOverlayClose(popup, [=] { OpenEnterEmailOtpPopup(reward, email); }), FailWithMessage);
    };
    popup->SetupForSyncEmail(linkEmailTitle, "میتونی با ثبت کردن ایمیل، حساب کاربریت رو ذخیره کنی و جایزه بگیری",
                             reward, sendCode);
}

void SyncAccountFlowPresenter::OpenEnterEmailOtpPopup(RewardDto reward, const std::string& email) {
    const Ref popup = OpenFlowPopup<Popup_EnterOtp>();
    // Repeats the request for the same address while the popup stays open; on success its
    // countdown starts again.
    const auto resend = [=] {
        data::Overlay().StartShowingLoadingOverlay();
        EmailService().SendSyncEmailRequest(email, AfterOverlayRestartCountdown(popup), FailWithMessage);
    };
    // Built apart from verify because a wrong code can be followed by another try: each try passes
    // on the same ending.
    const Action onVerified = AfterOverlayClose(popup, [=] {
        data::Field<data::SyncedEmail>().SetValue(email);
        OnLinked(reward, "ایمیل با موفقیت ثبت شد");
    });
    const auto verify = [=](const std::string& code) {
        EmailService().SendVerifyOtpRequest(email, code, onVerified, FailWithMessage);
    };
    popup->SetupForSyncAccount(linkEmailTitle, emailCodeSentMessage, reward, codePopupResendSeconds, resend, verify);
}

void SyncAccountFlowPresenter::OpenMobileEnterPopup(RewardDto reward) {
    const Ref popup = OpenFlowPopup<Popup_EnterMobile>();
    const auto check = [=](const std::string& number) {
        // Reward and number are bound as copies, and the check supplies the other two arguments:
        // the chosen method and whether the number exists.
        ChooseMethodAndCheckNumber(popup, number, std::bind_front(OnNumberChecked, reward, number));
    };
    popup->SetupForSyncEmail(linkMobileTitle, "میتونی با ثبت کردن موبایل، حساب کاربریت رو ذخیره کنی و جایزه بگیری",
                             reward, check);
}

void SyncAccountFlowPresenter::OnNumberChecked(RewardDto reward, const std::string& phoneNumber,
                                               const std::string& otpMode, bool exists) {
    // A number that already has an account ends the step before any code is requested.
    if (exists) return FailWithMessage(data::DialogTexts::message_mobileAlreadyInUsed);
    // The method goes on to the code popup, so that a resend uses the same one. On failure,
    // FailWithPopup only makes an action; the last pair of brackets runs it.
    AccountService().SendSyncMobileRequest(
        phoneNumber, otpMode, AfterOverlay([=] { OpenMobileOtpEnterPopup(reward, phoneNumber, otpMode); }),
        [](const std::string& message) { FailWithPopup(data::DialogTexts::title_SigninError, message)(); });
    // Set as soon as the request has been handed over, without waiting for its reply. A number
    // already in use does not get this far.
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(-1);
}

void SyncAccountFlowPresenter::OpenMobileOtpEnterPopup(RewardDto reward, const std::string& phoneNumber,
                                                       const std::string& otpMode) {
    const Ref popup = OpenFlowPopup<Popup_EnterOtp>();
    const auto resend = [=] {
        data::Overlay().StartShowingLoadingOverlay();
        AccountService().SendSyncMobileRequest(phoneNumber, otpMode, AfterOverlayRestartCountdown(popup),
                                               FailWithMessage);
    };
    const Action onVerified = AfterOverlayClose(popup, [=] {
        data::Field<data::SyncedMobile>().SetValue(phoneNumber);
        OnLinked(reward, "شماره موبایل با موفقیت ثبت شد");
    });
    // Unlike the resend, the verification needs no method: number and code are enough.
    const auto verify = [=](const std::string& code) {
        AccountService().SendSyncMobileVerifyRequest(phoneNumber, code, onVerified, FailWithMessage);
    };
    popup->SetupForSyncAccount(linkMobileTitle, mobileCodeSentMessage, reward, codePopupResendSeconds, resend, verify);
}

// The common end of both branches, reached once the server has accepted the code. The popup only
// presents the reward, and no balance is changed here. A reward of 50 coins gives "coin" and 50,
// and each type other than Coin is shown as "gem".
void SyncAccountFlowPresenter::OnLinked(RewardDto reward, const char* toast) {
    data::Field<data::IsUserGuest>().SetValue(false);
    foundation::Toast(toast);
    OpenFlowPopup<data::Popup_RewardResult>()->Setup(reward.RewardType == RewardType::Coin ? "coin" : "gem",
                                                     reward.RewardCount, "");
}

}  // namespace dezaz::server
