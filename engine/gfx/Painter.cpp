/*
 * Draws sprites, skins, plain rectangles and meshes by turning them into textured quads and
 * triangles for the device. BeginFrame comes first, then SetState and SetClip, whose values shape
 * the drawing calls that follow: the bake scale picks a picture's size, and the state gives its
 * filter, tint and place. Pictures are baked once per key and then reused as tiles. Tiles count y
 * downwards and rectangles upwards, so placements turn y over.
 */
#include "engine/gfx/Painter.h"

#include <array>
#include <cmath>

#include "engine/gfx/Skin.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
namespace {

// Every graphics driver we meet has textures this large. Anything larger is baked smaller and stretched.
constexpr int largestBakedSide = 3840;
constexpr int largestEnlargedArea = 512 * 512;

// Centred things often lie exactly between two pixels; the bias keeps rounding noise from making them jitter.
float SnappedToPixel(float position) {
    // The switch lies at .47 instead of .5, so 10.49 and 10.51 both become 11.
    return std::floor(position + 0.53f);
}

Rect WholeOf(const Tile& tile) {
    return {0, 0, static_cast<float>(tile.area.width), static_cast<float>(tile.area.height)};
}

// The size in pixels at which a skin is baked for a rectangle.
struct SkinFit {
    SkinFit(const Skin& skin, const Rect& rect, float wantedScale) {
        // A rectangle 2000 wide at a wanted scale of 2 gets 3840 / 2000 = 1.92 instead. The
        // padding comes on top of this limit.
        scale = std::min(wantedScale, largestBakedSide / std::max(rect.width, rect.height));
        width = std::max<int>(1, std::lround(rect.width * scale));
        height = std::max<int>(1, std::lround(rect.height * scale));
        padding = skin.Padding(scale);
        // The outer rectangle is worked out back from the rounded pixels, so a baked pixel keeps
        // its exact size. A width of 10.3 at scale 1 with padding 2 gives 14, centred on the
        // original.
        const Vec2 size = Vec2{width + 2.0f * padding, height + 2.0f * padding} / scale;
        outer = {rect.Center().x - size.x / 2, rect.Center().y - size.y / 2, size.x, size.y};
    }

    float scale;
    int width, height, padding;
    Rect outer;
};

}  // namespace

void Mesh::JoinGrid(int first, int columns, int rows) {
    for (int column = 0; column + 1 < columns; ++column) {
        for (int row = 0; row + 1 < rows; ++row) {
            // Columns and rows count vertices, which are stored column by column. With 3 rows, the
            // first cell gives the triangles 0, 1, 4 and 0, 4, 3.
            const int corner = first + column * rows + row;
            indices.insert(indices.end(),
                           {corner, corner + 1, corner + rows + 1, corner, corner + rows + 1, corner + rows});
        }
    }
}

void Painter::BeginFrame(const Color& background) {
    bakingTime_ = {};
    atlas_.BeginFrame();
    device_.BeginFrame(ToPixel(background));
    // SetClip compares against this and passes on only what differs, so it has to match the clip
    // with which the device starts a frame.
    clip_ = device_.Bounds();
}

void Painter::SetState(const State& state) {
    state_ = state;
    // The steps must be taken before the filter goes into a key or onto a bitmap, or a fading
    // picture would be baked anew for tiny changes.
    if (!state.filter.IsNone()) state_.filter = state.filter.Stepped();
    const float zoom = std::max(state.toPixels.xAxis.Length(), state.toPixels.yAxis.Length()) / state.restingScale;
    // Four bake scales serve the whole range of zooms, so growing things reuse their tiles: a zoom
    // of 1.2 stretches the tile baked for 1, and 1.5 switches to the one for 2.
    bakeScale_ = state.restingScale * (zoom < 0.27f ? 0.25f : zoom < 0.54f ? 0.5f : zoom < 1.45f ? 1.0f : 2.0f);
}

void Painter::SetClip(const PixelRect& clip) {
    if (clip != clip_) device_.SetClip(clip_ = clip);
}

Rect Painter::VisibleRect() const {
    // The clip is in screen pixels; the inverse brings it back to the units in which callers place
    // things.
    return state_.toPixels.Inverse().Apply(
        Rect{float(clip_.x), float(clip_.y), float(clip_.width), float(clip_.height)});
}

const Tile& Painter::AddFiltered(TileKey key, Bitmap bitmap) {
    state_.filter.Apply(bitmap);
    return atlas_.Add(key, std::move(bitmap));
}

int Painter::ToBakedPixels(float length) const {
    // Adding one half makes the cast round: 10.3 at scale 2 gives 21. The clamp comes before the
    // cast, so tiny lengths still get a pixel and huge ones cannot overflow.
    return static_cast<int>(std::clamp<float>(length * bakeScale_ + 0.5f, 1, largestBakedSide));
}

