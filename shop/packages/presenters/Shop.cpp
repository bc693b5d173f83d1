/*
 * Creates a package's card under a parent, names it by id and fills it.
 */
#include "shop/packages/presenters/Shop.h"

#include "engine/base/Log.h"
#include "shop/packages/presenters/PresenterRegistry.h"

namespace dezaz::shop::packages {

ShopPackageUnityView* Shop::Present(const ShopPackageModel& package, SceneObject& parent) {
    ShopPackageUnityView* card = nullptr;
    RunLoggingFailure([&] {
        // Assigned first, so that a failure in the later steps still returns the card.
        card = &viewFactory_.CreateView(parent, package.Kind());
        card->GetObject().SetName(Format("package{}", package.Id()));
        PresenterRegistry::Present(*this, package, *card, Showing::Card);
    });
    return card;
}

}  // namespace dezaz::shop::packages
