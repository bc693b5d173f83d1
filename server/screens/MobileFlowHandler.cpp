/*
 * Drives the two-step mobile flow: a number is entered, a method is chosen, and a code is then
 * verified. The subclass supplies the middle through RequestOtpBasedOnMode and the second step's
 * component through SetupStepTwo, and calls ContinueAuthenticationFlow when the code step may
 * open. The number and the method are kept in members, because later steps need them after the
 * callbacks that delivered them have returned.
 */
#include "server/screens/MobileFlowHandler.h"

#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {

REFLECT(MobileFlowHandler, sorvantiPhoto, stepOne, stepTwo, backButton, Operation(OnBackButtonFromStepOne))

void MobileFlowHandler::ActivateGoBackButton(Action onBackButtonClicked) {
    onBackButtonClicked_ = std::move(onBackButtonClicked);
    backButton->SetActive(true);
}

void MobileFlowHandler::OnBackButtonFromStepOne() {
    // The action stays stored after the click, and OnNotCorrectMobileNumberClick later uses its
    // presence to decide whether the button returns.
    Call(onBackButtonClicked_);
    backButton->SetActive(false);
}

void MobileFlowHandler::ShowStepOne() {
    sorvantiPhoto->SetActive(true);
    stepOne->SetActive(true);
    stepOne->GetComponent<SigninSignupPhoneNumberEnteringStep>()->Setup(
        Bind(this, &MobileFlowHandler::ResolveAuthenticationMethodAndContinueFlow), ErrorMassagesSetup);
    stepTwo->SetActive(false);
}

void MobileFlowHandler::ResolveAuthenticationMethodAndContinueFlow(const std::string& phoneNumber) {
    phoneNumberHolder = phoneNumber;
    popupSelectAuthenticationMethod = ChooseAuthenticationMethod(Bind(this, [this](AuthenticationMethod method) {
        selectedAuthMethod = method;
        // With a password as the only method, the flow stops here and no request is made; where
        // there are several methods, a password choice goes on like the others.
        if (method != AuthenticationMethod::UserPassword || HasMultipleAuthChoice())
            RequestOtpBasedOnMode(phoneNumberHolder);
    }));
}

void MobileFlowHandler::ContinueAuthenticationFlow() {
    // The method popup is closed only now, so that if the request fails it is still open for
    // another choice.
    if (popupSelectAuthenticationMethod) popupSelectAuthenticationMethod->Dismiss();
    // The other methods have no step, so the player stays where he is, and keeps his way back.
    if (selectedAuthMethod != AuthenticationMethod::Sms && selectedAuthMethod != AuthenticationMethod::Bale) return;
    backButton->SetActive(false);
    ProceedToVerifyOTPStep();
}

void MobileFlowHandler::ProceedToVerifyOTPStep() {
    // The step is made active before its setup, and the fade comes last, so the player sees it
    // already filled in.
    stepTwo->SetActive(true);
    foundation::Events().Propagate(foundation::micro_events::EnterOTPFunnel(), this);
    SetupStepTwo({.phoneNumberHolder = phoneNumberHolder,
                  .isMultipleAuthMethodAvailable = HasMultipleAuthChoice(),
                  .authenticationMethod = selectedAuthMethod,
                  .changeAuthenticationMethod = Bind(this, &MobileFlowHandler::ChangeAuthenticationMethod),
                  .notCorrectPhoneNumber = Bind(this, &MobileFlowHandler::OnNotCorrectMobileNumberClick),
                  .confirmFail = ErrorMassagesSetup});
    FadeOutStepAndFadeInAnotherOne(*stepOne, *stepTwo, {sorvantiPhoto});
}

void MobileFlowHandler::OnNotCorrectMobileNumberClick() {
    // Opening the code step hid the button. It comes back only if a way back was ever supplied,
    // since it would otherwise have nothing to run.
    backButton->SetActive(onBackButtonClicked_ != nullptr);
    FadeOutStepAndFadeInAnotherOne(*stepTwo, *stepOne);
}

}  // namespace dezaz::server
