#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::server {

// Shows a message in the given label.
using InlineErrorAction = Callback<const std::string&, Label&>;

class SigninSignupPhoneNumberEnteringStep final : public Component {
public:
    // The number is passed on as it was typed, but in ASCII digits.
    void Setup(Callback<const std::string&> onSuccess, InlineErrorAction onFail);
    void OnConfirmPhoneNumberButtonPressed();

private:
    void OnEnabled() override;
    REFLECTED(SigninSignupPhoneNumberEnteringStep)

    Ref<TextInput> phoneNumberInputField;
    Ref<Label> requestErrorMessage;
    Callback<const std::string&> confirmSuccess;
    InlineErrorAction confirmFail;
};

using GuestSyncPhoneNumberEnteringStep = SigninSignupPhoneNumberEnteringStep;

}  // namespace dezaz::server
