#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/achievements/AchievementModels.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class SingleAchievementPresenter;

// A family's row, with badges for its first three levels.
class AchievementBasePresenter final : public Component {
public:
    // All levels greyed out.
    void Setup(const AchievementBaseModel& family, const AllAchievementDataModel& all);
    // Counts and progress are those since the level before.
    void ShowHeld(const SelfAchievementDataModel& own);
    void ShowHeld(const OtherUserAchievmentsModel& other);

private:
    REFLECTED(AchievementBasePresenter)

    std::vector<AchievementDataModel> FirstOfThisFamily(std::vector<AchievementDataModel> levels) const;

    std::vector<Ref<SingleAchievementPresenter>> badges;
    Ref<Label> baseAchievementTitle;
    int achievementBaseId_ = 0;
};

}  // namespace dezaz::meta
