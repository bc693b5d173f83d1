#pragma once

#include <memory>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "engine/base/Ref.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::meta {

struct AllAchievementDataModel;
struct OtherUserAchievmentsModel;
using AllAchievements = std::shared_ptr<const AllAchievementDataModel>;
using OwnedAchievements = std::shared_ptr<const OtherUserAchievmentsModel>;

class AchievementManager final : public Object, public foundation::Service {
public:
    void GetAllAchievement(Callback<const AllAchievements&> onComplete, Action onFail, bool mustShowLoading);
    void GetOtherUserAchivementRequest(int userId, Callback<const OwnedAchievements&> onComplete, Action onFail,
                                       bool mustShowLoading);
    // Fills the parent with a row for each family, in which the player's own levels are lit.
    void StartShowingAchievment(Ref<SceneObject> contentParent);
};

}  // namespace dezaz::meta
