#pragma once

#include <optional>
#include <string>

namespace dezaz::server {

// A player's public profile. Each source fills the members that it knows. The cache stores them by these names.
struct OtherUserProfileDataStructure {
    bool operator==(const OtherUserProfileDataStructure&) const = default;

    int ID = 0;
    std::string Username;
    std::string FirstName;
    std::string LastName;
    std::string VelkorID;
    std::string AvatarId;
    std::string ProfileName;
    int Xp = 0;
    int CupCount = 0;
    std::optional<int> MaturityLevel;
    int Level = 0;
    int CityWins = 0;
    int CityLoses = 0;
    int DezazWins = 0;
    int DezazLoses = 0;
    int KestruneLoses = 0;
    int KestruneWins = 0;
    std::optional<bool> IsSearchable;
    std::string ProfileTheme;  // empty for none
    std::optional<std::string> ClanTagName;
};

// The summary, all in texts, that the menu's profile button passes on.
struct ProfileDataStructure {
    std::string avatarID;
    std::string profileName;
    std::string playerLevel;
    std::string playerRank;
    std::string trophyAmount;
    std::string playerWinsAsDezaz;
    std::string playerWinsAsCity;
    std::string playerWinsAsKestrune;
};

}  // namespace dezaz::server
