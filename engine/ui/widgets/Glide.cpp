/*
 * Eases a value to its target in 0.12 seconds, fast at first: with half the time left, a quarter
 * of the way remains.
 */
#include "engine/ui/widgets/Glide.h"

#include "engine/async/Waits.h"
#include "engine/base/Math.h"
#include "engine/loop/Time.h"

namespace dezaz {

Routine Glide(float from, float to, Callback<float> apply) {
    constexpr float seconds = 0.12f;
    for (float left = 1; left > 0 && from != to;) {
        co_await NextFrame();
        left = Clamp01(left - Time::RealDelta() / seconds);
        apply(Lerp(to, from, left * left));
    }
}

}  // namespace dezaz
