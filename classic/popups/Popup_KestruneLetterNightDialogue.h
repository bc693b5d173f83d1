#pragma once

#include "classic/popups/CountdownPopup.h"

namespace dezaz {
class Button;
class TextInput;
}  // namespace dezaz

namespace dezaz::classic {

// Takes the night's letter. One that is discarded or too late is empty.
class Popup_KestruneLetterNightDialogue final : public CountdownPopup {
public:
    void Setup(Callback<const std::string&> onWriteMessage, RemainTime getRemainTimer);

private:
    REFLECTED(Popup_KestruneLetterNightDialogue)

    void OnTimeout() override;
    void OnInputFieldValueChanged(const std::string& value);
    void OnConfirmSendMessage();
    void OnDiscardSendMessage() { Send({}); }
    void Send(const std::string& letter);

    Ref<TextInput> inputField;
    Ref<Button> confirmButton;
    Callback<const std::string&> OnWriteMessage;
};

}  // namespace dezaz::classic
