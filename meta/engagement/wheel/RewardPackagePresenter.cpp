/*
 * Shows a reward as a picture with its amount, or as text when no asset is found for the image id.
 */
#include "meta/engagement/wheel/RewardPackagePresenter.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(RewardPackagePresenter, rewardAmount, rewardImage, textOnly)

void RewardPackagePresenter::Setup(int amount, const std::string& imageId) {
    const auto item = data::LocalAssets().GetAssetOfType<data::ShopItemAsset>(imageId);
    rewardImage->SetSprite(item ? item->sprite : Sprite());
    textOnly->SetActive(!item);
    // The amount 1 is always hidden, and 0 is hidden only without a picture; 5 is shown in both
    // cases.
    rewardAmount->SetActive(amount != 1 && (item || amount != 0));
    rewardAmount->SetText(PersianNumber(amount));
}

}  // namespace dezaz::meta
