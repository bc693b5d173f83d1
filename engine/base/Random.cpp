/*
 * Draws numbers from a single SplitMix64 state, which Global creates on first use with a seed from
 * the system. Seed overwrites that state and each draw advances it, so the order of calls decides
 * the numbers.
 */
#include "engine/base/Random.h"

#include <sys/random.h>

#include "engine/base/Global.h"

namespace dezaz::Random {
namespace {

// SplitMix64. The standard distributions differ between libraries, which would break replays by seed.
struct Generator {
    std::uint64_t state = 0;

    Generator() { getentropy(&state, sizeof state); }

    std::uint32_t Next() {
        std::uint64_t mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (mixed ^ mixed >> 31) >> 32;
    }
};

}  // namespace

void Seed(std::uint64_t seed) {
    Global<Generator>().state = seed;
}

int Range(int min, int max) {
    if (max <= min) return min;
    // 64 bits, because max - min can exceed an int.
    const std::uint64_t span = std::int64_t{max} - min;
    // Scales 32 random bits to the span: a draw of 2^31 with span 6 gives 3.
    return static_cast<int>(min + static_cast<std::int64_t>(Global<Generator>().Next() * span >> 32));
}

float Range(float min, float max) {
    return min + (max - min) * Value();
}
float Value() {
    // A float holds 24 bits exactly; with all 32 the largest draws would round up to 1.
    return static_cast<float>(Global<Generator>().Next() >> 8) / (1 << 24);
}

}  // namespace dezaz::Random
