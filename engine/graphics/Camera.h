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

    // Half the height of the view, in world units. Unless it is set, a world unit is a design unit.
    float OrthographicSize() const;
    void SetOrthographicSize(float size) { SetLook(orthographicSize_, size); }
    float Aspect() const;

private:
    REFLECTED(Camera)

    void OnEnabled() override;
    void OnDisabled() override;

    float orthographicSize_ = 0;
};

}  // namespace dezaz
