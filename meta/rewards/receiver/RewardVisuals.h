#pragma once

#include "data/items/ItemPresentationData.h"
#include "engine/async/Task.h"
#include "meta/rewards/receiver/api/RewardItem.h"

namespace dezaz::meta::rewards {

// The reward's picture, downloaded by then if it has an address. Fails only when there is no fallback either.
Task<data::ItemPresentationData> GetVisualAsync(RewardItem reward, Sprite fallbackSprite);

}  // namespace dezaz::meta::rewards
