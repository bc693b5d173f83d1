#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::foundation {

// Copies the player's account id out of a label that may have a caption before it.
class VelkorIdBtn final : public Component {
public:
    void Execute();

private:
    REFLECTED(VelkorIdBtn)

    Ref<Label> idText;
};

}  // namespace dezaz::foundation
