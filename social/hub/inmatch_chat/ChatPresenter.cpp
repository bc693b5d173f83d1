/*
 * Turns the typed text into a new bubble under the message container and empties the input field.
 */
#include "social/hub/inmatch_chat/ChatPresenter.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::social {

REFLECT(MessageItemPresenter, Base(Component), message)
REFLECT(ChatPresenter, Base(Component), inputField, messageContent, Operation(OnSendMessage))

void MessageItemPresenter::SetMessage(std::string text) {
    message->SetText(std::move(text));
}

void ChatPresenter::OnSendMessage() {
    // The bubble takes the text before the field is cleared; the other way round it would be
    // blank.
    Instantiate<MessageItemPresenter>(messageContent)->SetMessage(inputField->Text());
    inputField->SetText("");
}

}  // namespace dezaz::social
