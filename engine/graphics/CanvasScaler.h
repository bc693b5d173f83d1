#pragma once

#include <optional>

#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Lets a root canvas scale in another way than the usual one, which always shows the whole design size.
class CanvasScaler : public Component {
public:
    // 0 scales by the screen's width, 1 by its height, 0.5 half and half. Without it all of the reference size shows.
    std::optional<float> Match() const { return match_; }
    void SetMatch(std::optional<float> match);

    float ScaleFactor() const;

private:
    REFLECTED(CanvasScaler)

    void Refit() const;

    Vec2 referenceSize_ = Screen::designSize;
    std::optional<float> match_;
};

}  // namespace dezaz
