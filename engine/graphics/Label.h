#pragma once

#include "engine/graphics/Graphic.h"
#include "engine/reflect/Enum.h"
#include "engine/text/TextLayout.h"

namespace dezaz {

enum class VerticalAlign { Bottom, Middle, Top };
REFLECT_ENUM(VerticalAlign, Bottom, Middle, Top)
REFLECT_ENUM(TextAlign, Left, Center, Right)
REFLECT_ENUM(TextOverflow, Visible, Ellipsis)
REFLECT_ENUM(TextDirection, RightToLeft, LeftToRight)

struct CornerColors {
    Color topLeft, topRight, bottomRight, bottomLeft;

    bool operator==(const CornerColors&) const = default;
};

// A text in one of the theme's styles: centred, on one line and right to left unless told otherwise. Its colour is
// that of the letters, not of their outline. Tags count only with richText, so that names and chat cannot use them.
//
//   <Label style="h2" text="..."/>   <Label style="paragraph" wrap="true" align="right" overflow="ellipsis"/>
class Label : public Graphic {
public:
    // The text as it is written and read, not as it is shaped.
    const std::string& Text() const { return text_; }
    void SetText(std::string text) { SetShape(text_, std::move(text)); }

    const TextStyle& Style() const;
    void SetStyle(const TextStyle* style) { SetShape(style_, style); }
    // By its name in the theme.
    void SetStyle(std::string_view name);
    float FontSize() const { return fontSize_ > 0 ? fontSize_ : Style().size; }
    void SetFontSize(float size) { SetShape(fontSize_, size); }
    // Lets a text that does not fit shrink as far as this size; 0 turns that off.
    void SetMinFontSize(float size) { SetShape(minFontSize_, size); }
    void SetBold(bool bold) { SetShape(bold_, bold); }
    void SetRichText(bool richText) { SetShape(richText_, richText); }

    TextAlign Align() const { return align_; }
    void SetAlign(TextAlign align) { SetShape(align_, align); }
    void SetVerticalAlign(VerticalAlign align) { SetLook(verticalAlign_, align); }
    TextDirection Direction() const { return direction_; }
    void SetDirection(TextDirection direction) { SetShape(direction_, direction); }
    void SetWrap(bool wrap) { SetShape(wrap_, wrap); }
    void SetOverflow(TextOverflow overflow) { SetShape(overflow_, overflow); }
    void SetMargins(const Padding& margins) { SetShape(margins_, margins); }

    // Multiplied into the text.
    const std::optional<CornerColors>& Gradient() const { return gradient_; }
    void SetGradient(const std::optional<CornerColors>& gradient) { SetLook(gradient_, gradient); }
    // Raises each point by rise(t), where t runs from 0 at the text's left end to 1 at its right. Empty for none.
    void SetBend(std::function<float(float)> rise);

    // With the margins, and at the full font size.
    float PreferredWidth();
    float PreferredHeight(float width = unlimitedLength);
    SizeWish WidthWish() override { return {.preferred = PreferredWidth()}; }
    SizeWish HeightWish(float width) override { return {.preferred = PreferredHeight(width)}; }

    // The lines as they are shown, for carets and taps. Their places count from DrawnRect().Min().
    const TextLayout& Layout();
    Rect DrawnRect() override;
    void Draw(Painter& painter) override;

private:
    REFLECTED(Label)

    template <class Field, class Value>
    void SetShape(Field& field, Value&& value) {
        if (SetLook(field, std::forward<Value>(value))) ForgetLayouts();
    }
    void ForgetLayouts();
    Color DefaultColor() const override { return Style().color; }
    TextLayout LayOut(Vec2 box) const;
    const TextLayout& FreeLayout();
    void DrawWarped(Painter& painter, const Picture& picture, const Rect& block) const;

    std::string text_;
    const TextStyle* style_ = nullptr;
    float fontSize_ = 0;
    float minFontSize_ = 0;
    bool bold_ = false;
    bool richText_ = false;
    bool wrap_ = false;
    TextAlign align_ = TextAlign::Center;
    VerticalAlign verticalAlign_ = VerticalAlign::Middle;
    TextDirection direction_ = TextDirection::RightToLeft;
    TextOverflow overflow_ = TextOverflow::Visible;
    Padding margins_;
    std::optional<CornerColors> gradient_;
    std::function<float(float)> rise_;

    // Most texts fit their box, and then the free layout serves for measuring and for drawing.
    std::optional<TextLayout> free_;
    std::optional<TextLayout> boxed_;
    Vec2 box_;
    std::optional<Vec2> wrappedSize_;
};

}  // namespace dezaz
