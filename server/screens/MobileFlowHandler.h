#pragma once

#include "server/screens/OtpVerficationStep.h"

namespace dezaz::server {

// The steps that signing in by a mobile number and linking a guest to one share: the number, the method, the code.
class MobileFlowHandler : public Component {
public:
    virtual void StartFlow() = 0;
    // Makes the first step offer a way back.
    void ActivateGoBackButton(Action onBackButtonClicked);
    void OnBackButtonFromStepOne();

protected:
    void ShowStepOne();
    // For when the code has been sent.
    void ContinueAuthenticationFlow();

    Ref<SceneObject> sorvantiPhoto;
    Ref<SceneObject> stepOne;
    Ref<SceneObject> stepTwo;
    AuthenticationMethod selectedAuthMethod = AuthenticationMethod::None;

private:
    REFLECTED(MobileFlowHandler)

    virtual void RequestOtpBasedOnMode(const std::string& phoneNumber) = 0;
    virtual void SetupStepTwo(OtpVerficationStep::Options options) = 0;

    void ResolveAuthenticationMethodAndContinueFlow(const std::string& phoneNumber);
    void ProceedToVerifyOTPStep();
    void ChangeAuthenticationMethod() { ResolveAuthenticationMethodAndContinueFlow(phoneNumberHolder); }
    void OnNotCorrectMobileNumberClick();

    Ref<SceneObject> backButton;
    std::string phoneNumberHolder;
    Ref<foundation::BasePopup> popupSelectAuthenticationMethod;
    Action onBackButtonClicked_;
};

}  // namespace dezaz::server
