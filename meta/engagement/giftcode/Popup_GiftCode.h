/*
 * Lets the player submit one gift code at a time and shows a refusal in the popup itself.
 */
#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::meta {

class Popup_GiftCode final : public foundation::BasePopup {
public:
    Task<> OnSubmitButtonPressed();

private:
    REFLECTED(Popup_GiftCode)

    Ref<TextInput> inputGiftCode;
    Ref<Label> errorText;
    // Goes back to false on a failed request and stays true after a success.
    bool isSubmitted_ = false;
};

}  // namespace dezaz::meta
