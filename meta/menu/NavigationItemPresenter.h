/*
 * Declares a bar button that knows its page and its controller; it starts unlit until the
 * controller picks it.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/ui/navigation/GamePages.h"

namespace dezaz::meta {

class NavigationController;

// A button of the main menu's bar.
class NavigationItemPresenter final : public Component {
public:
    void OnNavItemPressed();
    void MakeThisItemActive();
    void MakeThisItemDeactive();

private:
    REFLECTED(NavigationItemPresenter)

    void OnCreated() override { MakeThisItemDeactive(); }

    Ref<NavigationController> navigationController;
    Ref<SceneObject> selectedBg;
    Ref<SceneObject> unselectedBg;
    // Should match the button's place in the controller's navItems, or a press would light another
    // button.
    foundation::GamePages refrencePage = foundation::GamePages::HOME;
};

}  // namespace dezaz::meta
