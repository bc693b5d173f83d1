#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::server {
class SignupSignInConfirmRulesController;
}

namespace dezaz::meta {

// Asks a player who has no name for one, and for his consent to the rules, and leads on to the choice of an avatar.
class Popup_EnterName final : public foundation::BasePopup {
public:
    void OnContinueConfirmRulesClick();

private:
    REFLECTED(Popup_EnterName)

    void OnSetUserNameAndConfirmPolicies(const std::string& name, bool rulesCheck);
    void OnSaveProfileSettingsPressed();
    void OnSignUpSuccess();

    Ref<server::SignupSignInConfirmRulesController> signupSignInConfirmRulesController;
    Ref<Label> stepThreeErrorMessageText;
    std::string profileName;
};

}  // namespace dezaz::meta
