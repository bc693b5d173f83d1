#pragma once

#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::devtools {

// A card that flies along a curve, spinning and shrinking, and then fades and ends.
class VarrikPathMove final : public Component {
public:
    // The places are the world's.
    VarrikPathMove& Setup(Vec2 startPosition, Vec2 endPosition, float duration);
    // Off the middle of the way, to a random side.
    static Vec2 GetPoint(Vec2 start, Vec2 end);

    Ref<Image> image;

private:
    Routine WaitForDestroy(float duration);
};

}  // namespace dezaz::devtools
