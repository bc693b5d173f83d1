#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/reflect/Enum.h"

namespace dezaz::meta {

enum class revuzUvApiType { Null, Random_Top, Random_Recent, Group_Top, Group_Recent };
REFLECT_ENUM(revuzUvApiType, Null, Random_Top, Random_Recent, Group_Top, Group_Recent)

// With a game master, without one, or a group's.
enum class RevuzUvGameType { God, Random, Group };

struct PlayerInfo {
    std::string Name;
    int CupAmount = 0;
    std::string AvatarId;
    int Xp = 0;
    int UserId = 0;
};

// A running match.
struct RevuzUvItemDto {
    static constexpr size_t shownPlayers = 3;

    // Minutes since its start.
    std::int64_t Time = 0;
    RevuzUvGameType GameType = RevuzUvGameType::Random;
    // The code of its age range.
    int MinimumOld = 0;
    // The most experienced; there may be fewer than are shown.
    std::vector<PlayerInfo> Players;
    std::int64_t TotalCup = 0;
    int Spectators = 0;
    std::string GameId;
    int GroupXp = 0;
    std::string GroupName;
    // The game master, or the owner of a group's match.
    std::optional<PlayerInfo> SpecialPlayer;
    std::string GroupAvatar;
};

}  // namespace dezaz::meta
