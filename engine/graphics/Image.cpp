/*
 * Draws a picture in the object's rectangle, whole or only the share that the fill amount allows.
 * Draw picks the source and the route: SpritePicture settles how a sprite is cropped and placed,
 * FilledPart gives a bar's share, and DrawRadial builds a mesh for the fills that turn. The wished
 * size comes from the sprite alone.
 */
#include "engine/graphics/Image.h"

#include <cmath>

#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Image, Base(Graphic), sprite_, skin_, fit_, slices_, circular_, fillAmount_, fillMethod_)

namespace {

// The largest rectangle of that shape in the middle of the bounds.
Rect LargestInside(const Rect& bounds, Vec2 shape) {
    // The tighter side sets the scale: a 50 by 50 shape in bounds of 200 by 100 grows by min(4, 2)
    // = 2 to 100 by 100.
    const Vec2 size = shape * std::min(bounds.width / shape.x, bounds.height / shape.y);
    const Vec2 corner = bounds.Center() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

// The pivot says which side is kept. Its y points up, a sprite's down.
Sprite CroppedToShape(const Sprite& sprite, Vec2 shape, Vec2 pivot) {
    const Vec2 size = LargestInside({0, 0, sprite.Size().x, sprite.Size().y}, shape).Size();
    // The pivot shares out what is cut off. A 200 by 100 sprite cropped to a square loses 100 in
    // width, and a pivot x of 0.5 takes 50 from each side.
    const Vec2 corner = (sprite.Size() - size) * Vec2{pivot.x, 1 - pivot.y};
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    return Sprite(sprite.GetTexture(), {sprite.Region().x + whole(corner.x), sprite.Region().y + whole(corner.y),
                                        whole(size.x), whole(size.y)});
}

}  // namespace

void Image::SetSprite(Sprite sprite) {
    const Vec2 oldSize = sprite_.Size();
    SetLook(sprite_, std::move(sprite));
    // A sprite of the same size leaves the wishes as they were, so the layout is kept.
    if (sprite_.Size() != oldSize) MarkWishesChanged();
}

void Image::SetSkin(std::string_view name) {
    SetSkin(&Theme::GetSkin(name));
}

SizeWish Image::WidthWish() {
    return sprite_ ? SizeWish{.preferred = sprite_.Size().x} : SizeWish{};
}

SizeWish Image::HeightWish(float) {
    return sprite_ ? SizeWish{.preferred = sprite_.Size().y} : SizeWish{};
}

void Image::Draw(Painter& painter) {
    const Rect rect = GetTransform().LocalRect();
    // An empty rectangle must stop here, since Cover would go on to divide by its sides.
    if (rect.IsEmpty() || fillAmount_ <= 0 || (!sprite_ && !skin_ && !HasOwnColor())) return;

    // A full radial fill needs no fan and takes the plain routes below, where FilledPart returns
    // the whole rectangle.
    if (fillAmount_ < 1 && (fillMethod_ == FillMethod::Clockwise || fillMethod_ == FillMethod::CounterClockwise)) {
        DrawRadial(painter, sprite_ ? SpritePicture(painter, rect)
                            : skin_ ? painter.PictureOf(*skin_, rect)
                                    : Picture{nullptr, rect});
    } else if (sprite_ && slices_ != Padding()) {
        // The slices are laid out in the filled part itself, and neither the fit nor the circle
        // applies to them.
        painter.DrawSliced(sprite_, slices_, FilledPart(rect), GetColor());
    } else if (sprite_) {
        // The share is taken of the picture's own rectangle, so that with Contain the fill does
        // not run over the empty bands beside the sprite.
        const Picture picture = SpritePicture(painter, rect);
        painter.Draw(picture, FilledPart(picture.rect), GetColor());
    } else if (skin_) {
        // A skin shrinks instead of being cut, so that a bar keeps its round end.
        painter.DrawSkin(*skin_, FilledPart(rect), GetColor());
    } else {
        painter.Fill(FilledPart(rect), GetColor());
    }
}

Picture Image::SpritePicture(Painter& painter, const Rect& rect) const {
    const SpriteShape shape = circular_ ? SpriteShape::Circle : SpriteShape::Whole;
    if (fit_ == ImageFit::Cover) {
        return painter.PictureOf(CroppedToShape(sprite_, rect.Size(), GetTransform().Pivot()), rect, shape);
    }
    return painter.PictureOf(sprite_, fit_ == ImageFit::Contain ? LargestInside(rect, sprite_.Size()) : rect, shape);
}

Rect Image::FilledPart(const Rect& rect) const {
    // Both sides are scaled, but a bar uses just one of them. At 0.25 of a width of 200, FromRight
    // starts 150 in and is 50 wide.
    const Vec2 size = rect.Size() * fillAmount_;
    switch (fillMethod_) {
        case FillMethod::FromRight: return {rect.x + (rect.width - size.x), rect.y, size.x, rect.height};
        case FillMethod::FromLeft: return {rect.x, rect.y, size.x, rect.height};
        case FillMethod::FromBottom: return {rect.x, rect.y, rect.width, size.y};
        case FillMethod::FromTop: return {rect.x, rect.y + (rect.height - size.y), rect.width, size.y};
        default: return rect;
    }
}

// A fan from the middle to the rectangle's edge, with a point every eighth of a turn so that it meets each corner.
void Image::DrawRadial(Painter& painter, const Picture& picture) const {
    Mesh fan;
    const auto addPoint = [&](Vec2 source) {
        fan.vertices.push_back({picture.rect.Min() + picture.rect.Size() * source, source, GetColor()});
    };
    const Vec2 middle{0.5f, 0.5f};
    addPoint(middle);
    // The last point is clamped to the fill amount: 0.3 gives points at 0, 1/8, 2/8 and 0.3 of a
    // turn, so three triangles.
    for (int eighth = 0; eighth < fillAmount_ * 8 + 1; ++eighth) {
        const float angle = std::min(eighth / 8.0f, fillAmount_) * (fillMethod_ == FillMethod::Clockwise ? 2 : -2) * pi;
        // Sine for x and cosine for y make angle 0 point up and positive angles turn clockwise.
        const Vec2 direction{std::sin(angle), std::cos(angle)};
        // Dividing by the larger part pushes the point from the circle out to the square's edge.
        // At an eighth of a turn both parts are equal, which gives the corner (1, 1).
        addPoint(middle + direction * (0.5f / std::max(std::abs(direction.x), std::abs(direction.y))));
        // The middle is vertex 0, so this step's point has the index eighth + 1 and the one before
        // it eighth.
        if (eighth > 0) fan.indices.insert(fan.indices.end(), {0, eighth, eighth + 1});
    }
    painter.DrawMesh(picture.tile, fan);
}

}  // namespace dezaz
