#pragma once

#include "engine/graphics/Screen.h"
#include "engine/scene/Component.h"

namespace dezaz {

// A new object with a T on it, at a position from its parent's middle.
template <class T>
T& AddVisual(const Component* parent, Vec2 position = {}, Vec2 size = {100, 100}) {
    SceneObject& object = SceneObject::Create("visual", parent ? &parent->GetObject() : nullptr);
    object.GetTransform().SetAnchoredPosition(position);
    object.GetTransform().SetSize(size);
    return object.AddComponent<T>();
}

// The pixel of a capture that shows this point of the world.
inline Pixel PixelAt(const Bitmap& capture, Vec2 worldPoint) {
    const Vec2 point = Screen::FromWorld(worldPoint);
    return capture.At(static_cast<int>(point.x), capture.Height() - 1 - static_cast<int>(point.y));
}

}  // namespace dezaz
