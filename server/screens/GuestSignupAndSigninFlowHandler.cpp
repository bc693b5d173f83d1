/*
 * Signs the device up as a guest, using its stored device ID, behind the loading overlay. Success
 * marks the user as a guest, runs the caller's action and then finishes the sign-in; failure shows
 * an error popup and skips all three.
 */
#include "server/screens/GuestSignupAndSigninFlowHandler.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"

namespace dezaz::server {

REFLECT(GuestSignupAndSigninFlowHandler)

void GuestSignupAndSigninFlowHandler::StartFlow(Action oncomplete) {
    const auto onSignedUp = [this, oncomplete] {
        data::Field<data::IsUserGuest>().SetValue(true);
        Call(oncomplete);
        FinishSignIn(this);
    };
    const Action fail = FailWithPopup(data::DialogTexts::title_SignupError, data::DialogTexts::message_SignupError);
    data::Overlay().StartShowingLoadingOverlay();
    // The service passes a message on failure, which the wrapper drops in favour of the fixed
    // text.
    AccountService().SignupGuest(data::Field<data::DeviceID>().value, AfterOverlay(Bind(this, onSignedUp)),
                                 [fail](const std::string&) { fail(); });
}

}  // namespace dezaz::server
