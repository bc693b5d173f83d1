/*
 * Declares a popup that is handed a shop and its packages through Present, and that refers to a
 * title label, a description label and the object for the items.
 */
#pragma once

#include "foundation/ui/BasePopup.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

class Shop;

class InGameShopUnityPopupView final : public foundation::BasePopup {
public:
    void Present(Shop& shop, const ShopPackages& packages);

private:
    REFLECTED(InGameShopUnityPopupView)

    void OnDestroyed() override;

    Ref<Label> headerTitleText;
    Ref<Label> descriptionText;
    Ref<SceneObject> itemsViewTransform;
};

}  // namespace dezaz::shop::packages
