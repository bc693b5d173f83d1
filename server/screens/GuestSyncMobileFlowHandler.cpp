/*
 * Fills in the guest's part of the mobile flow that MobileFlowHandler drives. Once a number and a
 * method are chosen, it asks the server whether the number has an account, explains the
 * consequences, and signs up only after the player confirms. A successful sign-up hands control
 * back to ContinueAuthenticationFlow, which opens the code's step. The overlay covers each request
 * but not the explanation between them.
 */
#include "server/screens/GuestSyncMobileFlowHandler.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountSteps.h"
#include "server/screens/LoginSignupErrorMassages.h"

namespace dezaz::server {

REFLECT(GuestSyncMobileFlowHandler, Base(MobileFlowHandler))

void GuestSyncMobileFlowHandler::StartFlow() {
    if (!data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().GetBool()) ShowStepOne();
}

void GuestSyncMobileFlowHandler::RequestOtpBasedOnMode(const std::string& phoneNumber) {
    const auto explain = [this, phoneNumber](bool exists) {
        // The overlay comes down by hand because this callback takes an argument, and it must be
        // gone before the player can answer the popup. Confirming raises it again for the sign-up.
        data::Overlay().StopShowingLoadingOverlay();
        // An existing account and a new one have different consequences for the guest, so the
        // server's answer picks the stored text.
        const std::string& consequences = exists ? data::Field<data::AfterGuestIsOverMessageForOldMobile>().value
                                                 : data::Field<data::AfterGuestIsOverMessageForNewMobile>().value;
        ShowMessagePopup("ثبت اکانت", consequences,
                         Bind(this, [this, phoneNumber] { SingupGuestByMobile(phoneNumber); }));
    };
    const auto onFail = [] {
        ShowMessagePopup(LoginSignupErrorMassages::loginSignupServerError, data::DialogTexts::message_SignupError, {});
    };
    // Nothing has been changed at this point, so after a failure the player can simply choose
    // again.
    CheckNumberExists(phoneNumber, Bind(this, explain), AfterOverlay(onFail));
}

void GuestSyncMobileFlowHandler::SingupGuestByMobile(const std::string& phoneNumber) {
    const auto onFail = [] {
        ShowMessagePopup(data::DialogTexts::title_SignupError, data::DialogTexts::message_SignupError, {});
    };
    data::Field<data::IsThisUsersFirstGameplaySession>().SetValue(-1);
    // Without the overlay the player could leave the step, and the code's page would open over another.
    data::Overlay().StartShowingLoadingOverlay();
    // The method was stored by the base class before it called RequestOtpBasedOnMode, and it is
    // read again after success to decide whether there is a code step.
    AccountService().SignupByMobile(phoneNumber, ResolveAuthNameBasedOnType(selectedAuthMethod),
                                    AfterOverlay(Bind(this, [this] { ContinueAuthenticationFlow(); })),
                                    AfterOverlay(onFail));
}

void GuestSyncMobileFlowHandler::SetupStepTwo(OtpVerficationStep::Options options) {
    // The second step's object must carry the guest variant of the component; the base class
    // leaves this lookup to its subclasses for that reason.
    stepTwo->GetComponent<GuestMobileOtpVerficationStep>()->Setup(std::move(options));
}

// Serves the explanation and the errors alike, so both play the same sound. Errors pass an empty
// confirm action, as there is nothing to go on with.
void GuestSyncMobileFlowHandler::ShowMessagePopup(const std::string& title, const std::string& errorMassage,
                                                  Action onConfirm) {
    foundation::PlayUiSound(data::SoundType::HardError);
    // The popup closes by itself; the empty action is what makes it show the button.
    data::OpenMessagePopup().Setup(title, errorMassage, "تایید", "بازگشت", std::move(onConfirm), [] {});
}

}  // namespace dezaz::server
