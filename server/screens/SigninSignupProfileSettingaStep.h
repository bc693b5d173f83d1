#pragma once

#include "server/screens/SigninSignupPhoneNumberEnteringStep.h"

namespace dezaz::server {

class SignupSignInConfirmRulesController;

// The last step of a sign-up, in two halves: the avatar, and then the name and the rules.
class SigninSignupProfileSettingaStep final : public Component {
public:
    // The two actions change between the halves.
    void Setup(InlineErrorAction showError, Callback<Label&> removeError, Action onAvatarChosen, Action onBack);
    void SetCurrentSelectedAvatarId(const std::string& id) { avatarID = id; }

    void OnContinueSelectAvatarClick();
    void OnStepThreeBackButtonClick();
    void OnContinueConfirmRulesClick();

private:
    REFLECTED(SigninSignupProfileSettingaStep)

    void OnSetUserNameAndConfirmPolicies(const std::string& name, bool rulesCheck);
    void OnSaveProfileSettingsPressed();
    void OnSignUpSuccess();

    Ref<SceneObject> profile;
    Ref<SignupSignInConfirmRulesController> signupSignInConfirmRulesController;
    Ref<SceneObject> stepThreeBackButton;
    Ref<Label> stepThreeErrorMessageText;

    std::string profileName;
    std::string avatarID;
    InlineErrorAction failErrorMassages;
    Callback<Label&> failErrorMassagesRemove;
    Action proceedToConfirmRules;
    Action backButtonClick;
};

}  // namespace dezaz::server
