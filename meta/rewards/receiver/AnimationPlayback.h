#pragma once

#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/tween/Tween.h"

namespace dezaz::meta::rewards {

// Plays the steps of one presentation, so that they can all be hurried or called off. Neither is ever undone.
class AnimationPlayback final : public Object {
public:
    explicit AnimationPlayback(float fastForwardTimeScale) : fastForwardTimeScale_(fastForwardTimeScale) {}

    // Throws Cancelled after a Cancel. A tween that somebody else kills counts as finished.
    Task<> PlayAsync(Tween tween);
    void RequestFastForward();
    void Cancel();
    void ThrowIfCancelled() const;
    bool IsFastForwarded() const { return isFastForwarded_; }

    Signal<> FastForwardRequested;

private:
    float fastForwardTimeScale_;
    std::vector<Tween> playing_;
    bool isFastForwarded_ = false;
    bool isCancelled_ = false;
};

}  // namespace dezaz::meta::rewards
