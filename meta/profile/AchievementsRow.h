#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/achievements/AchievementManager.h"

namespace dezaz::meta {

// A player's highest achievements; their pictures appear one after another.
class AchievementsRow final : public Component {
public:
    void Show(const OwnedAchievements& owned, const AllAchievements& all);

private:
    REFLECTED(AchievementsRow)

    Ref<SceneObject> AchivementParent;
    Ref<SceneObject> emptyNotice;
    Template singleAchivementPrefab;
};

}  // namespace dezaz::meta
