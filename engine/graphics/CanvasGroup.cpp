/*
 * Hands fading and touch blocking down through the draw state, while AllowsInteraction() climbs
 * the parents itself, where a single enabled group that is not interactable decides for all below
 * it.
 */
#include "engine/graphics/CanvasGroup.h"

#include "engine/graphics/DrawOrder.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(CanvasGroup, Base(Visual), alpha_, interactable_, blocksTouches_)

bool CanvasGroup::AllowsInteraction(const SceneObject& object) {
    const CanvasGroup* group = object.GetComponent<CanvasGroup>();
    if (group && group->IsEnabled() && !group->interactable_) return false;
    return !object.Parent() || AllowsInteraction(*object.Parent());
}

void CanvasGroup::Influence(DrawState& state) const {
    state.opacity *= alpha_;
    state.blocksTouches &= blocksTouches_;
}

}  // namespace dezaz
