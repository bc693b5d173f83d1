#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "shop/packages/model/ShopPackageModel.h"
#include "shop/packages/views/ShopAttributeUnityView.h"

namespace dezaz::shop::packages {

class PresenterRegistry;

// A package's card, or the body of its preview. It is invisible until its showing animation has been played.
class ShopPackageUnityView final : public Component {
public:
    // Null when the template has no such part.
    template <class T>
    T* RetrieveAttributeView() {
        for (ShopAttributeUnityView* view : AttributeViews()) {
            if (auto* found = dynamic_cast<T*>(view)) return found;
        }
        return nullptr;
    }

    // The card owns its presenters, so that none can outlive its package and write on the next.
    void Keep(std::shared_ptr<PresenterRegistry> presenters) { presenters_ = std::move(presenters); }
    // Ends the presenters with all their waits, and leaves the card as its template has it.
    void ResetAttributeView();
    void PlayShowingAnimation(float delay = 0);

    PackageKind modelType = PackageKind::Currency;

private:
    REFLECTED(ShopPackageUnityView)

    const std::vector<ShopAttributeUnityView*>& AttributeViews();

    float scaleUpDuration = 0.5f;
    float wiggleDuration = 0.25f;
    float wiggleMagnitude = 0.15f;
    std::vector<ShopAttributeUnityView*> attributeViews_;
    std::shared_ptr<PresenterRegistry> presenters_;
    Tween showing_;
};

}  // namespace dezaz::shop::packages
