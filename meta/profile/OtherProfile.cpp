/*
 * Loads another player's profile, his achievements and the list of all achievements, then opens
 * the profile card with them. The requests run one after another under a single loading overlay,
 * and a failure at one of them ends the chain. The two public functions differ in how they set up
 * the card and in who reports a failure.
 */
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
namespace {

// The steps are written from last to first, since each one needs the next as its callback: read
// from the bottom up. They capture by value, because the replies come after this function has
// returned.
template <class SetUpCard>
void LoadAndOpenCard(Ref<Object> asker, int userId, Action onFail, SetUpCard setUp) {
    using foundation::ServiceLocator;
    const Action fail = [=] {
        // Comes before the check of the asker, so the overlay goes away even if the asker is gone.
        data::Overlay().StopShowingLoadingOverlay();
        if (!asker) return;
        // The caller's own handler replaces the standard message; the two are not combined.
        onFail ? onFail() : void(data::OpenMessagePopup().Setup("خطا", "خطا در دریافت اطلاعات"));
    };
    const auto loadOwned = [=](const Popup_Profile::OtherPlayer& player) {
        const auto loadAll = [=](const OwnedAchievements& owned) {
            const auto open = [=](const AllAchievements& all) {
                data::Overlay().StopShowingLoadingOverlay();
                // Without the asker no card opens, although the data has arrived.
                auto* card = asker ? foundation::Popups().OpenPopup<Popup_Profile>() : nullptr;
                if (card) setUp(*card, player, owned, all);
            };
            ServiceLocator::Find<AchievementManager>().GetAllAchievement(open, fail, false);
        };
        ServiceLocator::Find<AchievementManager>().GetOtherUserAchivementRequest(userId, loadAll, fail, false);
    };
    data::Overlay().StartShowingLoadingOverlay();
    ServiceLocator::Find<server::UserAccountManager>().GetOtherUserProfile(loadOwned, fail, ToText(userId), false);
}

}  // namespace

void OpenOtherProfile(Ref<Object> asker, int userId, FriendActions actions, Action onFail) {
    LoadAndOpenCard(asker, userId, onFail,
                    [=](Popup_Profile& card, const auto& player, const auto& owned, const auto& all) {
                        card.Setup(player, owned, all, actions == FriendActions::Shown);
                    });
}

void OpenOtherProfile(Ref<Object> asker, int userId, social::socialTabItemType rowKind) {
    // No failure handler is passed, so a failed load shows the standard message.
    LoadAndOpenCard(asker, userId, {},
                    [=](Popup_Profile& card, const auto& player, const auto& owned, const auto& all) {
                        card.Setup(player, nullptr, rowKind, owned, all);
                    });
}

}  // namespace dezaz::meta
