/*
 * Fills a reward's icon and amount, with the currency's name added on request.
 */
#include "server/screens/RewardView.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(RewardTypeIconPair, rewardType, sprite)
REFLECT(RewardView, rewardText, rewardIcon, rewardIconPairs)

void RewardView::ShowAmount(const RewardDto& reward) {
    const auto* pair = FindIf(rewardIconPairs, [&](const auto& each) { return each.rewardType == reward.RewardType; });
    // A type without a pair gets an empty sprite, so the icon of an earlier reward does not
    // remain.
    rewardIcon->SetSprite(pair ? pair->sprite : Sprite());
    rewardText->SetText(PersianNumber(reward.RewardCount));
    SetActive(true);
}

void RewardView::ShowAmountAndCurrency(const RewardDto& reward) {
    ShowAmount(reward);
    // Appends to the text ShowAmount has just written: 5 coins read "۵ سکه ", and any type but
    // Coin gets "الماس".
    rewardText->SetText(rewardText->Text() + (reward.RewardType == RewardType::Coin ? " سکه " : " الماس "));
}

}  // namespace dezaz::server
