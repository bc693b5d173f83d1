/*
 * Holds presented cards in waiting_ until enough of each is in view, then plays its showing
 * animation and forgets it. Scrolling and SetCanRunOpenShopAnimation both trigger the check, and
 * nothing plays until the latter has allowed it. Add alone triggers no check.
 */
#include "shop/packages/navigation/OpenShopAnimationUnityController.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"
#include "shop/packages/navigation/Visibility.h"
#include "shop/packages/views/ShopPackageUnityView.h"

namespace dezaz::shop::packages {

REFLECT(OpenShopAnimationUnityController, Base(Component), visibleItemAnimationThreshold)

void OpenShopAnimationUnityController::OnCreated() {
    GetObject().GetComponent<ScrollView>()->onValueChanged.Connect(this, [this](Vec2) { PlayOpenShopAnimation(); });
}

void OpenShopAnimationUnityController::Add(ShopPackageUnityView& card) {
    waiting_.push_back(&card);
}

void OpenShopAnimationUnityController::Forget(const SceneObject& parent) {
    // Clears out cards that are already destroyed as well.
    std::erase_if(waiting_, [&](const auto& card) { return !card || card->GetObject().IsWithin(parent); });
}

void OpenShopAnimationUnityController::SetCanRunOpenShopAnimation(bool canRun) {
    canRun_ = canRun;
    // The layout must be settled first, or the check would measure cards at outdated positions.
    Layout::Now(GetObject());
    PlayOpenShopAnimation();
}

void OpenShopAnimationUnityController::PlayOpenShopAnimation() {
    constexpr float pauseBetweenCards = 0.2f;
    if (!canRun_) return;
    const SceneObject& viewport = GetObject().GetComponent<ScrollView>()->Viewport();
    float delay = 0;
    std::erase_if(waiting_, [&](const Ref<ShopPackageUnityView>& card) {
        if (!card) return true;
        if (VisibleShare(card->GetObject(), viewport) < visibleItemAnimationThreshold) return false;
        // Passes on the delay so far and then raises it. Three cards that come into view together
        // start at 0, 0.2 and 0.4; a card still out of view uses up no pause, and the next check
        // starts from 0 again.
        card->PlayShowingAnimation(std::exchange(delay, delay + pauseBetweenCards));
        return true;
    });
}

}  // namespace dezaz::shop::packages
