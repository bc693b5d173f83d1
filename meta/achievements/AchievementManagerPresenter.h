#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/achievements/AchievementManager.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::meta {

class AchievementBasePresenter;

// Fills the page of all achievements with a row for each family.
class AchievementManagerPresenter final : public Component {
public:
    // Without an id, those of the player himself, with counts and progress.
    void StartShowingAchievment(std::optional<int> otherUserId);
    // A picture could not be loaded. The player is told once.
    void CreateErrorPopUp();

private:
    REFLECTED(AchievementManagerPresenter)

    void Load();
    void CreateAchivementBases(const AllAchievements& all);
    void GetPlayerData();

    Template achievementBasePrefab;
    Ref<SceneObject> contentParent;
    Ref<LoadStateView> state;
    std::vector<Ref<AchievementBasePresenter>> rows_;
    std::optional<int> otherUserId_;
    bool didWeShowErrorMessage_ = false;
};

}  // namespace dezaz::meta
