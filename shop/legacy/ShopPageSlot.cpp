/*
 * Puts the page template from the shop configuration into the menu's navigator as its shop page.
 * Outside release builds, a command-line option replaces that template before the first scene.
 */
#include "shop/legacy/ShopPageSlot.h"

#include "engine/host/Launch.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::shop {
namespace {

#ifndef DEZAZ_RELEASE
const CommandLineOption singlePageShopOption("--single-page-shop", "", "put the older shop page into the menu");

const LaunchStep singlePageShopStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
    if (launch.commandLine.Has(singlePageShopOption)) UseSinglePageShop();
});
#endif

}  // namespace

REFLECT(ShopPageConfig, page)
REFLECT(ShopPageSlot, config, navigator)

void UseSinglePageShop() {
    // The slot reads the template once, in OnCreated, so a call after that does not change the
    // page already inserted.
    Resources::Load<ShopPageConfig>("Configuration/ShopPage")->page = Template::Find("Shop_Page");
}

void ShopPageSlot::OnCreated() {
    auto* page = Instantiate<foundation::SinglePageController>(config->page, this);
    page->GetObject().SetName("shopPage");
    navigator->InsertPage(foundation::GamePages::SHOP, *page);
}

}  // namespace dezaz::shop
