#pragma once

#include <span>
#include <string_view>

namespace dezaz::standin {

// A deed in a match, and the XP that it earns.
struct Act {
    std::string_view code;
    std::string_view name;
    int xp;
};

std::span<const Act> AllActs();
// Null for an unknown code.
const Act* FindAct(std::string_view code);

}  // namespace dezaz::standin
