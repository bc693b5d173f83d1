/*
 * Declares a tab that carries two complete looks, one for selected and one for not, and shows one
 * of them at a time.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

class ShopImage;
struct ShopSectionDto;

class TabOptionUnityView final : public Component {
public:
    void Setup(const ShopSectionDto& section);
    void SetSelected(bool selected);

    // Public because TabNavigationUnityController attaches the listener that scrolls to the tab's
    // panel.
    Ref<Button> button;

private:
    REFLECTED(TabOptionUnityView)

    Ref<SceneObject> activeSection;
    Ref<SceneObject> deactivatedSection;
    Ref<ShopImage> activeBackgroundImage;
    Ref<ShopImage> deactiveBackgroundImage;
    Ref<ShopImage> activeIconImage;
    Ref<ShopImage> deactiveIconImage;
    Ref<Label> tabTitleText;
};

}  // namespace dezaz::shop::packages
