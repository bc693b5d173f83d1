#pragma once

#include "engine/scene/Component.h"
#include "social/hub/tabs/SocialTabItemInfo.h"

namespace dezaz::social {

// A row of a tab. It may be handed another item at any time.
class SetupSocialTabItemComponent : public Component {
public:
    virtual void Setup(const SocialTabItemInfo& item) = 0;
    // Draws the eye to it.
    virtual void Blink() {}
};

}  // namespace dezaz::social
