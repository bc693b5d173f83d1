#pragma once

#include "engine/graphics/Visual.h"

namespace dezaz {

// Looks at the world from its object's position. A scene without a camera looks at the origin.
class Camera : public Visual {
public:
    // The one enabled last, or null.
    static Camera* Main();
    // The part of the world that the screen shows.
    static Rect View();
    static float PixelsPerUnit();

    float Aspect() const;

private:
    REFLECTED(Camera)

    void OnEnabled() override;
    void OnDisabled() override;

    float orthographicSize_ = 0;  // Half the view's height in world units; at 0 a world unit is a design unit.
};

}  // namespace dezaz
