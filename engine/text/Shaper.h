#pragma once

#include "engine/text/RichText.h"
#include "engine/text/TextStyle.h"

namespace dezaz {

class Font;

// The direction of a paragraph is never guessed: a Persian line that starts with a Latin name still runs right to left.
enum class TextDirection { RightToLeft, LeftToRight };

// Lengths here are shares of the font size, measured from the left end of the line's baseline, y upwards.
struct ShapedGlyph {
    Font* font = nullptr;
    uint32_t id = 0;
    Vec2 position;
    std::optional<Pixel> color;
};

struct ShapedCharacter {
    float left = 0, width = 0;
    bool isRightToLeft = false;
    // Marks and the later parts of an emoji belong to the character before them: no line or caret parts them.
    bool startsGrapheme = false;
};

struct ShapedLine {
    std::vector<ShapedGlyph> glyphs;
    // In the order of the text.
    std::vector<ShapedCharacter> characters;
    float width = 0;
};

// Resolves directions, scripts and fonts of a text once, then turns any stretch of it into a line of glyphs.
class Shaper {
public:
    Shaper(RichText text, const TextStyle& style, TextDirection direction);

    const std::u32string& Characters() const { return text_.characters; }

    ShapedLine Shape(int begin, int end) const;
    ShapedLine ShapeWithEllipsis(int begin, int end) const;

private:
    struct Traits {
        int level = 0;
        uint32_t script = 0;
        Font* font = nullptr;
        bool startsGrapheme = true;
    };
    struct Run {
        int begin, end;
    };

    void ResolveLevels();
    void ResolveFontsAndScripts();
    std::vector<Run> RunsFromLeftToRight(int begin, int end) const;
    void AppendRun(ShapedLine& line, Run whole, Run run) const;

    RichText text_;
    const TextStyle& style_;
    TextDirection direction_;
    std::vector<Traits> traits_;
};

}  // namespace dezaz
