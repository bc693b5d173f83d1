#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta::rewards {

struct PackageItem;

// Shows a package's item through the RewardPresentation on its object.
class SingleRewardItemPresenter final : public Component {
public:
    void Setup(const PackageItem& item);

private:
    REFLECTED(SingleRewardItemPresenter)

    Sprite rewardTypeIcon, isSearchableSprite, supporterSprite;
};

}  // namespace dezaz::meta::rewards
