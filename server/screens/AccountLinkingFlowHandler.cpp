/*
 * Decides where account linking begins: a guest whose guest mode has ended sees a page with a
 * message, and everyone else goes straight to the mobile sign-in. From that page two operations
 * lead into the sign-in or the guest sync flow. Both pass through LeaveFor, which gives the flow a
 * way back to the page before starting it.
 */
#include "server/screens/AccountLinkingFlowHandler.h"

#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "server/screens/MobileFlowHandler.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {

REFLECT(AccountLinkingFlowHandler, mobileSignupAndSigninFlowHandler, guestSyncMobileFlowHandler, character, container,
        guestStepOneContainer, mobileSignupSigninStepOneContainer, afterGuestModeIsOverText,
        Operation(StartSignupSigbinFlow), Operation(StartSyncGuestMobileFlow))

void AccountLinkingFlowHandler::StartFlow() {
    const bool isGuestPlayOver =
        data::Field<data::IsUserGuest>().value && !data::Field<data::IsGuestModeAvailable>().value;
    container->SetActive(isGuestPlayOver);
    if (!isGuestPlayOver) return EnterSignupSigninFlow();
    character->SetActive(true);
    afterGuestModeIsOverText->SetText(data::Field<data::AfterGuestIsOverMessageGeneral>().value);
}

void AccountLinkingFlowHandler::EnterSignupSigninFlow() {
    // Without an outer action the flow gets no back button from here.
    if (onBackButtonClicked) mobileSignupAndSigninFlowHandler->ActivateGoBackButton(onBackButtonClicked);
    mobileSignupAndSigninFlowHandler->StartFlow();
}

void AccountLinkingFlowHandler::StartSignupSigbinFlow() {
    LeaveFor(*mobileSignupAndSigninFlowHandler, *mobileSignupSigninStepOneContainer);
    // The flow has taken up a half-done sign-up at a later step.
    if (!mobileSignupSigninStepOneContainer->IsActiveSelf()) container->SetActive(false);
}

void AccountLinkingFlowHandler::StartSyncGuestMobileFlow() {
    LeaveFor(*guestSyncMobileFlowHandler, *guestStepOneContainer);
}

void AccountLinkingFlowHandler::LeaveFor(MobileFlowHandler& flow, SceneObject& firstPage) {
    // The page is captured as a Ref because the action runs after this call, when the parameter is
    // gone.
    flow.ActivateGoBackButton(Bind(this, [this, page = Ref(&firstPage)] { ReturnToThisPageFrom(*page); }));
    flow.StartFlow();
    // A flow that starts at a later step leaves its first page hidden, and fading that page in
    // would show it over the step.
    if (firstPage.IsActiveSelf()) FadeOutStepAndFadeInAnotherOne(*container, firstPage);
}

void AccountLinkingFlowHandler::ReturnToThisPageFrom(SceneObject& page) {
    FadeOutStepAndFadeInAnotherOne(page, *container);
}

}  // namespace dezaz::server
