#include "engine/graphics/GlowImage.h"

#include <cmath>

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(GlowImage, Base(Image))

namespace {

// Light has no detail, so one small picture is stretched to every radius.
constexpr int glowSide = 128;

Bitmap BakeGlow(float softness, float gain) {
    Bitmap glow(glowSide, glowSide);
    for (int y = 0; y < glowSide; ++y) {
        for (int x = 0; x < glowSide; ++x) {
            const float distance = std::hypot(2 * x + 1.0f - glowSide, 2 * y + 1.0f - glowSide) / glowSide;
            glow.Row(y)[x] = Faded(whitePixel, ToByte(gain * std::pow(Clamp01(1 - distance), softness)));
        }
    }
    return glow;
}

}  // namespace

GlowImage::GlowImage() {
    SetTakesTouches(false);
    SetMaterial({{{"_Intensity", 1}, {"_Radius", 0.5f}, {"_Softness", 2}}});
}

void GlowImage::Draw(Painter& painter) {
    const Material& material = GetMaterial();
    const float softness = std::max(material.Number("_Softness"), 0.01f), intensity = material.Number("_Intensity");
    // A tint can only dim, so the picture is baked at least as bright as it is wanted.
    const float gain = std::max(std::ceil(intensity * 4) / 4, 1.0f);
    const Vec2 reach = DrawnRect().Size() * material.Number("_Radius"), corner = DrawnRect().Center() - reach;
    const Tile& tile = painter.Cached(TileKey::Of("glow", softness, gain), [&] { return BakeGlow(softness, gain); });
    painter.Draw({&tile, {corner.x, corner.y, 2 * reach.x, 2 * reach.y}},
                 GetColor().WithAlpha(Alpha() * intensity / gain));
}

}  // namespace dezaz
