/*
 * Turns a profile reply into typed members and writes most of them to the store. Construction does
 * all the work: the initialisers read the JSON, then the constructor body calls CacheData, so
 * building an object is enough to update the store. The profile reader builds its parts from the
 * same node, and the parts that store anything have done so before its own CacheData runs.
 * Initialisers run in the order of the header's declarations, which the game total depends on.
 */
#include "data/services/presets/ProfileResponseDeserializer.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/reflect/Json.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::data {

using server::GetBoolean;
using server::GetInt;
using server::GetString;

PlayerStatsResponseDeserializer::PlayerStatsResponseDeserializer(const JsonNode& data)
    : cupCount(GetInt(data, "cup")),
      playerWinsAsDezaz(GetInt(data, "dezaz_wins")),
      playerWinsAsCity(GetInt(data, "city_wins")),
      // The third side goes by two names on the server.
      playerWinsAsKestrune(GetInt(data, data.Contains("magician_wins") ? "magician_wins" : "kestrune_wins")),
      playerLosesAsDezaz(GetInt(data, "dezaz_loses")),
      playerLosesAsCity(GetInt(data, "city_loses")),
      playerLosesAsKestrune(GetInt(data, "magician_loses")),
      totalPlayedGamesCount(CountGames()),
      isSearchable(GetString(data, "is_searchable")),
      syncedEmail(GetString(data, "email")),
      syncedMobile(GetString(data, "mobile_number")) {
    CacheData();
}

// Reads the six win and loss members, so totalPlayedGamesCount must stay declared after them.
int PlayerStatsResponseDeserializer::CountGames() const {
    // Six int counts can add up to more than an int holds, so the sum is taken in 64 bits.
    const std::int64_t total = std::int64_t{playerWinsAsDezaz} + playerWinsAsCity + playerWinsAsKestrune +
                               playerLosesAsDezaz + playerLosesAsCity + playerLosesAsKestrune;
    // Two counts of 2,000,000,000 add up to 4,000,000,000, which is kept as 2,147,483,647. A
    // negative sum becomes 0.
    return static_cast<int>(std::clamp<std::int64_t>(total, 0, INT32_MAX));
}

void PlayerStatsResponseDeserializer::CacheData() const {
    Field<CupCount>().SetValue(cupCount);
    Field<LevelCount>().SetValue(levelCount);
    Field<PlayerWinsAsDezaz>().SetValue(playerWinsAsDezaz);
    Field<PlayerWinsAsCity>().SetValue(playerWinsAsCity);
    Field<PlayerWinsAsKestrune>().SetValue(playerWinsAsKestrune);
    Field<TotalPlayedGamesCount>().SetValue(totalPlayedGamesCount);
    Field<IsSearchable>().SetValue(isSearchable);
    Field<SyncedEmail>().SetValue(syncedEmail);
    Field<SyncedMobile>().SetValue(syncedMobile);
}

PlayerDisplayInfoResponseDeserializer::PlayerDisplayInfoResponseDeserializer(const JsonNode& data)
    : profileName(GetString(data, "profile_name")),
      avatarID(GetString(data["avatar"], "current")),
      installDate(GetInt(data, "created_time")) {
    CacheData();
}

void PlayerDisplayInfoResponseDeserializer::CacheData() const {
    Field<ProfileName>().SetValue(profileName);
    Field<AvatarID>().SetValue(avatarID);
    Field<InstallDate>().SetValue(installDate);
}

PlayerXpResponseDeserializer::PlayerXpResponseDeserializer(const JsonNode& data)
    : PlayerXpData(*FromJson<dezaz::data::PlayerXpData>(data)) {}

// The temporary XP reader serves only to hand over its PlayerXpData.
ProfileResponseDeserializer::ProfileResponseDeserializer(const JsonNode& data)
    : authData(data),
      walletData(data),
      statsData(data),
      displayInfoData(data),
      PlayerXpData(PlayerXpResponseDeserializer(data).PlayerXpData),
      ageClassificationCode(GetInt(data, "age_range")),
      isUserInTrialMode(GetString(data, "mode") == "trial"),
      isLiveLoggingActive(GetBoolean(data, "live_logging")),
      adsCount(GetInt(data, "ads_count")),
      isSearchable(GetString(data, "is_searchable")),
      joinedDate(GetString(data, "date_joined")) {
    CacheData();
}

void ProfileResponseDeserializer::CacheData() const {
    // Both flags are stored as 1 or -1, so a reply never writes 0 to them. isSearchable is not
    // written here, since statsData has already stored the same reply field.
    Field<IsUserOnTrialMode>().SetValue(isUserInTrialMode ? 1 : -1);
    Field<IsLiveLoggingActive>().SetValue(isLiveLoggingActive ? 1 : -1);
    Field<AgeClassificationCode>().SetValue(ageClassificationCode);
    Field<AdsCount>().SetValue(adsCount);
    Field<JoinedDate>().SetValue(joinedDate);
}

}  // namespace dezaz::data
