/*
 * Sets the fill and colour of both rings from one share of the time, where 1 gives startColor and
 * 0 gives endColor.
 */
#include "match/board/views/CountdownRing.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/TimerRing.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(CountdownRing, timer, timerGlow, startColor, endColor)

float CountdownRing::Remaining() const {
    return timer->FillAmount();
}

void CountdownRing::SetRemaining(float share) {
    const Color color = Lerp(endColor, startColor, Clamp01(share));
    for (TimerRing* ring : {timer.Get(), timerGlow.Get()}) {
        ring->SetFillAmount(share);
        // Each ring keeps its own alpha, so the glow can stay fainter.
        ring->SetColor(color.WithAlpha(ring->Alpha()));
    }
}

}  // namespace dezaz::match
