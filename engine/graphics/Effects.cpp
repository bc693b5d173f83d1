/*
 * Writes the strength of effects into the draw state, from where the filter reaches the graphics
 * of the object and those below it. Where several meet, grey, tone and dissolve keep the
 * strongest, while a later shine or outline replaces the earlier one.
 */
#include "engine/graphics/Effects.h"

#include <cmath>

#include "engine/graphics/DrawOrder.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Effect, Base(Visual), factor_)
REFLECT(GreyEffect, Base(Effect))
REFLECT(ToneEffect, Base(Effect))
REFLECT(DissolveEffect, Base(Effect), edgeWidth_, edgeColor_)
REFLECT(ShineEffect, Base(Effect), period_, sweepSeconds_)
REFLECT(OutlineEffect, Base(Visual), color_, distance_)

void GreyEffect::Influence(DrawState& state) const {
    state.filter.grey = std::max(state.filter.grey, Factor());
}

void ToneEffect::Influence(DrawState& state) const {
    state.filter.tone = std::max(state.filter.tone, Factor());
}

void DissolveEffect::Influence(DrawState& state) const {
    // Edge and colour come from the same effect as the winning factor, and on a tie the earlier
    // one stays.
    if (Factor() <= state.filter.dissolve) return;
    state.filter.dissolve = Factor();
    state.filter.dissolveEdge = edgeWidth_;
    state.filter.dissolveColor = edgeColor_;
}

void ShineEffect::Influence(DrawState& state) const {
    state.filter.shine = Factor();
}

void ShineEffect::Update() {
    // The quotient reaches 1 after sweepSeconds_ and grows until the period starts over: a period
    // of 3 and a sweep of 0.5 give 0 to nearly 6.
    if (period_ > 0) SetFactor(static_cast<float>(std::fmod(Time::Now(), period_)) / sweepSeconds_);
}

void OutlineEffect::Influence(DrawState& state) const {
    state.outline = this;
}

}  // namespace dezaz
