#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "rooms/tutorial/RoomTutorialProgress.h"
#include "rooms/tutorial/RoomTutorialStepsConfig.h"

namespace dezaz::rooms {

// Walks the guided tour: one step at a time, each only on its own screen. Listeners may call back into it.
class RoomTutorialService final : public Object {
public:
    explicit RoomTutorialService(const RoomTutorialStepsConfig& config = RoomTutorialStepsConfig::LoadOrDefault());

    // Null between two steps.
    const RoomTutorialStep* CurrentStep() const { return current_; }
    bool IsAt(RoomTutorialStepId id) const { return current_ && current_->Id == id; }
    RoomTutorialContext CurrentContext() const { return context_; }
    bool IsRunning() const { return isRunning_; }
    bool IsReplay() const { return isReplay_; }
    bool IsInTutorialRoom() const { return isInTutorialRoom_; }

    // Starts or resumes the tour, unless the player has finished or skipped it.
    void TryStartFirstRun();
    // From the beginning, and without storing how far it has come.
    void StartReplay();

    // The lobby and its panels count only after EnterTutorialRoom. In any other room they make the tour step aside,
    // so screens may report themselves without asking where they are.
    void NotifyContext(RoomTutorialContext context);
    void EnterTutorialRoom() { isInTutorialRoom_ = true; }
    void NotifyTargetReady(std::string_view targetKey);
    void NotifyTargetLost(std::string_view targetKey);
    // Ends that step if it is shown and waits for its target.
    void NotifyAction(RoomTutorialStepId id);
    // Ends a step that does not wait for its target.
    void Continue();
    // Ends that step however it waits, and says whether it was shown.
    bool TryAdvance(RoomTutorialStepId id);
    void Skip();
    void Complete();

    Signal<const RoomTutorialStep&> StepShown;
    Signal<> StepHidden;
    Signal<> Skipped;
    Signal<const RoomTutorialProgress&> ProgressChanged;
    Signal<RoomTutorialContext> ContextChanged;

private:
    void LoadProgress();
    void SaveProgress(RoomTutorialProgressState state);
    void SetContext(RoomTutorialContext context);
    size_t StartIndex() const;
    void ShowNextAvailableStep(size_t first);
    void Advance();
    void HideStep();

    const int version_;
    const std::vector<RoomTutorialStep> steps_;
    RoomTutorialProgress progress_;
    const RoomTutorialStep* current_ = nullptr;
    // Where the search goes on while no step is shown.
    size_t nextIndex_ = 0;
    RoomTutorialContext context_ = RoomTutorialContext::None;
    bool currentStepTargetWasReady_ = false;
    bool isRunning_ = false;
    bool isReplay_ = false;
    bool isInTutorialRoom_ = false;
};

RoomTutorialService& Tutorial();

}  // namespace dezaz::rooms
