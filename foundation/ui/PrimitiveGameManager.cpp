/*
 * Gives pages typed access to their manager and a delayed way to remove themselves.
 */
#include "foundation/ui/PrimitiveGameManager.h"

#include "engine/tween/Tweens.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

AbstractGameSpecificPopupAndStateManager* PrimitiveGameManager::PopupAndStateManagerInstance() {
    // Also null when the manager that exists is of another kind.
    return dynamic_cast<AbstractGameSpecificPopupAndStateManager*>(GeneralPurposePopupAndStateManager::Instance());
}

void PrimitiveGameManager::DestroyScript(float delay) {
    // Zero or less removes the component within this call.
    if (delay <= 0) return RemoveComponent();
    Tweens::DelayedCall(this, delay, [this] { RemoveComponent(); });
}

}  // namespace dezaz::foundation
