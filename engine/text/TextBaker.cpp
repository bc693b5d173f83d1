/*
 * Paints a laid out text into one bitmap. Each line's glyphs are placed to a quarter of a pixel
 * and gathered in two layers: the coloured fill, and a coverage mask for outline and shadow. Once
 * all lines are drawn, the layers are put together, which hands over the fill and so ends the
 * canvas's use. Layout coordinates run upwards in units, the picture's run downwards in pixels,
 * and the region says which part of it is painted.
 */
#include "engine/text/TextBaker.h"

#include <cmath>

#include "engine/text/Font.h"

namespace dezaz {
namespace {

// How far letters, marks and emoji reach from the baseline and beyond their advance, as shares of the size.
constexpr float reachAbove = 1.15f, reachBelow = 0.62f, reachAside = 0.15f;

// Outline and shadow keep their proportion to the letters when the size is not the style's own.
float DecorationScale(const TextLayout& layout, const TextStyle& style, float scale) {
    // With a style size of 40, a layout size of 20 and a scale of 2 this is 1, so an outline of 3
    // stays 3 pixels wide.
    return scale * layout.FontSize() / style.size;
}

class TextCanvas {
public:
    TextCanvas(const TextLayout& layout, const TextStyle& style, float scale, const PixelRect& region)
        : layout_(layout),
          style_(style),
          scale_(scale),
          region_(region),
          fill_(region.width, region.height),
          shape_(static_cast<size_t>(fill_.Width()) * fill_.Height()) {}

    void DrawLine(int index) {
        const TextLine& line = layout_.Lines()[index];
        // For a height of 60, a baseline of 20 and a scale of 2 the baseline is 80 pixels below
        // the top of the block; a region that starts at -10 makes it row 90.
        const int baseline = std::lround((layout_.Size().y - layout_.Baseline(index)) * scale_) - region_.y;
        // The margin of two sizes keeps lines whose letters may still reach into the region.
        if (baseline < -2 * size_ || baseline > region_.height + 2 * size_) return;
        for (const ShapedGlyph& glyph : line.shaped.glyphs) {
            const int quarters = std::lround((line.left * scale_ + glyph.position.x * size_ - region_.x) * 4);
            // The shift rounds down for negative numbers too, and the remainder moves right: -5
            // quarters give pixel -2 and quarter 3, which is -1.25.
            const int x = quarters >> 2, y = baseline - std::lround(glyph.position.y * size_);
            // This reference lasts until the next render on the same font, so the fill is added
            // before the outlined glyph is fetched.
            const GlyphImage& image = glyph.font->Render(glyph.id, size_, 0, quarters & 3);
            // Emoji bring their own colours and take no part in tint, outline or shadow.
            if (glyph.font->HasColors()) {
                fill_.DrawOver(image.colors, x + image.area.x, y + image.area.y);
                continue;
            }
            AddFill(image, x, y, glyph.color.value_or(color_), baseline);
            // Stroking is slow, and a broad outline hides that it is placed to half a pixel only.
            if (outline_ > 0)
                AddShape(glyph.font->Render(glyph.id, size_, outline_, quarters & 2), x, y);
            else if (drop_ > 0)
                AddShape(image, x, y);
        }
    }

    Bitmap Finish() {
        if (outline_ <= 0 && drop_ <= 0) return std::move(fill_);
        const Pixel outline = outline_ > 0 ? ToPixel(style_.outlineColor) : 0,
                    shadow = drop_ > 0 ? ToPixel(style_.shadowColor) : 0;
        for (int y = 0; y < fill_.Height(); ++y) {
            // The shadow in a row is the shape from `drop_` rows higher: with a drop of 3, row 10
            // repeats row 7.
            const uint8_t *shape = ShapeRow(y), *caster = ShapeRow(std::max(y - drop_, 0));
            Pixel* row = fill_.Row(y);
            for (int x = 0, width = fill_.Width(); x < width; ++x) {
                // From the bottom up: shadow, outline, letters.
                row[x] = Over(Over(Faded(shadow, caster[x]), Faded(outline, shape[x])), row[x]);
            }
        }
        return std::move(fill_);
    }

private:
    uint8_t* ShapeRow(int y) { return shape_.data() + static_cast<size_t>(y) * fill_.Width(); }

