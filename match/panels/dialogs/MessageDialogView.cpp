/*
 * Fills a dialog with its title, its message and the buttons it is given at run time. Both texts
 * pass through the conversion to Persian digits before they reach their labels.
 */
#include "match/panels/dialogs/MessageDialogView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/panels/dialogs/PopupButtonView.h"

namespace dezaz::match {

REFLECT(MessageDialogView, Base(PopupView), title, message, buttonContainerVertical, buttonContainerHorizontal)

void MessageDialogView::SetTitle(const std::string& text) {
    title->SetText(ToPersianDigits(text));
}

void MessageDialogView::SetMessage(const std::string& text) {
    message->SetText(ToPersianDigits(text));
}

PopupButtonView& MessageDialogView::AddButton(ButtonsLayoutStyle layout) {
    const auto& container =
        layout == ButtonsLayoutStyle::Vertical ? buttonContainerVertical : buttonContainerHorizontal;
    // A container is switched on by the first button put into it, so a layout that no button asks
    // for stays as the template has it.
    container->SetActive(true);
    return *Instantiate<PopupButtonView>(container);
}

}  // namespace dezaz::match
