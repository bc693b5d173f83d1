#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::shop::packages {

class ShopPackageUnityView;

// Lets the cards in its object's scroll view pop up as they come into view, each once.
class OpenShopAnimationUnityController final : public Component {
public:
    // A card that has just been presented; it takes its turn when the player gets to it.
    void Add(ShopPackageUnityView& card);
    // Of the cards below the object, which are about to leave.
    void Forget(const SceneObject& parent);
    void SetCanRunOpenShopAnimation(bool canRun);

private:
    REFLECTED(OpenShopAnimationUnityController)

    void OnCreated() override;
    void PlayOpenShopAnimation();

    float visibleItemAnimationThreshold = 0.5f;
    std::vector<Ref<ShopPackageUnityView>> waiting_;
    bool canRun_ = false;
};

}  // namespace dezaz::shop::packages
