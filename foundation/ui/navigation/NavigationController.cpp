/*
 * Keeps the bar's selection and the strip of pages in step. Button presses and navigation events
 * both end in NavigateToPage, which switches the lit button, sends the strip on its way and
 * announces the page; ChangePageEvent alone goes straight to the strip. Entering the clan page
 * also fetches clan data behind the loading overlay, one request at a time.
 */
#include "foundation/ui/navigation/NavigationController.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/NavigationItemPresenter.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "social/clans/ClanActivationService.h"
#include "social/clans/ClanDataGetterRequesterService.h"
#include "social/hub/SocialPageController.h"

namespace dezaz::foundation {
namespace {

bool AreClansActive() {
    // A missing service counts as inactive clans.
    const auto* activation = ServiceLocator::TryFind<social::ClanActivationService>();
    return activation && activation->IsActive();
}

}  // namespace

REFLECT(NavigationController, pageHolderRefrence, navItems)

void NavigationController::OnCreated() {
    // First, since the home page may ask for another page while it prepares.
    Events().Register(this);
    if (AreClansActive()) ItemOf(GamePages::CLAN).SetActive(true);
    NavigateToPage(GamePages::HOME);
}

NavigationItemPresenter& NavigationController::ItemOf(GamePages page) const {
    // The items must stand in the order of GamePages: SHOP is 0, HOME 2, CLAN 3. With five
    // buttons, MATCHMAKINGINDEX, which is 5, fails the check.
    const auto index = static_cast<size_t>(page);
    Expect(index < navItems.size(), "The bar has no button for {}", EnumName(page));
    return *navItems[index];
}

void NavigationController::OnNavItemPressed(GamePages page) {
    // Only presses are dropped while the strip is locked. Events call NavigateToPage directly and
    // replace a change under way.
    if (!pageHolderRefrence->IsNavigationLocked() && page != currentlySelectedNavItemId_) NavigateToPage(page);
}

void NavigationController::NavigateToPage(GamePages page, Section targetSectionType) {
    // Looked up first, so a page without a button fails before the selection has changed.
    NavigationItemPresenter& item = ItemOf(page);
    // The old button goes dark before the new one lights up. In the other order, navigating to the
    // selected page, as OnCreated does with HOME, would leave its button dark.
    ItemOf(std::exchange(currentlySelectedNavItemId_, page)).MakeThisItemDeactive();
    item.MakeThisItemActive();
    pageHolderRefrence->NavigateToPage(static_cast<int>(page), std::move(targetSectionType));
    if (page == GamePages::CLAN) RequestClanData();
    if (page == GamePages::SOCIAL) {
        if (auto* socialPage = Scene::Find<social::SocialPageController>()) socialPage->OnSelectorBar(0);
    }
    Events().Propagate(PageChangedEvent(page), this);
}

void NavigationController::RequestClanData() {
    auto* requester = ServiceLocator::TryFind<social::ClanDataGetterRequesterService>();
    // The flag keeps a quick return to the clan page from sending a second request while the first
    // is unanswered.
    if (clanDataRequestInFlight_ || !AreClansActive() || !requester) return;
    clanDataRequestInFlight_ = true;
    data::Overlay().StartShowingLoadingOverlay();
    // The overlay outlives this scene, and must be lowered even then.
    const Action finish = [clearFlag = Bind(this, [this] { clanDataRequestInFlight_ = false; })]() mutable {
        clearFlag();
        data::Overlay().StopShowingLoadingOverlay();
    };
    requester->SendClanDataRequest(finish, finish);
}

void NavigationController::OnEvent(const GameEvent& event, Object*) {
    if (const auto* toShop = event.As<GoToShopEvent>()) {
        NavigateToPage(GamePages::SHOP, toShop->targetSection);
    } else if (event.Is<GoToLeaderboardEvent>()) {
        NavigateToPage(GamePages::LEADERBOARD);
    } else if (event.Is<GoToHomeEvent>() || event.Is<ReturnToHomeEvent>()) {
        NavigateToPage(GamePages::HOME);
    } else if (const auto* change = event.As<ChangePageEvent>()) {
        // Indices 0 to 4 keep the HUD and the bar on screen, 5 and above hide them.
        const bool hasButton = change->targetIndex < static_cast<int>(GamePages::MATCHMAKINGINDEX);
        pageHolderRefrence->ProcessCurrentPageThenNavigateToPageOfIndex(change->targetIndex, hasButton);
    }
}

}  // namespace dezaz::foundation
