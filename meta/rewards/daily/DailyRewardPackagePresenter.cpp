/*
 * Fills one tile from a track and one of its packages, either as a day of the streak or as a
 * milestone chest. The two setups differ in caption and container picture, then share the step
 * that shows the claim state and adds the reward items. Items are added without removing earlier
 * ones, so a tile is meant to be set up once.
 */
#include "meta/rewards/daily/DailyRewardPackagePresenter.h"

#include "data/items/RewardPresentation.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "meta/rewards/daily/DailyReward.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

REFLECT(DailyRewardPackagePresenter, claimableUI, tickIconGameObject, daysUntilClaimableText,
        Optional(rewardsContainerTransform), Optional(itemPrefab), coinsSprites, gemSprites,
        Optional(rewardContainerIcon), rewardIcons, Operation(BringToFront))

void DailyRewardPackagePresenter::SetupAsDay(const DailyReward& track, const DailyRewardPackage& package) {
    constexpr int lastDayInWords = 10;
    const int day = package.claimableDayNumber;
    // Days 1 to 10 are written as ordinal words, others as the word for day and a Persian number.
    daysUntilClaimableText->SetText(day >= 1 && day <= lastDayInWords ? server::Utility::GetNumberOfDayOrdinalText(day)
                                                                      : "روز " + PersianNumber(day));
    ShowStateAndItems(track, package);
}

void DailyRewardPackagePresenter::SetupAsChest(const DailyReward& track, const DailyRewardPackage& package,
                                               std::size_t rewardIndex) {
    // Spreads the icons evenly over the chests: three icons for five chests give 0, 0, 1, 1, 2.
    // The index stays within the list as long as there is at least one icon.
    rewardContainerIcon->SetSprite(rewardIcons.at(rewardIndex * rewardIcons.size() / track.packages.size()));
    daysUntilClaimableText->SetText(package.isClaimed ? "" : PersianNumber(package.claimableDayNumber));
    ShowStateAndItems(track, package);
}

void DailyRewardPackagePresenter::ShowStateAndItems(const DailyReward& track, const DailyRewardPackage& package) {
    // Compares addresses, so the package must be the element of the track's own list, not a copy.
    claimableUI->SetActive(&package == track.ClaimablePackage());
    tickIconGameObject->SetActive(package.isClaimed);
    if (!rewardsContainerTransform) return;
    for (const data::RewardItem& item : package.rewardItems) {
        // A list of piles needs a sprite for each of the five tiers, or none at all. For a coupon
        // the choice made here is not used.
        const auto& piles = item.type == data::RewardItemType::CoinReward ? coinsSprites : gemSprites;
        const auto picture = !item.IsCurrency() ? data::ItemPresentationData::OfCoupon(item.imageId)
                             : piles.empty()    ? data::ItemPresentationData{data::CurrencySprite(item.name)}
                                                : data::ItemPresentationData{piles.at(track.AmountTierOf(item.amount))};
        Instantiate<data::RewardPresentation>(itemPrefab, rewardsContainerTransform)->Present(picture, item.amount);
    }
}

}  // namespace dezaz::meta
