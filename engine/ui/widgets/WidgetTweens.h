#pragma once

#include "engine/tween/Tweens.h"

namespace dezaz {

class LayoutElement;
class ProgressBar;
class ScrollView;

namespace Tweens {

// To normalised positions.
Tween ScrollX(ScrollView& view, float to, float seconds);
Tween ScrollY(ScrollView& view, float to, float seconds);

// An element without a wish so far starts from its object's present height.
Tween PreferredHeight(LayoutElement& element, float to, float seconds);

Tween Fill(ProgressBar& bar, float value, float seconds);

}  // namespace Tweens
}  // namespace dezaz