Pixel Painter::TintFor(const Color& color) const {
    // A paint replaces the colour but keeps its alpha as a factor: a half transparent white under
    // an opaque red paint becomes half transparent red, before opacity is applied.
    const Color shown = state_.paint ? state_.paint->WithAlpha(state_.paint->a * color.a) : color;
    return ToPixel(shown.WithAlpha(shown.a * state_.opacity));
}

Picture Painter::PictureOf(const Sprite& sprite, const Rect& rect, SpriteShape shape) {
    int width = ToBakedPixels(rect.width), height = ToBakedPixels(rect.height);
    // Glows and rays are small pictures shown huge. Enlarging them would cost megabytes and add no detail.
    const PixelRect& region = sprite.Region();
    // A region of 100 by 100 shown at 600 by 600 covers 360,000 pixels, more than 262,144, so it
    // is baked at 100 by 100. The returned rectangle stays as it was, and Placement stretches the
    // tile over it.
    if (shape == SpriteShape::Whole && width * height > largestEnlargedArea && width > region.width * 3 / 2 &&
        height > region.height * 3 / 2) {
        width = region.width;
        height = region.height;
    }
    // The shape belongs in the key because the circle and the whole picture differ at equal sizes.
    const Tile& tile = Cached(sprite.Key().With(width, height, static_cast<int>(shape)), [&] {
        Bitmap bitmap = sprite.Bake(width, height);
        if (shape == SpriteShape::Circle) MaskToCircle(bitmap);
        return bitmap;
    });
    return {&tile, rect};
}

Picture Painter::PictureOf(const Skin& skin, const Rect& rect) {
    const SkinFit fit(skin, rect, bakeScale_);
    const TileKey key = skin.Key().With(fit.width, fit.height, fit.scale);
    // The picture covers the outer rectangle, since a skin's padding reaches beyond the one asked
    // for.
    return {&Cached(key, [&] { return skin.Bake(fit.width, fit.height, fit.scale); }), fit.outer};
}

// Maps the pixels of a picture, counted from its top left, to those of the screen.
Affine Painter::Placement(const Rect& rect, int width, int height) const {
    const Affine placement =
        state_.toPixels * Affine{{rect.width / width, 0}, {0, -rect.height / height}, {rect.x, rect.y + rect.height}};
    // The stretch is measured over the whole picture: 100 pixels shown as 100.4 still count as one
    // to one. Dropping that remainder and snapping the origin keeps texels on screen pixels, which
    // would otherwise blur.
    const bool isOneToOne = placement.xAxis.y == 0 && placement.yAxis.x == 0 &&
                            std::abs(placement.xAxis.x - 1) * width < 0.6f &&
                            std::abs(placement.yAxis.y - 1) * height < 0.6f;
    if (!isOneToOne) return placement;
    return {.origin = {SnappedToPixel(placement.origin.x), SnappedToPixel(placement.origin.y)}};
}

// The source is in pixels of the tile, the target in pixels of the picture before placement, so a
// piece can be stretched by giving them different sizes. Without a tile, the piece is plain
// colour.
void Painter::DrawPiece(const Tile* tile, const Affine& placement, const Rect& source, const Rect& target, Pixel tint) {
    if (tint == 0 || target.IsEmpty()) return;
    const DevicePage* page = tile ? tile->page : nullptr;
    const Vec2 offset = tile ? Vec2{float(tile->area.x), float(tile->area.y)} : Vec2{};
    const Vec2 from = source.Min() + offset, to = source.Max() + offset;
    const Vec2 first = placement.Apply(target.Min()), last = placement.Apply(target.Max());
    // A quad is described by two corners, which is enough as long as nothing is rotated, skewed or
    // mirrored.
    if (placement.xAxis.y == 0 && placement.yAxis.x == 0 && first.x < last.x && first.y < last.y) {
        device_.DrawQuad(page, {first, last, from, to, tint});
        return;
    }
    const DeviceVertex corners[] = {{first, from, tint},
                                    {placement.Apply(Vec2{target.Max().x, target.y}), {to.x, from.y}, tint},
                                    {last, to, tint},
                                    {placement.Apply(Vec2{target.x, target.Max().y}), {from.x, to.y}, tint}};
    constexpr int indices[] = {0, 1, 2, 0, 2, 3};
    device_.DrawTriangles(page, corners, indices);
}

void Painter::Fill(const Rect& rect, const Color& color) {
    // Turning y over here makes up for a toPixels that does the same, so an upright rectangle
    // still takes the quad path.
    const Affine flipped = state_.toPixels * Affine{{1, 0}, {0, -1}, {rect.x, rect.y + rect.height}};
    DrawPiece(nullptr, flipped, {}, {0, 0, rect.width, rect.height}, TintFor(color));
}

void Painter::Draw(const Picture& picture, const Color& color) {
    const Tile& tile = *picture.tile;
    DrawPiece(&tile, Placement(picture.rect, tile.area.width, tile.area.height), WholeOf(tile), WholeOf(tile),
              TintFor(color));
}

