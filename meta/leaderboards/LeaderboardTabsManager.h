/*
 * Declares the page that joins the boards' panel with the supporters' tab. It knows the supporters
 * through the SupportersTab interface alone, so it does not depend on the class behind it.
 */
#pragma once

#include "foundation/ui/navigation/SinglePageController.h"
#include "meta/leaderboards/api/SupportersTab.h"

namespace dezaz::meta {

class LeaderboardPanelController;

// The leaderboard page of the main menu.
class LeaderboardTabsManager final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;

    bool IsSupporterTabActive() const;
    void LeaderboardTypeTabDisableAllUI();
    void SupporterTabDisableUI();

private:
    REFLECTED(LeaderboardTabsManager)

    Ref<LeaderboardPanelController> leaderboardPanelController;
    // May be null, as it is optional in the reflection list; ask IsSupporterTabActive before using
    // it.
    Ref<SupportersTab> supportersPageController;
};

}  // namespace dezaz::meta
