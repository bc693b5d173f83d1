#include "server/account/ProfileRequests.h"

#include "data/user/profile/ProfileThemeReader.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(OtherUserProfileDataStructure, ID, Username, FirstName, LastName, VelkorID, AvatarId, ProfileName, Xp, CupCount,
        MaturityLevel, Level, CityWins, CityLoses, DezazWins, DezazLoses, KestruneLoses, KestruneWins, IsSearchable,
        ProfileTheme, ClanTagName)

namespace {

JsonNode ProfileChanges(const std::string& profileName, const std::string& avatarId, int ageRange,
                        std::optional<bool> isSearchable) {
    JsonNode changes = JsonNode::Object();
    if (!profileName.empty()) changes.Set("profile_name", profileName);
    if (!avatarId.empty()) changes.Set("avatar", {{"current", avatarId}});
    if (ageRange != EditProfileDataRequest::noAgeRange) changes.Set("age_range", ageRange);
    if (isSearchable) changes.Set("is_searchable", *isSearchable);
    return changes;
}

}  // namespace

const JsonNode& SingleUserDataResponseData::DescribingAPlayer(const JsonNode& node) {
    Expect(!GetString(node, "id").empty(), "The reply names no player");
    return node;
}

OtherUserProfileResponseData::OtherUserProfileResponseData(const JsonNode& node)
    : profile_{.ID = GetInt(node, "id"),
               .VelkorID = GetString(node, "velkor_id"),
               .AvatarId = GetString(node["avatar"], "current"),
               .ProfileName = GetString(node, "profile_name"),
               .CupCount = GetInt(node, "cup"),
               .CityWins = GetInt(node, "city_wins"),
               .DezazWins = GetInt(node, "dezaz_wins"),
               .KestruneWins = GetInt(node, "kestrune_wins"),
               .IsSearchable = GetBoolean(node, "is_searchable", true),
               .ProfileTheme = data::ProfileThemeReader::ReadThemeNameFrom(node),
               .ClanTagName = ReadClanTagNameFrom(node)} {
    const JsonNode& level = GetJsonNode(node, "maturity_level");
    if (!level.IsNull()) profile_.MaturityLevel = GetInt(level, "index");
}

std::optional<std::string> OtherUserProfileResponseData::ReadClanTagNameFrom(const JsonNode& node) {
    const JsonNode& clan = GetJsonNode(node, "clan");
    return clan.IsNull() ? std::nullopt : std::optional(GetString(clan, "tag"));
}

GetThisUserProfileInfoRequest::GetThisUserProfileInfoRequest(const std::string& playerId)
    : ProfileRequest(Get(Link("/api/player/{}/", playerId))) {}

GetOtherUserProfileInfoRequest::GetOtherUserProfileInfoRequest(const std::string& playerId)
    : GeneralPurposeMainServerRequest(Get(Link("/api/player/{}/", playerId))) {}

EditProfileDataRequest::EditProfileDataRequest(const std::string& playerId, const std::string& profileName,
                                               const std::string& avatarId, int ageRange,
                                               std::optional<bool> isSearchable)
    : ProfileRequest(Post(Link("/api/player/{}/update/", playerId),
                          ProfileChanges(profileName, avatarId, ageRange, isSearchable))) {}

EditProfileNameRequest::EditProfileNameRequest(const std::string& playerId, const std::string& profileName)
    : ProfileRequest(Post(Link("/api/player/{}/change/profile_name/", playerId), {{"profile_name", profileName}})) {}

GetEditProfileNameCostRequest::GetEditProfileNameCostRequest(const std::string& playerId)
    : GeneralPurposeMainServerRequest(Get(Link("/api/player/{}/change/profile_name/", playerId))) {}

RefreshFCMTokenRequest::RefreshFCMTokenRequest(const std::string& profileName, const std::string& deviceId,
                                               const std::string& pushToken)
    : GeneralPurposeMainServerRequest(Post("/api/fcm/", {{"name", profileName},
                                                         {"registration_id", pushToken},
                                                         {"device_id", deviceId},
                                                         {"active", true},
                                                         {"type", EnumName(Type::android)}})) {}

SetMarketRequest::SetMarketRequest(const std::string& market, int bundleVersion)
    : GeneralPurposeMainServerRequest(
          Post("/api/player/set_market/", {{"market", market}, {"bundle", bundleVersion}})) {}

}  // namespace dezaz::server
