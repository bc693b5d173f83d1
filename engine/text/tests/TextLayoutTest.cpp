/*
 * Pins down how text is laid out: reading order, letter joining, wrapping, shrinking, markup,
 * fallback fonts and carets. Most tests build a layout from a short string and compare its lines,
 * glyphs or rectangles with counts worked out by hand. The colour check alone bakes a picture.
 * Texts run right to left and are centred unless a test sets otherwise.
 */
#include <gtest/gtest.h>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/text/Font.h"
#include "engine/text/TextBaker.h"

using namespace dezaz;

namespace {

const TextStyle plain{.size = 40};
const std::string sentence =
    "هر شب می‌توانی هویت یک نفر را بررسی کنی. اگر Sara_98 مشکوک است، از "
    "او "
    "بپرس!";

// The characters as they stand on the screen, from the left.
std::string VisualOrder(const std::string& text) {
    const TextLayout layout(text, plain);
    const std::u32string characters = DecodeUtf8(text);
    std::map<float, char32_t> byPlace;
    for (int index = 0; index < layout.CharacterCount(); ++index) {
        // Characters without width are left out, since one could share its left edge with a
        // neighbour and replace it in the map. Lines are not told apart, so the text must stay on
        // one.
        if (layout.CharacterRect(index).width > 0) byPlace[layout.CharacterRect(index).x] = characters[index];
    }
    std::string order;
    for (const auto& [place, character] : byPlace) AppendUtf8(order, character);
    return order;
}

int CountPixels(const TextLayout& layout, Pixel wanted) {
    const Bitmap picture = BakeText(layout, plain, 1, TextPictureBounds(layout, plain, 1));
    // Only exact matches count, so blended edge pixels do not.
    return std::count(picture.Row(0), picture.Row(picture.Height()), wanted);
}

}  // namespace

TEST(TextLayout, LatinNamesAndNumbersKeepTheirOrderInPersian) {
    // The expected strings list characters from the left: Persian words come out reversed, while
    // Latin names and numbers keep their inner order. Isolate holds the signs of "+15%" to their
    // number.
    const std::pair<std::string, std::string> cases[] = {
        {"من Sara_98", "Sara_98 نم"},
        {"Sara رفت", "تفر Sara"},
        {"تا 20:54", "20:54 ات"},
        {"سود " + Isolate("+15%"), "+15% دوس"},
    };
    for (const auto& [text, order] : cases) EXPECT_EQ(VisualOrder(text), order);
}

TEST(TextLayout, LettersJoinUnlessANonJoinerPartsThem) {
    // Letters that join have other glyphs than a letter alone, so the id of the last glyph tells
    // whether they joined.
    const auto lastGlyph = [](const char* text) { return TextLayout(text, plain).Lines()[0].shaped.glyphs.back().id; };
    EXPECT_NE(lastGlyph("بب"), lastGlyph("ب"));
    EXPECT_EQ(lastGlyph("ب\u200Cب"), lastGlyph("ب"));
}

TEST(TextLayout, WrapsAtSpacesAndFitsTheSizeItMeasured) {
    const std::u32string characters = DecodeUtf8(sentence);
    for (float width = 200; width < 1400; width += 37) {
        const TextLayout layout(sentence, plain, {.box = {width, unlimitedLength}, .wrap = true});
        EXPECT_LE(layout.Size().x, width + 1);
        // The character before each later line is the space that the wrap swallowed. The sentence
        // has no line breaks of its own, so a break inside a word would show up here.
        for (size_t line = 1; line < layout.Lines().size(); ++line)
            EXPECT_EQ(characters[layout.Lines()[line].begin - 1], U' ');
        // A box of exactly the measured size must hold the text again; a rounding error would cut
        // it and set the truncated flag.
        const TextLayout again(sentence, plain,
                               {.box = layout.Size(), .wrap = true, .overflow = TextOverflow::Ellipsis});
        EXPECT_FALSE(again.IsTruncated()) << width;
    }
}

TEST(TextLayout, ACentredTextIsSharedOutEvenlyAmongItsLines) {
    const auto firstLineEnd = [](const char* text, TextAlign align) {
        // Room for three words and their two spaces, so four words need two lines.
        const float width = TextLayout("mmm mmm mmm", plain).Size().x;
        const TextLayout layout(text, plain, {.box = {width, unlimitedLength}, .wrap = true, .align = align});
        EXPECT_EQ(layout.Lines().size(), 2u) << text;
        return layout.Lines()[0].end;
    };
    // Filled greedily, the first line takes three words: 3 * 3 letters and 2 spaces end at 11.
    // Centred, the words are shared two and two, ending at 7.
    EXPECT_EQ(firstLineEnd("mmm mmm mmm mmm", TextAlign::Right), 11);
    EXPECT_EQ(firstLineEnd("mmm mmm mmm mmm", TextAlign::Center), 7);
    // No word is split for it.
    EXPECT_EQ(firstLineEnd("mmmmmmmmm mm", TextAlign::Center), 9);
}

