/*
 * Turns the backend's configuration reply into a CommonConfigDto. The constructor at the end reads
 * the plain members first and then walks the lists of currencies, named JSON entries, social links
 * and servers. Each named entry goes through a table that ties an entry and key to a member, and
 * then through special cases for values that need more than a copy. Entries are applied in the
 * order they arrive, so a later one overwrites what an earlier one set for the same member.
 */
#include "foundation/startup/CommonConfigResponse.h"

#include <variant>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace dezaz::foundation {
namespace {

using namespace server::NodeJsonExtention;
using Config = CommonConfigDto;

// A member that is read from one key, and what it becomes when the key is missing.
template <class T>
struct KeyTarget {
    // A pointer to member names the field without a configuration at hand, so the table can be
    // built once and applied to any CommonConfigDto.
    T Config::* member;
    T fallback;
};

// One row of the table. The constructor takes the value type from the member pointer and stores
// the typed target in a variant, so rows of different types fit in one array. The fallback is kept
// out of that deduction by std::type_identity_t and is converted instead: the 25 of
// AfkTimeoutDuration's neighbour FailedMatchmakingMessageTimeoutDuration becomes a float, and "~"
// becomes a string. A row without a fallback gets false, 0 or an empty string.
struct ConfigKey {
    template <class T>
    ConfigKey(std::string_view entry, std::string_view key, T Config::* member, std::type_identity_t<T> fallback = {})
        : entry(entry), key(key), target(KeyTarget<T>{member, std::move(fallback)}) {}

