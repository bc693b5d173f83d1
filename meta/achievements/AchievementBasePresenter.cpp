/*
 * Fills one family's row of badges from lists that may mix several families. Setup has to come
 * first, since it stores the family id by which the later lists are filtered and gives each badge
 * its disabled look or hides it. ShowHeld then draws over the badges from the left: the obtained
 * levels and, in the player's own data, one level under way after them.
 */
#include "meta/achievements/AchievementBasePresenter.h"

#include <algorithm>

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/achievements/SingleAchievementPresenter.h"

namespace dezaz::meta {

REFLECT(AchievementBasePresenter, As(badges, "badge"), baseAchievementTitle)

std::vector<AchievementDataModel> AchievementBasePresenter::FirstOfThisFamily(
    std::vector<AchievementDataModel> levels) const {
    // Filtering comes before the cut, or other families would use up the places. The cut also
    // keeps ShowHeld's counter within the badges.
    std::erase_if(levels, [this](const auto& level) { return level.achievementBaseModel.Id != achievementBaseId_; });
    std::ranges::sort(levels, {}, &AchievementDataModel::Threshold);
    if (levels.size() > badges.size()) levels.erase(levels.begin() + std::ssize(badges), levels.end());
    return levels;
}

void AchievementBasePresenter::Setup(const AchievementBaseModel& family, const AllAchievementDataModel& all) {
    achievementBaseId_ = family.Id;
    baseAchievementTitle->SetText(family.Name);
    const auto levels = FirstOfThisFamily(all.AllAchievementData);
    for (std::size_t index = 0; index < badges.size(); ++index) {
        index < levels.size() ? badges[index]->SetUpDisable(family, levels[index]) : badges[index]->SetActive(false);
    }
}

void AchievementBasePresenter::ShowHeld(const SelfAchievementDataModel& own) {
    std::size_t counter = 0;
    std::int64_t offset = 0;
    for (const AchievementDataModel& level : FirstOfThisFamily(own.ObtainedAchievements)) {
        // Thresholds of 10, 30 and 60 are shown as 10, 20 and 30.
        badges[counter++]->SetupObtained(level.imageModel, level.Threshold - offset);
        offset = level.Threshold;
    }
    const auto underWay = FirstOfThisFamily(own.InProgressAchievements);
    if (underWay.empty() || counter == badges.size()) return;
    const AchievementDataModel& next = underWay.front();
    // After an obtained threshold of 30, a value of 45 towards 60 shows as 15 of 30.
    badges[counter]->SetUpInProgress(next.imageModel, next.Value - offset, next.Threshold - offset);
}

void AchievementBasePresenter::ShowHeld(const OtherUserAchievmentsModel& other) {
    std::size_t counter = 0;
    for (const AchievementDataModel& level : FirstOfThisFamily(other.otherUserAchievements))
        badges[counter++]->SetupObtained(level.imageModel, 0);
}

}  // namespace dezaz::meta
