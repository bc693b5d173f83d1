#pragma once

#include <string>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::data {

// What the screens that hand out a supporter's banner need of that feature.
class SupporterBannerService : public foundation::Service {
public:
    virtual void PresentSubmitPanel() = 0;
    // None when it cannot be had.
    virtual Task<Sprite> LoadBadge(std::string supportType) = 0;
    // Empty when the type has none.
    virtual std::string TierLabelOf(const std::string& supportType) const = 0;
    // Puts the type's ribbon and its badge on the card of a package that grants it.
    virtual void DressShopCard(const std::string& supportType, SceneObject& ribbonParent, SceneObject& badgeParent) = 0;
};

}  // namespace dezaz::data
