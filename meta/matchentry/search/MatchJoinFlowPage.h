#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {

class MatchJoinFlowHandlerService;
class SearchPanel;
struct SearchListener;

// Shown while a classic match is searched; opening it starts the search. The seats that fill are make-believe, since
// the matchmaker tells nothing until the table is full.
class MatchJoinFlowPage : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;

    void BackButtonPressed();

protected:
    virtual MatchJoinFlowHandlerService& Flow() const;
    virtual void StartSearch(SearchListener listener);

private:
    REFLECTED(MatchJoinFlowPage)

    void OnApplicationPause(bool paused) override;

    Routine CountSeconds();
    void OnMatchFindSuccessfully();
    void OnMatchFindFail(const std::string& source);
    void DisableBackButton();
    void CancelTheFlowBecauseMatchmakingTookTooLong();
    void Cancel();
    void ReturnHome();

    Ref<SearchPanel> panel;
    Ref<SceneObject> backButton;
};

// The same for a match with a game master.
class GodModeMatchJoinFlowPage final : public MatchJoinFlowPage {
    MatchJoinFlowHandlerService& Flow() const override;
    void StartSearch(SearchListener listener) override;
};

}  // namespace dezaz::meta
