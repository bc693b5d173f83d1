#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "server/account/RewardDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::server {

struct RewardTypeIconPair {
    RewardType rewardType = RewardType::Coin;
    Sprite sprite;
};

// What linking a contact grants: its icon and its amount.
class RewardView final : public Component {
public:
    void ShowAmount(const RewardDto& reward);
    void ShowAmountAndCurrency(const RewardDto& reward);

private:
    REFLECTED(RewardView)

    Ref<Label> rewardText;
    Ref<Image> rewardIcon;
    std::vector<RewardTypeIconPair> rewardIconPairs;
};

}  // namespace dezaz::server
