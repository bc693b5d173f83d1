#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/reflect/Enum.h"

namespace dezaz {

// clang-format off
enum class Ease {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    InFlash, OutFlash, InOutFlash,
};
// clang-format on
REFLECT_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
             InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
             InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce,
             InOutBounce, InFlash, OutFlash, InOutFlash)

inline constexpr float defaultOvershoot = 1.70158f;

// Maps progress from 0 to 1. Only the back eases use the overshoot.
float Evaluate(Ease ease, float progress, float overshoot = defaultOvershoot);

// An authored ease: a smooth line through (time, value) keys in order of time. Without keys it is linear.
struct Curve {
    std::vector<Vec2> keys;

    float Evaluate(float time) const;
};

// The point at t from 0 to 1 of the Catmull-Rom line through the points, of which there is at least one.
Vec2 PointOnPath(const std::vector<Vec2>& points, float t);

}  // namespace dezaz
