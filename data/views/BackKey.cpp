/*
 * Polls the back key on each update and emits onBack, unless PopupView::InFront names a popup or
 * the scene holds a BasePopup.
 */
#include "data/views/BackKey.h"

#include "data/views/PopupView.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::data {

REFLECT(BackKey, onBack)

void BackKey::Update() {
    if (!Keyboard::WentDown(Key::Back)) return;
    if (!PopupView::InFront() && !Scene::Find<foundation::BasePopup>()) onBack.Emit();
}

}  // namespace dezaz::data
