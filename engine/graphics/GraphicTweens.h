#pragma once

#include "engine/tween/Tweens.h"

namespace dezaz {

class CanvasGroup;
class Effect;
class Graphic;
class Image;
class TimerRing;

// The target of each of these is the component, not its object.
namespace Tweens {

Tween Fade(Graphic& graphic, float alpha, float seconds);
Tween Fade(CanvasGroup& group, float alpha, float seconds);
Tween Tint(Graphic& graphic, Color color, float seconds);
Tween Fill(Image& image, float amount, float seconds);
Tween Fill(TimerRing& ring, float amount, float seconds);
Tween EffectFactor(Effect& effect, float factor, float seconds);
Tween MaterialNumber(Graphic& graphic, std::string name, float value, float seconds);

}  // namespace Tweens
}  // namespace dezaz
