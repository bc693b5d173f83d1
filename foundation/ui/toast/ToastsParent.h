#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::foundation {

class ToastItem;

class ToastsParent final : public Component {
public:
    // Has Setup run after every scene load.
    void Init();
    void Setup() { SetActive(true); }
    // Inactive until it is set up.
    ToastItem& CreateNewToast() const;

private:
    REFLECTED(ToastsParent)

    Ref<SceneObject> container;
    Template toastItem;
};

}  // namespace dezaz::foundation
