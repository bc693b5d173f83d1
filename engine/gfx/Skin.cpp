/*
 * Computes the pixels of a rounded box with its shadow, border, lip and face from each pixel's
 * signed distance to the edges, which gives smooth outlines without oversampling. Skin::Bake walks
 * the bitmap and asks SkinShader::At, which layers the parts from back to front. Bake shades at
 * most the left half of a row and mirrors it, so a look has to be symmetrical and must not vary
 * with x beyond CapWidth.
 */
#include "engine/gfx/Skin.h"

#include <cmath>

namespace dezaz {
namespace {

constexpr float rimThickness = 4;
constexpr float glossInset = 9;
constexpr float glossShare = 0.42f;

// Signed distance from the edge of a rounded box whose top left corner is the origin; negative inside.
float BoxDistance(float x, float y, float width, float height, float radius) {
    radius = std::clamp(radius, 0.0f, std::max(0.0f, std::min(width, height) / 2));
    // Both are measured from the centre of the nearest corner's circle. With a box of 100 by 40
    // and radius 10, the point (0, 20) gives 10 and -10, so its distance is 0, and the corner (0,
    // 0) gives about 4.1.
    const float dx = std::abs(x - width / 2) - width / 2 + radius, dy = std::abs(y - height / 2) - height / 2 + radius;
    return (dx > 0 && dy > 0 ? std::sqrt(dx * dx + dy * dy) : std::max(dx, dy)) - radius;
}

float CoverageAt(float distance) {
    // The edge fades over one pixel: full half a pixel inside, one half on the edge, nothing half
    // a pixel outside.
    return std::clamp(0.5f - distance, 0.0f, 1.0f);
}

class SkinShader {
public:
    // Width and height are in pixels, the skin's lengths in units. The face keeps at least one
    // pixel of height because FaceAt divides by it.
    SkinShader(const Skin& skin, float width, float height, float scale)
        : skin_(skin),
          width_(width),
          height_(height),
          faceHeight_(std::max(height - skin.lip * scale, 1.0f)),
          scale_(scale) {}

    Pixel At(float x, float y) const {
        const float distance = BoxDistance(x, y, width_, height_, radius_);
        const float face = CoverageAt(BoxDistance(x, y, width_, faceHeight_, radius_));
        Pixel pixel = ShadowAt(x, y);
        if (skin_.border > 0) {
            // Under a see-through face the border is only a ring; under a solid one it must leave no seam.
            const float inner = (top_ & bottom_) >= 0xFF000000 ? 0 : CoverageAt(distance + 0.5f);
            // Subtracting the border's width from the distance grows the box by that much; taking
            // `inner` away leaves the ring.
            pixel = Over(pixel, Faded(border_, ToByte(CoverageAt(distance - skin_.border * scale_) - inner)));
        }
        // The lip fills the whole box, and the face is laid over it afterwards.
        if (skin_.lip > 0 && face < 1) pixel = Over(pixel, Faded(lip_, ToByte(CoverageAt(distance))));
        return face > 0 ? Over(pixel, Faded(FaceAt(x, y), ToByte(face))) : pixel;
    }

private:
    Pixel ShadowAt(float x, float y) const {
        if (shadow_ == 0) return 0;
        const float distance =
            BoxDistance(x, y - skin_.shadowDrop * scale_, width_, height_, radius_) - skin_.border * scale_;
        // The ramp reaches as far inside the edge as outside. A blur of 6 at scale 2 makes it 24
        // pixels wide, so the shadow ends 12 pixels out.
        const float t = CoverageAt(distance / std::max(2 * skin_.shadowBlur * scale_, 1.0f));
        return Faded(shadow_, ToByte(t * t * (3 - 2 * t)));
    }

    Pixel FaceAt(float x, float y) const {
        Pixel pixel = Mixed(top_, bottom_, ToWeight(y / faceHeight_));
        if (skin_.rim > 0) {
            // The face less a copy of itself moved down leaves a thin crescent along the top.
            const float below = CoverageAt(BoxDistance(x, y - rimThickness * scale_, width_, faceHeight_, radius_));
            pixel = Over(pixel, Faded(whitePixel, ToByte((1 - below) * skin_.rim)));
        }
        if (skin_.gloss > 0) {
            const float inset = glossInset * scale_, height = faceHeight_ * glossShare;
            const float inside =
                CoverageAt(BoxDistance(x - inset, y - inset, width_ - 2 * inset, height, radius_ - inset));
            // The highlight weakens from its full opacity at the top to 45% at the bottom.
            pixel = Over(pixel, Faded(whitePixel, ToByte(inside * skin_.gloss * (1 - 0.55f * (y - inset) / height))));
        }
        return pixel;
    }

    const Skin& skin_;
    float width_, height_, faceHeight_, scale_;
    // These initialisers read skin_ and scale_, so they must stay declared after them.
    float radius_ = skin_.radius * scale_;
    Pixel top_ = ToPixel(skin_.top), bottom_ = ToPixel(skin_.bottom), lip_ = ToPixel(skin_.lipColor);
    Pixel border_ = ToPixel(skin_.borderColor), shadow_ = ToPixel(skin_.shadowColor);
};

}  // namespace

TileKey Skin::Key() const {
    // A field that changes the pixels must be listed here, or two looks would share a key. The
    // name does not, and size and scale are not covered either.
    return TileKey::Of(radius, top, bottom, lip, lipColor, border, borderColor, rim, gloss, shadowBlur, shadowDrop,
                       shadowColor);
}

int Skin::Padding(float scale) const {
    const float shadow = shadowColor.a > 0 ? shadowBlur + std::abs(shadowDrop) : 0;
    // The extra pixel holds the smoothed edge. Border 2, blur 6 and drop 3 at scale 1.5 need 16.5
    // pixels, which makes 17 + 1.
    return static_cast<int>(std::ceil((border + shadow) * scale)) + 1;
}

int Skin::CapWidth(int height, float scale) const {
    // Covers the corner and the inset of the highlight. It counts from the edge of the bitmap,
    // hence the padding.
    return static_cast<int>(std::ceil(std::min(radius * scale, height / 2.0f) + glossInset * scale)) + 1 +
           Padding(scale);
}

Bitmap Skin::Bake(int width, int height, float scale) const {
    const int padding = Padding(scale), cap = CapWidth(height, scale);
    const SkinShader shader(*this, width, height, scale);
    Bitmap bitmap(width + 2 * padding, height + 2 * padding);
    for (int y = 0; y < bitmap.Height(); ++y) {
        Pixel* row = bitmap.Row(y);
        for (int x = 0, mirrored = bitmap.Width() - 1; x <= mirrored; ++x, --mirrored) {
            // Both ends move inwards, so row[cap] is already shaded when x passes it. The half
            // pixel samples at the centre.
            row[x] = row[mirrored] = x > cap ? row[cap] : shader.At(x - padding + 0.5f, y - padding + 0.5f);
        }
    }
    return bitmap;
}

}  // namespace dezaz
