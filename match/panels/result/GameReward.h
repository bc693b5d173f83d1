#pragma once

#include <optional>

namespace dezaz::match {

// What the result popup counts up. An amount that is absent has no row.
struct GameReward {
    std::optional<int> coin;
    std::optional<int> cup;
    std::optional<int> seasonPass;
    std::optional<int> star;
    std::optional<int> xpLevel;
};

}  // namespace dezaz::match
