/*
 * Builds a tab and a panel for each section and keeps the lit tab in step with the scroll
 * position. A tab press goes through NavigateToPanel to NavigateToRect, which starts a tween and
 * lights the target's tab at once. Update handles the player's own scrolling by lighting the tab
 * of the most visible panel. The two share decidedAt_, which keeps Update from overruling a
 * navigation that has just ended.
 */
#include "shop/packages/navigation/TabNavigationUnityController.h"

#include <cmath>

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ScrollView.h"
#include "shop/packages/navigation/TabOptionUnityView.h"
#include "shop/packages/navigation/Visibility.h"

namespace dezaz::shop::packages {

REFLECT(TabNavigationUnityController, Base(Component), scrollRect, tabsLayoutGroup, offsetWithTargetOnNavigate)

void TabNavigationUnityController::SetupTabNavigation(const std::vector<ShopSectionDto>& sections) {
    tabsLayoutGroup->DestroyChildren();
    scrollRect->Content().DestroyChildren();
    tabs_.clear();
    panels_.clear();
    for (int panelId = 0; const ShopSectionDto& section : sections) {
        auto& tab = *Instantiate<TabOptionUnityView>(tabsLayoutGroup);
        tab.Setup(section);
        // The id is captured by value, since panelId moves on with the loop.
        tab.button->SetListener(this, [this, panelId] { NavigateToPanel(panelId); });
        tabs_.push_back(&tab);
        panels_.push_back(Instantiate(Template::Find("NavigationTabPanelUnityView"), scrollRect->Content()));
        panels_.back()->SetName(section.slug);
        ++panelId;
    }
    // With no sections, -1 marks that no tab is active.
    SelectTab(sections.empty() ? -1 : 0);
}

void TabNavigationUnityController::NavigateToPanel(int panelId) {
    if (panelId < 0 || panelId >= std::ssize(panels_)) return;
    NavigateToRect(*panels_[panelId]);
}

void TabNavigationUnityController::NavigateToRect(SceneObject& target) {
    constexpr float unitsPerSecond = 500;
    SceneObject& content = scrollRect->Content();
    // Panels may have been filled since the last layout, and the positions below depend on their
    // final sizes.
    Layout::Now(content);
    const Transform& place = content.GetTransform();
    const float targetTop = place.WorldToLocal().Apply(RestingRect(target)).Max().y;
    const float range = std::max(0.f, place.Size().y - scrollRect->Viewport().GetTransform().Size().y);
    // With the content's top at 0, a target top at -800 and an offset of 25, the goal is 775. If
    // the content is 2000 high and the viewport 900, the range is 1100, so 775 stands, while a
    // target at -1500 would stop at 1100. Content shorter than the viewport has a range of 0.
    const float goal = std::clamp(place.LocalRect().Max().y - targetTop - offsetWithTargetOnNavigate, 0.f, range);
    // A way of 775 takes 1.55 seconds; the limits keep short hops visible and long ones brief.
    const float seconds = std::clamp(std::abs(goal - place.AnchoredPosition().y) / unitsPerSecond, 0.1f, 2.f);

    scrollRect->StopMovement();
    activeNavigationTween_.Kill();
    activeNavigationTween_ = Tweens::AnchoredMoveY(content, goal, seconds).SetEase(Ease::OutExpo);
    // Set to the goal ahead of time, so that on arrival Update sees no movement and keeps the
    // chosen tab, even if a neighbouring panel fills more of the view.
    decidedAt_ = goal;
    for (int panelId = 0; panelId < std::ssize(panels_); ++panelId) {
        // The target may be something deep inside a panel. If no panel holds it, the lit tab
        // stays.
        if (target.IsWithin(*panels_[panelId])) SelectTab(panelId);
    }
}

// Not the scroll view's notice, which also comes when the content grows and once more after a navigation.
void TabNavigationUnityController::Update() {
    // The player's drag wins over a running navigation. The content then stands away from the goal
    // in decidedAt_, so the tab is decided anew below.
    if (scrollRect->IsDragging()) activeNavigationTween_.Kill();
    const float position = scrollRect->Content().GetTransform().AnchoredPosition().y;
    // Small steps are not lost: decidedAt_ stays put until they add up to 1.
    if (activeNavigationTween_.IsActive() || std::abs(position - decidedAt_) < 1) return;
    decidedAt_ = position;
    if (const int mostVisible = FindMostVisiblePanelId(); mostVisible >= 0) SelectTab(mostVisible);
}

void TabNavigationUnityController::SelectTab(int panelId) {
    activePanelId_ = panelId;
    for (int id = 0; id < std::ssize(tabs_); ++id) tabs_[id]->SetSelected(id == panelId);
}

int TabNavigationUnityController::FindMostVisiblePanelId() const {
    int best = -1;
    float bestHeight = 0;
    for (int panelId = 0; panelId < std::ssize(panels_); ++panelId) {
        const float height = VisibleHeight(*panels_[panelId], scrollRect->Viewport());
        // Strictly greater, so the earlier panel wins a tie, and a panel with no visible height
        // cannot win. When none is in view the result is -1, and Update leaves the lit tab alone.
        if (height > bestHeight) std::tie(best, bestHeight) = std::pair(panelId, height);
    }
    return best;
}

}  // namespace dezaz::shop::packages
