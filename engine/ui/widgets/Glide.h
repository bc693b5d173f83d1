#pragma once

#include "engine/async/Routine.h"
#include "engine/base/Action.h"

namespace dezaz {

// The short motion with which a widget answers a touch. It runs in real time and is no tween, so that neither the
// time scale nor a screen that kills its tweens can leave a widget half way.
Routine Glide(float from, float to, Callback<float> apply);

}  // namespace dezaz
