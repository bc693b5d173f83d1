#pragma once

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace dezaz::shop::packages {

// In world units, and whatever its own scale: a card that is popping up counts with the room that it will fill.
inline Rect RestingRect(const SceneObject& object) {
    const Transform& own = object.GetTransform();
    const Affine unscaled = Affine::From(own.LocalPosition(), 0, {1, 1});
    return object.Parent()->GetTransform().LocalToWorld().Apply(unscaled.Apply(own.LocalRect()));
}

// How much of the object's height lies inside the viewport, in world units and as a share of that height.
inline float VisibleHeight(const SceneObject& object, const SceneObject& viewport) {
    const Rect own = RestingRect(object), window = viewport.GetTransform().WorldRect();
    return std::max(0.f, std::min(own.Max().y, window.Max().y) - std::max(own.Min().y, window.Min().y));
}

inline float VisibleShare(const SceneObject& object, const SceneObject& viewport) {
    const float height = RestingRect(object).height;
    return height > 0 ? VisibleHeight(object, viewport) / height : 0;
}

}  // namespace dezaz::shop::packages
