#pragma once

#include "engine/gfx/Padding.h"
#include "engine/tween/Tweens.h"

namespace dezaz {

class LayoutElement;
class LayoutGroup;
class ProgressBar;
class ScrollView;

namespace Tweens {

// To normalised positions.
Tween Scroll(ScrollView& view, Vec2 to, float seconds);
Tween ScrollX(ScrollView& view, float to, float seconds);
Tween ScrollY(ScrollView& view, float to, float seconds);

// An axis without a wish so far starts from the object's present length; one whose end is negative is left alone.
Tween PreferredSize(LayoutElement& element, Vec2 to, float seconds);
Tween MinimumSize(LayoutElement& element, Vec2 to, float seconds);
Tween FlexibleSize(LayoutElement& element, Vec2 to, float seconds);

Tween Fill(ProgressBar& bar, float value, float seconds);

}  // namespace Tweens
}  // namespace dezaz
