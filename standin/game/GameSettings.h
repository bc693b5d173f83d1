#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"
#include "match/link/contract/LastMoveCardType.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::standin::game {

// How the matches from now on are made.
struct GameSettings {
    // "role=Doctor seed=3 seats=11 pace=2 lobby=0 cards=FaceOff,GreenPath", each of them optional.
    static Result<GameSettings> Parse(std::string_view text);

    // Without one, every match is different.
    std::optional<std::uint64_t> seed;
    // Computer players fill a table up to this.
    int seats = 9;
    // Divides every length. The client's banners do not follow it.
    double pace = 1;
    // How long a lobby waits for more people.
    double lobbySeconds = 8;
    // For the person who came first.
    match::RoleType role = match::RoleType::None;
    std::vector<match::LastMoveCardType> cards;
};

}  // namespace dezaz::standin::game