    // Views, not copies: the text must outlive the row, which the string literals of the table do.
    std::string_view entry;
    std::string_view key;
    // A member of another type needs an alternative here and a matching branch in ReadKey.
    std::variant<KeyTarget<bool>, KeyTarget<int>, KeyTarget<float>, KeyTarget<std::string>> target;
};

// The entries of "json_config" that are plain values. A member whose entry is missing keeps its initial value.
const ConfigKey configKeys[] = {
    {"matchmaker_socket_config", "reconnection_delay", &Config::ReconnectionDelay, 1000},
    {"matchmaker_socket_config", "reconnection_attempts", &Config::ReconnectionAttempts, 5},
    {"matchmaker_socket_config", "matchmaker_timeout", &Config::MatchmakerTimeout, 7},
    {"clan_chat_activation_config", "is_sending_active", &Config::IsClanChatSendingActive, true},
    {"clan_chat_activation_config", "is_history_active", &Config::IsClanChatHistoryActive, true},
    {"clan_socketio_config", "url", &Config::ClanChatSocketUrl},
    {"force_update_link", "force_update", &Config::ForceUpdateLink},
    {"matchmake_indicator_cap", "max", &Config::MatchmakingCap, 4},
    {"matchmake_indicator_cap", "is_is_experienced_applied", &Config::IsExperienceApplied},
    {"matchmake_indicator_cap", "is_age_applied", &Config::IsAgeApplied},
    {"matchmake_indicator_cap", "is_experienced_match_count_min", &Config::MinMatchCountForExperience, 5},
    {"kill_timeout_midgame", "mins", &Config::KillTimeout, 4},
    {"support_button_config", "shouldOpenEmail", &Config::SupportButtonShouldOpenEmail, true},
    {"support_button_config", "custom_url", &Config::SupportButtonCustomUrl},
    {"Omvexa_feature_activation", "is_active", &Config::IsOmvexaActive},
    {"Omvexa_feature_activation", "name", &Config::OmvexaIconName},
    {"Omvexa_feature_activation", "image_url", &Config::OmvexaIconUrl},
    {"change_log", "content", &Config::UpdateMessage},
    {"lobby_size_debug", "is_active", &Config::ShouldUseMinMaxLobbySize},
    {"lobby_size_debug", "min_size", &Config::MinLobbySize, -1},
    {"lobby_size_debug", "max_size", &Config::MaxLobbySize, -1},
    {"game_is_available", "is_available", &Config::IsGameAvailable, true},
    {"features_active_list", "stickers", &Config::IsStickersFeatureAvailable, true},
    {"features_active_list", "referral", &Config::ReferralAvailable},
    {"features_active_list", "occasional", &Config::OccasionalAvailable},
    {"anonymize_Account_URL", "url", &Config::AnonymizeAccountLink},
    {"spectator_deeplink", "isActive", &Config::IsSpectatorDeeplinkActive},
    {"Emote_feature_activation", "is_active", &Config::IsEmoteFeatureActive},
    {"Emote_feature_activation", "min_match_count_to_send_emote", &Config::MinMatchCountToSendEmote},
    {"Clan_feature_activation", "is_active", &Config::IsClanFeatureActive},
    {"AdvanceSupporter_feature_activation", "is_active", &Config::IsAdvanceSupporterFeatureActive},
    {"Gifting_feature_activation", "is_active", &Config::IsGiftingFeatureActive},
    {"In_Game_Shop_feature_activation", "is_active", &Config::IsInGameShopFeatureActive, true},
    {"Inventory_feature_activation", "is_active", &Config::IsInventoryFeatureActive},
    {"disable_chat_activation", "is_active", &Config::IsChatPhoneNumberRestrictionActive, true},
    {"notebook_activation", "is_active", &Config::IsNotebookFeatureActive},
    {"pinging_activation", "is_active", &Config::IsPingingFeatureActive},
    {"bottom_action_panel_activation", "is_active", &Config::IsBottomActionPanelFeatureActive},
    {"ServerAuthoritativeMatchMaking_feature_activation", "is_active", &Config::IsServerAuthoritativeMatchMakingActive},
    {"supporter", "isActive", &Config::IsSupporterActive},
    {"supporter", "approvedTimeLimit", &Config::SupporterApprovedTimeLimit, 3},
    {"god_active_v3", "isActive", &Config::IsGodActive},
    {"god_active_v3", "isAvailable", &Config::IsGodAvailable},
    {"starter_pack", "isAvailable", &Config::IsStarterPackAvailable},
    {"report_cooldown_configs", "time", &Config::ReportCooldownTime},
    {"report_cooldown_configs", "active", &Config::ReportCooldownActivate},
    {"guest_messages", "create_guest_account_message", &Config::CreateGuestAccountMessage},
    {"guest_messages", "after-guest-mode_is_over_message", &Config::AfterGuestModeIsOverMessage},
    {"guest_messages", "after-guest-mode_is_over_message_old_number",
     &Config::afterGuestModeIsOverMessageOldMobileNumber},
    {"guest_messages", "after-guest-mode_is_over_message_new_number",
     &Config::afterGuestModeIsOverMessageNewMobileNumber},
    {"failed_matchmaking_timeout", "duration", &Config::FailedMatchmakingMessageTimeoutDuration, 25},
    {"afk_timeout", "duration", &Config::AfkTimeoutDuration, 30},
    {"health_checker", "isActive", &Config::IsGameServerHealthCheckerActive},
    {"health_checker", "interval", &Config::HealthCheckInterval, 10},
    {"guest_wallet_sync_policy", "shouldCheckAccountBeforeSync", &Config::ShouldCheckAccountBeforeSync},
    {"lite_net_lib_config", "network_tick", &Config::LiteNetLibNetworkTick, 15},
    {"lite_net_lib_config", "ping_interval", &Config::LiteNetLibPingInterval, 1000},
    {"lite_net_lib_config", "timeout", &Config::LiteNetLibConnectionTimeout, 5000},
    {"new_art_activation_config", "should_ask", &Config::ShouldAskForTheme, true},
    {"new_art_activation_config", "default_theme_on_force_scenario_is_new", &Config::DefaultThemeOnForceScenarioIsNew,
     true},
    {"new_art_activation_config", "askForUsersBeforeThisVersion", &Config::AskNewArtForUsersBeforeThisVersion, 142},
    {"photon_voice_creds", "active", &Config::PhotonVoiceActive},
    {"photon_voice_creds", "url", &Config::PhotonVoiceUrl, "~"},
    {"photon_voice_creds", "port", &Config::PhotonVoicePort},
    {"vivox_creds", "active", &Config::VivoxActive},
    {"vivox_creds", "domain", &Config::VivoxDomain, "~"},
    {"vivox_creds", "issuer", &Config::VivoxIssuer, "~"},
    {"vivox_creds", "server", &Config::VivoxServerURI, "~"},
    {"vivox_creds", "secret_key", &Config::VivoxSecretKey, "~"},
    {"new_login_sync_and_change_configuration", "IsEmailActiveForNewLogin", &Config::IsEmailActiveForNewLogin, true},
    {"new_login_sync_and_change_configuration", "IsMobileActiveForNewLogin", &Config::IsMobileActiveForNewLogin, true},
};

// Writes the member even when the key is missing, in which case it gets the row's fallback and
// loses its initial value. An entry "lite_net_lib_config" that holds only "timeout" therefore
// still sets the tick to 15 and the ping interval to 1000.
void ReadKey(const JsonNode& node, const ConfigKey& row, Config& config) {
    // The branches must be if constexpr: for a given type the others are discarded, while a plain
    // if would have to compile, say, a string assigned to an int.
    const auto read = [&]<class T>(const KeyTarget<T>& target) {
        T& member = config.*target.member;
        if constexpr (std::is_same_v<T, bool>) member = GetBoolean(node, row.key, target.fallback);
        if constexpr (std::is_same_v<T, int>) member = GetInt(node, row.key, target.fallback);
        if constexpr (std::is_same_v<T, float>) member = GetFloat(node, row.key, target.fallback);
        if constexpr (std::is_same_v<T, std::string>) member = GetString(node, row.key, target.fallback);
    };
    std::visit(read, row.target);
}

// Unreadable modes are logged and skipped, so one bad entry does not cost the rest of the
// configuration.
void ReadGameServerModes(const JsonNode& node, Config& config) {
    const auto modes = FromJson<GameConfigDto>(node);
    if (!modes) return Log::Error("[CommonConfig] The game server modes cannot be read: {}", modes.Message());
    config.GameServerConfigDto = *modes;
}

// Takes the name by value because it may be replaced below. The checks are independent, so an
// entry can feed both the table and a special case, and a name that matches nothing has no effect.
void ReadConfigEntry(std::string name, const JsonNode& node, Config& config) {
    // Both names lead to the same rows. If a reply carries both, the one that comes later decides.
    if (name == "god_active") name = "god_active_v3";
    for (const ConfigKey& row : configKeys) {
        // The loop runs on after a match, since several rows share an entry; "vivox_creds" has
        // five.
        if (row.entry == name) ReadKey(node, row, config);
    }
    if (name == "supporter" || name == "starter_pack" || name == "googleplay_market")
        Log::Info("{} : {}", name, node.Dump());

    if (name == "GameServerMode_activation_controller_v3") ReadGameServerModes(node, config);
    // The content is not looked at; being in the list is enough.
    if (name == "advance_Notification") config.IsAdvanceNotificationAvailable = true;
    if (name == "special_challenge_config") config.SpecialChallengeConfigJsoned = node.Dump();
    if (name == "googleplay_market") config.GoogleplayMarketType = GetString(node, "market") == "HILLA" ? 2 : 3;
    // Kept as a node, not broken into members, so the cache can hold it just as it was received.
    if (name == "fallback_market_config") config.FallbackMarketConfig = node;
    if (name == "fallback_market_override") config.FallbackMarketOverride = node;
    if (name == "default_avatars") {
        for (const JsonNode& avatar : GetJsonArray(node, "avatar")) {
            // Added to what is already there, so a second such entry would extend the list.
            config.DefaultAvatars.push_back(GetString(avatar["currency"]["image"], "id"));
        }
    }
    if (name == "authentication_methods_config") {
        // Cleared first, so that a repeated entry replaces the methods instead of adding to them.
        config.AuthenticationMethods.clear();
        for (const JsonNode& method : GetJsonArray(node, "authentication_methods")) {
            config.AuthenticationMethods.push_back(TextFormOf(method));
        }
    }
}

// Strips 8 characters from an https address and 7 otherwise, so the argument is expected to begin
// with one of the two schemes.
std::string WithoutWebScheme(const std::string& url) {
    const std::string_view scheme = url.starts_with("https://") ? "https://" : "http://";
    // std::string::substr throws when the start lies past the end. The minimum prevents that for
    // short input: an empty address, as a service without one may give, stays empty.
    return url.substr(std::min(scheme.size(), url.size()));
}

// Sorts an address by the name of its service; unknown services are passed over. Only the game
// server's address is taken apart, the others are stored as text.
void ReadServerAddress(const std::string& name, const std::string& url, Config& config) {
    if (name == "nakama") config.NakamaServerIp = WithoutWebScheme(url);
    if (name == "socket") config.SocketServerIp = url;
    if (name == "matchmaker_server") config.MatchmakerSocketUrl = url;
    if (name == "zezuvevi_server") config.ZezuvEviSocketUrl = url;
    // An address that does not parse leaves host and port at their former values, so they never
    // come from different addresses.
    if (const std::optional<Url> address = Url::Parse(url); address && name == "game_server") {
        config.GameServerIp = address->host;
        config.GameServerPort = address->port;
    }
}

}  // namespace

