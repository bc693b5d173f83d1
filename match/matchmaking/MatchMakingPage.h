#pragma once

#include "engine/base/Signal.h"
#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {
class SearchPanel;
}

namespace dezaz::match {

// The menu's page on which the player waits for a server-run match. Only its button leads away, not the back key.
class MatchMakingPage final : public foundation::SinglePageController {
public:
    // Slides in and starts the wait anew.
    void Present();
    // Stops the timer and brings the menu's music back.
    void EndWaiting();
    void PresentLeaveMatchmakingButton(bool isShown);
    void UpdateInPoolPlayers(std::size_t count);
    // A game master does not hear who joins, so his seats fill by themselves.
    void ContinueFillingPoolPlayers(std::size_t count);
    void StopFillingPoolPlayers();

    void OpenPopupToNavigateMeta();
    Signal<> leaveConfirmed;

    void PrepareState(Action onPrepared) override { onPrepared(); }
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override {}

private:
    REFLECTED(MatchMakingPage)

    void OnApplicationPause(bool paused) override;
    void OnDestroyed() override;
    void Leave();
    Routine RunTimer();
    Routine FillWithMadeUpPlayers(int count);

    Ref<meta::SearchPanel> panel;
    Ref<SceneObject> leaveMatchmakingButton;
    RoutineHandle timer_;
    RoutineHandle fill_;
    bool isWaiting_ = false;
};

}  // namespace dezaz::match
