#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Badge;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanDetailPresentation;
class PagedListView;

// The player's own clan: its members, and for the leader the requests to join.
class Popup_ManageClan final : public foundation::BasePopup {
public:
    void Setup();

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
