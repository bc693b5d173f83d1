/*
 * Turns a text into a colour by hashing it to a hue and converting that at fixed saturation and
 * brightness.
 */
#include "social/clanchat/views/ChatDeterministicColor.h"

#include <algorithm>
#include <cmath>
#include "engine/base/Utf8.h"

namespace dezaz::social::clanchat {

namespace {

// Over the UTF-16 units of the text, wrapping at 32 bits.
std::int32_t HashOf(std::string_view text) {
    std::uint32_t hash = 17;
    for (const char32_t letter : DecodeUtf8(text)) {
        const bool isPair = letter > 0xFFFF;
        // Letters above 0xFFFF count as two surrogates: U+1F600 gives 0xD83D, then 0xDE00.
        if (isPair) hash = hash * 31 + 0xD7C0 + (letter >> 10);
        hash = hash * 31 + (isPair ? 0xDC00 + (letter & 0x3FF) : letter);
    }
    return static_cast<std::int32_t>(hash);
}

}  // namespace

Color ChatDeterministicColor::FromString(std::string_view value) {
    constexpr float saturation = 0.42f, brightness = 0.82f;
    // The remainder is taken first, as abs of the smallest 32-bit integer would overflow.
    const int hue = std::abs(HashOf(value.empty() ? "chat" : value) % 360);
    const auto channel = [hue](float offset) {
        const float sector = std::fmod(offset + hue / 60.f, 6.f);
        // For hue 240 the sectors are 3, 1 and 5, so red and green fall to 0.4756 and blue stays
        // at 0.82.
        return brightness * (1 - saturation * Clamp01(std::min(sector, 4 - sector)));
    };
    return {channel(5), channel(3), channel(1), 1};
}

}  // namespace dezaz::social::clanchat
