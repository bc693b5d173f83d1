/*
 * Turns a tap into onClick, announced first and only while input is accepted.
 */
#include "engine/ui/widgets/Button.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Button, Base(Control), onClick, Operation(Click))

void Button::Click() {
    if (!AcceptsInput()) return;
    AnnounceTap();
    onClick.Emit();
}

}  // namespace dezaz
