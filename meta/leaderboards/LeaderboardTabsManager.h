#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {

class LeaderboardPanelController;

// What the page needs of the supporters, who have a tab beside the boards.
class SupportersTab {
public:
    virtual ~SupportersTab() = default;
    // Brings their page to the front; the action runs now and whenever their tab is pressed.
    virtual void Initialize(Action onShown) = 0;
    virtual void Hide() = 0;
};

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
    Ref<SupportersTab> supportersPageController;
};

}  // namespace dezaz::meta