// The fields of the first object are read directly, and the lists after them through the helpers
// above. The members without a source here, such as MessagePopups, keep their initial values.
GetCommonConfigsResponseData::GetCommonConfigsResponseData(const JsonNode& response) {
    const JsonNode& node = response[0];
    // Checked before any field is read, so that an empty or malformed reply counts as a failure
    // and does not pass for a configuration made of defaults.
    Expect(node.IsObject(), "The reply holds no configuration");
    commonConfig.IsGuestActive = GetBoolean(node, "is_guest_mode_available");
    commonConfig.ServerConfAppName = GetString(node, "app_name");
    commonConfig.ServerConfPackageName = GetString(node, "game_package_name");
    commonConfig.MinimumSupportedBundleVersion = GetInt(node, "minimum_supported_bundle_version");
    commonConfig.LastBundleVersion = GetInt(node, "last_bundle_version");
    // A missing time gives -1, which keeps it apart from a 0 sent by the server.
    commonConfig.ServerTimeout = GetInt(node, "request_expiration_time", -1);
    commonConfig.ServerTimeZone = GetString(node, "server_time_zone");
    commonConfig.ServerTime = GetLong(node, "server_time");
    commonConfig.IsFriendlyMatchAvailable = GetBoolean(node, "is_friendly_available");

    for (const JsonNode& currency : GetJsonArray(node, "currencies")) {
        // Avatars come mixed with other currencies and are told apart only by this part of the
        // name; what is kept is the id of the image, not of the currency.
        if (!Contains(GetString(currency, "name"), "avatar")) continue;
        commonConfig.AvailableAvatarsIDs.push_back(GetString(currency["image"], "id"));
    }
    for (const JsonNode& entry : GetJsonArray(node, "json_config")) {
        // The order of the list matters here, because entries may write the same member.
        ReadConfigEntry(GetString(entry, "name"), entry["config"], commonConfig);
    }
    for (const JsonNode& link : GetJsonArray(node, "social_media")) {
        // Filled by position, so the order must follow the members of SocialMediaModel.
        commonConfig.SocialMedia.push_back({GetString(link, "name"), GetString(link, "url"), GetString(link, "image")});
    }
    for (const JsonNode& service : GetJsonArray(node, "servers")) {
        ReadServerAddress(GetString(service, "name"), GetString(service, "url"), commonConfig);
    }
}

}  // namespace dezaz::foundation
