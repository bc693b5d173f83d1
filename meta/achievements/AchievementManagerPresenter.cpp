/*
 * Builds the achievements page with two requests, one after the other. Load empties the page and
 * asks for all achievements; the reply makes one row per family, and only then does GetPlayerData
 * ask what the user holds and let the rows draw it. The order is fixed, since a row must exist and
 * know its family before it can show anything held.
 */
#include "meta/achievements/AchievementManagerPresenter.h"

#include <set>

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/achievements/AchievementBasePresenter.h"

namespace dezaz::meta {

namespace {

AchievementManager& Achievements() {
    return foundation::ServiceLocator::Find<AchievementManager>();
}

void ShowAchievementsError() {
    data::OpenMessagePopup().Setup(data::DialogTexts::title_ReferralRequestError,
                                   data::DialogTexts::message_ReferralRequestError);
}

}  // namespace

// Load is also registered as an operation, so it takes no arguments and reads the user from
// otherUserId_.
REFLECT(AchievementManagerPresenter, achievementBasePrefab, contentParent, state, Operation(Load))

void AchievementManagerPresenter::StartShowingAchievment(std::optional<int> otherUserId) {
    otherUserId_ = otherUserId;
    didWeShowErrorMessage_ = false;
    Load();
}

void AchievementManagerPresenter::Load() {
    // The references go together with the objects under contentParent, so that loading again does
    // not double the rows.
    rows_.clear();
    contentParent->DestroyChildren();
    const auto fail = [this] {
        state->ShowFailed();
        ShowAchievementsError();
    };
    Achievements().GetAllAchievement(Bind(this, &AchievementManagerPresenter::CreateAchivementBases), Bind(this, fail),
                                     true);
}

void AchievementManagerPresenter::CreateAchivementBases(const AllAchievements& all) {
    state->ShowLoaded(all->AllAchievementData.size());
    std::set<int> seen;
    for (const AchievementDataModel& level : all->AllAchievementData) {
        // Rows follow the first appearance of each family: levels of families 7, 7, 3 and 7 give a
        // row for 7 and then one for 3.
        if (!seen.insert(level.achievementBaseModel.Id).second) continue;
        rows_.push_back(Instantiate<AchievementBasePresenter>(achievementBasePrefab, contentParent));
        rows_.back()->Setup(level.achievementBaseModel, *all);
    }
    GetPlayerData();
}

void AchievementManagerPresenter::GetPlayerData() {
    // Generic because the two requests bring different models; the type picks the ShowHeld
    // overload.
    const auto show = Bind(this, [this](const auto& held) {
        for (const auto& row : rows_) row->ShowHeld(*held);
    });
    // Unlike a failure in Load, this leaves the state alone, so the disabled badges stay on the
    // page under the message.
    const Action fail = Bind(this, ShowAchievementsError);
    // Tests whether an id is present, not its value, so 0 would count as another user.
    otherUserId_ ? Achievements().GetOtherUserAchivementRequest(*otherUserId_, show, fail, true)
                 : Achievements().GetPlayerRawAchievementDataFromServer(show, fail, true);
}

void AchievementManagerPresenter::CreateErrorPopUp() {
    // Many failed pictures open one popup. StartShowingAchievment clears the flag, while Load by
    // itself does not.
    if (std::exchange(didWeShowErrorMessage_, true)) return;
    data::OpenMessagePopup().Setup("مشکل در بارگذاری", "بارگزاری صفحه افتخارات انجام نشد.\n دوباره تلاش کنید.");
}

}  // namespace dezaz::meta
