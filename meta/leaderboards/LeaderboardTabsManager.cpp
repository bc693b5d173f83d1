/*
 * Runs the leaderboard page: entering it asks for the boards and, where the supporters have a tab,
 * starts that as well; leaving it drops the focus. The two sides put each other away. The
 * supporters get a callback that disables the boards' UI, and SupporterTabDisableUI hides the
 * supporters.
 */
#include "meta/leaderboards/LeaderboardTabsManager.h"

#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/leaderboards/LeaderboardPanelController.h"
#include "meta/supporters/AdvanceSupporterServices.h"

namespace dezaz::meta {

REFLECT(LeaderboardTabsManager, Base(foundation::SinglePageController), leaderboardPanelController,
        Optional(supportersPageController))

void LeaderboardTabsManager::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    leaderboardPanelController->GetLeaderboardTypes();
    // By the contract of Initialize the callback runs at once, so the boards' UI is disabled
    // within this call and the page opens on the supporters.
    if (IsSupporterTabActive())
        supportersPageController->Initialize(Bind(this, &LeaderboardTabsManager::LeaderboardTypeTabDisableAllUI));
    foundation::Events().Propagate(foundation::micro_events::VisitLeaderboardPage(), this);
    // Called in the same pass and not from a callback of the boards or supporters, so the page
    // does not wait on either.
    Call(onPrepared);
}

void LeaderboardTabsManager::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    Call(onFinished);
}

void LeaderboardTabsManager::OnBackButtonPressed() {
    foundation::Events().Propagate(foundation::GoToHomeEvent(), this);
}

bool LeaderboardTabsManager::IsSupporterTabActive() const {
    // The optional reference is tested first, so a page without supporters does not look the
    // service up.
    return supportersPageController && foundation::ServiceLocator::Find<AdvanceSupporterActivationService>().IsActive();
}

void LeaderboardTabsManager::LeaderboardTypeTabDisableAllUI() {
    leaderboardPanelController->LeaderboardTypeTabDisableAllUI();
    // Whatever kept the supporters away most likely kept the boards away too.
    leaderboardPanelController->GetFailedLeaderboardTypes();
}

void LeaderboardTabsManager::SupporterTabDisableUI() {
    if (IsSupporterTabActive()) RunLoggingFailure([this] { supportersPageController->Hide(); });
}

}  // namespace dezaz::meta
