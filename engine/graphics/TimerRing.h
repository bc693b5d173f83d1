#pragma once

#include "engine/graphics/Graphic.h"

namespace dezaz {

// An arc with round ends that runs clockwise from the top, along the largest circle in its rectangle.
class TimerRing : public Graphic {
public:
    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount) { SetLook(fillAmount_, Clamp01(amount)); }
    // Of the full circle behind the arc.
    void SetTrackColor(Color color) { SetLook(trackColor_, color); }

    void Draw(Painter& painter) override;

private:
    REFLECTED(TimerRing)

    float fillAmount_ = 1;
    float thickness_ = 20;
    std::optional<Color> endColor_;  // Of the arc after a full turn; none keeps the graphic's colour throughout.
    Color trackColor_ = Color::Clear();
};

}  // namespace dezaz
