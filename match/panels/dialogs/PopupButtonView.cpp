/*
 * Passes the text, skin, icon and click action of one dialog button on to its widgets. No setter
 * relies on another, so they can be called in any order.
 */
#include "match/panels/dialogs/PopupButtonView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(PopupButtonView, Base(UnityView), button, background, icon, label)

void PopupButtonView::SetText(const std::string& text) {
    if (!text.empty()) label->SetText(text);
}

void PopupButtonView::SetSkin(std::string_view skin) {
    if (!skin.empty()) background->SetSkin(skin);
}

void PopupButtonView::SetIcon(Sprite sprite) {
    // An empty sprite hides the icon. The test has to come before the next line, which moves the
    // sprite away.
    icon->SetActive(static_cast<bool>(sprite));
    icon->SetSprite(std::move(sprite));
}

void PopupButtonView::SetOnClick(Action action) {
    button->SetListener(this, [action = std::move(action)] { Call(action); });
}

void PopupButtonView::SetIntractableState(bool isIntractable) {
    button->SetInteractable(isIntractable);
}

}  // namespace dezaz::match
