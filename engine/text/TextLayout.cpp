/*
 * Breaks a text into lines that suit a box and answers where its characters and carets are.
 * Construction parses the markup, shapes each paragraph, looks for the largest size that fits,
 * takes the lines for that size and then aligns them. Character widths are shares of the font
 * size, so trying another size needs no new shaping. Afterwards the lines own their shaped data,
 * and queries only read them. Lines are counted from the top while y runs upwards, and there is at
 * least one line even for an empty text.
 */
#include "engine/text/TextLayout.h"

#include <cmath>

#include "engine/base/Global.h"
#include "engine/text/Font.h"

namespace dezaz {
namespace {

// A text must fit a box of the size that was measured for it, whatever rounding did to that size on the way.
constexpr float fitTolerance = 0.05f;

// A stretch of text planned as a line, its width as a share of the font size. `splitsWord` marks a
// break inside a word that was too long.
struct LineSpan {
    int begin = 0, end = 0;
    float width = 0;
    bool splitsWord = false;
};

// Shapes each paragraph once and then finds lines for any size from the widths of its characters.
class LineBreaker {
public:
    LineBreaker(const Shaper& shaper, const TextStyle& style, const TextOptions& options)
        : shaper_(shaper), text_(shaper.Characters()), style_(style), options_(options) {
        const int count = static_cast<int>(text_.size());
        // The comparison includes the end, so an empty text gives one empty paragraph and a final
        // newline adds another.
        for (int begin = 0, end; begin <= count; begin = end + 1) {
            end = static_cast<int>(std::min<size_t>(text_.find(U'\n', begin), count));
            paragraphs_.push_back({begin, end, 0, shaper.Shape(begin, end)});
        }
    }

    // Returns the style's size if it fits or shrinking is off. Otherwise it halves the range
    // between the minimum, which is accepted without a test, and a size known to be too large.
    float FittingSize() const {
        if (options_.minimumSize <= 0 || options_.minimumSize >= style_.size || Fits(style_.size)) return style_.size;
        float fitting = options_.minimumSize, tooLarge = style_.size;
        while (tooLarge - fitting > 1) {
            // A whole number strictly between both ends, so each step narrows the range. From 12
            // and 20 it tries 16, then 18 if that fits, then 17 if 18 does not.
            const float middle = std::ceil((fitting + tooLarge) / 2 - 0.5f);
            (Fits(middle) ? fitting : tooLarge) = middle;
        }
        return fitting;
    }

    // May be called once only, after the size is chosen, because whole paragraphs are moved out
    // rather than shaped again.
    std::vector<TextLine> TakeLines(float size, bool& isTruncated) {
        std::vector<LineSpan> spans = Break(size);
        const bool cuts = options_.overflow == TextOverflow::Ellipsis;
        const bool dropsLines = cuts && spans.size() > LineLimit(size);
        if (dropsLines) spans.resize(static_cast<size_t>(LineLimit(size)));

        std::vector<TextLine> lines;
        auto paragraph = paragraphs_.begin();
        for (const LineSpan& span : spans) {
            while (span.begin > paragraph->end) ++paragraph;
            // The last line kept must show that text was dropped, even if it would fit as it is;
            // other lines are cut only when too wide.
            if ((dropsLines && &span == &spans.back()) || (cuts && span.width > WidthLimit(size))) {
                lines.push_back(CutLine(*paragraph, span.begin, WidthLimit(size)));
                isTruncated = true;
            } else if (span.begin == paragraph->begin && span.end == paragraph->end) {
                lines.push_back(std::move(*paragraph));
            } else {
                lines.push_back({span.begin, span.end, 0, shaper_.Shape(span.begin, span.end)});
            }
        }
        return lines;
    }

private:
    // The box is divided by the size to compare it with widths: 200 units at size 20 allow a
    // little over 10.
    float WidthLimit(float size) const { return (options_.box.x + fitTolerance) / size; }
    float LineLimit(float size) const {
        // At least one line is allowed, however low the box. A height of 100 at size 30 and line
        // height 1.5 has room for 2.
        return std::max(1.0f, std::floor((options_.box.y + fitTolerance) / (size * style_.lineHeight)));
    }

    bool Fits(float size) const {
        const std::vector<LineSpan> spans = Break(size);
        const auto fits = [&](const LineSpan& span) { return !span.splitsWord && span.width <= WidthLimit(size); };
        // One line may use the air above and below its letters.
        return size <= options_.box.y && spans.size() <= LineLimit(size) &&
               std::all_of(spans.begin(), spans.end(), fits);
    }

    std::vector<LineSpan> Break(float size) const {
        const bool evens = options_.align == TextAlign::Center && options_.overflow == TextOverflow::Visible;
        std::vector<LineSpan> spans;
        for (const TextLine& paragraph : paragraphs_) {
            if (!options_.wrap || paragraph.shaped.width <= WidthLimit(size)) {
                spans.push_back({paragraph.begin, paragraph.end, paragraph.shaped.width});
                continue;
            }
            const std::vector<LineSpan> lines =
                evens ? WrapEvenly(paragraph, WidthLimit(size)) : Wrap(paragraph, WidthLimit(size));
            spans.insert(spans.end(), lines.begin(), lines.end());
        }
        return spans;
    }

