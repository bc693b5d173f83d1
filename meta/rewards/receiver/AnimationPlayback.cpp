/*
 * Tracks the tweens of one presentation, so that one call can speed up or kill them, including
 * tweens that are added later.
 */
#include "meta/rewards/receiver/AnimationPlayback.h"

#include <utility>

namespace dezaz::meta::rewards {

Task<> AnimationPlayback::PlayAsync(Tween tween) {
    if (isCancelled_) tween.Kill();
    if (isFastForwarded_) tween.SetTimeScale(fastForwardTimeScale_);
    playing_.push_back(tween);
    co_await tween.Ended();
    ThrowIfCancelled();
}

void AnimationPlayback::RequestFastForward() {
    if (std::exchange(isFastForwarded_, true)) return;
    for (const Tween& tween : playing_) tween.SetTimeScale(fastForwardTimeScale_);
    FastForwardRequested.Emit();
}

void AnimationPlayback::Cancel() {
    // Set before the kills, so that a PlayAsync resumed by one of them throws Cancelled.
    isCancelled_ = true;
    for (const Tween& tween : std::exchange(playing_, {})) tween.Kill();
}

void AnimationPlayback::ThrowIfCancelled() const {
    if (isCancelled_) throw Cancelled();
}

}  // namespace dezaz::meta::rewards
