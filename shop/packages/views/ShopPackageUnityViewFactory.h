#pragma once

#include <deque>
#include <map>

#include "shop/packages/views/ShopPackageUnityView.h"

namespace dezaz::shop::packages {

// Makes the cards of one shop, and keeps those that leave the screen for the next package of their kind.
class ShopPackageUnityViewFactory {
public:
    // The card is blank and invisible.
    ShopPackageUnityView& CreateView(SceneObject& parent, PackageKind kind);
    // Takes the cards out, and destroys everything else below the object.
    void Clear(SceneObject& parent);

private:
    std::map<PackageKind, std::deque<Ref<ShopPackageUnityView>>> pool_;
};

}  // namespace dezaz::shop::packages
