#pragma once

#include "engine/scene/Component.h"

namespace dezaz::match {

// The layers above the table, from the back to the front.
struct MatchPanels final : Component {
    // Its origin is the table's middle.
    Ref<SceneObject> cards;
    // Dialogs that leave the seats within reach.
    Ref<SceneObject> prompts;
    // These two lie above the scene's popups.
    Ref<SceneObject> dialogs;
    Ref<SceneObject> toasts;
};

}  // namespace dezaz::match
