#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class TimerRing;
}  // namespace dezaz

namespace dezaz::match {

// The ring around a seat's picture that empties with the player's time, and its glow.
class CountdownRing final : public Component {
public:
    float Remaining() const;
    void SetRemaining(float share);

private:
    REFLECTED(CountdownRing)
    Ref<TimerRing> timer;
    Ref<TimerRing> timerGlow;
    Color startColor;
    Color endColor;
};

}  // namespace dezaz::match
