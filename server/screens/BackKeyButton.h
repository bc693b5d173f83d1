#pragma once

#include "engine/scene/Component.h"

namespace dezaz::server {

// Lets the back key press the button on its object.
class BackKeyButton final : public Component {};

// Gives the back key to the BackKeyButton that is shown below it; on a step that has none, it offers to leave the game.
class BackKeyHandler final : public Component {
    void Update() override;

    bool ownsPress_ = false;
};

}  // namespace dezaz::server
