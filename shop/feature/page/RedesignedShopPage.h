/*
 * Declares the page that ties the shop, its section controller, the mode strip and the watcher for
 * new packages together.
 */
#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz {
class LoadStateView;
}

namespace dezaz::shop::packages {

class MenuShop;
class NewPackageWatcher;
class OpenShopAnimationUnityController;
class OpenShopController;
class ShopModeSwitcherController;
class TabNavigationUnityController;

// The sectioned shop in the main menu. It owns the shop's services, which thus leave with the menu.
class RedesignedShopPage final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;

private:
    REFLECTED(RedesignedShopPage)

    void Compose();
    // Also a reflected operation, so it can run again without PrepareState, but it needs the shop
    // that Compose builds.
    Task<> Visit();
    void NavigateToCurrencySection();

    Ref<TabNavigationUnityController> pageNavigator;
    Ref<OpenShopAnimationUnityController> openShopAnimation;
    Ref<NewPackageWatcher> newPackages;
    Ref<ShopModeSwitcherController> modeSwitcher;
    Ref<LoadStateView> loadState;
    // In seconds, counted once the sections have loaded and the watcher has started.
    float delayBeforeScrollingToNotification = 0.1f;
    std::shared_ptr<MenuShop> shop_;
    // Built on the shop above; being declared after it, this pointer is released first.
    std::shared_ptr<OpenShopController> openShopController_;
};

}  // namespace dezaz::shop::packages
