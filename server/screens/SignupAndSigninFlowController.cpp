/*
 * Decides on start whether to show a page that offers guest play or to hand over at once to the
 * linking flow. From the page, guest play starts after a confirming popup, and the mobile path
 * fades to the first step and can fade back.
 */
#include "server/screens/SignupAndSigninFlowController.h"

#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/AuthenticationMethodRepositoryService.h"
#include "server/screens/AccountLinkingFlowHandler.h"
#include "server/screens/GuestSignupAndSigninFlowHandler.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {

REFLECT(SignupAndSigninFlowController, sorvanti, container, mobileSignInStepOne, mobileButton,
        accountLinkingFlowHandler, guestSignUpSignInFlow, Operation(StartGuestFlow), Operation(StartMobileFlow))

void SignupAndSigninFlowController::OnStart() {
    const bool isHalfSignedUp = data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().GetBool();
    // A half-finished sign-up overrides guest play: with guest mode available and a verified code
    // pending, this is false and the linking flow starts directly.
    const bool offersGuestPlay = data::Field<data::IsGuestModeAvailable>().value && !isHalfSignedUp;
    ShowPage(offersGuestPlay);
    if (!offersGuestPlay) return accountLinkingFlowHandler->StartFlow();
    mobileButton->SetActive(
        !foundation::ServiceLocator::Find<AuthenticationMethodRepositoryService>().HasNoAuthMethod());
}

void SignupAndSigninFlowController::ShowPage(bool isShown) {
    sorvanti->SetActive(isShown);
    container->SetActive(isShown);
}

void SignupAndSigninFlowController::StartGuestFlow() {
    // The page is hidden by a callback given to the guest flow, so confirming the popup does not
    // itself remove it.
    const auto onConfirm = [this] { guestSignUpSignInFlow->StartFlow(Bind(this, [this] { ShowPage(false); })); };
    data::OpenMessagePopup().Setup("ورود موقت", data::Field<data::CreateGuestAccountMessage>().value, "تایید", "",
                                   Bind(this, onConfirm));
}

void SignupAndSigninFlowController::StartMobileFlow() {
    // Given only on this path, because in OnStart's direct path there is no page to return to.
    accountLinkingFlowHandler->ActivateGoBackButton(Bind(this, &SignupAndSigninFlowController::ReturnToThisPage));
    accountLinkingFlowHandler->StartFlow();
    FadeOutStepAndFadeInAnotherOne(*container, *mobileSignInStepOne);
}

void SignupAndSigninFlowController::ReturnToThisPage() {
    FadeOutStepAndFadeInAnotherOne(*mobileSignInStepOne, *container);
}

}  // namespace dezaz::server
