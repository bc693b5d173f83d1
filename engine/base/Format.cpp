/*
 * Writes numbers as the shortest text that reads back as the same value, and fills the
 * placeholders of a pattern from a list of texts. Inserted texts are not searched for placeholders
 * themselves.
 */
#include "engine/base/Format.h"

#include <charconv>
#include <cmath>

namespace dezaz {
namespace {

template <class Number>
std::string ShortestText(Number value) {
    // The very shortest form of a round price would be "2e+06".
    const bool isEveryday = value == 0 || (std::abs(value) >= 1e-4 && std::abs(value) < 1e15);
    const auto form = isEveryday ? std::chars_format::fixed : std::chars_format::scientific;
    char buffer[32];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value, form).ptr};
}

}  // namespace

std::string ToText(float value) {
    return ShortestText(value);
}
std::string ToText(double value) {
    return ShortestText(value);
}

std::string FormatTexts(std::string_view pattern, std::initializer_list<std::string> texts) {
    std::string result;
    size_t next = 0;
    for (size_t open; (open = pattern.find('{')) != std::string_view::npos;) {
        result += pattern.substr(0, open);
        pattern.remove_prefix(open + 1);
        size_t index = next;
        // Without digits from_chars leaves index as it was, at the next argument in turn.
        const size_t digits = std::from_chars(pattern.begin(), pattern.end(), index).ptr - pattern.begin();
        if (pattern.substr(digits).starts_with('}') && index < texts.size()) {
            result += texts.begin()[index];
            // An explicit number also moves the count: after "{1}", "{}" takes argument 2.
            next = index + 1;
            pattern.remove_prefix(digits + 1);
        } else {
            // Only the brace is passed on and the search resumes right behind it, so "{{}" gives a
            // brace and then the argument.
            result += '{';
        }
    }
    return result += pattern;
}

}  // namespace dezaz
