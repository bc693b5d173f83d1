#pragma once

#include "engine/async/Task.h"
#include "shop/packages/presenters/Shop.h"
#include "shop/packages/sections/ShopSectionDto.h"

namespace dezaz::shop::packages {

class OpenShopAnimationUnityController;

// What a section's controller works on.
struct ShopSectionControllerData {
    ShopSectionDto section;
    Ref<SceneObject> panel;
    Ref<Shop> shop;
    Ref<OpenShopAnimationUnityController> animation;
};

// Fetches the packages of one section and fills its panel.
class ShopSectionController : public Object {
public:
    // Null for a section that gets a tab and no content.
    static std::shared_ptr<ShopSectionController> Create(ShopSectionControllerData data);

    explicit ShopSectionController(ShopSectionControllerData sectionData) : data(std::move(sectionData)) {}

    // At every visit of the shop. When it fails, the panel keeps what it showed.
    virtual Task<> Execute() = 0;

    const ShopSectionControllerData data;

protected:
    void ResetPresentation() const;
    void PresentPackages(const ShopPackages& packages, SceneObject& parent) const;
};

}  // namespace dezaz::shop::packages
