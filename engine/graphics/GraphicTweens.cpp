/*
 * Builds tweens for the properties of graphics components, each from a getter, a setter, an end
 * value and a duration.
 */
#include "engine/graphics/GraphicTweens.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/TimerRing.h"

namespace dezaz::Tweens {
namespace {

// Both closures hold the target by reference, so the component has to be alive whenever the tween
// calls them.
template <class Target, class Value>
Tween OfProperty(Target& target, Value (Target::*get)() const, void (Target::*set)(Value), Value end, float seconds) {
    return To(
        &target, [&target, get] { return (target.*get)(); }, [&target, set](Value value) { (target.*set)(value); }, end,
        seconds);
}

}  // namespace

Tween Fade(Graphic& graphic, float alpha, float seconds) {
    return OfProperty(graphic, &Graphic::Alpha, &Graphic::SetAlpha, alpha, seconds);
}

Tween Fade(CanvasGroup& group, float alpha, float seconds) {
    return OfProperty(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, seconds);
}

// SetColor drops a separately set alpha, so this runs the alpha to the end colour's as well.
Tween Tint(Graphic& graphic, Color color, float seconds) {
    return OfProperty(graphic, &Graphic::GetColor, &Graphic::SetColor, color, seconds);
}

// SetFillAmount clamps each step to the range from 0 to 1.
Tween Fill(Image& image, float amount, float seconds) {
    return OfProperty(image, &Image::FillAmount, &Image::SetFillAmount, amount, seconds);
}

Tween Fill(TimerRing& ring, float amount, float seconds) {
    return OfProperty(ring, &TimerRing::FillAmount, &TimerRing::SetFillAmount, amount, seconds);
}

Tween EffectFactor(Effect& effect, float factor, float seconds) {
    return OfProperty(effect, &Effect::Factor, &Effect::SetFactor, factor, seconds);
}

// The closures run after this call has returned, so each keeps its own copy of the name. A number
// that was never set starts from 0.
Tween MaterialNumber(Graphic& graphic, std::string name, float value, float seconds) {
    return To(
        &graphic, [&graphic, name] { return graphic.GetMaterial().Number(name); },
        [&graphic, name](float number) { graphic.SetMaterialNumber(name, number); }, value, seconds);
}

}  // namespace dezaz::Tweens
