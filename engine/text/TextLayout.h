#pragma once

#include <limits>

#include "engine/text/Shaper.h"

namespace dezaz {

inline constexpr float unlimitedLength = std::numeric_limits<float>::infinity();

enum class TextAlign { Left, Center, Right };
enum class TextOverflow { Visible, Ellipsis };

struct TextOptions {
    Vec2 box{unlimitedLength, unlimitedLength};
    bool wrap = false;
    TextOverflow overflow = TextOverflow::Visible;
    TextAlign align = TextAlign::Center;
    TextDirection direction = TextDirection::RightToLeft;
    Markup markup = Markup::Plain;
    bool bold = false;
    // Above 0, a text that does not fit the box shrinks from the style's size down to this one.
    float minimumSize = 0;

    bool operator==(const TextOptions&) const = default;
};

struct TextLine {
    // The characters shown, without the line break or the spaces that a wrap swallowed.
    int begin = 0, end = 0;
    float left = 0;
    ShapedLine shaped;
};

// A text broken into lines; it needs no screen. Indices count the characters (code points) that are shown.
// Places are in design units from the bottom left of the text's own block, y upwards.
class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, const TextOptions& options = {});

    Vec2 Size() const { return {width_, lineHeight_ * lines_.size()}; }
    float FontSize() const { return fontSize_; }
    float LineHeight() const { return lineHeight_; }
    const std::vector<TextLine>& Lines() const { return lines_; }
    int CharacterCount() const { return characterCount_; }
    bool IsTruncated() const { return isTruncated_; }
    float Baseline(int line) const;

    int LineOf(int index) const;
    int NearestLine(Vec2 point) const;
    // -1 when the nearest line is empty.
    int NearestCharacter(Vec2 point) const;
    Rect CharacterRect(int index) const;

    // A caret stands before the character of its index. Its rectangle has no width.
    Rect CaretRect(int index) const;
    int NearestCaret(Vec2 point) const;
    // The caret one whole letter or emoji later (`step` 1) or earlier (-1) in the text.
    int StepCaret(int index, int step) const;
    // In mixed directions a selection falls into several pieces, even on one line.
    std::vector<Rect> SelectionRects(int begin, int end) const;

private:
    float LineBottom(int line) const { return lineHeight_ * (static_cast<int>(lines_.size()) - 1 - line); }
    const ShapedCharacter* CharacterAt(int index) const;

    std::vector<TextLine> lines_{TextLine()};
    float fontSize_ = 0;
    float lineHeight_ = 0;
    float width_ = 0;
    float alefHeight_ = 0;
    int characterCount_ = 0;
    bool isTruncated_ = false;
};

}  // namespace dezaz
