/*
 * Draws one invitation slot with its rewards. A filled slot shows the invited player's avatar and
 * name with the done marks; an open one shows no avatar and says which invitation it waits for.
 * The rewards are added in both cases, one instance of the template for each.
 */
#include "meta/engagement/referral/ReferralRowItem.h"

#include "data/items/RewardPresentation.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "meta/engagement/referral/ReferralManager.h"

namespace dezaz::meta {

namespace {

const char* InvitationText(int placement) {
    constexpr const char* texts[] = {"جایزه اولین دعوت",  "جایزه دومین دعوت", "جایزه سومین دعوت",  "جایزه چهارمین دعوت",
                                     "جایزه پنجمین دعوت", "جایزه ششمین دعوت", "جایزه هفتمین دعوت", "جایزه هشتمین دعوت",
                                     "جایزه نهمین دعوت",  "جایزه دهمین دعوت"};
    // Placements start at 1, so placement 1 reads index 0, and a 0 would reach before the array.
    // From 11 on the text names no number.
    return placement <= std::ssize(texts) ? texts[placement - 1] : "جایزه دعوت";
}

void PresentReferralReward(data::RewardPresentation& view, const ReferralRewardDataStructure& reward) {
    using Picture = data::ItemPresentationData;
    // Coins and gems come with an amount, while the other kinds are given a picture and no number.
    // There is no default branch, so a new reward type needs its own case to be drawn.
    switch (reward.type) {
        case ReferralRewardType::Coin: return view.Present({data::CurrencySprite("coin")}, reward.rewardAmount);
        case ReferralRewardType::Gem: return view.Present({data::CurrencySprite("gem")}, reward.rewardAmount);
        case ReferralRewardType::Avatar: return view.Present(Picture::OfAvatar(reward.rewardAvatarID), {});
        case ReferralRewardType::Sticker: return view.Present(Picture::OfSticker(reward.rewardAvatarID), {});
        case ReferralRewardType::Supporter: return view.Present({Sprite::Find("icons/megaphone")}, {});
    }
}

}  // namespace

REFLECT(ReferralRowItem, avatarImage, description, doneBg, doneCheck, rewardsParent, rewardGameObject)

void ReferralRowItem::Setup(const ReferralRowItemDataStructure& row) {
    doneBg->SetActive(row.done);
    doneCheck->SetActive(row.done);
    avatarImage->SetSprite(row.done ? data::ItemPresentationData::OfAvatar(row.avatarID).sprite : Sprite());
    description->SetText(row.done ? row.avatarName : InvitationText(row.placement));
    for (const auto& reward : row.referralRewards)
        PresentReferralReward(*Instantiate<data::RewardPresentation>(rewardGameObject, rewardsParent), reward);
}

}  // namespace dezaz::meta
