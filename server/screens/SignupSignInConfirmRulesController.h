#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::server {

// The name field with the rules and their tick box: the part NameAndRules.
class SignupSignInConfirmRulesController final : public Component {
public:
    // Takes the tick away and fits the rules' text.
    void Setup();
    void OnCheckButtonClick();
    // Trims the name and passes it on, with whether the box is ticked.
    void ConfirmRules(Callback<const std::string&, bool> OnContinueButtonClick);

private:
    REFLECTED(SignupSignInConfirmRulesController)

    Ref<SceneObject> checkIcon;
    Ref<TextInput> profileNameInputField;
    Ref<Label> rulesText;
    bool ifConfirmedRules = false;
};

}  // namespace dezaz::server
