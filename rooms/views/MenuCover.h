#pragma once

#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::rooms {

// The list and the lobby fill the screen. While one is open, the menu under it is not drawn, and so its animations do
// not keep a still list drawing.
class MenuCover final : public Component {
    REFLECTED(MenuCover)
    void LateUpdate() override;

    std::vector<Ref<SceneObject>> coveredObjects_;
};

}  // namespace dezaz::rooms
