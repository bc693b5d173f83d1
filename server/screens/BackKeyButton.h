#pragma once

#include "engine/scene/Component.h"

namespace dezaz::server {

// Lets the back key press the button on its object, while no popup is there to take the key.
class BackKeyButton final : public Component {
    void Update() override;
};

}  // namespace dezaz::server
