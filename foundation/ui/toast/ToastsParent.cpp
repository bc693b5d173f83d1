#include "foundation/ui/toast/ToastsParent.h"

#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/ui/toast/ToastItem.h"

namespace dezaz::foundation {

REFLECT(ToastsParent, container, toastItem)

void ToastsParent::Init() {
    SceneController().RegisterCallbackForAllScene(Bind(this, &ToastsParent::Setup));
}

ToastItem& ToastsParent::CreateNewToast() const {
    return *Instantiate<ToastItem>(toastItem, container);
}

}  // namespace dezaz::foundation
