/*
 * Turns taps, cancels and phase changes into promises that wake whoever awaits the session.
 */
#include "meta/rewards/receiver/RewardPresentationSession.h"

namespace dezaz::meta::rewards {

void RewardPresentationSession::Interact() {
    if (phase_ == RewardPresentationPhase::AwaitInteraction) interactionGate_.Resolve();
    if (phase_ == RewardPresentationPhase::Transfer) playback_.RequestFastForward();
}

void RewardPresentationSession::Cancel() {
    if (IsCompleted()) return;
    playback_.Cancel();
    interactionGate_.Cancel();
    // A session still queued may have no presenter to end it, so it ends here.
    if (phase_ == RewardPresentationPhase::Queued) EnterPhase(RewardPresentationPhase::Cancelled);
}

void RewardPresentationSession::EnterPhase(RewardPresentationPhase phase) {
    if (IsCompleted()) return;
    phase_ = phase;
    // Resolved after phase_ is set, so a resumed waiter sees the final phase.
    if (IsCompleted()) completion_.Resolve(phase);
}

}  // namespace dezaz::meta::rewards
