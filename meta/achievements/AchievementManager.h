/*
 * Offers achievement data as a service that answers through callbacks instead of return values.
 * The results are shared pointers to const models, which a receiver may keep but not change.
 */
#pragma once

#include <memory>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// Declarations are enough for the shared pointers below. Code that reads a model's fields has to
// include AchievementModels.h itself.
struct AllAchievementDataModel;
struct OtherUserAchievmentsModel;
struct SelfAchievementDataModel;
using AllAchievements = std::shared_ptr<const AllAchievementDataModel>;
using OwnAchievements = std::shared_ptr<const SelfAchievementDataModel>;
using OwnedAchievements = std::shared_ptr<const OtherUserAchievmentsModel>;

class AchievementManager final : public Object, public foundation::Service {
public:
    void GetAllAchievement(Callback<const AllAchievements&> onComplete, Action onFail, bool mustShowLoading);
    void GetOtherUserAchivementRequest(int userId, Callback<const OwnedAchievements&> onComplete, Action onFail,
                                       bool mustShowLoading);
    void GetPlayerRawAchievementDataFromServer(Callback<const OwnAchievements&> onComplete, Action onFail,
                                               bool mustShowLoading);
};

}  // namespace dezaz::meta
