/*
 * Creates each toast in the top or the bottom container and has itself switched on again after
 * scene loads.
 */
#include "foundation/ui/toast/ToastsParent.h"

#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/ui/toast/ToastItem.h"

namespace dezaz::foundation {

REFLECT(ToastsParent, topContainer, bottomContainer, toastItem)

void ToastsParent::Init() {
    SceneController().RegisterCallbackForAllScene(Bind(this, &ToastsParent::Setup));
}

void ToastsParent::Show(const ToastModel& toast) const {
    const auto& container = toast.toastPosition == ToastPosition::Top ? topContainer : bottomContainer;
    // Only the chosen container is searched, so the same text can stand at the top and at the
    // bottom at once.
    for (ToastItem* shown : container->GetComponentsInChildren<ToastItem>()) {
        if (shown->Message() == toast.text) shown->GetObject().Destroy();
    }
    Instantiate<ToastItem>(toastItem, container)->Setup(toast);
}

}  // namespace dezaz::foundation
