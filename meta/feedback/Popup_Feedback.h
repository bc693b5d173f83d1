#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class TextInput;
}  // namespace dezaz

namespace dezaz::meta {

// Sends the player's message to the operators, below a description of his device.
class Popup_Feedback final : public foundation::BasePopup {
public:
    Task<> OnConfirmButtonPressed();

private:
    REFLECTED(Popup_Feedback)

    Ref<TextInput> inputFeedback;
    bool isSent_ = false;
};

}  // namespace dezaz::meta
