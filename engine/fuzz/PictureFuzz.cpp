/*
 * Three targets decode pictures, play skeletons, and lay out and draw rich text. The two that draw
 * share a base with a small screen and an engine, and each keeps one visual for its whole life, so
 * a run only gives that visual new content, steps the engine and captures the screen. State left
 * by one input is therefore still there when the next arrives. Apart from the picture's size and
 * the caret's range, no result is checked.
 */
#include "engine/crypto/Encoding.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/graphics/testing/GraphicsTesting.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

struct ImageFuzz final : FuzzTarget {
    std::vector<std::string> Seeds() override {
        // The others are a JPEG, both kinds of WebP and a PNG with a palette.
        return {EncodePng(Bitmap(5, 3, 0x80402010)),
                *FromBase64("/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAKBueIx4ZKCMgoy0qqC+8P//8Nzc8P//////////////////////////"
                            "////////////////////////////////wAALCAACAAMBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAAA//EABQQAQAA"
                            "AAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AJ//Z"),
                *FromBase64("UklGRjYAAABXRUJQVlA4ICoAAAAQAgCdASoDAAIABUB8JaACdLoAAxoaz00AAP7pKRcygwCtBjPxYaE24AA="),
                *FromBase64("UklGRh4AAABXRUJQVlA4TBIAAAAvAkAAAA8Q87//8x8O5iCi/xE="),
                *FromBase64("iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAMAAACqqpYoAAAABlBMVEX/AAAAAP9sof2OAAAAAXRSTlMAQObYZgAA"
                            "AA5JREFUCNdjYAACRkZGAAAOAARV14LEAAAAAElFTkSuQmCC")};
    }

    void Run(std::string_view input) override {
        // Read before decoding, while nothing is known about the input, so this must cope with any
        // bytes. The value counts only if the decoder succeeds as well.
        const PixelRect stated = ImageBounds(input);
        const Result<Bitmap> image = DecodeImage(input);
        if (!image) return;
        Expect(image->Bounds() == stated, "The decoder saw another size than the one that was checked");
        // The result is dropped; the call is here to run the scaling over pictures of every
        // decoded shape, whether larger or smaller than 8 by 8.
        image->Resized(8, 8);
    }
};

// Draws on a small screen, since the time goes with the pixels.
class DrawingFuzz : public FuzzTarget {
protected:
    DrawingFuzz() { Screen::SetSize(108, 192); }

    // A member of the base, so it exists before the member initializers of the derived classes add
    // their visuals.
    Engine engine;
};

class SkeletonFuzz final : public DrawingFuzz {
    std::vector<std::string> Seeds() override {
        return {R"({"atlas": {"page": {"palm": [2, 2, 8, 8]}}, "size": [200, 200],
            "bones": [{"name": "arm", "rotation": 10, "scaleX": 2}, {"name": "wrist", "parent": "arm", "x": 100, "y": 5}],
            "parts": [{"name": "hand", "bone": "wrist", "sprite": "palm", "width": 90, "height": 60, "alpha": 0.5},
                      {"name": "coat", "sprite": "page", "color": "#FF8000", "scaleY": 9}],
            "animations": [
                {"name": "raise", "marks": [{"time": 0.1, "name": "hit"}], "tracks": [
                    {"target": "arm", "property": "rotation", "blend": "linear", "keys": [[0, 0], [1, 90]]}]},
                {"name": "reach", "duration": 2, "tracks": [
                    {"target": "hand", "property": "scaleX", "keys": [[0, 1], [0.2, 3], [1, 0]]}]}]})"};
    }

    void Run(std::string_view input) override {
        // The atlas travels inside the skeleton's own text, so a single input can vary both and
        // set them against each other. Text that is not JSON yields an empty node here, and Build
        // still gets to refuse it.
        const JsonNode atlas = JsonNode::Parse(input).ValueOr({})["atlas"];
        const auto skeleton = SkeletonData::Build(input, atlas.Dump(), {page_});
        if (!skeleton) return;
        figure_.SetSkeleton(*skeleton);
        for (const Clip& animation : (*skeleton)->animations) {
            figure_.Play(animation.name);
            // One step for each animation. In the first seed, 0.15 lies past the mark at 0.1 of
            // "raise" and between the keys at 0 and 0.2 of "reach".
            engine.Step(0.15f);
            Screen::Capture();
        }
    }

    // The seed's palm, 8 by 8 at 2, 2, lies within these 16 by 16 pixels, but a mutated rectangle
    // need not.
    Texture page_{Bitmap(16, 16, 0xFFFF0000), "page"};
    SkeletonGraphic& figure_ = AddVisual<SkeletonGraphic>(nullptr);
};

// The first byte chooses the label's options, and the rest is its text.
class TextFuzz final : public DrawingFuzz {
    std::vector<std::string> Seeds() override {
        return {"0نیلوفر لا\u200Cله (Ali) ۱۲۳", "3<b>شب</b> <color=#FF0000>بخیر<br><color=red>x</color>\n\r\ty",
                "6\u202Eabc\u2066عَلِيّ\u2069\u202C 👨\u200D👩\u200D👧🇮🇷1\uFE0F\u20E3",
                "?Z\u0351\u0327\u0489 שלום ﷽ न्दी\u2029 漢"};
    }

    void Run(std::string_view input) override {
        if (input.empty()) return;
        // The character '3' is 0x33, with bits 0, 1, 4 and 5 set, which means rich text, wrapping
        // and right to left. Bits above 4 are ignored.
        const auto option = [bits = input.front()](int bit) { return (bits >> bit & 1) != 0; };
        label_.SetRichText(option(0));
        label_.SetWrap(option(1));
        label_.SetOverflow(option(2) ? TextOverflow::Ellipsis : TextOverflow::Visible);
        label_.SetMinFontSize(option(3) ? 12 : 0);
        label_.SetDirection(option(4) ? TextDirection::RightToLeft : TextDirection::LeftToRight);
        // The limit counts bytes, so it can cut a UTF-8 character in two, and the label has to
        // bear that as well.
        label_.SetText(std::string(input.substr(1, 300)));
        engine.Step();
        Screen::Capture();

        const TextLayout& layout = label_.Layout();
        // The end is included, since a caret can also stand behind the last character: n
        // characters have n + 1 places, and an empty text still has one.
        for (int index = 0; index <= layout.CharacterCount(); ++index) {
            const Vec2 place = layout.CaretRect(index).Min();
            // Only the range is checked. In text of mixed direction two carets can share a place,
            // so the nearest one need not be the index it came from. At both ends, a step outwards
            // must stay inside.
            for (const int caret :
                 {layout.NearestCaret(place), layout.StepCaret(index, 1), layout.StepCaret(index, -1)})
                Expect(caret >= 0 && caret <= layout.CharacterCount(), "The caret left the text");
        }
        layout.SelectionRects(0, layout.CharacterCount());
    }

    Label& label_ = AddVisual<Label>(nullptr, {}, {200, 100});
};

const FuzzRegistration images("images", MakeFuzzTarget<ImageFuzz>);
const FuzzRegistration skeletons("skeletons", MakeFuzzTarget<SkeletonFuzz>);
const FuzzRegistration texts("texts", MakeFuzzTarget<TextFuzz>);

}  // namespace
}  // namespace dezaz
