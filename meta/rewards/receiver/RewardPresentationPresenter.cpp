/*
 * Runs one reward presentation from opening the overlay to its end phase: intro, a wait for the
 * player, the transfer of the rewards in order of id, then cleanup. The view animates, the session
 * holds phase and playback, and the notifiers hear about the steps. A cancel or an error travels
 * up as an exception, which OutcomeOf turns into a phase.
 */
#include "meta/rewards/receiver/RewardPresentationPresenter.h"

#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"
#include "meta/rewards/receiver/UnityRewardPresentationRootView.h"
#include "meta/rewards/receiver/UnityRewardPresentationView.h"

namespace dezaz::meta::rewards {

namespace {

// Returns a phase instead of throwing, so that RunAsync can go on to the cleanup after a cancel or
// failure.
Task<RewardPresentationPhase> OutcomeOf(Task<> work) {
    try {
        co_await work;
        co_return RewardPresentationPhase::Completed;
    } catch (const Cancelled&) {
        co_return RewardPresentationPhase::Cancelled;
    } catch (const std::exception& failure) {
        Log::Error("[RewardReceiver] The presentation failed: {}", failure.what());
        co_return RewardPresentationPhase::Faulted;
    }
}

}  // namespace

// view_ and notifiers_ are built from the members, as the parameters have been moved from;
// session_ and config_ must be declared ahead of them.
RewardPresentationPresenter::RewardPresentationPresenter(std::shared_ptr<RewardPresentationSession> session,
                                                         std::shared_ptr<const RewardReceiverServiceConfig> config)
    : session_(std::move(session)),
      config_(std::move(config)),
      view_(std::make_shared<UnityRewardPresentationView>(session_, config_)),
      notifiers_(MakeRewardPresentationNotifiers(session_->Entries(), *config_)) {}

Task<> RewardPresentationPresenter::RunAsync() {
    RewardPresentationPhase outcome = co_await OutcomeOf(RunPhases());
    Notify(RewardPresentationStep::PresentationEnded);
    const RewardPresentationPhase cleanup = co_await OutcomeOf(view_->CleanupAsync());
    // Cleanup can only worsen a good result: Completed with a cancelled cleanup becomes Cancelled,
    // while Faulted stays Faulted.
    if (outcome == RewardPresentationPhase::Completed) outcome = cleanup;
    if (outcome == RewardPresentationPhase::Completed) Notify(RewardPresentationStep::OutroCompleted);
    session_->EnterPhase(outcome);
}

Task<> RewardPresentationPresenter::RunPhases() {
    UnityRewardPresentationRootView& overlay = view_->OpenOverlay();
    // Connected before the first wait, so that a tap during the intro already reaches the session.
    overlay.Tapped.Connect(session_.get(), &RewardPresentationSession::Interact);
    overlay.Lost.Connect(this, [this] { OverlayLost.Emit(); });
    session_->Playback().FastForwardRequested.Connect(this,
                                                      [this] { Notify(RewardPresentationStep::FastForwardStarted); });

    Notify(RewardPresentationStep::PresentationStarted);
    session_->EnterPhase(RewardPresentationPhase::Intro);
    co_await view_->ShowIntroAsync();
    Notify(RewardPresentationStep::IntroCompleted);

    session_->EnterPhase(RewardPresentationPhase::AwaitInteraction);
    co_await session_->WaitForInteraction();

    session_->EnterPhase(RewardPresentationPhase::Transfer);
    for (RewardInstanceId id = 0; id < session_->Entries().size(); ++id) co_await Transfer(id);
    // Transfer only collects the settling tasks, so that the next reward need not wait for them;
    // the step ends when all are done.
    co_await WhenAll(settles_);
    Notify(RewardPresentationStep::TransferCompleted);
    session_->EnterPhase(RewardPresentationPhase::Outro);
}

Task<> RewardPresentationPresenter::Transfer(RewardInstanceId id) {
    using enum RewardPresentationStep;
    // Stops before the next reward is announced if a cancel came in between.
    session_->Playback().ThrowIfCancelled();
    Notify(RewardCentering, id);
    co_await view_->MoveToCenterAsync(id);
    Notify(RewardCentered, id);
    co_await view_->EmphasizeAsync(id);
    Notify(RewardEmphasized, id);
    Notify(RewardDeparting, id);
    const bool hasArrived = co_await view_->DepartAsync(id);
    Notify(hasArrived ? RewardArrived : RewardHidden, id);
    settles_.push_back(view_->SettleAsync(id, hasArrived));
}

void RewardPresentationPresenter::Notify(RewardPresentationStep step, RewardInstanceId id) {
    // Wrapped one by one, so that a failing notifier does not keep the step from the rest.
    for (const auto& notifier : notifiers_) RunLoggingFailure([&] { notifier->OnStep(step, id); });
}

}  // namespace dezaz::meta::rewards
