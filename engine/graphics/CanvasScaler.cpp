/*
 * Works out the screen pixels for one canvas unit from a reference size, and refits the canvas on
 * its object as soon as the match changes.
 */
#include "engine/graphics/CanvasScaler.h"

#include <cmath>

#include "engine/graphics/Canvas.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(CanvasScaler, Base(Component), referenceSize_, match_)

void CanvasScaler::SetMatch(std::optional<float> match) {
    if (std::exchange(match_, match) != match) Refit();
}

float CanvasScaler::ScaleFactor() const {
    const float byWidth = Screen::Size().x / referenceSize_.x, byHeight = Screen::Size().y / referenceSize_.y;
    // Blends by ratio: 1 by width and 4 by height give 2 at a match of 0.5, not 2.5.
    return match_ ? std::pow(byWidth, 1 - *match_) * std::pow(byHeight, *match_) : std::min(byWidth, byHeight);
}

void CanvasScaler::Refit() const {
    if (Canvas* canvas = GetObject().GetComponent<Canvas>()) canvas->FitToScreen();
}

}  // namespace dezaz
