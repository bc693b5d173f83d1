/*
 * Gathers what the main menu may pop up. QueueMainMenuPopups queues the rating popup if it is due,
 * asks for the reward packages, queues the mail and ban step, and then turns to the server's
 * messages and the daily reward. The entries queued here each carry their own value from
 * popup_priorities.
 */
#include "classic/reports/ReportManager.h"
#include "data/analytics/rating/Popup_RateApp.h"
#include "data/analytics/rating/RateAppHandler.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/StartupPopups.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "meta/inbox/InboxManager.h"
#include "meta/rewards/daily/DailyRewardService.h"
#include "meta/rewards/packages/PackageClaimerService.h"
#include "meta/rewards/packages/Popup_ClaimPackage.h"

namespace dezaz::foundation {
namespace {

void ShowRatePopupIfNeeded() {
    if (!ServiceLocator::Find<data::RateAppHandler>().MustShowRatePopup()) return;
    Popups().EnqueuePopup<data::Popup_RateApp>(popup_priorities::rating,
                                               [](data::Popup_RateApp& popup) { popup.Setup(); });
}

void OnGetRewardPackagesComplete() {
    // The callback gets no arguments, so the packages are read back from the service that was
    // asked to fetch them.
    const auto packages = ServiceLocator::Find<meta::PackageClaimerService>().GetAllUnclaimedPackages();
    if (packages.empty()) return;
    // The packages are captured by value, since the setup callback may run after this function has
    // returned.
    Popups().EnqueuePopup<meta::Popup_ClaimPackage>(
        popup_priorities::rewardPackages, [packages](meta::Popup_ClaimPackage& popup) { popup.Setup(packages); });
}

// onDone passes through two steps: the inbox manager receives showBan as its continuation, and
// showBan runs onDone after the ban call. Dropping either step would leave onDone uncalled.
void ShowMandatoryMailsThenBan(const Action& onDone) {
    const Action showBan = [onDone] {
        ServiceLocator::Find<classic::ReportManager>().ShowBanPopupIFHasNotShowedYet();
        onDone();
    };
    ServiceLocator::Find<meta::InboxManager>().ShowMailPopupIFIsThereMandetory(showBan);
}

}  // namespace

void ClientWiring::QueueMainMenuPopups() {
    ShowRatePopupIfNeeded();
    ServiceLocator::Find<meta::PackageClaimerService>().GetRewardPackages(OnGetRewardPackagesComplete, {});
    Popups().EnqueueAction(popup_priorities::mailAndBan, ShowMandatoryMailsThenBan);
    DisplayPopupsFor(MessagePopupFromServerPlace::MainMenu, {});
    ServiceLocator::Find<meta::DailyRewardService>().ShouldShowDailyReward();
}

}  // namespace dezaz::foundation