    std::vector<LineSpan> Wrap(const TextLine& paragraph, float limit) const {
        std::vector<LineSpan> lines;
        for (int begin = paragraph.begin; begin < paragraph.end;) {
            lines.push_back(NextLine(paragraph, begin, limit));
            // Spaces at a break belong to no line, so the next one starts with a letter and spaces
            // at the end of a paragraph open no new line.
            for (begin = lines.back().end; begin < paragraph.end && text_[begin] == U' ';) ++begin;
        }
        return lines;
    }

    // In a centred text a lone last word looks lost, so its lines are as short as their number allows.
    std::vector<LineSpan> WrapEvenly(const TextLine& paragraph, float limit) const {
        constexpr float precision = 0.25f;
        std::vector<LineSpan> lines = Wrap(paragraph, limit);
        // Halves the range of widths until it is narrower than a quarter of the size. Words 3, 3
        // and 2 wide with spaces of 0.25 and a limit of 7 first break as 6.25 and 2; the search
        // ends at 5.25, where they become 3 and 5.25.
        for (float tooNarrow = 0; limit - tooNarrow > precision;) {
            const float middle = (tooNarrow + limit) / 2;
            std::vector<LineSpan> narrower = Wrap(paragraph, middle);
            // A narrower width counts only if it needs no extra line and splits no word. `lines`
            // thus belongs to the smallest width accepted so far.
            const bool isSound = narrower.size() == lines.size() &&
                                 std::ranges::none_of(narrower, [](const LineSpan& line) { return line.splitsWord; });
            (isSound ? limit : tooNarrow) = middle;
            if (isSound) lines = std::move(narrower);
        }
        return lines;
    }

    // As many words as fit; of a word that is longer than the line, as many letters, and at least one.
    LineSpan NextLine(const TextLine& paragraph, int begin, float limit) const {
        LineSpan letters{begin, begin}, words = letters;
        for (float width = 0; letters.end < paragraph.end; ++letters.end) {
            const int index = letters.end;
            const ShapedCharacter& character = paragraph.shaped.characters[index - paragraph.begin];
            // Remembers the line up to the first space after a word. With letters 1 wide and a
            // limit of 5, "ab cde" overflows at the e and falls back to "ab".
            if (index > begin && text_[index] == U' ' && text_[index - 1] != U' ') words = letters;
            width += character.width;
            // The first character is taken even if it is too wide, or wrapping would never
            // advance. Marks are not parted from their letter.
            if (width > limit && index > begin && character.startsGrapheme) {
                letters.splitsWord = true;
                return words.end > begin ? words : letters;
            }
            letters.width = width;
        }
        return letters;
    }

    TextLine CutLine(const TextLine& paragraph, int begin, float limit) const {
        const auto& characters = paragraph.shaped.characters;
        int end = begin;
        // Stops just past the limit, so the search below starts with one character too many and
        // steps back.
        for (float width = 0; end < paragraph.end && width <= limit; ++end)
            width += characters[end - paragraph.begin].width;
        // A letter changes its form, and so its width, when it becomes the last: each candidate is shaped anew.
        for (;; --end) {
            // The dots may not part a letter from its marks, nor follow a space or a zero-width
            // non-joiner.
            const bool isCleanCut = (end == paragraph.end || characters[end - paragraph.begin].startsGrapheme) &&
                                    (end == begin || (text_[end - 1] != U' ' && text_[end - 1] != U'\u200C'));
            if (end > begin && !isCleanCut) continue;
            ShapedLine shaped = shaper_.ShapeWithEllipsis(begin, end);
            // With nothing left to remove, the dots alone are returned even if they are too wide,
            // which also ends the loop.
            if (end == begin || shaped.width <= limit) return {begin, end, 0, std::move(shaped)};
        }
    }

