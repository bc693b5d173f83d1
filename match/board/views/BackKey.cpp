#include "match/board/views/BackKey.h"

#include "data/views/PopupView.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::match {

REFLECT(BackKey, onBack)

void BackKey::Update() {
    // The input may have let go of the keyboard earlier in this frame.
    const bool wasTyping = std::exchange(wasTyping_, TextInput::Focused() != nullptr);
    if (!Keyboard::WentDown(Key::Back) || wasTyping) return;
    if (!Scene::Find<data::PopupView>() && !Scene::Find<foundation::BasePopup>()) onBack.Emit();
}

}  // namespace dezaz::match
