/*
 * Turns digits of other scripts into ASCII ones in UTF-8 text. NumFa2En leaves the work to a
 * shared helper, while toEnglishNumber decodes the text, checks each code point against the table
 * of zeros and encodes the result again.
 */
#include "data/services/widgets/ArabicToEnglishConvertor.h"

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"

namespace dezaz::data::ArabicToEnglishConvertor {
namespace {

// Unicode keeps each script's ten digits in a row. These are the zeros of the basic plane.
constexpr char32_t digitZeros[] = {0x0660, 0x06F0, 0x07C0, 0x0966, 0x09E6, 0x0A66, 0x0AE6, 0x0B66, 0x0BE6,
                                   0x0C66, 0x0CE6, 0x0D66, 0x0DE6, 0x0E50, 0x0ED0, 0x0F20, 0x1040, 0x1090,
                                   0x17E0, 0x1810, 0x1946, 0x19D0, 0x1A80, 0x1A90, 0x1B50, 0x1BB0, 0x1C40,
                                   0x1C50, 0xA620, 0xA8D0, 0xA900, 0xA9D0, 0xA9F0, 0xAA50, 0xABF0, 0xFF10};

}  // namespace

std::string NumFa2En(std::string_view str) {
    return ToAsciiDigits(str);
}

std::string toEnglishNumber(std::string_view input) {
    std::u32string points = DecodeUtf8(input);
    for (char32_t& point : points) {
        for (const char32_t zero : digitZeros) {
            // U+06F5 lies 5 after the zero U+06F0 and becomes "5". An ASCII digit is below every
            // zero in the table, so a converted point cannot match again.
            if (point >= zero && point <= zero + 9) point = U'0' + (point - zero);
        }
    }
    return EncodeUtf8(points);
}

}  // namespace dezaz::data::ArabicToEnglishConvertor
