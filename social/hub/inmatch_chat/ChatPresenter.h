#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

// A bubble, which its template sizes to the text.
class MessageItemPresenter final : public Component {
public:
    void SetMessage(std::string text);

private:
    REFLECTED(MessageItemPresenter)

    Ref<Label> message;
};

// Puts what the player types into a list of bubbles, on this device alone.
class ChatPresenter final : public Component {
    REFLECTED(ChatPresenter)

    void OnSendMessage();

    Ref<TextInput> inputField;
    Ref<SceneObject> messageContent;
};

}  // namespace dezaz::social
