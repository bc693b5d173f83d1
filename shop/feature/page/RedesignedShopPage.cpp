/*
 * Runs the sectioned shop page from entering to leaving. PrepareState takes the focus, builds the
 * shop if there is none yet and starts a visit, while OnBeforeStateChange gives the focus up and
 * stops the watcher. Visit is a coroutine that waits for the sections, so it looks at the focus
 * again before it starts the watcher or scrolls.
 */
#include "shop/feature/page/RedesignedShopPage.h"

#include "engine/async/Waits.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "shop/feature/modes/MenuShop.h"
#include "shop/feature/modes/ShopModeSwitcherController.h"
#include "shop/packages/navigation/NewPackageWatcher.h"
#include "shop/packages/navigation/OpenShopAnimationUnityController.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"
#include "shop/packages/sections/OpenShopController.h"

namespace dezaz::shop::packages {

REFLECT(RedesignedShopPage, Base(foundation::SinglePageController), pageNavigator, openShopAnimation, newPackages,
        modeSwitcher, loadState, delayBeforeScrollingToNotification, Operation(Visit))

void RedesignedShopPage::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    foundation::Events().Propagate(foundation::micro_events::VisitShopPage(), this);
    // An existing shop means Compose has run; later entries keep the shop with its mode, and the
    // signal is not connected twice.
    if (!shop_) Compose();
    // Not awaited, so onPrepared does not wait for the sections to load.
    Visit();
    Call(onPrepared);
}

void RedesignedShopPage::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    newPackages->Stop();
    Call(onFinished);
}

void RedesignedShopPage::OnBackButtonPressed() {
    foundation::Events().Propagate(foundation::GoToHomeEvent(), this);
}

void RedesignedShopPage::Compose() {
    shop_ = std::make_shared<MenuShop>();
    shop_->NavigateToCurrencySectionEvent.Connect(this, &RedesignedShopPage::NavigateToCurrencySection);
    openShopController_ = std::make_shared<OpenShopController>(*shop_, *pageNavigator, *openShopAnimation);
}

Task<> RedesignedShopPage::Visit() {
    // Takes away a failure that an earlier visit may have left on show.
    loadState->ShowContent();
    modeSwitcher->Present(*shop_);
    const bool hasSections = co_await openShopController_->Execute();
    if (!hasSections) loadState->ShowFailed();
    // Presented a second time because the texts, the gifting switch and the background that it
    // reads may have changed while the sections loaded.
    modeSwitcher->Present(*shop_);
    // The player may have left during the wait, and going on would restart the watcher that
    // OnBeforeStateChange has stopped.
    if (!IsFocused()) co_return;

    newPackages->Watch();
    // The coins and gems are the only section that other screens ask for.
    if (std::exchange(targetSectionType, {})) co_return NavigateToCurrencySection();
    co_await Seconds(delayBeforeScrollingToNotification);
    // Without a target the page stays where it is. A requested section has returned above, so it
    // takes precedence over this scroll.
    if (SceneObject* card = newPackages->FirstTarget()) pageNavigator->NavigateToRect(*card);
}

void RedesignedShopPage::NavigateToCurrencySection() {
    pageNavigator->NavigateToPanel(openShopController_->PanelIdOf(section_slugs::currency));
}

}  // namespace dezaz::shop::packages
