#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "shop/packages/sections/ShopSectionDto.h"

namespace dezaz {
class ScrollView;
}  // namespace dezaz

namespace dezaz::shop::packages {

class TabOptionUnityView;

// A row of tabs over one long page of panels. A tab scrolls to its panel, and the player's scrolling lights the tab of
// the panel that fills most of the view.
class TabNavigationUnityController final : public Component {
public:
    // One tab and one empty panel for each, in the place of all earlier ones. A panel's id is its section's index.
    void SetupTabNavigation(const std::vector<ShopSectionDto>& sections);
    SceneObject& GetPanelContentViewPlacement(int panelId) const { return *panels_.at(panelId); }
    int ActivePanelId() const { return activePanelId_; }

    void NavigateToPanel(int panelId);
    void NavigateToRect(SceneObject& target);

    Ref<ScrollView> scrollRect;

private:
    REFLECTED(TabNavigationUnityController)

    void Update() override;
    void SelectTab(int panelId);
    int FindMostVisiblePanelId() const;

    Ref<SceneObject> tabsLayoutGroup;
    float offsetWithTargetOnNavigate = 25;
    std::vector<Ref<TabOptionUnityView>> tabs_;
    std::vector<Ref<SceneObject>> panels_;
    int activePanelId_ = -1;
    Tween activeNavigationTween_;
    // Where the content stood when the lit tab was last decided.
    float decidedAt_ = 0;
};

}  // namespace dezaz::shop::packages
