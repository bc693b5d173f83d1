#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Ease.h"

namespace dezaz::data {

// Bends the label on its object into an arch that grows with the length of the text.
class RTLCurvedText final : public Component {
    REFLECTED(RTLCurvedText)

public:
    void SetCurve(float value);
    void WarpNow();

private:
    void OnEnabled() override { WarpNow(); }
    void Update() override { WarpNow(); }

    Curve curve{{{0, 0}, {0.5f, 1}, {1, 0}}};
    float curveStrength = 5;
    float curveLengthCoefficient = 1;
    std::optional<float> shownHeight_;
};

}  // namespace dezaz::data
