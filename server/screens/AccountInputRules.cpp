/*
 * Checks what a player types into the account screens: name, email address and one-time code. The
 * functions keep no state and only judge the text; for a name the answer is the message to show,
 * or nothing if it is in order. Characters are compared by code point or after conversion, because
 * Persian text takes several bytes per letter.
 */
#include "server/screens/AccountInputRules.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "server/screens/LoginSignupErrorMassages.h"

namespace dezaz::server {
namespace {

constexpr size_t shortestCode = 3, longestCode = 9;
constexpr char32_t alefWithMadda = 0x0622, alef = 0x0627, persianYeh = 0x06CC;

bool IsLatinLetter(char32_t point) {
    return (point >= 'a' && point <= 'z') || (point >= 'A' && point <= 'Z');
}

bool IsAsciiDigit(char32_t point) {
    return point >= '0' && point <= '9';
}

bool IsAlphanumericOr(std::string_view text, std::string_view otherSigns) {
    return !text.empty() && std::ranges::all_of(text, [&](char sign) {
        // A byte of a non-ASCII character matches neither letters nor digits, so such text is
        // refused.
        return IsLatinLetter(sign) || IsAsciiDigit(sign) || otherSigns.find(sign) != otherSigns.npos;
    });
}

}  // namespace

bool HasOnlyNameCharacters(std::string_view name) {
    return std::ranges::all_of(DecodeUtf8(name), [](char32_t point) {
        // Alef with madda lies before the range that starts at alef, so it needs its own test.
        const bool isPersian = point == alefWithMadda || (point >= alef && point <= persianYeh);
        return isPersian || IsLatinLetter(point) || IsAsciiDigit(point) || point == '_' || point == ' ';
    });
}

std::optional<std::string> FindNameProblem(std::string_view name, bool rulesCheck) {
    using namespace LoginSignupErrorMassages;
    if (!rulesCheck) return confirmRules;
    // Emptiness is tested before the length, or an empty name would be called too short.
    if (name.empty()) return chooseUsername;
    if (Utf16Length(name) > longestName) return chooseShorterUsername;
    if (Utf16Length(name) < shortestName) return chooseLongerUsername;
    if (!HasOnlyNameCharacters(name)) return profileNamePatternIncorrect;
    return std::nullopt;
}

bool IsValidEmail(std::string_view email) {
    const size_t at = email.find('@'), dot = email.rfind('.');
    if (at == email.npos || dot == email.npos || dot < at) return false;
    const std::string_view ending = email.substr(dot + 1);
    return IsAlphanumericOr(email.substr(0, at), "._%+-") &&
           IsAlphanumericOr(email.substr(at + 1, dot - at - 1), ".-") && ending.size() >= 2 &&
           std::ranges::all_of(ending, IsLatinLetter);
}

bool IsValidOtp(std::string_view otpCode) {
    // Converted before counting, since five Persian digits take ten bytes and would exceed the
    // limit of nine.
    const std::string digits = ToAsciiDigits(otpCode);
    return digits.size() >= shortestCode && digits.size() <= longestCode && std::ranges::all_of(digits, IsAsciiDigit);
}

}  // namespace dezaz::server
