/*
 * Switches the main menu's pages and keeps the lit button of the bar in step. Presses are filtered
 * in OnNavItemPressed, while the shop, leaderboard and home events go straight to NavigateToPage;
 * ChangePageEvent is left to the page holder. NavigateToPage ends by raising PageChangedEvent,
 * which tells the header whether to show its inbox button.
 */
#include "meta/menu/NavigationController.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "meta/menu/NavigationItemPresenter.h"
#include "social/clans/ClanDataGetterRequesterService.h"
#include "social/hub/page/SocialPageController.h"

namespace dezaz::meta {

REFLECT(NavigationController, pageHolderRefrence, navItems)

void NavigationController::OnCreated() {
    // First, since the home page may ask for another page while it prepares.
    foundation::Events().Register(this);
    if (data::AreClansActive()) ItemOf(foundation::GamePages::CLAN).SetActive(true);
    NavigateToPage(foundation::GamePages::HOME);
}

// The page's enum value is the index into navItems, so the list must keep the order of GamePages.
NavigationItemPresenter& NavigationController::ItemOf(foundation::GamePages page) const {
    const auto index = static_cast<size_t>(page);
    Expect(index < navItems.size(), "The bar has no button for {}", EnumName(page));
    return *navItems[index];
}

void NavigationController::OnNavItemPressed(foundation::GamePages page) {
    if (!pageHolderRefrence->IsNavigationLocked() && page != currentlySelectedNavItemId_) NavigateToPage(page);
}

void NavigationController::NavigateToPage(foundation::GamePages page, foundation::Section targetSectionType) {
    // Looked up first, so that a page without a button is caught before the selection changes.
    NavigationItemPresenter& item = ItemOf(page);
    // The old item is put out before the new one is lit. On the first call both are HOME, and the
    // other order would leave that button dark.
    ItemOf(std::exchange(currentlySelectedNavItemId_, page)).MakeThisItemDeactive();
    item.MakeThisItemActive();
    pageHolderRefrence->NavigateToPage(static_cast<int>(page), std::move(targetSectionType));
    if (page == foundation::GamePages::CLAN) RequestClanData();
    if (page == foundation::GamePages::SOCIAL) {
        // Each visit puts the social page back on selector 0, if the page is in the scene.
        if (auto* socialPage = Scene::Find<social::SocialPageController>()) socialPage->OnSelectorBar(0);
    }
    foundation::Events().Propagate(foundation::PageChangedEvent(page), this);
}

void NavigationController::RequestClanData() {
    // Coming back to the clan page while a request runs neither sends a second one nor raises the
    // overlay again.
    if (clanDataRequestInFlight_ || !data::AreClansActive()) return;
    clanDataRequestInFlight_ = true;
    data::Overlay().StartShowingLoadingOverlay();
    // The overlay outlives this scene, and must be lowered even then.
    const Action finish = [clearFlag = Bind(this, [this] { clanDataRequestInFlight_ = false; })]() mutable {
        clearFlag();
        data::Overlay().StopShowingLoadingOverlay();
    };
    // Success and failure share finish, so the flag and the overlay are cleared either way.
    foundation::ServiceLocator::Find<social::ClanDataGetterRequesterService>().SendClanDataRequest(finish, finish);
}

void NavigationController::OnEvent(const foundation::GameEvent& event, Object*) {
    if (const auto* toShop = event.As<foundation::GoToShopEvent>()) {
        NavigateToPage(foundation::GamePages::SHOP, toShop->targetSection);
    } else if (event.Is<foundation::GoToLeaderboardEvent>()) {
        NavigateToPage(foundation::GamePages::LEADERBOARD);
    } else if (event.Is<foundation::GoToHomeEvent>() || event.Is<foundation::ReturnToHomeEvent>()) {
        NavigateToPage(foundation::GamePages::HOME);
    } else if (const auto* change = event.As<foundation::ChangePageEvent>()) {
        // Indexes below MATCHMAKINGINDEX count as pages with a button in the bar.
        const bool hasButton = change->targetIndex < static_cast<int>(foundation::GamePages::MATCHMAKINGINDEX);
        pageHolderRefrence->ProcessCurrentPageThenNavigateToPageOfIndex(change->targetIndex, hasButton);
    }
}

}  // namespace dezaz::meta
