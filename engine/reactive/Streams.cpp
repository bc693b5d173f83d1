/*
 * Builds a counting stream on an endlessly repeating tween; each subscription has its own tween
 * and its own count from 0.
 */
#include "engine/reactive/Streams.h"

#include "engine/tween/Tweens.h"

namespace dezaz {

Observable<int> Streams::Interval(float seconds) {
    return Observable<int>([seconds](Observer<int> observer) {
        const auto tick = [observer, count = std::make_shared<int>()] { Call(observer.onNext, (*count)++); };
        const Tween clock = Tweens::Custom(nullptr, seconds, {}).SetLoops(Tween::endless).OnStepComplete(tick);
        // The tween never finishes by itself, so this is what ends the ticks.
        return Subscription([clock] { clock.Kill(); });
    });
}

}  // namespace dezaz
