#pragma once

#include "engine/async/Promise.h"
#include "meta/rewards/receiver/AnimationPlayback.h"
#include "meta/rewards/receiver/api/GrantedRewardsPresentation.h"

namespace dezaz::meta::rewards {

enum class RewardPresentationPhase { Queued, Intro, AwaitInteraction, Transfer, Outro, Completed, Cancelled, Faulted };

// One presentation, from the moment it is queued.
class RewardPresentationSession final : public Object {
public:
    RewardPresentationSession(RewardPresentationEntries entries, float fastForwardTimeScale)
        : entries_(std::move(entries)), playback_(fastForwardTimeScale) {}

    RewardPresentationPhase Phase() const { return phase_; }
    bool IsCompleted() const { return phase_ >= RewardPresentationPhase::Completed; }
    bool IsFastForwarded() const { return playback_.IsFastForwarded(); }
    // Completed, Cancelled or Faulted. After a fault the player may have seen nothing.
    Task<RewardPresentationPhase> Completion() const { return completion_.GetTask(); }
    // The first tap after the intro sends the rewards off, and the next hurries them.
    void Interact();
    void Cancel();

    // For the presenter. A final phase is never left.
    void EnterPhase(RewardPresentationPhase phase);
    Task<> WaitForInteraction() const { return interactionGate_.GetTask(); }
    const RewardPresentationEntries& Entries() const { return entries_; }
    AnimationPlayback& Playback() { return playback_; }

private:
    RewardPresentationEntries entries_;
    AnimationPlayback playback_;
    RewardPresentationPhase phase_ = RewardPresentationPhase::Queued;
    Promise<> interactionGate_;
    Promise<RewardPresentationPhase> completion_;
};

}  // namespace dezaz::meta::rewards
