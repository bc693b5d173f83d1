/*
 * Turns UTF-8 text with simple tags into characters and a look for each of them. The parser cuts
 * the text at each opening bracket and hands the pieces to a reader, which keeps the current bold
 * depth and a stack of colours. Text takes the look in force when it is added, so pieces and tags
 * must be handled in order. A tag that is not understood stays in the text.
 */
#include "engine/text/RichText.h"

#include <charconv>

#include "engine/base/Utf8.h"

namespace dezaz {
namespace {

// Bounds the search for a closing bracket, so a tag has at most 23 characters between its
// brackets.
constexpr size_t longestTag = 24;

std::optional<Pixel> ParseTagColor(std::string_view text) {
    constexpr std::pair<std::string_view, Pixel> named[] = {
        {"black", 0xFF000000},  {"blue", 0xFF0000FF},   {"green", 0xFF5CDB6E},
        {"orange", 0xFFFF8000}, {"purple", 0xFFA020F0}, {"red", 0xFFFF0000},
        {"white", 0xFFFFFFFF},  {"yellow", 0xFFFFFF00}, {"grey", 0xFF808080}};
    if (text.size() > 2 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
    for (const auto& [name, color] : named) {
        if (text == name) return color;
    }
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    uint32_t value = 0;
    if (std::from_chars(text.begin() + 1, text.end(), value, 16).ptr != text.end()) return std::nullopt;
    // Pixels keep alpha in the top byte, but the tag has it last. #FF800040 is rotated to
    // 0x40FF8000 and then premultiplied; six digits just get full alpha.
    return text.size() == 7 ? value | 0xFF000000 : Premultiplied(value >> 8 | value << 24);
}

class RichTextReader {
public:
    void AddText(std::string_view text) {
        result.characters += DecodeUtf8(text);
        // Only the characters just added receive this look, which keeps both lists equally long.
        result.looks.resize(result.characters.size(),
                            {boldDepth_ > 0, colors_.empty() ? std::nullopt : std::optional(colors_.back())});
    }

    // Returns false only for an unknown tag or colour. A closing tag with nothing to close is
    // accepted and disappears.
    bool ApplyTag(std::string_view tag) {
        if (tag == "b") {
            ++boldDepth_;
        } else if (tag == "/b") {
            boldDepth_ = std::max(boldDepth_ - 1, 0);
        } else if (tag == "br" || tag == "br/") {
            AddText("\n");
        } else if (tag == "/color") {
            if (!colors_.empty()) colors_.pop_back();
        } else {
            const auto color = tag.starts_with("color=") ? ParseTagColor(tag.substr(6)) : std::nullopt;
            if (!color) return false;
            colors_.push_back(*color);
        }
        return true;
    }

    RichText result;

private:
    int boldDepth_ = 0;
    std::vector<Pixel> colors_;
};

}  // namespace

RichText ParseRichText(std::string_view text, Markup markup) {
    RichTextReader reader;
    for (size_t open; markup == Markup::Rich && (open = text.find('<')) != std::string_view::npos;) {
        reader.AddText(text.substr(0, open));
        text.remove_prefix(open + 1);
        const size_t close = text.substr(0, longestTag).find('>');
        if (close != std::string_view::npos && reader.ApplyTag(text.substr(0, close))) {
            text.remove_prefix(close + 1);
        } else {
            // Only the bracket is consumed, so a real tag right behind it is still found: "a < b
            // <b>c" shows "a < b " and then a bold c.
            reader.AddText("<");
        }
    }
    reader.AddText(text);
    return std::move(reader.result);
}

}  // namespace dezaz