void Painter::Draw(const Picture& picture, const Rect& window, const Color& color) {
    const Tile& tile = *picture.tile;
    const Rect& rect = picture.rect;
    const Vec2 density{tile.area.width / rect.width, tile.area.height / rect.height};
    // The window is rounded to whole pixels of the tile, with y measured from the top. If a
    // rectangle 100 wide has a tile of 200, a window starting 25 in begins at pixel 50. Source and
    // target are the same piece, so what shows stays in its place.
    const Rect piece = WholeOf(tile).Intersection(
        {std::round((window.x - rect.x) * density.x), std::round((rect.Max().y - window.Max().y) * density.y),
         std::round(window.width * density.x), std::round(window.height * density.y)});
    DrawPiece(&tile, Placement(rect, tile.area.width, tile.area.height), piece, piece, TintFor(color));
}

// A skin is baked at its real height, for the sake of its gradient, but with a single column for all of its middle.
void Painter::DrawSkin(const Skin& skin, const Rect& rect, const Color& color) {
    if (rect.IsEmpty()) return;
    const SkinFit fit(skin, rect, bakeScale_);
    // The cap includes the padding. With a cap of 12 and a padding of 4, narrowest is 17, and the
    // baked tile is 25 wide: two caps and one column between them.
    const int cap = skin.CapWidth(fit.height, fit.scale), narrowest = 2 * (cap - fit.padding) + 1;
    // An effect that varies across the picture would be smeared by stretching one column, so it
    // needs the full width.
    if (fit.width <= narrowest || state_.filter.DependsOnPosition()) return Draw(PictureOf(skin, rect), color);

    const Tile& tile = Cached(skin.Key().With(narrowest, fit.height, fit.scale),
                              [&] { return skin.Bake(narrowest, fit.height, fit.scale); });
    const int outerWidth = fit.width + 2 * fit.padding;
    // The placement is for the full width, not the tile's, so the targets below are in pixels of
    // the finished skin.
    const Affine placement = Placement(fit.outer, outerWidth, tile.area.height);
    const float side = cap, width = outerWidth, height = tile.area.height;
    const Pixel tint = TintFor(color);
    DrawPiece(&tile, placement, {0, 0, side, height}, {0, 0, side, height}, tint);
    // The source has no width and lies at the middle of the single column, so the stretched part
    // takes in nothing from the caps beside it.
    DrawPiece(&tile, placement, {side + 0.5f, 0, 0, height}, {side, 0, width - 2 * side, height}, tint);
    DrawPiece(&tile, placement, {side + 1, 0, side, height}, {width - side, 0, side, height}, tint);
}

void Painter::DrawSliced(const Sprite& sprite, const Padding& borders, const Rect& rect, const Color& color) {
    if (rect.IsEmpty()) return;
    // The tile is baked for the sprite's own size, so drawing it at many sizes shares one tile.
    const Tile& tile = *PictureOf(sprite, {0, 0, sprite.Size().x, sprite.Size().y}).tile;
    const int width = ToBakedPixels(rect.width), height = ToBakedPixels(rect.height);
    // Borders that do not fit shrink together.
    const auto cuts = [](float before, float after, float length, float scale) {
        before = std::round(before * scale), after = std::round(after * scale);
        // Borders of 20 and 30 in a length of 40 are squeezed by 0.8 to 16 and 24, which leaves
        // nothing for the middle. The lower limit of 1 avoids dividing by zero when there are no
        // borders.
        const float squeeze = std::min(1.0f, length / std::max(before + after, 1.0f));
        return std::array{0.0f, before * squeeze, length - after * squeeze, length};
    };
    // Source cuts scale with the tile and target cuts with the bake scale, so borders keep their
    // size while the middle takes up the difference.
    const auto sourceX = cuts(borders.left, borders.right, tile.area.width, tile.area.width / sprite.Size().x),
               targetX = cuts(borders.left, borders.right, width, bakeScale_);
    const auto sourceY = cuts(borders.top, borders.bottom, tile.area.height, tile.area.height / sprite.Size().y),
               targetY = cuts(borders.top, borders.bottom, height, bakeScale_);
    const Affine placement = Placement(rect, width, height);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const auto cell = [&](const auto& x, const auto& y) {
                return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
            };
            DrawPiece(&tile, placement, cell(sourceX, sourceY), cell(targetX, targetY), TintFor(color));
        }
    }
}

void Painter::DrawMesh(const Tile* tile, const Mesh& mesh) {
    const PixelRect area = tile ? tile->area : PixelRect{};
    vertices_.clear();
    for (const auto& [position, source, color] : mesh.vertices) {
        // Texture positions are shares of the tile with y counted from its bottom: 0 is the lower
        // edge and 1 the upper. Vertices keep their order, so the mesh's indices hold unchanged.
        vertices_.push_back({state_.toPixels.Apply(position),
                             {area.x + source.x * area.width, area.Bottom() - source.y * area.height},
                             TintFor(color)});
    }
    device_.DrawTriangles(tile ? tile->page : nullptr, vertices_, mesh.indices);
}

}  // namespace dezaz
