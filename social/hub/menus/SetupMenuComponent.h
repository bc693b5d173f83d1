#pragma once

#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz::social {

struct SetupMenuItemDto {
    std::string Name;
    // A sprite's name; may be empty.
    std::string Icon;
    // Without one the item is shown greyed.
    Action OnChosen;
};

// A context menu, which opens where the finger last went down. Its object covers the screen and is always active.
class SetupMenuComponent final : public Component {
public:
    // The nearest above or beside the asker.
    static SetupMenuComponent& For(const Component& asker);

    // Whether the press that has just ended in a click was a long one.
    bool WasHeld() const;
    void Show(const std::vector<SetupMenuItemDto>& items);
    bool IsOpen() const { return menuContent->IsActiveSelf(); }
    void DisableMenu() { menuContent->SetActive(false); }

private:
    REFLECTED(SetupMenuComponent)

    void OnCreated() override;
    void Dismiss();
    void PlaceAtFinger();

    Ref<SceneObject> menuContent;
    Ref<SceneObject> buttunsParrent;
    float holdTime = 0.4f;
    PointerEvent lastPress_;
    double lastClickTime_ = 0;
};

}  // namespace dezaz::social
