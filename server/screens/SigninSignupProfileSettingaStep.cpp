/*
 * Collects the avatar, then the name and the consent to the rules, and saves them to finish a
 * sign-up. The owner supplies the actions that switch between the halves, while this step keeps
 * the choices and guards each transition. A confirmed name passes through the rules controller,
 * the name check and two chained requests; only when both have succeeded are the account fields
 * set and the player signed in. Setup must run before the buttons are used, since it stores the
 * callbacks and lets the avatar chooser report its choice.
 */
#include "server/screens/SigninSignupProfileSettingaStep.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/UiSound.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountInputRules.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/AvatarChooser.h"
#include "server/screens/LoginSignupErrorMassages.h"
#include "server/screens/SignupSignInConfirmRulesController.h"

namespace dezaz::server {

REFLECT(SigninSignupProfileSettingaStep, profile, signupSignInConfirmRulesController, stepThreeBackButton,
        stepThreeErrorMessageText, Operation(OnContinueSelectAvatarClick), Operation(OnStepThreeBackButtonClick),
        Operation(OnContinueConfirmRulesClick))

void SigninSignupProfileSettingaStep::Setup(InlineErrorAction showError, Callback<Label&> removeError,
                                            Action onAvatarChosen, Action onBack) {
    // The avatar half comes first and has no earlier half to return to, so the button appears only
    // with the name half.
    stepThreeBackButton->SetActive(false);
    failErrorMassages = std::move(showError);
    failErrorMassagesRemove = std::move(removeError);
    proceedToConfirmRules = std::move(onAvatarChosen);
    backButtonClick = std::move(onBack);
    profile->GetComponent<AvatarChooser>()->Setup(
        Bind(this, &SigninSignupProfileSettingaStep::SetCurrentSelectedAvatarId));
}

void SigninSignupProfileSettingaStep::OnContinueSelectAvatarClick() {
    // Without an avatar the player stays on this half, since the save later sends avatarID as it
    // stands.
    if (avatarID.empty())
        return Call(failErrorMassages, LoginSignupErrorMassages::chooseAvatar, *stepThreeErrorMessageText);
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // The rules are set up before the action that brings their half into view.
    signupSignInConfirmRulesController->Setup();
    stepThreeBackButton->SetActive(true);
    Call(failErrorMassagesRemove, *stepThreeErrorMessageText);
    Call(proceedToConfirmRules);
}

void SigninSignupProfileSettingaStep::OnStepThreeBackButtonClick() {
    stepThreeBackButton->SetActive(false);
    stepThreeErrorMessageText->SetActive(false);
    foundation::PlayUiSound(data::SoundType::CancelButton);
    Call(backButtonClick);
}

void SigninSignupProfileSettingaStep::OnContinueConfirmRulesClick() {
    signupSignInConfirmRulesController->ConfirmRules(
        Bind(this, &SigninSignupProfileSettingaStep::OnSetUserNameAndConfirmPolicies));
}

void SigninSignupProfileSettingaStep::OnSetUserNameAndConfirmPolicies(const std::string& name, bool rulesCheck) {
    foundation::Events().Propagate(foundation::micro_events::EnterNameForSignupFunnel(), this);
    // The name and the rules tick are judged together, and a problem ends the attempt before
    // anything is stored or sent.
    if (const auto problem = FindNameProblem(name, rulesCheck))
        return Call(failErrorMassages, *problem, *stepThreeErrorMessageText);
    stepThreeErrorMessageText->SetActive(false);
    profileName = name;
    OnSaveProfileSettingsPressed();
}

void SigninSignupProfileSettingaStep::OnSaveProfileSettingsPressed() {
    data::Overlay().StartShowingLoadingOverlay();
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    const Action onSaved = AfterOverlay(Bind(this, &SigninSignupProfileSettingaStep::OnSignUpSuccess));
    // Passed as the success action of the name request, so a refused name leaves the avatar
    // unsent. The avatar is copied in now, so a choice changed while the first request is running
    // does not alter what is sent.
    const auto saveAvatar = [avatar = avatarID, onSaved] {
        AccountService().SignUpUserAvatarProfile(avatar, onSaved, FailWithSound);
    };
    AccountService().SignUpUserNameProfile(profileName, saveAvatar, FailWithSound);
}

void SigninSignupProfileSettingaStep::OnSignUpSuccess() {
    ReportSignUpCoins(this);
    // Ends the half-signed-up state that the code step began; otherwise the next StartFlow could
    // lead back to this step. Both fields are written before FinishSignIn, so the sign-in goes on
    // with them up to date.
    data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().SetValue(-1);
    data::Field<data::IsUserAuthenticatedProperly>().SetValue(1);
    FinishSignIn(this);
}

}  // namespace dezaz::server
