#include "meta/profile/OtherProfile.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/achievements/AchievementManager.h"
#include "meta/profile/Popup_Profile.h"
#include "server/account/OtherUserProfileDataStructure.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::meta {

void OpenOtherProfile(Ref<Object> asker, int userId, FriendActions actions, Action onFail) {
    using foundation::ServiceLocator;
    const Action fail = [=] {
        data::Overlay().StopShowingLoadingOverlay();
        if (!asker) return;
        onFail ? onFail() : void(data::OpenMessagePopup().Setup("خطا", "خطا در دریافت اطلاعات"));
    };
    const auto loadOwned = [=](const Popup_Profile::OtherPlayer& player) {
        const auto loadAll = [=](const OwnedAchievements& owned) {
            const auto open = [=](const AllAchievements& all) {
                data::Overlay().StopShowingLoadingOverlay();
                auto* card = asker ? foundation::Popups().OpenPopup<Popup_Profile>() : nullptr;
                if (card) card->Setup(player, owned, all, actions == FriendActions::Shown);
            };
            ServiceLocator::Find<AchievementManager>().GetAllAchievement(open, fail, false);
        };
        ServiceLocator::Find<AchievementManager>().GetOtherUserAchivementRequest(userId, loadAll, fail, false);
    };
    data::Overlay().StartShowingLoadingOverlay();
    ServiceLocator::Find<server::UserAccountManager>().GetOtherUserProfile(loadOwned, fail, ToText(userId), false);
}

}  // namespace dezaz::meta
