/*
 * Reads a phone number, turns its digits into ASCII and sends it to one of two callbacks: the
 * converted number if it is valid, or an error text with the label to show it in. Setup has to
 * supply both callbacks before the button is pressed.
 */
#include "server/screens/SigninSignupPhoneNumberEnteringStep.h"

#include "data/services/widgets/ArabicToEnglishConvertor.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"
#include "server/screens/LoginSignupErrorMassages.h"

namespace dezaz::server {

REFLECT(SigninSignupPhoneNumberEnteringStep, phoneNumberInputField, requestErrorMessage,
        Operation(OnConfirmPhoneNumberButtonPressed))

void SigninSignupPhoneNumberEnteringStep::Setup(Callback<const std::string&> onSuccess, InlineErrorAction onFail) {
    confirmSuccess = std::move(onSuccess);
    confirmFail = std::move(onFail);
}

void SigninSignupPhoneNumberEnteringStep::OnEnabled() {
    // The focus is scheduled through RunAfter with no delay instead of being set directly in
    // OnEnabled.
    RunAfter(0, [this] { phoneNumberInputField->Activate(); });
}

void SigninSignupPhoneNumberEnteringStep::OnConfirmPhoneNumberButtonPressed() {
    requestErrorMessage->SetActive(false);
    const std::string number = data::ArabicToEnglishConvertor::toEnglishNumber(phoneNumberInputField->Text());
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // Validates the converted text, so a number typed in Persian digits is judged, and passed on,
    // in the same form as one typed in ASCII.
    if (data::InputFieldChecker::IsPhoneNumberValid(number, false)) {
        Call(confirmSuccess, number);
    } else {
        Call(confirmFail, LoginSignupErrorMassages::InvalidPhoneNumber, *requestErrorMessage);
    }
}

}  // namespace dezaz::server
