#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace dezaz::standin::game {

// Draws that are the same for a seed on every machine, and that no other match disturbs.
class Dice {
public:
    explicit Dice(std::uint64_t seed) : state_(seed) {}

    std::uint64_t Next() {
        std::uint64_t mixed = state_ += 0x9e3779b97f4a7c15;
        mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
        return mixed ^ (mixed >> 31);
    }
    int Below(std::size_t limit) { return static_cast<int>(Next() % limit); }
    double Between(double low, double high) { return low + (high - low) * Below(10'000) / 10'000.0; }
    bool Chance(double share) { return Between(0, 1) < share; }

    // The list must not be empty.
    template <class List>
    auto Pick(const List& list) {
        return list[Below(std::size(list))];
    }
    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (std::size_t size = list.size(); size > 1; --size) std::swap(list[size - 1], list[Below(size)]);
    }

private:
    std::uint64_t state_;
};

}  // namespace dezaz::standin::game
