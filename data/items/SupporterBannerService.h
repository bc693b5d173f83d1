#pragma once

#include <string>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// What the screens that hand out a supporter's banner need of that feature.
class SupporterBannerService : public foundation::Service {
public:
    virtual void PresentSubmitPanel() = 0;
    // None when it cannot be had.
    virtual Task<Sprite> LoadBadge(std::string supportType) = 0;
};

}  // namespace dezaz::data
