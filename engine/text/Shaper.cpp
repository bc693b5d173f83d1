/*
 * Turns text into lines of positioned glyphs in the order they are seen. The constructor gives
 * each character a direction level, script and font; shaping then splits a stretch into runs that
 * agree in all three, puts the runs in visual order and has HarfBuzz shape them one after another.
 * Results are kept both as glyphs for drawing and as character boxes in text order for carets and
 * line breaks. The shaping buffer is shared by all shapers, so its contents last only until the
 * next run.
 */
#include "engine/text/Shaper.h"

#include <fribidi.h>
#include <hb.h>

#include "engine/base/Global.h"
#include "engine/text/Font.h"

namespace dezaz {
namespace {

constexpr char32_t zeroWidthJoiner = 0x200D;
constexpr char32_t emojiSelector = 0xFE0F;

bool IsFlagLetter(char32_t character) {
    return character >= 0x1F1E6 && character <= 0x1F1FF;
}

// Tells whether a character belongs to the one before it. Skin tones and tags are tested by range
// because their categories are not marks; a symbol after a joiner continues the emoji, as in a
// woman joined with a laptop.
bool ExtendsGrapheme(char32_t character, char32_t previous, hb_unicode_general_category_t category) {
    const bool isSkinTone = character >= 0x1F3FB && character <= 0x1F3FF;
    const bool isTag = character >= 0xE0020 && character <= 0xE007F;
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK || isSkinTone || isTag ||
           character == zeroWidthJoiner ||
           (previous == zeroWidthJoiner && category == HB_UNICODE_GENERAL_CATEGORY_OTHER_SYMBOL);
}

// Spaces, digits and most punctuation have no script of their own and take that of the text before
// them.
bool IsOwnScript(hb_script_t script) {
    return script != HB_SCRIPT_COMMON && script != HB_SCRIPT_INHERITED && script != HB_SCRIPT_UNKNOWN;
}

}  // namespace

// The style is kept by reference and must outlive the shaper. Control characters are replaced one
// for one, so indices into the text and its looks still match.
Shaper::Shaper(RichText text, const TextStyle& style, TextDirection direction)
    : text_(std::move(text)), style_(style), direction_(direction), traits_(text_.characters.size()) {
    // Fonts would draw a box for a tab or a carriage return.
    for (char32_t& character : text_.characters) {
        if (character < U' ' && character != U'\n') character = character == U'\t' ? U' ' : U'\u200B';
    }
    ResolveLevels();
    ResolveFontsAndScripts();
}

void Shaper::ResolveLevels() {
    const int count = static_cast<int>(traits_.size());
    const auto* characters = reinterpret_cast<const FriBidiChar*>(text_.characters.data());
    std::vector<FriBidiCharType> types(count);
    std::vector<FriBidiBracketType> brackets(count);
    std::vector<FriBidiLevel> levels(count);
    fribidi_get_bidi_types(characters, count, types.data());
    fribidi_get_bracket_types(characters, count, types.data(), brackets.data());
    // Each paragraph is resolved alone, so directions do not leak across a newline. The newline
    // itself, and a paragraph that cannot be resolved, keep level 0.
    for (int begin = 0, end; begin < count; begin = end + 1) {
        end = static_cast<int>(std::min<size_t>(text_.characters.find(U'\n', begin), count));
        FriBidiParType paragraph = direction_ == TextDirection::RightToLeft ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
        if (!fribidi_get_par_embedding_levels_ex(&types[begin], &brackets[begin], end - begin, &paragraph,
                                                 &levels[begin]))
            continue;
        for (int index = begin; index < end; ++index) traits_[index].level = levels[index];
    }
}

void Shaper::ResolveFontsAndScripts() {
    FontLibrary& fonts = Global<FontLibrary>();
    Font& regular = fonts.Get(style_.font);
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    const std::u32string& text = text_.characters;
    // Text that begins with digits or signs counts as Arabic until a letter says otherwise.
    hb_script_t script = HB_SCRIPT_ARABIC;
    for (size_t index = 0; index < text.size(); ++index) {
        const char32_t character = text[index], previous = index > 0 ? text[index - 1] : U'\n';
        const auto category = hb_unicode_general_category(unicode, character);
        if (const hb_script_t own = hb_unicode_script(unicode, character); IsOwnScript(own)) script = own;
        Traits& traits = traits_[index];
        traits.script = script;

        // Flags are pairs of letters. Of four in a row the first starts a flag, the second ends
        // it, and the third starts anew because the second starts no grapheme.
        const bool endsFlag = IsFlagLetter(character) && IsFlagLetter(previous) && traits_[index - 1].startsGrapheme;
        if (previous != U'\n' && (endsFlag || ExtendsGrapheme(character, previous, category))) {
            // Copying level, script and font keeps a mark in the run of its letter; in a run of
            // its own it could not be placed on it.
            traits = traits_[index - 1];
            traits.startsGrapheme = false;
            continue;
        }
        Font& preferred = text_.looks[index].bold ? fonts.Get(style_.boldFont) : regular;
        // Invisible characters stay in the preferred font without a search, as another font would
        // split the run and part the letters around them.
        const bool isInvisible = category == HB_UNICODE_GENERAL_CATEGORY_FORMAT || character == U'\n';
        // At the last index this reads the string's terminating zero, which is allowed. If no
        // colour font has the sign, the font stays null and the next line picks one.
        if (character >= 0x1F000 || text[index + 1] == emojiSelector) traits.font = fonts.ForEmoji(character);
        if (!traits.font) traits.font = isInvisible ? &preferred : &fonts.For(character, preferred);
    }
}

std::vector<Shaper::Run> Shaper::RunsFromLeftToRight(int begin, int end) const {
    std::vector<Run> runs;
    int highest = 0;
    for (int index = begin; index < end; ++index) {
        const Traits &traits = traits_[index], &previous = traits_[std::max(index - 1, begin)];
        if (index == begin || traits.level != previous.level || traits.script != previous.script ||
            traits.font != previous.font) {
            runs.push_back({index, index});
        }
        ++runs.back().end;
        highest = std::max(highest, traits.level);
    }
    // Rule L2 of the Unicode bidirectional algorithm.
    for (int level = highest; level > 0; --level) {
        // From the highest level down, each stretch of runs at or above it is reversed. For runs A
        // B C D with levels 1 2 2 1, level 2 gives A C B D and level 1 gives D B C A: the Latin
        // pair B C still reads forwards. Letters within a run are ordered by HarfBuzz.
        const auto reaches = [&](Run run) { return traits_[run.begin].level >= level; };
        for (auto last = runs.begin(); last != runs.end();) {
            const auto first = std::find_if(last, runs.end(), reaches);
            last = std::find_if_not(first, runs.end(), reaches);
            std::reverse(first, last);
        }
    }
    return runs;
}

ShapedLine Shaper::Shape(int begin, int end) const {
    ShapedLine line;
    line.characters.resize(end - begin);
    line.glyphs.reserve(end - begin);
    for (const Run run : RunsFromLeftToRight(begin, end)) AppendRun(line, {begin, end}, run);
    return line;
}

// Adds one run at the right end of the line so far. `whole` is the stretch being shaped, needed to
// turn text indices into indices of the line's characters.
void Shaper::AppendRun(ShapedLine& line, Run whole, Run run) const {
    static const hb_language_t persian = hb_language_from_string("fa", -1);
    const Traits& traits = traits_[run.begin];
    const bool isRightToLeft = traits.level % 2 == 1;
    hb_buffer_t* buffer = Global<FontLibrary>().ShapingBuffer();
    hb_buffer_clear_contents(buffer);
    // The whole text is passed with the run marked in it, so letters at the run's edge can see
    // their neighbours when they choose a joined form. Clusters thereby become indices into the
    // whole text.
    hb_buffer_add_codepoints(buffer, reinterpret_cast<const hb_codepoint_t*>(text_.characters.data()),
                             static_cast<int>(text_.characters.size()), run.begin, run.end - run.begin);
    hb_buffer_set_direction(buffer, isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, static_cast<hb_script_t>(traits.script));
    hb_buffer_set_language(buffer, persian);
    hb_shape(traits.font->Shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    const auto characterAt = [&](int index) -> ShapedCharacter& { return line.characters[index - whole.begin]; };
    constexpr float unit = 1.0f / Font::shapingSize;
    const float runLeft = line.width;
    for (unsigned index = 0; index < count; ++index) {
        const Vec2 position{line.width + positions[index].x_offset * unit, positions[index].y_offset * unit};
        line.glyphs.push_back(
            {traits.font, glyphs[index].codepoint, position, text_.looks[glyphs[index].cluster].color});
        // Several glyphs may share a cluster, so widths add up. A character merged into the
        // cluster of another gets no width here.
        characterAt(glyphs[index].cluster).width += positions[index].x_advance * unit;
        line.width += positions[index].x_advance * unit;
    }

    // Boxes are laid in text order. A right-to-left run from 1.0 to 2.2 with widths 0.5 and 0.7
    // starts at 2.2 and puts them at 1.7 and 1.0.
    float pen = isRightToLeft ? line.width : runLeft;
    for (int index = run.begin; index < run.end; ++index) {
        ShapedCharacter& character = characterAt(index);
        // Lam and alef become one glyph; each gets half of it, so that the caret can stand between them.
        const bool startsLigature = text_.characters[index] == U'ل' && index + 1 < run.end &&
                                    traits_[index + 1].startsGrapheme && characterAt(index + 1).width == 0 &&
                                    text_.characters[index + 1] < U'ب';
        // A ligature 0.6 wide leaves 0.3 for each letter; the alef's share is picked up by the
        // next round of this loop.
        if (startsLigature) characterAt(index + 1).width = character.width /= 2;
        character.left = isRightToLeft ? pen - character.width : pen;
        pen += isRightToLeft ? -character.width : character.width;
        character.isRightToLeft = isRightToLeft;
        character.startsGrapheme = traits_[index].startsGrapheme;
    }
}

// Shapes the stretch as a new text ending in dots, so the last letter takes the form it has
// without its old neighbours. The direction is kept.
ShapedLine Shaper::ShapeWithEllipsis(int begin, int end) const {
    RichText cut{text_.characters.substr(begin, end - begin) + U'…',
                 {text_.looks.begin() + begin, text_.looks.begin() + end}};
    // Each character needs a look, so the dots borrow that of the last letter kept.
    cut.looks.push_back(end > begin ? text_.looks[end - 1] : CharacterLook{});
    // The mark keeps the dots at the end of a Latin name; left alone they would jump in front of it.
    if (end > begin && traits_[end - 1].level % 2 == 0 && traits_[end - 1].script != HB_SCRIPT_ARABIC) {
        cut.characters += U'\u200E';
        cut.looks.emplace_back();
    }
    const int count = static_cast<int>(cut.characters.size());
    ShapedLine line = Shaper(std::move(cut), style_, direction_).Shape(0, count);
    // Drops the boxes of the dots and the mark, so characters match the stretch again. Glyphs and
    // width still include the dots.
    line.characters.resize(end - begin);
    return line;
}

}  // namespace dezaz
