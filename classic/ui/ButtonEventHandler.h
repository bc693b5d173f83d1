#pragma once

#include "classic/views/ViewEnums.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz::classic {

REFLECT_ENUM(ButtonSoundType, Click, Cancel, Confirm, Inquiry, SelectPlayer, SelectPlayerError, Close, Back)

struct GenericButtonPressEvent : foundation::GameEvent {
    explicit GenericButtonPressEvent(ButtonSoundType kind) : soundType(kind) {}

    ButtonSoundType soundType;
};

// Announces the presses of the button on its object; the match scene answers with the sound of their kind.
class ButtonEventHandler final : public Component {
public:
    void SetType(ButtonSoundType type) { soundType = type; }

private:
    REFLECTED(ButtonEventHandler)

    void OnCreated() override;
    void SendSoundEvent();

    ButtonSoundType soundType = ButtonSoundType::Click;
};

}  // namespace dezaz::classic
