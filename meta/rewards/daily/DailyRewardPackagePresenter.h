#pragma once

#include <vector>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

struct DailyReward;
struct DailyRewardPackage;

// The tile of a day of the streak, or of a milestone's chest.
class DailyRewardPackagePresenter final : public Component {
public:
    void SetupAsDay(const DailyReward& track, const DailyRewardPackage& package);
    void SetupAsChest(const DailyReward& track, const DailyRewardPackage& package, std::size_t rewardIndex);
    // So that its bubble covers the neighbours.
    void BringToFront() { GetObject().SetAsLastSibling(); }

private:
    REFLECTED(DailyRewardPackagePresenter)

    void ShowStateAndItems(const DailyReward& track, const DailyRewardPackage& package);

    Ref<SceneObject> claimableUI, tickIconGameObject;
    Ref<Label> daysUntilClaimableText;
    // The last day's tile has none: its reward is a secret.
    Ref<SceneObject> rewardsContainerTransform;
    Template itemPrefab;
    // Growing piles. Without them a currency shows its plain icon.
    std::vector<Sprite> coinsSprites, gemSprites;
    Ref<Image> rewardContainerIcon;
    std::vector<Sprite> rewardIcons;
};

}  // namespace dezaz::meta
