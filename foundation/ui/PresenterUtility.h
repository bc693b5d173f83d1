#pragma once

#include "engine/graphics/Screen.h"

namespace dezaz::foundation {

namespace PresenterUtility {

// 1 at the design's aspect and on wider screens, less on narrower ones.
inline float ScreenShapeScale() {
    const float aspect = Screen::Aspect();
    return aspect > 0.56f ? 1 : 0.8f + (aspect - 0.45f) / 0.11f * 0.2f;
}

}  // namespace PresenterUtility

}  // namespace dezaz::foundation
