#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {
class Button;
class Image;
class TextInput;
}  // namespace dezaz

namespace dezaz::social::clanchat {

// Beside a text input: keeps a touch from giving it the keyboard when the check says so.
class ChatInputFieldPointerDownForwarder final : public Component, public IPressHandler {
public:
    void OnPointerDown(PointerEvent& event) override;

    std::function<bool()> shouldBlockPointerDown;
};

// The row in which a message is written. Its template binds its buttons to the screen.
class ChatInputBarUnityView final : public Component {
public:
    const std::string& CurrentText() const;
    void SetText(std::string text);
    void SetInteractable(bool interactable);
    // Shows the strip that ends an edit, and a tick on the send button.
    void SetEditing(bool isEditing);
    void FocusForEditing();
    // Asked at every touch of the field; true keeps the keyboard away.
    void BlockInputFieldWhen(std::function<bool()> shouldBlock);

private:
    REFLECTED(ChatInputBarUnityView)

    Ref<TextInput> inputField;
    Ref<Button> sendButton, stickerButton, donateCouponButton;
    Ref<SceneObject> editingStrip;
    Ref<Image> sendIcon;
};

}  // namespace dezaz::social::clanchat
