/*
 * Shows one plan's reward at one step, with marks for locked, claimable and claimed. Setup puts
 * the marks in place at once; UpdateUI plays only the differences between the kept marks_ and
 * those MarksIn reads from the model, so it needs a Setup before it. OnClaim just passes the claim
 * on, and the marks move at the next UpdateUI.
 */
#include "meta/seasonpass/page/SeasonPassTierItem.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonPassRewardView.h"

namespace dezaz::meta::season {
namespace {

void SetMark(SceneObject& mark, bool isShown) {
    Tweens::KillAll(&mark);
    mark.SetActive(isShown);
    mark.GetTransform().SetScale(isShown ? 1.f : 0.f);
}

// The mark is made active before it scales, so that a growing one is seen, and is set to isShown
// at the end, so that a shrinking one is switched off only once it is gone.
void AnimateMark(SceneObject& mark, bool wasShown, bool isShown) {
    if (wasShown == isShown) return;
    Tweens::KillAll(&mark);
    mark.SetActive(true);
    Tweens::Scale(mark, isShown ? 1.f : 0.f, 0.5f)
        .SetEase(isShown ? Ease::OutBack : Ease::InBack)
        .OnComplete([&mark, isShown] { mark.SetActive(isShown); });
}

}  // namespace

REFLECT(SeasonPassTierItem, tier, card, lockedIndicator, claimButton, claimedIndicator, reward, Operation(OnClaim))

void SeasonPassTierItem::Setup(const SeasonPassModel& model, int step) {
    step_ = step;
    const Tier* shown = model.RetrieveTier(tier, step);
    card->SetActive(shown != nullptr);
    if (shown) reward->Show(shown->reward, tier);
    marks_ = MarksIn(model);
    SetMark(*lockedIndicator, marks_.isLocked);
    SetMark(*claimButton, marks_.isClaimable);
    SetMark(*claimedIndicator, marks_.isClaimed);
}

void SeasonPassTierItem::UpdateUI(const SeasonPassModel& model) {
    const Marks before = std::exchange(marks_, MarksIn(model));
    AnimateMark(*lockedIndicator, before.isLocked, marks_.isLocked);
    AnimateMark(*claimButton, before.isClaimable, marks_.isClaimable);
    AnimateMark(*claimedIndicator, before.isClaimed, marks_.isClaimed);
}

SeasonPassTierItem::Marks SeasonPassTierItem::MarksIn(const SeasonPassModel& model) const {
    const Tier* shown = model.RetrieveTier(tier, step_);
    // With no reward for this plan at this step there is no mark, not even the lock.
    if (!shown) return {};
    return {!model.Owns(tier), model.IsTierRewardClaimable(*shown), shown->claim == ClaimState::Claimed};
}

void SeasonPassTierItem::OnClaim() {
    SeasonPass().ClaimReward(tier, step_);
}

}  // namespace dezaz::meta::season
