#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "foundation/ui/toast/ToastModel.h"

namespace dezaz::foundation {

class ToastsParent final : public Component {
public:
    // Has Setup run after every scene load.
    void Init();
    void Setup() { SetActive(true); }
    // Below the toasts that are there already, so that none covers another. One with the same text gives way, or
    // hasty taps would fill the screen.
    void Show(const ToastModel& toast) const;

private:
    REFLECTED(ToastsParent)

    Ref<SceneObject> topContainer;
    Ref<SceneObject> bottomContainer;
    Template toastItem;
};

}  // namespace dezaz::foundation
