/*
 * Checks typed text, mostly by regular expressions over whole code points. Matches widens both
 * text and pattern before searching, so a character outside ASCII counts as one in a pattern. The
 * length check counts UTF-16 units instead.
 */
#include "data/services/widgets/InputFieldChecker.h"

#include <boost/regex.hpp>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"

namespace dezaz::data::InputFieldChecker {
namespace {

constexpr size_t velkorIdPrefixLength = 4;

std::wstring Widen(std::string_view text) {
    // One wchar_t must hold a whole code point. Where it has 16 bits, as on Windows, the build
    // stops here.
    static_assert(sizeof(wchar_t) == sizeof(char32_t));
    const std::u32string points = DecodeUtf8(text);
    return {points.begin(), points.end()};
}

// ^ and $ mean the ends of the whole text, not of a line in it.
bool Matches(std::string_view text, std::string_view pattern) {
    return boost::regex_search(Widen(text), boost::wregex(Widen(pattern)), boost::match_single_line);
}

}  // namespace

bool IsPhoneNumberValid(std::string_view number, bool) {
    // Blanks go first, so "+98 912 345 6789" is matched as "+989123456789": a prefix, then a 9 and
    // nine more digits.
    return Matches(ReplaceAll(number, " ", ""), R"(^(?:0|98|\+98|\+980|0098|098|00980)?(9\d{9})$)");
}

bool IsGroupIdValid(std::string_view id) {
    return Matches(id, "^G-[0-9]{7}$");
}

bool IsVelkorIdValid(std::string_view id) {
    // The pattern sees only what follows the first four UTF-16 units. An id with nothing after
    // them fails, since + needs at least one character.
    return Matches(id.substr(TruncateUtf16(id, velkorIdPrefixLength).size()), "^[A-Za-z0-9]+$");
}

bool IsInputFieldMatchedWithRegex(std::string_view inputText, std::string_view pattern) {
    const bool isMatch = Matches(inputText, pattern);
    Log::Info(isMatch ? "Valid" : "Invalid");
    return isMatch;
}

int IsInputFieldLengthValid(std::string_view inputText, int maxLength, int minLength) {
    // An emoji beyond the basic plane counts as two.
    const int length = static_cast<int>(Utf16Length(inputText));
    if (length > maxLength) return 1;
    return length < minLength ? -1 : 0;
}

bool IsInputFieldOnlyNumber(std::string_view inputText) {
    return ParseInt(inputText).has_value();
}

}  // namespace dezaz::data::InputFieldChecker
