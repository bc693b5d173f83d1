/*
 * Plain data for a player as the server describes him, with defaults that stand wherever a message
 * leaves something out.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz::rooms {

struct AvatarDto {
    std::string Current;
};

struct LevelDto {
    int Id = 0;
    std::string Name;
    int StartCup = 0;
};

struct MaturityLevelDto {
    int Id = 0;
    int Index = 0;
    int StartMaturity = 0;
    // Optional, so that a missing next level is not taken for one that starts at 0.
    std::optional<int> NextLevelStartMaturity;
};

struct ClanDto {
    int Id = 0;
    std::string Name;
    std::string Tag;
};

// Events carry thin ones: a uuid without an id, or only a VelkorId.
struct PlayerDto {
    std::string ProfileTheme() const;

    // Stays 0 when no id was sent, so 0 names nobody.
    int Id = 0;
    std::string Uuid;
    std::string VelkorId;
    AvatarDto Avatar;
    std::string ProfileName;
    // Kept as raw JSON; ProfileTheme() reads it.
    JsonNode ProfileThemeToken;
    int Xp = 0;
    int Cup = 0;
    std::optional<LevelDto> Level;
    int CityWins = 0;
    int CityLoses = 0;
    int DezazWins = 0;
    int DezazLoses = 0;
    int MagicianWins = 0;
    int MagicianLoses = 0;
    std::optional<MaturityLevelDto> MaturityLevel;
    int Maturity = 0;
    std::optional<ClanDto> Clan;
};

}  // namespace dezaz::rooms
