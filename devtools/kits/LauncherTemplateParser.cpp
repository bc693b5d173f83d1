/*
 * Reads placeholder pairs from a build template and splices an edited list back into it.
 * BuildScript searches its blanked copy and cuts from the real text at the same positions, which
 * works only while both have the same length. The constructor takes the pairs from the first
 * defaultConfig block; RegenerateLauncher reads the file afresh, so the file must still be there.
 */
#include "devtools/kits/LauncherTemplateParser.h"

#include <algorithm>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"

namespace dezaz::devtools {
namespace {

constexpr size_t nowhere = std::string::npos;

// From a keyword to the bracket that closes what follows it.
struct Bracketed {
    size_t start, open, close;
};

// A build script, and beside it a copy of the same length whose strings and comments are blanked out, so that the
// brackets, commas and colons that are left in it are those that count.
struct BuildScript {
    explicit BuildScript(const std::string& path) {
        const std::optional<std::string> bytes = ReadFile(path);
        Expect(bytes, "{} cannot be read", path);
        text = ReplaceAll(*bytes, "\r\n", "\n");
        // Together with the line above, this means that a regenerated text has plain line feeds
        // and lacks the file's last one.
        if (text.ends_with('\n')) text.pop_back();
        code = text;
        for (size_t at = 0; at < text.size();) at = BlankOut(at);
    }

    // Gives the place after the string, comment or single character that begins there.
    size_t BlankOut(size_t at) {
        const std::string_view rest = std::string_view(text).substr(at);
        const bool isString = rest[0] == '"' || rest[0] == '\'';
        // The slashes of an address follow a colon.
        const bool isLineComment = rest.starts_with("//") && (at == 0 || text[at - 1] != ':');
        size_t length = 1;
        // A backslash takes the next character with it, so in "a\"b" the length goes 1, 2, 4, 5
        // and stops at the last quote.
        if (isString) {
            while (length < rest.size() && rest[length] != rest[0]) length += rest[length] == '\\' ? 2 : 1;
            length = std::min(length + 1, rest.size());
        } else if (isLineComment) {
            length = std::min(rest.find('\n'), rest.size());
        } else if (rest.starts_with("/*")) {
            length = std::min(rest.find("*/", 2), rest.size() - 2) + 2;
        } else {
            return at + 1;
        }
        // Strings turn into quotes and comments into spaces, so Piece trims comments away but
        // keeps strings.
        code.replace(at, length, length, isString ? '"' : ' ');
        return at + length;
    }

    // The first of the characters that stands outside any bracket opened since `from`.
    size_t FindAtLevel(std::string_view characters, size_t from) const {
        for (int depth = 0; from < code.size(); ++from) {
            // Checked before the depth changes, so the closing bracket that is sought is found at
            // depth 0. After the "[" of "[f(3)]", depth goes to 1 and back to 0, and then "]"
            // matches.
            if (depth == 0 && characters.find(code[from]) != nowhere) return from;
            depth += Contains("{[(", code.substr(from, 1)) - Contains("}])", code.substr(from, 1));
        }
        return nowhere;
    }

    std::optional<Bracketed> Find(std::string_view keyword, const char* brackets, size_t from,
                                  size_t end = nowhere) const {
        // A failed search gives nowhere, the largest size_t, which ends the loop whatever the end
        // is.
        for (size_t start = code.find(keyword, from); start < end; start = code.find(keyword, start + 1)) {
            const size_t open = code.find_first_not_of(" \t\n=", start + keyword.size());
            // A mention of the keyword that is not followed by its bracket is passed over.
            if (open == nowhere || code[open] != brackets[0]) continue;
            const size_t close = FindAtLevel(brackets + 1, open + 1);
            Expect(close != nowhere, "{} does not end", keyword);
            return Bracketed{start, open, close};
        }
        return std::nullopt;
    }

    std::optional<Bracketed> NextBlock(size_t from) const { return Find("defaultConfig", "{}", from); }
    std::optional<Bracketed> ListIn(const Bracketed& block) const {
        return Find("manifestPlaceholders", "[]", block.open, block.close);
    }

    // Without the blanks and comments around it.
    std::string Piece(size_t from, size_t end) const {
        const size_t first = code.find_first_not_of(" \t\n", from);
        return first >= end ? "" : text.substr(first, code.find_last_not_of(" \t\n", end - 1) + 1 - first);
    }

    std::string text, code;
};

std::string WithoutQuotes(const std::string& value) {
    const bool isQuoted = value.size() >= 2 && value.front() == value.back() && (value[0] == '"' || value[0] == '\'');
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

std::string InQuotes(const std::string& value) {
    std::string quoted = "\"";
    bool isEscaped = false;
    for (const char character : value) {
        // Quotes that are already escaped stay as they are: a"b\" becomes a\"b\".
        if (character == '"' && !isEscaped) quoted += '\\';
        quoted += character;
        isEscaped = character == '\\' && !isEscaped;
    }
    // A lone backslash at the end is doubled, or it would escape the closing quote.
    return quoted + (isEscaped ? "\\\"" : "\"");
}

std::string PlaceholderList(const LauncherTemplateParser::Placeholders& pairs) {
    // Without pairs there is no list at all, so clearing them removes the old one from the first
    // block.
    if (pairs.empty()) return {};
    std::string list = "    manifestPlaceholders = [\n";
    for (const auto& [key, value] : pairs) list += "        " + key + ": " + InQuotes(value) + ",\n";
    return list + "    ]\n";
}

}  // namespace

LauncherTemplateParser::LauncherTemplateParser(std::string templateFilePath)
    : templateFilePath_(std::move(templateFilePath)) {
    const BuildScript script(templateFilePath_);
    const std::optional<Bracketed> block = script.NextBlock(0);
    Expect(block, "{} has no defaultConfig block", templateFilePath_);
    const std::optional<Bracketed> list = script.ListIn(*block);
    if (!list) return;
    for (size_t from = list->open + 1, end; from < list->close; from = end + 1) {
        // The list's own "]" ends the last item, so this search and the next find a place.
        end = script.FindAtLevel(",]", from);
        const size_t colon = script.FindAtLevel(":,]", from);
        const std::string key = script.Piece(from, colon);
        // Skips items without a colon, among them the empty one after a trailing comma.
        if (colon == end || key.empty()) continue;
        auto known = std::ranges::find(manifestPlaceHolders_, key, &Placeholders::value_type::first);
        // A repeated key keeps its first place and takes the last value.
        if (known == manifestPlaceHolders_.end()) known = manifestPlaceHolders_.insert(known, {key, {}});
        known->second = WithoutQuotes(script.Piece(colon + 1, end));
    }
}

std::string LauncherTemplateParser::RegenerateLauncher() const {
    const BuildScript script(templateFilePath_);
    std::string result;
    size_t copied = 0;
    for (auto block = script.NextBlock(0); block; block = script.NextBlock(block->close)) {
        const std::optional<Bracketed> list = script.ListIn(*block);
        // Past the first block, copied is above 0. A skipped block is not lost: its text goes
        // along with the next piece copied.
        if (list && copied > 0) continue;
        result += script.text.substr(copied, block->start - copied) + "defaultConfig {\n" +
                  PlaceholderList(manifestPlaceHolders_);
        copied = block->open + 1;
        if (!list) continue;
        result += script.text.substr(copied, list->start - copied);
        // Copying resumes behind the old list, which thereby drops out.
        copied = list->close + 1;
    }
    return result + script.text.substr(copied);
}

}  // namespace dezaz::devtools
