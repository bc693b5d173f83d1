#pragma once

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Action.h"
#include "server/account/AuthenticationMethodRepositoryService.h"

namespace dezaz::foundation {
class BasePopup;
}

// What all the account screens do alike.
namespace dezaz::server {

class EmailAuthentication_Service;
class UserAccountManager;

UserAccountManager& AccountService();
EmailAuthentication_Service& EmailService();

bool HasMultipleAuthChoice();
// With one method on offer it is chosen inside the call, and the result is null. Otherwise the result is the popup
// that asks, which stays open until the caller closes it.
foundation::BasePopup* ChooseAuthenticationMethod(Callback<AuthenticationMethod> onChosen);

using data::AfterOverlay;
// Hides the loading overlay and shows an error popup.
Action FailWithPopup(std::string title, std::string message);
// Hides the loading overlay and only sounds the error.
void FailWithSound();
// Asks whether an account has the number, behind the overlay, which is still up when the answer comes.
void CheckNumberExists(const std::string& phoneNumber, Callback<bool> onAnswer, Action onFail);

// Tells analytics of the coins that the new player starts with.
void ReportSignUpCoins(Object* sender);
// Announces the sign-in and leaves the sign-up scene: the client starts again, under the stored account.
void FinishSignIn(Object* sender);

}  // namespace dezaz::server
