/*
 * Turns progress into eased values, for named eases as well as authored curves. Named eases are
 * reduced to the "in" form of their family and mirrored as needed. A curve finds the keys around a
 * time and lets the path function interpolate between them, taking only the height of the result.
 */
#include "engine/tween/Ease.h"

#include <algorithm>
#include <cmath>

#include "engine/reflect/Reflect.h"

namespace dezaz {
namespace {

float BounceOut(float t) {
    // 7.5625 is 2.75 squared, so the first arc reaches exactly 1 at t = 1 / 2.75, and each later
    // arc starts and ends at 1.
    const auto arc = [t](float middle, float floor) { return 7.5625f * std::pow(t - middle / 2.75f, 2.f) + floor; };
    if (t < 1 / 2.75f) return arc(0, 0);
    if (t < 2 / 2.75f) return arc(1.5f, 0.75f);
    return t < 2.5f / 2.75f ? arc(2.25f, 0.9375f) : arc(2.625f, 0.984375f);
}

// Every family is given by its "in" form; the other two are mirror images.
float EaseIn(Ease family, float t, float overshoot) {
    switch (family) {
        case Ease::InSine: return 1 - std::cos(t * pi / 2);
        case Ease::InCubic: return std::pow(t, 3.f);
        case Ease::InQuart: return std::pow(t, 4.f);
        case Ease::InQuint: return std::pow(t, 5.f);
        case Ease::InExpo: return std::exp2(10 * (t - 1));
        case Ease::InCirc: return 1 - std::sqrt(1 - t * t);
        case Ease::InElastic: return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * pi / 0.3f);
        case Ease::InBack: return t * t * ((overshoot + 1) * t - overshoot);
        case Ease::InBounce: return 1 - BounceOut(1 - t);
        default: return t * t;  // Quad, and a flash that flashes once.
    }
}

}  // namespace

REFLECT(Curve, keys)

float Evaluate(Ease ease, float progress, float overshoot) {
    // The ends are returned exactly, as some formulas miss them: InExpo would give about 0.001 at
    // 0.
    if (ease == Ease::Linear || progress <= 0 || progress >= 1) return Clamp01(progress);
    // Relies on the enum's order, Linear and then in, out, in-out for each family. OutCubic is 8,
    // so its form is 7 % 3 = 1 and its family 7, InCubic.
    const int form = (static_cast<int>(ease) - 1) % 3;
    const Ease family{static_cast<int>(ease) - form};
    if (form == 0) return EaseIn(family, progress, overshoot);
    if (form == 1) return 1 - EaseIn(family, 1 - progress, overshoot);
    overshoot *= 1.525f;  // Each half is half as tall, yet should overshoot as far.
    if (progress < 0.5f) return EaseIn(family, 2 * progress, overshoot) / 2;
    return 1 - EaseIn(family, 2 - 2 * progress, overshoot) / 2;
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return time;
    const auto next = std::ranges::upper_bound(keys, time, {}, &Vec2::x);
    // Outside the keys the nearest end value holds. A single key always returns here or on the
    // next line, so the divisions below never meet zero.
    if (next == keys.begin()) return keys.front().y;
    if (next == keys.end()) return keys.back().y;
    const Vec2 before = next[-1];
    // With keys at 0, 0.2 and 1, time 0.6 gives 1 + 0.4 / 0.8 = 1.5, passed on as 0.75 of the
    // path.
    const float segment = static_cast<float>(next - keys.begin() - 1) + (time - before.x) / (next->x - before.x);
    return PointOnPath(keys, segment / static_cast<float>(keys.size() - 1)).y;
}

Vec2 PointOnPath(const std::vector<Vec2>& points, float t) {
    const int last = static_cast<int>(points.size()) - 1;
    const float along = Clamp01(t) * static_cast<float>(last);
    const int segment = static_cast<int>(along);
    // Past either end the end point is repeated, so the first and last segments need no extra
    // points. At t = 1 the segment is the last point itself and u is 0.
    const auto at = [&](int offset) { return points[std::clamp(segment + offset, 0, last)]; };
    const float u = along - static_cast<float>(segment);
    const Vec2 a = at(-1), b = at(0), c = at(1), d = at(2);
    return b + ((c - a) + (a * 2 - b * 5 + c * 4 - d) * u + ((b - c) * 3 + d - a) * (u * u)) * (u / 2);
}

}  // namespace dezaz
