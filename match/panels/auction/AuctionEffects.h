#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class SceneObject;
}

// What flies and shakes during an auction. Places are in the world. Whatever is made on a layer removes itself.
namespace dezaz::match::AuctionEffects {

inline constexpr float cometSeconds = 1.74f;

// In an arc, with a trail of fading copies, and a shockwave where it lands.
void FlyComet(SceneObject& layer, Vec2 from, Vec2 to);
void ThrowConfetti(SceneObject& layer, Vec2 from);
// A handful of coins that burst upwards, tumble and gather at the target.
void DrainCoins(SceneObject& layer, const Sprite& coin, Vec2 from, Vec2 to);

// Ends the object's other tweens, and swings out from that scale by a share of it.
Tween Punch(SceneObject& object, float restingScale, float share, float seconds);
// Both end where they began, so neither may be started on an object while an earlier one runs.
Tween Shake(SceneObject& object, Vec2 strength, float seconds, int vibrato);
Tween Dip(SceneObject& object, float alpha, float downSeconds, float upSeconds);

}  // namespace dezaz::match::AuctionEffects
