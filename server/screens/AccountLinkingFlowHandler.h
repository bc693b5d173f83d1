#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::server {

class MobileFlowHandler;

// Leads to the mobile sign-in, or first tells a guest that guest play is over and lets him keep his account.
class AccountLinkingFlowHandler final : public Component {
public:
    void StartFlow();
    void ActivateGoBackButton(Action action) { onBackButtonClicked = std::move(action); }

    void StartSignupSigbinFlow();
    void StartSyncGuestMobileFlow();

private:
    REFLECTED(AccountLinkingFlowHandler)

    void EnterSignupSigninFlow();
    void LeaveFor(MobileFlowHandler& flow, SceneObject& firstPage);
    void ReturnToThisPageFrom(SceneObject& page);

    Ref<MobileFlowHandler> mobileSignupAndSigninFlowHandler;
    Ref<MobileFlowHandler> guestSyncMobileFlowHandler;
    Ref<SceneObject> character;
    Ref<SceneObject> container;
    Ref<SceneObject> guestStepOneContainer;
    Ref<SceneObject> mobileSignupSigninStepOneContainer;
    Ref<Label> afterGuestModeIsOverText;
    Action onBackButtonClicked;
};

}  // namespace dezaz::server
