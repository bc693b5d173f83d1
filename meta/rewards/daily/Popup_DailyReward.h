/*
 * Declares the popup that shows both tracks after Setup, and whose claim runs as a coroutine.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class ProgressBar;
}  // namespace dezaz

namespace dezaz::meta {

// Declared but not included, since the two are taken by reference here.
struct DailyReward;
struct DailyRewards;

class Popup_DailyReward final : public foundation::BasePopup {
public:
    void Setup(const DailyRewards& rewards);
    Task<> ClaimRewardPackages();

private:
    REFLECTED(Popup_DailyReward)

    void ShowStreak(const DailyReward& streak);
    void ShowMilestones(const DailyReward& milestones);
    void SetClaimOffered(bool isOffered);

    Ref<SceneObject> levelsParent, finalLevelParent, milestoneSection, chestsParent, claimButton;
    Ref<ProgressBar> fillMileStone;
    // The final day has a template apart from the other days.
    Template singleLevelPrefab, singleFinalRewardLevelPrefab, chestPrefab;
};

}  // namespace dezaz::meta
