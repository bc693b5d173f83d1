/*
 * Brings the accepted spellings of an id to the one form that is sent, and returns nothing for any
 * other text.
 */
#include "match/link/contract/Guid.h"

#include "engine/base/Strings.h"
#include "engine/crypto/Encoding.h"

namespace dezaz::match {

std::optional<std::string> ParseGuid(std::string_view text) {
    std::string given = ToLower(Trim(text));
    if ((given.starts_with('{') && given.ends_with('}')) || (given.starts_with('(') && given.ends_with(')'))) {
        given = given.substr(1, given.size() - 2);
    }
    const std::string digits = ReplaceAll(given, "-", "");
    if (digits.size() != 32 || !FromHex(digits)) return std::nullopt;

    std::string guid = digits;
    // Each insertion shifts what follows, so these are positions in the finished text, with groups
    // of 8, 4, 4, 4 and 12 digits.
    for (const std::size_t hyphen : {8, 13, 18, 23}) guid.insert(hyphen, "-");
    // Refuses hyphens in the wrong places, which their removal above would otherwise hide.
    return given == guid || given == digits ? std::optional(guid) : std::nullopt;
}

}  // namespace dezaz::match
