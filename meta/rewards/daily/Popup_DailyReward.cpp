/*
 * Builds the popup from the two tracks, and runs the claim. Setup adds a tile for each day of the
 * streak and a chest for each milestone package, then lets the bar fill up to the player's
 * progress. A claim hides the button, waits for DailyRewardService, and either offers the button
 * again with an error message or closes the popup and hands over to the result popup.
 */
#include "meta/rewards/daily/Popup_DailyReward.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/rewards/daily/DailyRewardPackagePresenter.h"
#include "meta/rewards/daily/DailyRewardService.h"

namespace dezaz::meta {

REFLECT(Popup_DailyReward, Base(foundation::BasePopup), levelsParent, finalLevelParent, milestoneSection, chestsParent,
        claimButton, fillMileStone, singleLevelPrefab, singleFinalRewardLevelPrefab, chestPrefab,
        Operation(ClaimRewardPackages))

void Popup_DailyReward::Setup(const DailyRewards& rewards) {
    // Either track may be missing. Without a milestone its whole section is hidden; without a
    // streak no day tiles are added.
    milestoneSection->SetActive(rewards.milestone.has_value());
    if (rewards.milestone) ShowMilestones(*rewards.milestone);
    if (rewards.streak) ShowStreak(*rewards.streak);
}

void Popup_DailyReward::ShowStreak(const DailyReward& streak) {
    for (const DailyRewardPackage& package : streak.packages) {
        // The day that equals the track's final level gets a template and a parent of its own.
        const bool isFinal = package.claimableDayNumber == streak.finalLevel;
        Instantiate<DailyRewardPackagePresenter>(isFinal ? singleFinalRewardLevelPrefab : singleLevelPrefab,
                                                 isFinal ? finalLevelParent : levelsParent)
            ->SetupAsDay(streak, package);
    }
}

void Popup_DailyReward::ShowMilestones(const DailyReward& milestones) {
    constexpr float fillSeconds = 1.5f;
    const std::size_t count = milestones.packages.size();
    for (std::size_t index = 0; index < count; ++index) {
        auto* chest = Instantiate<DailyRewardPackagePresenter>(chestPrefab, chestsParent);
        // At the end of its share of the bar, which fills from the right.
        const Vec2 anchor{1 - (index + 1.f) / count, 0.5f};
        chest->GetTransform().SetAnchors(anchor, anchor);
        chest->SetupAsChest(milestones, milestones.packages[index], index);
    }
    Tweens::FromTo(this, 0.f, milestones.CalculateMileStoneFillValue(), fillSeconds,
                   [this](float value) { fillMileStone->SetValue(value); });
}

// The button keeps its room, so that the popup does not jump.
void Popup_DailyReward::SetClaimOffered(bool isOffered) {
    auto& group = claimButton->EnsureComponent<CanvasGroup>();
    group.SetAlpha(isOffered ? 1 : 0);
    group.SetInteractable(isOffered);
}

Task<> Popup_DailyReward::ClaimRewardPackages() {
    // Before the wait, so that a second tap cannot start another claim while the first is under
    // way.
    SetClaimOffered(false);
    foundation::Events().Propagate(foundation::micro_events::DailyRewardClaimFunnel(), this);
    const auto claimed = co_await foundation::ServiceLocator::Find<DailyRewardService>().ClaimRewardPackages();
    if (!claimed) {
        SetClaimOffered(true);
        data::OpenMessagePopup().Setup(data::DialogTexts::title_DataError, data::DialogTexts::message_DataError);
        co_return;
    }
    // The items are copied into the callback, which may run after this coroutine and its result
    // are gone.
    Close([this, items = *claimed] {
        // Today's step had no package, so the popup closes without a result.
        if (items.empty()) return;
        foundation::Popups().BeginQueueHandoff(this);
        if (auto* result = foundation::Popups().OpenPopup<data::Popup_RewardResult>()) result->Setup(items);
    });
}

}  // namespace dezaz::meta
