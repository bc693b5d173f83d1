/*
 * Holds the state of the tick in one flag and lets the icon follow it, so the callback gets what
 * the player sees. Nothing is judged here: an empty name or a missing tick is passed on like the
 * rest, and the receiver has to refuse it.
 */
#include "server/screens/SignupSignInConfirmRulesController.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::server {

REFLECT(SignupSignInConfirmRulesController, checkIcon, profileNameInputField, rulesText, Operation(OnCheckButtonClick))

void SignupSignInConfirmRulesController::Setup() {
    constexpr float roomAroundRules = 50;
    ifConfirmedRules = false;
    checkIcon->SetActive(false);
    Transform& rules = rulesText->GetTransform();
    // The width stays, and the height is what the text needs when wrapped at that width, plus 50.
    rules.SetSize({rules.Size().x, rulesText->PreferredHeight(rules.Size().x) + roomAroundRules});
}

void SignupSignInConfirmRulesController::OnCheckButtonClick() {
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    ifConfirmedRules = !ifConfirmedRules;
    checkIcon->SetActive(ifConfirmedRules);
}

void SignupSignInConfirmRulesController::ConfirmRules(Callback<const std::string&, bool> OnContinueButtonClick) {
    // Spaces only: other blanks are for the name check to refuse.
    std::string name = profileNameInputField->Text();
    // For an empty name or one of spaces only, npos + 1 wraps to 0 and the whole string goes. "
    // Sara " becomes "  Sara" here and "Sara" after the next line.
    name.erase(name.find_last_not_of(' ') + 1);
    name.erase(0, name.find_first_not_of(' '));
    profileNameInputField->SetText(name);
    Call(OnContinueButtonClick, name, ifConfirmedRules);
}

}  // namespace dezaz::server