    template <typename RowOperation>
    void ForEachRow(const GlyphImage& image, int x, int y, RowOperation operation) const {
        // Calls the operation for each row of the image that lies on the canvas. An image 10 wide
        // placed at x = -3 gives 7 pixels, read from its column 3 on.
        const PixelRect placed{x + image.area.x, y + image.area.y, image.area.width, image.area.height};
        const PixelRect area = placed.Intersection(fill_.Bounds());
        if (area.IsEmpty()) return;
        for (int row = area.y; row < area.Bottom(); ++row) {
            operation(area.x, row, &image.coverage[(row - placed.y) * placed.width + area.x - placed.x], area.width);
        }
    }

    // Where glyphs overlap the stronger coverage wins; adding them up would thicken every join.
    void AddFill(const GlyphImage& image, int x, int y, Pixel color, int baseline) {
        const Pixel footColor = Tinted(color, ToPixel(style_.bottomTint));
        ForEachRow(image, x, y, [&](int left, int row, const uint8_t* coverage, int count) {
            // The tint grows downwards. Its weight is about 0 at three quarters of the size above
            // the baseline, 0.88 on it and 1 a tenth of the size below.
            const Pixel rowColor = Mixed(color, footColor, ToWeight((row - baseline) / (0.85f * size_) + 0.88f));
            Pixel* target = fill_.Row(row) + left;
            for (int index = 0; index < count; ++index)
                target[index] = std::max(target[index], Faded(rowColor, coverage[index]));
        });
    }

    void AddShape(const GlyphImage& image, int x, int y) {
        ForEachRow(image, x, y, [&](int left, int row, const uint8_t* coverage, int count) {
            uint8_t* target = ShapeRow(row) + left;
            for (int index = 0; index < count; ++index) target[index] = std::max(target[index], coverage[index]);
        });
    }

    const TextLayout& layout_;
    const TextStyle& style_;
    float scale_;
    PixelRect region_;
    // These initialisers read the members above them and run in the order of declaration, so they
    // must stay below layout, style, scale and region.
    float size_ = layout_.FontSize() * scale_;
    float outline_ = style_.outline * DecorationScale(layout_, style_, scale_);
    int drop_ = std::lround(style_.shadowDrop * DecorationScale(layout_, style_, scale_));
    Pixel color_ = ToPixel(style_.color);
    Bitmap fill_;
    // What the outline fills and the shadow repeats.
    std::vector<uint8_t> shape_;
};

}  // namespace

// Rounds outwards on each side, so no partly covered pixel is lost. With size 100, no decoration
// and one baseline at 70, top is -45 and bottom 132. The shadow falls straight down and adds to
// the bottom alone. The layout must have a line.
PixelRect TextPictureBounds(const TextLayout& layout, const TextStyle& style, float scale) {
    const float size = layout.FontSize() * scale, decoration = DecorationScale(layout, style, scale);
    const float outline = style.outline * decoration, height = layout.Size().y;
    const int lastLine = static_cast<int>(layout.Lines().size()) - 1;
    const int side = std::ceil(size * reachAside + outline);
    const int top = std::floor((height - layout.Baseline(0)) * scale - size * reachAbove - outline);
    const int bottom = std::ceil((height - layout.Baseline(lastLine)) * scale + size * reachBelow + outline +
                                 style.shadowDrop * decoration);
    return {-side, top, static_cast<int>(std::ceil(layout.Size().x * scale)) + 2 * side, bottom - top};
}

// The region is in the pixels of the picture's bounds and may be just a part of them; glyphs are
// clipped to it.
Bitmap BakeText(const TextLayout& layout, const TextStyle& style, float scale, const PixelRect& region) {
    TextCanvas canvas(layout, style, scale, region);
    for (size_t line = 0; line < layout.Lines().size(); ++line) canvas.DrawLine(static_cast<int>(line));
    return canvas.Finish();
}

}  // namespace dezaz
