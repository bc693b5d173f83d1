#pragma once

#include "engine/graphics/Visual.h"

namespace dezaz {

// Changes the pixels of the graphics on its object and below it, by a factor from 0 (not at all) to 1.
class Effect : public Visual {
public:
    float Factor() const { return factor_; }
    void SetFactor(float factor) { SetLook(factor_, Clamp01(factor)); }

private:
    REFLECTED(Effect)

    float factor_ = 0;
};

class GreyEffect : public Effect {
public:
    void Influence(DrawState& state) const override;
};

// Darker and duller, for what is not chosen.
class ToneEffect : public Effect {
public:
    void Influence(DrawState& state) const override;
};

class DissolveEffect : public Effect {
public:
    void Influence(DrawState& state) const override;

private:
    REFLECTED(DissolveEffect)

    float edgeWidth_ = 0.06f;  // Of the glowing seam, as a share of the whole transition.
    Color edgeColor_;
};

// A bright band at the factor's place on its way across. With a period it sweeps by itself, again and again.
class ShineEffect : public Effect {
public:
    void Influence(DrawState& state) const override;

private:
    REFLECTED(ShineEffect)

    void Update() override;

    float period_ = 0;
    float sweepSeconds_ = 0.8f;
};

// Repeats the shapes of its own object's graphics behind them, moved by the distance in all four diagonals.
class OutlineEffect : public Visual {
public:
    Color GetColor() const { return color_; }
    void SetColor(Color color) { SetLook(color_, color); }
    Vec2 Distance() const { return distance_; }
    void Influence(DrawState& state) const override;

private:
    REFLECTED(OutlineEffect)

    Color color_ = Color::Black();
    Vec2 distance_{3, 3};
};

}  // namespace dezaz
