#pragma once

#include <string>

#include "foundation/locator/Service.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::shop {

// What the shop needs of the supporters for a package that grants a banner. A type is named by its slug.
class ShopSupporterService : public foundation::Service {
public:
    // Puts the type's ribbon and its badge on a card.
    virtual void Setup(const std::string& supportType, SceneObject& ribbonParent, SceneObject& badgeParent) = 0;
    // Empty when the type has none.
    virtual std::string TierLabelOf(const std::string& supportType) const = 0;
    // The panel in which the buyer writes his banner.
    virtual void OpenSupporterPanel() = 0;
};

}  // namespace dezaz::shop
