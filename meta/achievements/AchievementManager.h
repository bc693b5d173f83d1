#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

struct AllAchievementDataModel;
struct OtherUserAchievmentsModel;
using AllAchievements = std::shared_ptr<const AllAchievementDataModel>;
using OwnedAchievements = std::shared_ptr<const OtherUserAchievmentsModel>;

class AchievementManager : public foundation::Service {
public:
    virtual void GetAllAchievement(Callback<const AllAchievements&> onComplete, Action onFail,
                                   bool mustShowLoading) = 0;
    virtual void GetOtherUserAchivementRequest(int userId, Callback<const OwnedAchievements&> onComplete, Action onFail,
                                               bool mustShowLoading) = 0;
};

}  // namespace dezaz::meta
