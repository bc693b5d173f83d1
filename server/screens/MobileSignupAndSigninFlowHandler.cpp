/*
 * Runs a player through a mobile sign-up or sign-in, using one flag, isSigningup, to hold which of
 * the two it is. The flag is set from the answer on whether the number exists, then picks the
 * request that sends the code, and is handed on to step two for resends and for what follows a
 * verified code. A new player goes on to step three, which has an avatar half and a name half,
 * while a known one is signed in by step two.
 */
#include "server/screens/MobileSignupAndSigninFlowHandler.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/MicroEvents.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/LoginSignupErrorMassages.h"
#include "server/screens/SigninSignupProfileSettingaStep.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {

REFLECT(MobileSignupAndSigninFlowHandler, Base(MobileFlowHandler), stepThree, substepOneStepThree, substepTwoStepThree)

void MobileSignupAndSigninFlowHandler::StartFlow() {
    // This mark is set once a new player's code is verified and is reset when the profile is
    // saved, so in between the number and the code are not asked for again.
    if (data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().GetBool()) return ProceedToSetprofileSettings();
    ShowStepOne();
    stepThree->SetActive(false);
}

void MobileSignupAndSigninFlowHandler::RequestOtpBasedOnMode(const std::string& phoneNumber) {
    const auto onAnswer = [this, phoneNumber](bool exists) {
        // Must be set before RequestCode, which branches on it. A number without an account gives
        // exists = false, so isSigningup is true, SignupByMobile is called and the first-session
        // field becomes 1; a known number leads to SigninByMobile and -1.
        isSigningup = !exists;
        RequestCode(phoneNumber);
    };
    CheckNumberExists(
        phoneNumber, Bind(this, onAnswer),
        FailWithPopup(LoginSignupErrorMassages::loginSignupServerError, data::DialogTexts::message_SignupError));
}

void MobileSignupAndSigninFlowHandler::RequestCode(const std::string& phoneNumber) {
    using namespace data::DialogTexts;
    const std::string mode = ResolveAuthNameBasedOnType(selectedAuthMethod);
    const Action onSent = AfterOverlay(Bind(this, [this] { ContinueAuthenticationFlow(); }));
    if (isSigningup) {
        AccountService().SignupByMobile(phoneNumber, mode, onSent,
                                        FailWithPopup(title_SignupError, message_SignupError));
    } else {
        AccountService().SigninByMobile(phoneNumber, mode, onSent,
                                        FailWithPopup(title_SigninError, message_SigninError));
    }
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(isSigningup ? 1 : -1);
}

void MobileSignupAndSigninFlowHandler::SetupStepTwo(OtpVerficationStep::Options options) {
    stepTwo->GetComponent<SigninSignupOtpVerficationStep>()->Setup(
        std::move(options), isSigningup, Bind(this, &MobileSignupAndSigninFlowHandler::ProceedToSetprofileSettings));
}

// Reached in two ways: from StartFlow for a half-finished sign-up, and from step two after a new
// player's code. Steps one and two are therefore both switched off here, whichever was showing.
void MobileSignupAndSigninFlowHandler::ProceedToSetprofileSettings() {
    stepOne->SetActive(false);
    stepTwo->SetActive(false);
    stepThree->SetActive(true);
    sorvantiPhoto->SetActive(false);
    foundation::Events().Propagate(foundation::micro_events::SelectAvatarForSignupFunnel(), this);
    stepThree->GetComponent<SigninSignupProfileSettingaStep>()->Setup(
        ErrorMassagesSetup, ErrorMassagesRemove,
        Bind(this, &MobileSignupAndSigninFlowHandler::OnContinueSelectAvatarClick),
        Bind(this, &MobileSignupAndSigninFlowHandler::OnStepThreeBackButtonClick));
    FadeOutStepAndFadeInAnotherOne(*stepTwo, *stepThree, {substepOneStepThree}, {substepTwoStepThree, sorvantiPhoto});
}

void MobileSignupAndSigninFlowHandler::OnContinueSelectAvatarClick() {
    FadeOutStepAndFadeInAnotherOne(*substepOneStepThree, *substepTwoStepThree);
}

// Only swaps the halves back; the avatar chosen before stays in the profile step.
void MobileSignupAndSigninFlowHandler::OnStepThreeBackButtonClick() {
    FadeOutStepAndFadeInAnotherOne(*substepTwoStepThree, *substepOneStepThree);
}

}  // namespace dezaz::server
