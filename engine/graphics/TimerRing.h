#pragma once

#include "engine/graphics/Graphic.h"

namespace dezaz {

// An arc with round ends that runs clockwise from the top, along the largest circle in its rectangle.
class TimerRing : public Graphic {
public:
    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount) { SetLook(fillAmount_, Clamp01(amount)); }
    void SetThickness(float thickness) { SetLook(thickness_, thickness); }
    // The colour that the arc reaches after a full turn; without one it has the graphic's colour throughout.
    void SetEndColor(std::optional<Color> color) { SetLook(endColor_, color); }
    // Of the full circle behind the arc.
    void SetTrackColor(Color color) { SetLook(trackColor_, color); }

    void Draw(Painter& painter) override;

private:
    REFLECTED(TimerRing)

    float fillAmount_ = 1;
    float thickness_ = 20;
    std::optional<Color> endColor_;
    Color trackColor_ = Color::Clear();
};

}  // namespace dezaz
