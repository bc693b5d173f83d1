#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/navigation/GamePages.h"
#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::foundation {

class NavigationItemPresenter;
class PagesHolderAndNavigator;

// Changes the page for the bar's buttons and for the events of PageEvents.h. It goes to the home page as it is
// created, so it stands after the pages and the bar in its scene.
class NavigationController final : public Component, public EventListener {
public:
    void NavigateToPage(GamePages page, Section targetSectionType = {});
    void OnNavItemPressed(GamePages page);
    void OnEvent(const GameEvent& event, Object* sender) override;

private:
    REFLECTED(NavigationController)

    void OnCreated() override;
    NavigationItemPresenter& ItemOf(GamePages page) const;
    void RequestClanData();

    Ref<PagesHolderAndNavigator> pageHolderRefrence;
    std::vector<Ref<NavigationItemPresenter>> navItems;
    GamePages currentlySelectedNavItemId_ = GamePages::HOME;
    bool clanDataRequestInFlight_ = false;
};

}  // namespace dezaz::foundation
