#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::meta {

class BoardTab;
class LeaderboardTabsManager;
class SupporterTabContentController;

// The tab of the support packages, and their list. It begins when a scene calls Setup; the menu has the banners
// instead.
class SupporterPanelController final : public Component {
public:
    void Setup();
    void GetSupporterData();
    // Opens the popup in which the player fills his unused package, if he has one.
    void OfferOwnPackage();

private:
    REFLECTED(SupporterPanelController)

    void CreateTabAndContent();
    void SupporterTabEnableUI();

    Template supporterTabPrefab, supporterTabContent;
    Ref<SceneObject> supporterTabParent;
    // Only where the tab stands among the boards'.
    Ref<LeaderboardTabsManager> leaderboardTabsManager;

    Ref<BoardTab> supporterTab_;
    Ref<SupporterTabContentController> supporterContent_;
};

}  // namespace dezaz::meta