TEST(TextLayout, CountsLines) {
    // An empty text still has one line, a final break opens an empty one, and "\r\n" is a single
    // break. A word wider than the box is split.
    const std::pair<std::string, size_t> cases[] = {{"", 1},       {"a\n", 2},       {"a\r\n\r\nb", 3},
                                                    {"a<br>b", 2}, {"mmmmmmmmm", 3}, {"\xFF\xFE", 1}};
    for (const auto& [text, lines] : cases) {
        const TextOptions options{.box = {120, unlimitedLength}, .wrap = true, .markup = Markup::Rich};
        EXPECT_EQ(TextLayout(text, plain, options).Lines().size(), lines) << text;
    }
    // Even a box without width takes one character per line.
    EXPECT_EQ(TextLayout("ab", plain, {.box = {0, 0}, .wrap = true}).Lines().size(), 2u);
}

TEST(TextLayout, CutsOrShrinksWhatDoesNotFit) {
    // At size 40 a line is 40 * 1.4 = 56 high, so two lines take 112 of the 120 and a third would
    // need 168.
    const Vec2 box{400, 120};
    const TextLayout cut(sentence, plain, {.box = box, .wrap = true, .overflow = TextOverflow::Ellipsis});
    EXPECT_TRUE(cut.IsTruncated());
    EXPECT_EQ(cut.Lines().size(), 2u);
    EXPECT_LE(cut.Size().x, box.x);

    const TextLayout shrunk(sentence, plain, {.box = box, .wrap = true, .minimumSize = 10});
    EXPECT_LE(shrunk.Size().y, box.y);
    // One unit larger must overflow, which shows that shrinking stopped no more than a unit below
    // the largest size that fits.
    const TextLayout larger(sentence, {.size = shrunk.FontSize() + 1}, {.box = box, .wrap = true});
    EXPECT_GT(larger.Size().y, box.y);
}

TEST(TextLayout, TagsApplyOnlyToRichTextAndUnknownOnesStay) {
    const std::string text = "<b>a</b><color=#FF0000>b</color><i>1<2";
    EXPECT_EQ(EncodeUtf8(ParseRichText(text, Markup::Rich).characters), "ab<i>1<2");
    EXPECT_EQ(EncodeUtf8(ParseRichText(text, Markup::Plain).characters), text);
    const TextLayout layout(text, plain, {.markup = Markup::Rich});
    EXPECT_GT(CountPixels(layout, 0xFFFF0000), 20);
    EXPECT_NE(layout.Lines()[0].shaped.glyphs[0].font, layout.Lines()[0].shaped.glyphs[1].font);
}

TEST(TextLayout, OtherScriptsAndEmojiComeFromFallbackFonts) {
    const TextLayout names("Иван שלום ★ 👩‍👩‍👧", plain);
    // Glyph 0 is what a font gives for a character it lacks.
    for (const ShapedGlyph& glyph : names.Lines()[0].shaped.glyphs) EXPECT_NE(glyph.id, 0u);

    const TextLayout emoji("👩‍👩‍👧🇮🇷❤️", plain);
    EXPECT_TRUE(emoji.Lines()[0].shaped.glyphs[0].font->HasColors());
    // The family is three emoji and two joiners, 5 code points; the flag and the heart take 2
    // each. Whole steps thus stop at 0, 5, 7 and 9.
    EXPECT_EQ(emoji.StepCaret(0, 1), 5);
    EXPECT_EQ(emoji.StepCaret(5, 1), 7);
    EXPECT_EQ(emoji.StepCaret(9, -1), 7);
}

TEST(TextLayout, ATapOnACaretFindsThatCaret) {
    const TextLayout layout("سلام بر تو\n\nدوست من", plain, {.align = TextAlign::Right});
    EXPECT_FLOAT_EQ(layout.CaretRect(0).x, layout.Size().x);
    // Covers the caret on the empty middle line and the one past the last character, so no two
    // carets may share a place.
    for (int index = 0; index <= layout.CharacterCount(); ++index) {
        EXPECT_EQ(layout.NearestCaret(layout.CaretRect(index).Center()), index);
    }
    // The range touches the first and third lines; the empty one between adds no rectangle.
    EXPECT_EQ(layout.SelectionRects(5, 16).size(), 2u);
    // "Sa" lies at the left end of the name, so the unselected "ra" parts it from the Persian
    // word.
    EXPECT_EQ(TextLayout("من Sara", plain).SelectionRects(0, 5).size(), 2u);
}
