/*
 * Turns each click of the button on the same object into an event that carries the sound type held
 * at that moment, so SetType also affects later presses.
 */
#include "classic/ui/ButtonEventHandler.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::classic {

REFLECT(ButtonEventHandler, Base(Component), soundType)

void ButtonEventHandler::OnCreated() {
    Ref(GetObject().GetComponent<Button>())->onClick.Connect(this, &ButtonEventHandler::SendSoundEvent);
}

void ButtonEventHandler::SendSoundEvent() {
    foundation::Events().Propagate(GenericButtonPressEvent(soundType), this);
}

}  // namespace dezaz::classic
