/*
 * Narrows only the clip handed down to children, so nested masks intersect and this object's own
 * stays.
 */
#include "engine/graphics/RectMask.h"

#include "engine/graphics/DrawOrder.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(RectMask, Base(Visual))

void RectMask::Influence(DrawState& state) const {
    state.childClip = state.childClip.Intersection(state.toWorld.Apply(GetTransform().LocalRect()));
}

}  // namespace dezaz
