#pragma once

#include <optional>
#include <string>
#include <vector>

namespace dezaz::classic {

struct ActDto {
    int id = 0;
    std::string name;
    std::string code;
};

// One row of the backend's table of what each act earns.
struct ActXpDto {
    std::optional<ActDto> act;
    int cup = 0;
    int maturity = 0;
    int coin = 0;
};

// What the local player has earned in a match: an act's row once for each time he did it.
struct MatchActResult {
    std::vector<ActXpDto> ActXp;
};

}  // namespace dezaz::classic
