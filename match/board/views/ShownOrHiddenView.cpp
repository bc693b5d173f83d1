/*
 * Registers the fields of both view bases and gives the button a single listener that calls the
 * stored action.
 */
#include "match/board/views/ShownOrHiddenView.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(ShownOrHiddenView, content)
REFLECT(ButtonView, Base(ShownOrHiddenView), button)

void ButtonView::SetClickAction(Action action) {
    button->SetListener(this, [action = std::move(action)] { Call(action); });
}

}  // namespace dezaz::match
