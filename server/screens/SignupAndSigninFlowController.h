#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::server {

class AccountLinkingFlowHandler;
class GuestSignupAndSigninFlowHandler;

// The first page of the sign-up scene: as a guest, or by mobile number.
class SignupAndSigninFlowController final : public Component {
public:
    void StartGuestFlow();
    void StartMobileFlow();

private:
    REFLECTED(SignupAndSigninFlowController)

    void OnStart() override;
    void ShowPage(bool isShown);
    void ReturnToThisPage();

    Ref<SceneObject> sorvanti;
    Ref<SceneObject> container;
    Ref<SceneObject> mobileSignInStepOne;
    Ref<SceneObject> mobileButton;
    Ref<AccountLinkingFlowHandler> accountLinkingFlowHandler;
    Ref<GuestSignupAndSigninFlowHandler> guestSignUpSignInFlow;
};

}  // namespace dezaz::server
