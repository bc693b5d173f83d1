#pragma once

#include <cstdint>
#include <utility>

// The one generator for game logic: after Seed, a run repeats itself on every machine. Main thread only, and
// never for secrets.
namespace dezaz::Random {

void Seed(std::uint64_t seed);
// From min up to but not including max; min when the range is empty.
int Range(int min, int max);
float Range(float min, float max);
// From 0 up to but not including 1.
float Value();

template <class List>
void Shuffle(List& list) {
    for (int last = static_cast<int>(list.size()) - 1; last > 0; --last)
        std::swap(list[last], list[Range(0, last + 1)]);
}

// Throws when the list is empty.
template <class List>
auto Pick(const List& list) {
    return list.at(Range(0, static_cast<int>(list.size())));
}

}  // namespace dezaz::Random
