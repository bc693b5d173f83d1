/*
 * Runs the room tour as a cursor over a fixed list of steps. Screens report contexts, targets and
 * clicks; these lead to ShowNextAvailableStep, which looks forward for a step of the current
 * context, or to Advance, which leaves the shown step behind. current_ points at the shown step,
 * and nextIndex_ keeps the place while none is shown. A first run saves each new step to the
 * device, while a replay shows steps without recording them.
 */
#include "rooms/tutorial/RoomTutorialService.h"

#include <algorithm>

#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "rooms/tutorial/RoomTutorialTargetRegistry.h"

namespace dezaz::rooms {
namespace {

// Steps whose end takes the player to another screen that does not report itself.
struct TourMove {
    RoomTutorialStepId after;
    RoomTutorialContext to;
};

constexpr TourMove tourMoves[] = {
    {RoomTutorialStepId::Requests, RoomTutorialContext::Lobby},
    {RoomTutorialStepId::PlayerManagement, RoomTutorialContext::Inspector},
    {RoomTutorialStepId::RoomSettingsExit, RoomTutorialContext::Lobby},
    {RoomTutorialStepId::GodPlayerEntry, RoomTutorialContext::PlayerAction},
    {RoomTutorialStepId::DemoteGod, RoomTutorialContext::Lobby},
};

}  // namespace

RoomTutorialService& Tutorial() {
    return Global<RoomTutorialService>();
}

RoomTutorialService::RoomTutorialService(const RoomTutorialStepsConfig& config)
    : version_(config.version), steps_(config.GetSteps()) {}

void RoomTutorialService::TryStartFirstRun() {
    LoadProgress();
    using enum RoomTutorialProgressState;
    if (progress_.State == Skipped || progress_.State == Completed) return;
    isRunning_ = true;
    isReplay_ = false;
    const auto reached = std::ranges::find(steps_, progress_.CurrentStepId, &RoomTutorialStep::Id);
    // A saved step that is no longer in the list sends the player back to the first one.
    nextIndex_ = reached == steps_.end() ? 0 : reached - steps_.begin();
    SaveProgress(InProgress);
    ShowNextAvailableStep(StartIndex());
}

void RoomTutorialService::StartReplay() {
    LoadProgress();
    isRunning_ = isReplay_ = true;
    current_ = nullptr;
    nextIndex_ = 0;
    ShowNextAvailableStep(0);
}

void RoomTutorialService::NotifyContext(RoomTutorialContext context) {
    // Relies on the order of the enum: each context from Lobby on counts as inside a room.
    const bool isInsideRoom = context >= RoomTutorialContext::Lobby;
    if (isInsideRoom && !isInTutorialRoom_) context = RoomTutorialContext::None;
    if (!isInsideRoom) isInTutorialRoom_ = false;
    if (context == context_) return;
    // A first run waits for the player to come back, but nobody expects a replay then.
    if (context == RoomTutorialContext::None && isReplay_) isRunning_ = false;
    SetContext(context);
    ShowNextAvailableStep(StartIndex());
    // Outside the tour's room a step must not stay over a screen that it does not explain.
    if (current_ && current_->Context != context_ && !isInTutorialRoom_) HideStep();
}

void RoomTutorialService::NotifyTargetReady(std::string_view targetKey) {
    if (!current_ || EqualsIgnoringCase(current_->TargetKey, targetKey)) ShowNextAvailableStep(StartIndex());
}

void RoomTutorialService::NotifyTargetLost(std::string_view targetKey) {
    if (current_ && EqualsIgnoringCase(current_->TargetKey, targetKey)) currentStepTargetWasReady_ = false;
}

void RoomTutorialService::NotifyAction(RoomTutorialStepId id) {
    if (IsAt(id) && current_->WaitsForClick()) Advance();
}

void RoomTutorialService::Continue() {
    if (current_ && !current_->WaitsForClick()) Advance();
}

bool RoomTutorialService::TryAdvance(RoomTutorialStepId id) {
    if (!IsAt(id)) return false;
    current_->WaitsForClick() ? NotifyAction(id) : Continue();
    return true;
}

void RoomTutorialService::Skip() {
    isRunning_ = false;
    HideStep();
    SaveProgress(RoomTutorialProgressState::Skipped);
    Skipped.Emit();
}

void RoomTutorialService::Complete() {
    isRunning_ = false;
    HideStep();
    // A replay that reaches the end leaves the saved progress alone.
    if (isReplay_) return;
    progress_.CurrentStepId = RoomTutorialStepId::None;
    SaveProgress(RoomTutorialProgressState::Completed);
}

void RoomTutorialService::LoadProgress() {
    progress_ = RoomTutorialProgress::Load();
    // Progress saved under a different version is replaced by a fresh start, even if it was
    // Skipped or Completed, so the tour can run again.
    if (progress_.Version == version_) return;
    progress_ = {.Version = version_};
    progress_.Save();
}

void RoomTutorialService::SaveProgress(RoomTutorialProgressState state) {
    progress_.State = state;
    progress_.Version = version_;
    progress_.Save();
    ProgressChanged.Emit(progress_);
}

void RoomTutorialService::SetContext(RoomTutorialContext context) {
    context_ = context;
    ContextChanged.Emit(context);
}

size_t RoomTutorialService::StartIndex() const {
    return current_ ? current_ - steps_.data() : nextIndex_;
}

void RoomTutorialService::ShowNextAvailableStep(size_t first) {
    if (!isRunning_) return;
    // Steps of other contexts are passed over: if the search starts at 3 and the next match is at
    // 5, nextIndex_ becomes 5. Without a match the tour stays running and waits for another
    // context.
    const auto step = std::ranges::find(steps_.begin() + first, steps_.end(), context_, &RoomTutorialStep::Context);
    // The step already on show is announced again only if its target was not ready before, or has
    // been lost since.
    if (step == steps_.end() || (&*step == current_ && currentStepTargetWasReady_)) return;

    const bool isNew = std::exchange(current_, &*step) != &*step;
    nextIndex_ = step - steps_.begin();
    currentStepTargetWasReady_ = step->TargetKey.empty() || RoomTutorialTargetRegistry::TryGet(step->TargetKey);
    if (isNew && !isReplay_) {
        progress_.CurrentStepId = step->Id;
        SaveProgress(RoomTutorialProgressState::InProgress);
    }
    StepShown.Emit(*step);
}

void RoomTutorialService::Advance() {
    const RoomTutorialStep& ended = *current_;
    // Must come before HideStep, which clears current_; after that StartIndex would return the old
    // nextIndex_, and the ended step would be shown again.
    nextIndex_ = StartIndex() + 1;
    HideStep();
    for (const TourMove& move : tourMoves) {
        // Moves only if the player is still in the ended step's context. SetContext is used
        // because NotifyContext would already look for the next step itself.
        if (move.after == ended.Id && context_ == ended.Context) SetContext(move.to);
    }
    // Steps may remain without one for the current context; then none is shown, but the tour is
    // not complete.
    if (nextIndex_ < steps_.size()) {
        ShowNextAvailableStep(StartIndex());
    } else {
        Complete();
    }
}

void RoomTutorialService::HideStep() {
    current_ = nullptr;
    StepHidden.Emit();
}

}  // namespace dezaz::rooms
