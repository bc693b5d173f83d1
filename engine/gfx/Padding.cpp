/*
 * Converts a padding to and from text, with the sides clockwise from the top in both directions.
 */
#include "engine/gfx/Padding.h"

#include "engine/base/Strings.h"

namespace dezaz {

Result<Padding> CodecFor<Padding>::Parse(std::string_view text) const {
    std::vector<float> numbers;
    for (const std::string& word : Split(text, " ")) {
        // Repeated spaces give empty words. Text of nothing but spaces thus yields no numbers and
        // fails below.
        if (word.empty()) continue;
        const std::optional<double> number = ParseDouble(word);
        // What does not parse as a number is looked up among the named lengths, so "10" and a name
        // may be mixed.
        const std::optional<float> length = number ? static_cast<float>(*number) : ValueNames<float>::Find(word);
        if (!length) return Failure{Format("\"{}\" is no length", word)};
        numbers.push_back(*length);
    }
    switch (numbers.size()) {
        case 1: return Padding{numbers[0], numbers[0], numbers[0], numbers[0]};
        case 2: return Padding{numbers[0], numbers[1], numbers[0], numbers[1]};
        case 4: return Padding{numbers[0], numbers[1], numbers[2], numbers[3]};
        default: return Failure{"a padding is one, two or four numbers"};
    }
}

std::string CodecFor<Padding>::Print(const Padding& padding) const {
    return Format("{} {} {} {}", padding.top, padding.right, padding.bottom, padding.left);
}

}  // namespace dezaz