    const Shaper& shaper_;
    const std::u32string& text_;
    const TextStyle& style_;
    const TextOptions& options_;
    std::vector<TextLine> paragraphs_;
};

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style, const TextOptions& options) {
    RichText parsed = ParseRichText(text, options.markup);
    for (CharacterLook& look : parsed.looks) look.bold |= options.bold;
    characterCount_ = static_cast<int>(parsed.characters.size());
    const Shaper shaper(std::move(parsed), style, options.direction);
    LineBreaker breaker(shaper, style, options);

    fontSize_ = breaker.FittingSize();
    lineHeight_ = fontSize_ * style.lineHeight;
    alefHeight_ = Global<FontLibrary>().Get(style.font).AlefHeight();
    lines_ = breaker.TakeLines(fontSize_, isTruncated_);
    // The block is as wide as its widest line, so this must be complete before any line is placed.
    for (const TextLine& line : lines_) width_ = std::max(width_, line.shaped.width * fontSize_);
    // An alignment value of 1 puts half of the free width on the left, 2 puts all of it there: 30
    // units free give 15 or 30.
    for (TextLine& line : lines_)
        line.left = (width_ - line.shaped.width * fontSize_) * static_cast<int>(options.align) / 2;
}

float TextLayout::Baseline(int line) const {
    // Persian letters hang well below the baseline, so the eye puts their middle a little under the alef's.
    constexpr float opticalLift = 0.045f;
    // At size 100, line height 150 and an alef of 0.68 the baseline is 75 - 29.5 = 45.5 above the
    // bottom of the line.
    return LineBottom(line) + lineHeight_ / 2 - fontSize_ * (alefHeight_ / 2 - opticalLift);
}

int TextLayout::LineOf(int index) const {
    const auto after = std::partition_point(lines_.begin() + 1, lines_.end(),
                                            [&](const TextLine& line) { return line.begin <= index; });
    return static_cast<int>(after - lines_.begin()) - 1;
}

int TextLayout::NearestLine(Vec2 point) const {
    if (lineHeight_ <= 0) return 0;
    return static_cast<int>(std::clamp((Size().y - point.y) / lineHeight_, 0.0f, lines_.size() - 1.0f));
}

// Null for characters that no line shows: newlines, spaces dropped at a break and text replaced by
// dots.
const ShapedCharacter* TextLayout::CharacterAt(int index) const {
    const TextLine& line = lines_[LineOf(index)];
    return index >= line.begin && index < line.end ? &line.shaped.characters[index - line.begin] : nullptr;
}

Rect TextLayout::CharacterRect(int index) const {
    const ShapedCharacter* character = CharacterAt(index);
    if (!character) return CaretRect(index);
    const int line = LineOf(index);
    return {lines_[line].left + character->left * fontSize_, LineBottom(line), character->width * fontSize_,
            lineHeight_};
}

// Returns -1 if the nearest line is empty. Marks are passed over, so the result starts a grapheme.
int TextLayout::NearestCharacter(Vec2 point) const {
    const TextLine& line = lines_[NearestLine(point)];
    int nearest = -1;
    float least = unlimitedLength;
    for (int index = line.begin; index < line.end; ++index) {
        const Rect rect = CharacterRect(index);
        // Negative inside the character: a box from 10 to 30 and a point at 14 give -4. Outside,
        // it is the gap to the nearer edge.
        const float distance = std::max(rect.x - point.x, point.x - rect.x - rect.width);
        if (distance >= least || !CharacterAt(index)->startsGrapheme) continue;
        least = distance;
        nearest = index;
    }
    return nearest;
}

Rect TextLayout::CaretRect(int index) const {
    const int lineIndex = LineOf(index);
    const TextLine& line = lines_[lineIndex];
    float x = 0;
    // The caret follows the character before it, as that is the one just typed.
    if (line.end > line.begin) {
        const bool isAtStart = index <= line.begin;
        const ShapedCharacter& neighbour = *CharacterAt(std::clamp(index - 1, line.begin, line.end - 1));
        // Picks the right edge after a left-to-right character or before a right-to-left one, else
        // the left edge. At the start of a line the neighbour is the line's first character, so
        // the caret stands before it.
        x = neighbour.left + (neighbour.isRightToLeft == isAtStart ? neighbour.width : 0);
    }
    return {line.left + x * fontSize_, LineBottom(lineIndex), 0, lineHeight_};
}

int TextLayout::NearestCaret(Vec2 point) const {
    const int index = NearestCharacter(point);
    if (index < 0) return lines_[NearestLine(point)].begin;
    const Rect rect = CharacterRect(index);
    const bool isOnLeftHalf = point.x < rect.x + rect.width / 2;
    // The left half of a right-to-left character is its end, so the caret goes behind it; in a
    // left-to-right one the right half does that.
    return isOnLeftHalf == CharacterAt(index)->isRightToLeft ? StepCaret(index, 1) : index;
}

int TextLayout::StepCaret(int index, int step) const {
    // Moves on over marks and the later parts of an emoji. From a letter at 4 with marks at 5 and
    // 6, a step of 1 leads to 7. Characters in no line are stops too, so the caret can stand at a
    // newline.
    for (index += step; index > 0 && index < characterCount_; index += step) {
        const ShapedCharacter* character = CharacterAt(index);
        if (!character || character->startsGrapheme) break;
    }
    return std::clamp(index, 0, characterCount_);
}

std::vector<Rect> TextLayout::SelectionRects(int begin, int end) const {
    std::vector<Rect> pieces;
    for (int index = std::max(begin, 0); index < std::min(end, characterCount_); ++index) {
        const Rect rect = CharacterRect(index);
        // Marks and characters in no line have no width and would only add empty pieces.
        if (rect.width <= 0) continue;
        Rect* last = pieces.empty() || pieces.back().y != rect.y ? nullptr : &pieces.back();
        // Right-to-left text grows to the left, so a box may touch the last piece on either side:
        // one at 40 and then one at 30, both 10 wide, become one at 30 that is 20 wide. In mixed
        // directions a gap starts a new piece.
        if (last && rect.x <= last->x + last->width + fitTolerance && last->x <= rect.x + rect.width + fitTolerance) {
            last->x = std::min(last->x, rect.x);
            last->width += rect.width;
        } else {
            pieces.push_back(rect);
        }
    }
    return pieces;
}

}  // namespace dezaz
