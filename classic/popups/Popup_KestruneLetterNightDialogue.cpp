/*
 * Collects a typed letter under a time limit and passes it to one callback. Confirming and
 * discarding share Send, while a time-out reports an empty letter directly.
 */
#include "classic/popups/Popup_KestruneLetterNightDialogue.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::classic {

REFLECT(Popup_KestruneLetterNightDialogue, Base(CountdownPopup), inputField, confirmButton,
        Operation(OnInputFieldValueChanged), Operation(OnConfirmSendMessage), Operation(OnDiscardSendMessage))

void Popup_KestruneLetterNightDialogue::Setup(Callback<const std::string&> onWriteMessage, RemainTime getRemainTimer) {
    OnWriteMessage = std::move(onWriteMessage);
    inputField->Activate();
    StartCountdown(std::move(getRemainTimer), 1);
}

void Popup_KestruneLetterNightDialogue::OnTimeout() {
    // Input is switched off before the callback runs, and the text typed so far is not sent.
    inputField->Deactivate();
    Call(OnWriteMessage, "");
}

void Popup_KestruneLetterNightDialogue::OnInputFieldValueChanged(const std::string& value) {
    // Each change re-evaluates the button, so clearing the field locks it again.
    confirmButton->SetInteractable(!value.empty());
}

void Popup_KestruneLetterNightDialogue::OnConfirmSendMessage() {
    Send(inputField->Text());
}

void Popup_KestruneLetterNightDialogue::Send(const std::string& letter) {
    // A refused answer neither reaches the callback nor dismisses the popup.
    if (!TakeAnswer()) return;
    Call(OnWriteMessage, letter);
    Dismiss();
}

}  // namespace dezaz::classic
