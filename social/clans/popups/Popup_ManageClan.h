#pragma once

#include "foundation/app/EventManager.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Badge;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanDetailPresentation;
class PagedListView;

// The player's own clan: its members, and for the leader the requests to join. Without a clan it closes.
class Popup_ManageClan final : public foundation::BasePopup, public foundation::EventListener {
public:
    void Setup();
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(Popup_ManageClan)

    void ShowClan();
    void ShowRequestsTab(bool isShown);
    void OpenEditClanPopup();
    void AskToLeave();
    void OnClickInfo();

    Ref<SceneObject> tabs, detailPane, requestsPane, settingsButton;
    Ref<ClanDetailPresentation> detail;
    Ref<PagedListView> requests;
    Ref<Badge> requestsBadge;
};

// Asks the last member whether the clan is to end with his leaving.
class Popup_LeaderLeaveClanMessage final : public foundation::BasePopup {
private:
    REFLECTED(Popup_LeaderLeaveClanMessage)

    void Disband();
};

}  // namespace dezaz::social::clans
