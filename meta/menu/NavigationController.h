#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/navigation/GamePages.h"
#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::foundation {
class PagesHolderAndNavigator;
}

namespace dezaz::meta {

class NavigationItemPresenter;

// Changes the page for the bar's buttons and for the events of PageEvents.h. It goes to the home page as it is
// created, so it stands after the pages and the bar in its scene.
class NavigationController final : public Component, public foundation::EventListener {
public:
    void NavigateToPage(foundation::GamePages page, foundation::Section targetSectionType = {});
    void OnNavItemPressed(foundation::GamePages page);
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(NavigationController)

    void OnCreated() override;
    NavigationItemPresenter& ItemOf(foundation::GamePages page) const;
    void RequestClanData();

    Ref<foundation::PagesHolderAndNavigator> pageHolderRefrence;
    std::vector<Ref<NavigationItemPresenter>> navItems;
    foundation::GamePages currentlySelectedNavItemId_ = foundation::GamePages::HOME;
    bool clanDataRequestInFlight_ = false;
};

}  // namespace dezaz::meta
