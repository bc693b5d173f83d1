#pragma once

#include "shop/packages/sections/ShopSectionControllers.h"

namespace dezaz::shop::packages {

class TabNavigationUnityController;

// Fills the shop's page: at the first visit with tabs and sections, at later ones with what has changed.
class OpenShopController final : public Object {
public:
    OpenShopController(Shop& shop, TabNavigationUnityController& tabs, OpenShopAnimationUnityController& animation);

    // Under the overlay. Gives whether the page has its sections; after a failure the next visit tries again. A visit
    // that comes during another shares its work.
    Task<bool> Execute();
    // Of a section that has content, else -1.
    int PanelIdOf(std::string_view slug) const;

private:
    Task<bool> Load();
    Task<> SetupSections();

    Ref<Shop> shop_;
    Ref<TabNavigationUnityController> tabs_;
    Ref<OpenShopAnimationUnityController> animation_;
    // By panel id; null for a tab without content.
    std::vector<std::shared_ptr<ShopSectionController>> sections_;
    bool isShopInitialized_ = false;
    Task<bool> loading_;
};

}  // namespace dezaz::shop::packages
