#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/gfx/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace dezaz::classic {

// A message of the narrator. Its heirs say what is shown with it.
struct ModeratorData {
    virtual ~ModeratorData() = default;

    int id = 0;
    std::string message;
    Action onModeratorClosed;
};

// An object of the screen, which the message is about.
struct SingleTransform final : ModeratorData {
    Ref<SceneObject> image;
};

struct SingleSprite final : ModeratorData {
    Sprite sprite;
};

// The objects move into the popup, and go with it.
struct GameObjectList final : ModeratorData {
    std::vector<Ref<SceneObject>> gameObjects;
};

}  // namespace dezaz::classic
