/*
 * Measures a text and draws it from cached pictures. The free layout, made without limits, gives
 * the wished size and is also the one shown when it fits; otherwise Layout makes a second one for
 * the box. DrawnRect places the block by the size of that layout, and Draw bakes it in one or more
 * pieces. Setters that alter the text's shape go through ForgetLayouts, while the others only mark
 * the look as changed.
 */
#include "engine/graphics/Label.h"

#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"
#include "engine/text/TextBaker.h"

namespace dezaz {

REFLECT(CornerColors, topLeft, topRight, bottomRight, bottomLeft)
REFLECT(Label, Base(Graphic), text_, style_, fontSize_, minFontSize_, bold_, richText_, wrap_, align_, verticalAlign_,
        direction_, overflow_, margins_, gradient_)

namespace {

// A text larger than this, such as a page of rules, is baked in pieces as they scroll into view.
constexpr int textPieceWidth = 2048, textPieceHeight = 1024;

}  // namespace

const TextStyle& Label::Style() const {
    // Looked up once, at the first call, and shared by all labels from then on.
    static const TextStyle& body = Theme::GetTextStyle("body");
    return style_ ? *style_ : body;
}

void Label::SetStyle(std::string_view name) {
    SetStyle(&Theme::GetTextStyle(name));
}

void Label::SetBend(std::function<float(float)> rise) {
    rise_ = std::move(rise);
    // Functions cannot be compared, so each call counts as a change.
    MarkLookChanged();
}

void Label::ForgetLayouts() {
    free_.reset();
    boxed_.reset();
    wrappedSize_.reset();
    MarkWishesChanged();
}

TextLayout Label::LayOut(Vec2 box) const {
    // A copy, so that the label's own font size does not alter the shared style.
    TextStyle style = Style();
    style.size = FontSize();
    const Markup markup = richText_ ? Markup::Rich : Markup::Plain;
    // Without a limit in height, wrapping alone makes any text fit; it need not shrink.
    const float minimumSize = box.y == unlimitedLength ? 0 : minFontSize_;
    return TextLayout(text_, style, {box, wrap_, overflow_, align_, direction_, markup, bold_, minimumSize});
}

const TextLayout& Label::FreeLayout() {
    if (!free_) free_ = LayOut({unlimitedLength, unlimitedLength});
    return *free_;
}

float Label::PreferredWidth() {
    return FreeLayout().Size().x + margins_.Total(0);
}

float Label::PreferredHeight(float width) {
    const float margins = margins_.Total(1);
    // A text that fits the width without wrapping has the free layout's height.
    if (!wrap_ || PreferredWidth() <= width) return FreeLayout().Size().y + margins;
    // Only the height for the latest width is kept. It is filed under the full width, though the
    // text wraps within the width less the margins.
    if (!wrappedSize_ || wrappedSize_->x != width) {
        wrappedSize_ = {width, LayOut({width - margins_.Total(0), unlimitedLength}).Size().y};
    }
    return wrappedSize_->y + margins;
}

const TextLayout& Label::Layout() {
    const Vec2 box = margins_.Shrink(GetTransform().LocalRect()).Size(), free = FreeLayout().Size();
    const bool heedsBox = wrap_ || minFontSize_ > 0 || overflow_ != TextOverflow::Visible;
    // FreeLayout has filled free_ just above, so it can be read here.
    if (!heedsBox || (free.x <= box.x && free.y <= box.y)) return *free_;
    // The box can change with the transform, without any setter of the label being called, so it
    // is compared each time.
    if (!boxed_ || box_ != box) boxed_ = LayOut(box_ = box);
    return *boxed_;
}

Rect Label::DrawnRect() {
    const Rect box = margins_.Shrink(GetTransform().LocalRect());
    const Vec2 size = Layout().Size();
    // The alignments count 0, 1, 2, and half of that is the share of spare room before the block.
    // A block 40 high in a box of 100 starts 60 up for Top and 30 up for Middle.
    const Vec2 share = Vec2{static_cast<float>(align_), static_cast<float>(verticalAlign_)} / 2;
    const Vec2 corner = box.Min() + (box.Size() - size) * share;
    return {corner.x, corner.y, size.x, size.y};
}

void Label::Draw(Painter& painter) {
    if (text_.empty()) return;
    const TextLayout& layout = Layout();
    const Rect block = DrawnRect();
    const float scale = painter.BakeScale();
    // Baked opaque, with the alpha applied only on drawing, so that a fading label keeps using the
    // same tiles.
    const Color fill = GetColor().WithAlpha(1);
    const PixelRect bounds = TextPictureBounds(layout, Style(), scale);
    const TileKey key = TileKey::Of(text_, Style().Key(), layout.FontSize(), block.width, block.height, scale, fill,
                                    int{bold_}, int{richText_}, static_cast<int>(align_), static_cast<int>(direction_));
    const bool isInPieces = bounds.width > textPieceWidth || bounds.height > textPieceHeight;

    for (int y = bounds.y; y < bounds.Bottom(); y += textPieceHeight) {
        for (int x = bounds.x; x < bounds.Right(); x += textPieceWidth) {
            // The last piece is trimmed to the bounds: a height of 2500 gives two pieces of 1024
            // and one of 452.
            const PixelRect piece = bounds.Intersection({x, y, textPieceWidth, textPieceHeight});
            // Pixel rows count downwards from the block's top while local y points up, so the
            // piece's bottom is subtracted from the top edge.
            const Rect rect{block.x + x / scale, block.Max().y - piece.Bottom() / scale, piece.width / scale,
                            piece.height / scale};
            // Has to come before Cached, which would bake the piece. A text in a single piece is
            // not tested.
            if (isInPieces && rect.Intersection(painter.VisibleRect()).IsEmpty()) continue;
            const Tile& tile = painter.Cached(key.With(x, y), [&] {
                TextStyle style = Style();
                style.color = fill;
                return BakeText(layout, style, scale, piece);
            });
            if (gradient_ || rise_) {
                DrawWarped(painter, {&tile, rect}, block);
            } else {
                // The tile already holds the letters' colour, so white adds nothing but the alpha.
                painter.Draw({&tile, rect}, Color::White().WithAlpha(Alpha()));
            }
        }
    }
}

void Label::DrawWarped(Painter& painter, const Picture& picture, const Rect& block) const {
    // A bend needs many short strips to look curved; a gradient alone makes do with six.
    const int columns = rise_ ? 33 : 7;
    const CornerColors corners = gradient_.value_or(CornerColors());
    Mesh mesh;
    for (int column = 0; column < columns; ++column) {
        for (const float v : {0.0f, 1.0f}) {
            const Vec2 source{column / (columns - 1.0f), v};
            const Vec2 point = picture.rect.Min() + picture.rect.Size() * source;
            // Measured over the whole block and not the piece, so that gradient and bend run on
            // across the seams. The lower limit of 1 avoids dividing by a width of zero.
            const float across = Clamp01((point.x - block.x) / std::max(block.width, 1.0f));
            const Color color =
                Lerp(Lerp(corners.bottomLeft, corners.bottomRight, across),
                     Lerp(corners.topLeft, corners.topRight, across), Clamp01((point.y - block.y) / block.height));
            mesh.vertices.push_back(
                {point + Vec2{0, rise_ ? rise_(across) : 0}, source, color.WithAlpha(color.a * Alpha())});
        }
    }
    mesh.JoinGrid(0, columns, 2);
    painter.DrawMesh(picture.tile, mesh);
}

}  // namespace dezaz
