#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

class OmvexaMainMenuIcon final : public Component {
public:
    // Nothing while the server has the ecosystem switched off.
    static void TrySpawnIcon(SceneObject& iconParent);

    // Loads everything anew, and only then shows the popup.
    Task<> Open();

private:
    REFLECTED(OmvexaMainMenuIcon)

    Ref<Label> iconNameText;
    Ref<Image> iconImage;
    // Made-up games and rewards instead of the server's.
    bool isMock = false;
    bool isOpening_ = false;
};

}  // namespace dezaz::meta::ecosystem
