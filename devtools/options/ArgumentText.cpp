/*
 * Parses numbers and truth values out of typed text, and throws an error that quotes the text as
 * it was typed.
 */
#include "devtools/options/ArgumentText.h"

namespace dezaz::devtools {

int ArgumentText<int>::Convert(const std::string& text) {
    const std::optional<int> number = ParseInt(ToAsciiDigits(text));
    Expect(number, "\"{}\" is no whole number", text);
    return *number;
}

float ArgumentText<float>::Convert(const std::string& text) {
    // Commas are dropped as separators of thousands: "1,200.5" gives 1200.5, and "1,5" gives 15.
    const std::optional<double> number = ParseDouble(ReplaceAll(ToAsciiDigits(text), ",", ""));
    Expect(number, "\"{}\" is no number", text);
    return static_cast<float>(*number);
}

bool ArgumentText<bool>::Convert(const std::string& text) {
    const std::string word = ToLower(Trim(text));
    Expect(word == "true" || word == "false", "\"{}\" is neither true nor false", text);
    return word == "true";
}

}  // namespace dezaz::devtools
