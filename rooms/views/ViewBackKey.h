#pragma once

#include "engine/scene/Component.h"

namespace dezaz::rooms {

// On the parent of the view roots. Gives the back key to the front-most room view, unless a popup lies over it.
class ViewBackKey final : public Component {
    void Update() override;
};

}  // namespace dezaz::rooms
