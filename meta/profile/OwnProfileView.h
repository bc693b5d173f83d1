#pragma once

#include "meta/achievements/AchievementManager.h"

namespace dezaz::server {
struct ProfileDataStructure;
}

namespace dezaz::meta {

// What the main menu's header and the name popup ask of Popup_Profile.
class OwnProfileView {
public:
    virtual ~OwnProfileView() = default;
    virtual void Setup(const server::ProfileDataStructure& profile, OwnedAchievements owned, AllAchievements all) = 0;
    virtual void OnEditAvatarButtonClick(bool closeOnConfirm) = 0;
};

}  // namespace dezaz::meta
