/*
 * Opens the player's profile after two requests in a row, first for his own achievements and then
 * for the full list. The nested callbacks carry the stored summary and the first reply along to
 * the last step, which fills the popup and runs onOpened. One overlay covers both requests, and
 * each way out lowers it.
 */
#include "meta/menu/OwnProfile.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/achievements/AchievementManager.h"
#include "meta/profile/Popup_Profile.h"
#include "server/account/OtherUserProfileDataStructure.h"

namespace dezaz::meta {
namespace {

// The values are matched by position, so their order must follow the fields of
// ProfileDataStructure.
server::ProfileDataStructure StoredProfileSummary() {
    using namespace data;
    return {Field<AvatarID>().value,
            Field<ProfileName>().value,
            ToText(Field<LevelCount>().value),
            "2354",
            ToText(Field<CupCount>().value),
            ToText(Field<PlayerWinsAsDezaz>().value),
            ToText(Field<PlayerWinsAsCity>().value),
            ToText(Field<PlayerWinsAsKestrune>().value)};
}

}  // namespace

void OpenOwnProfile(Ref<Object> asker, Action onOpened) {
    const Action fail = [asker] {
        // Lowered before the asker is checked, or the overlay would stay up when the asker is
        // gone.
        data::Overlay().StopShowingLoadingOverlay();
        if (!asker) return;
        data::OpenMessagePopup().Setup(data::DialogTexts::title_ReferralRequestError,
                                       data::DialogTexts::message_ReferralRequestError);
    };
    // The summary is taken when the profile is asked for, so changes during loading do not show in
    // it.
    const auto loadAll = [=, summary = StoredProfileSummary()](const meta::OwnedAchievements& owned) {
        const auto open = [=](const meta::AllAchievements& all) {
            data::Overlay().StopShowingLoadingOverlay();
            auto* view = asker ? foundation::Popups().OpenPopup<meta::Popup_Profile>() : nullptr;
            if (!view) return;
            view->Setup(summary, owned, all);
            // Runs only after Setup; a failure, a missing asker or a popup that did not open skips
            // it.
            Call(onOpened);
        };
        foundation::ServiceLocator::Find<meta::AchievementManager>().GetAllAchievement(open, fail, false);
    };
    const int id = data::OwnPlayerId();
    // An id of 0 sends no request and goes straight to the error message.
    if (id == 0) return fail();
    data::Overlay().StartShowingLoadingOverlay();
    foundation::ServiceLocator::Find<meta::AchievementManager>().GetOtherUserAchivementRequest(id, loadAll, fail,
                                                                                               false);
}

}  // namespace dezaz::meta
