/*
 * Gathers the steps that the account screens share, from finding the services and choosing an
 * authentication method to reporting errors and finishing the sign-in. Requests start behind the
 * loading overlay, and the failure helpers take it down again. Nothing is stored here; results
 * travel through callbacks.
 */
#include "server/screens/AccountSteps.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/GameStartupEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/account/Popup_SelectAuthenticationMethod.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/StepEffects.h"

namespace dezaz::server {
namespace {

std::vector<AuthenticationMethod> MethodsOnOffer() {
    return foundation::ServiceLocator::Find<AuthenticationMethodRepositoryService>().GetSafeAvailableMethods();
}

}  // namespace

UserAccountManager& AccountService() {
    return foundation::ServiceLocator::Find<UserAccountManager>();
}

EmailAuthentication_Service& EmailService() {
    return foundation::ServiceLocator::Find<EmailAuthentication_Service>();
}

bool HasMultipleAuthChoice() {
    return MethodsOnOffer().size() > 1;
}

foundation::BasePopup* ChooseAuthenticationMethod(Callback<AuthenticationMethod> onChosen) {
    if (!HasMultipleAuthChoice()) {
        // Relies on at least one method being on offer, since front() of an empty list is
        // undefined.
        onChosen(MethodsOnOffer().front());
        return nullptr;
    }
    std::vector<AuthenticationMethodDto> choices;
    for (const AuthenticationMethod method : MethodsOnOffer()) {
        // Each choice holds its own copies of the callback and the method, for it runs after this
        // function has returned.
        choices.push_back({method, [onChosen, method] { onChosen(method); }});
    }
    const Ref popup = foundation::Popups().OpenPopup<Popup_SelectAuthenticationMethod>();
    popup->Setup(choices);
    return popup.Get();
}

Action FailWithPopup(std::string title, std::string message) {
    // Nothing is shown until the returned action runs, so both texts are kept as copies.
    return AfterOverlay([title, message] { ShowErrorMessagePopup(title, message); });
}

void FailWithSound() {
    data::Overlay().StopShowingLoadingOverlay();
    foundation::PlayUiSound(data::SoundType::HardError);
}

void CheckNumberExists(const std::string& phoneNumber, Callback<bool> onAnswer, Action onFail) {
    data::Overlay().StartShowingLoadingOverlay();
    // Both callbacks are passed on as they are, so the failing one must take the overlay down too,
    // as the action from FailWithPopup does.
    AccountService().DoesThisAccountExistWithMobile(phoneNumber, std::move(onAnswer), std::move(onFail));
}

void ReportSignUpCoins(Object* sender) {
    using namespace foundation::micro_events;
    // The amount is the whole coin balance, which equals the starting coins only until the player
    // earns or spends some.
    const auto amount = static_cast<float>(data::Wallet().AmountOf("coin"));
    foundation::Events().Propagate(
        ResourceChangedEvent(ResourceFlow::Source, ResourceCurrencyType::Coin, amount, "Sign-up", "Sign-up"), sender);
}

void FinishSignIn(Object* sender) {
    // Sent before the scene change is requested, so that listeners in this scene can still hear
    // it.
    foundation::Events().Propagate(foundation::AuthenticatedSuccessfully_GameStartupEvent(), sender);
    foundation::SceneController().RequestToChangeSceneToIntro();
}

}  // namespace dezaz::server
