#pragma once

#include "data/services/presets/AuthDataResponseDeserializer.h"
#include "data/services/presets/WalletResponseDeserializer.h"
#include "data/user/xp/PlayerXpData.h"

namespace dezaz::data {

class PlayerStatsResponseDeserializer final : public BaseDeserializer {
public:
    explicit PlayerStatsResponseDeserializer(const JsonNode& data);

    void CacheData() const override;

    int cupCount;
    int levelCount = 0;  // No reply carries a level or a rank.
    int rank = 0;
    int playerWinsAsDezaz;
    int playerWinsAsCity;
    int playerWinsAsKestrune;
    int playerLosesAsDezaz;
    int playerLosesAsCity;
    int playerLosesAsKestrune;
    int totalPlayedGamesCount;
    std::string isSearchable;
    std::string syncedEmail;
    std::string syncedMobile;

private:
    int CountGames() const;
};

class PlayerDisplayInfoResponseDeserializer final : public BaseDeserializer {
public:
    explicit PlayerDisplayInfoResponseDeserializer(const JsonNode& data);

    void CacheData() const override;

    std::string profileName;
    std::string avatarID;
    int installDate;
};

// Stores nothing.
struct PlayerXpResponseDeserializer {
    explicit PlayerXpResponseDeserializer(const JsonNode& data);

    data::PlayerXpData PlayerXpData;
};

// This player's whole profile. The parts read and store their share in the order in which they stand here.
class ProfileResponseDeserializer final : public BaseDeserializer {
public:
    explicit ProfileResponseDeserializer(const JsonNode& data);

    void CacheData() const override;

    // First, since it forgets what another account has left.
    AuthDataResponseDeserializer authData;
    WalletResponseDeserializer walletData;
    PlayerStatsResponseDeserializer statsData;
    PlayerDisplayInfoResponseDeserializer displayInfoData;
    data::PlayerXpData PlayerXpData;

    int ageClassificationCode;
    bool isUserInTrialMode;
    bool isLiveLoggingActive;
    int adsCount;
    std::string isSearchable;
    std::string joinedDate;
};

}  // namespace dezaz::data
