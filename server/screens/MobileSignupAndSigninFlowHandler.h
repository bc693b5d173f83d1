#pragma once

#include "server/screens/MobileFlowHandler.h"

namespace dezaz::server {

// Signs a player in by his mobile number. A new one goes on to choose an avatar and a name.
class MobileSignupAndSigninFlowHandler final : public MobileFlowHandler {
public:
    // A sign-up whose code was verified before is taken up at the avatar.
    void StartFlow() override;

private:
    REFLECTED(MobileSignupAndSigninFlowHandler)

    void RequestOtpBasedOnMode(const std::string& phoneNumber) override;
    void RequestCode(const std::string& phoneNumber);
    void SetupStepTwo(OtpVerficationStep::Options options) override;
    void ProceedToSetprofileSettings();
    void OnContinueSelectAvatarClick();
    void OnStepThreeBackButtonClick();

    Ref<SceneObject> stepThree;
    Ref<SceneObject> substepOneStepThree;
    Ref<SceneObject> substepTwoStepThree;
    bool isSigningup = true;
};

}  // namespace dezaz::server
