/*
 * Passes the screen's wishes on to the widgets of the writing row, and holds back touches on the
 * text field when a check supplied by the screen asks for it. The check sits in a component beside
 * the field.
 */
#include "social/clanchat/views/ChatInputBarUnityView.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::social::clanchat {

REFLECT(ChatInputBarUnityView, Base(Component), inputField, sendButton, stickerButton, donateCouponButton, editingStrip,
        sendIcon)

void ChatInputFieldPointerDownForwarder::OnPointerDown(PointerEvent& event) {
    TextInput& field = *GetObject().GetComponent<TextInput>();
    // The check is asked only while the field accepts input, and it must be set by then, as
    // calling an empty function throws.
    if (!field.AcceptsInput() || !shouldBlockPointerDown()) return;
    field.Deactivate();
    // Marks the touch as handled.
    event.used = true;
}

const std::string& ChatInputBarUnityView::CurrentText() const {
    return inputField->Text();
}

void ChatInputBarUnityView::SetText(std::string text) {
    inputField->SetText(std::move(text));
}

void ChatInputBarUnityView::SetInteractable(bool interactable) {
    inputField->SetInteractable(interactable);
    // The buttons follow the field, so a locked row cannot send a sticker either.
    for (const Ref<Button>& button : {sendButton, stickerButton, donateCouponButton})
        button->SetInteractable(interactable);
}

void ChatInputBarUnityView::SetEditing(bool isEditing) {
    editingStrip->SetActive(isEditing);
    sendIcon->SetSprite(Sprite::Find(isEditing ? "icons/check" : "icons/send"));
}

void ChatInputBarUnityView::FocusForEditing() {
    inputField->Activate();
}

void ChatInputBarUnityView::BlockInputFieldWhen(std::function<bool()> shouldBlock) {
    // Placed on the field's own object, because the forwarder looks for the text input beside
    // itself. A later call replaces the check.
    inputField->GetObject().EnsureComponent<ChatInputFieldPointerDownForwarder>().shouldBlockPointerDown =
        std::move(shouldBlock);
}

}  // namespace dezaz::social::clanchat
