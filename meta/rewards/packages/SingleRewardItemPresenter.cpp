/*
 * Chooses the picture and the amount for one package item and passes both to the
 * RewardPresentation on the same object.
 */
#include "meta/rewards/packages/SingleRewardItemPresenter.h"

#include "data/items/RewardPresentation.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "meta/rewards/packages/BasePackageType.h"

namespace dezaz::meta::rewards {

REFLECT(SingleRewardItemPresenter, rewardTypeIcon, isSearchableSprite, supporterSprite)

void SingleRewardItemPresenter::Setup(const PackageItem& item) {
    data::ItemPresentationData picture;
    int amount = item.Amount;
    if (const auto* currency = std::get_if<data::CurrencyImplementation>(&item.PlayerResource)) {
        picture = data::ItemPresentationData::Of(*currency);
        // A currency carries its own amount, which replaces the item's; an asset keeps
        // item.Amount.
        amount = currency->GetAmount();
    } else if (const auto* asset = std::get_if<data::AssetImplementation>(&item.PlayerResource)) {
        picture = data::ItemPresentationData::Of(*asset);
    }
    // There is no picture when the resource is neither kind, or when Of gave an empty one;
    // itemType then picks a sprite.
    if (!picture) {
        picture.sprite = item.itemType == RewardType::Supporter    ? supporterSprite
                         : item.itemType == RewardType::Searchable ? isSearchableSprite
                                                                   : rewardTypeIcon;
    }
    // Zero becomes nullopt, so no amount is passed.
    GetObject().GetComponent<data::RewardPresentation>()->Present(picture,
                                                                  amount == 0 ? std::nullopt : std::optional(amount));
}

}  // namespace dezaz::meta::rewards
