/*
 * Takes a player's name and consent, saves the name and leads on to the avatar. The steps form a
 * chain: the rules controller delivers the input, the check refuses it or stores it in
 * profileName, the save sends it, and success records the choice and closes the popup. A refused
 * name or a failed save leaves the popup open with an error text, so the player can try again.
 */
#include "meta/menu/Popup_EnterName.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "meta/menu/MetaHUDController.h"
#include "meta/profile/Popup_Profile.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountInputRules.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/SignupSignInConfirmRulesController.h"
#include "server/screens/StepEffects.h"

namespace dezaz::meta {
namespace {

void OpenAvatarChoice(const foundation::Page& namePopup) {
    auto* hud = foundation::ServiceLocator::TryFind<MetaHUDController>();
    // Without a header the avatar step is skipped, and OnSignUpSuccess still dismisses the popup.
    if (!hud) return;
    // The popups that wait in the queue must not come between the name and the avatar.
    foundation::Popups().BeginQueueHandoff(&namePopup);
    // The callback runs once the profile is open and set up, so GetPopup can find it there.
    hud->OnProfileClick([] {
        if (auto* profile = foundation::Popups().GetPopup<meta::Popup_Profile>())
            profile->OnEditAvatarButtonClick(true);
    });
}

}  // namespace

REFLECT(Popup_EnterName, Base(foundation::BasePopup), signupSignInConfirmRulesController, stepThreeErrorMessageText,
        Operation(OnContinueConfirmRulesClick))

void Popup_EnterName::OnContinueConfirmRulesClick() {
    signupSignInConfirmRulesController->ConfirmRules(Bind(this, &Popup_EnterName::OnSetUserNameAndConfirmPolicies));
}

void Popup_EnterName::OnSetUserNameAndConfirmPolicies(const std::string& name, bool rulesCheck) {
    // Raised before the check, so refused attempts count too.
    foundation::Events().Propagate(foundation::micro_events::EnterNameForSignupFunnel(), this);
    if (const auto problem = server::FindNameProblem(name, rulesCheck))
        return server::ErrorMassagesSetup(*problem, *stepThreeErrorMessageText);
    server::ErrorMassagesRemove(*stepThreeErrorMessageText);
    profileName = name;
    OnSaveProfileSettingsPressed();
}

void Popup_EnterName::OnSaveProfileSettingsPressed() {
    data::Overlay().StartShowingLoadingOverlay();
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // Captures the error label instead of this, so the overlay is lowered even when the popup is
    // gone; the text is then skipped.
    const auto fail = [errorText = stepThreeErrorMessageText] {
        data::Overlay().StopShowingLoadingOverlay();
        // This popup cannot be left, so the error's sound alone would not do.
        if (errorText) server::ErrorMassagesSetup("نامت ثبت نشد. دوباره امتحان کن.", *errorText);
    };
    server::AccountService().ChangeAvatarIDAndProfileName(
        profileName, "", data::AfterOverlay(Bind(this, &Popup_EnterName::OnSignUpSuccess)), fail);
}

void Popup_EnterName::OnSignUpSuccess() {
    server::ReportSignUpCoins(this);
    data::Field<data::HasChooseName>().SetValue(true);
    // Comes before Dismiss, because the queue handoff has to begin while this popup is still open.
    OpenAvatarChoice(*this);
    Dismiss();
}

}  // namespace dezaz::meta
