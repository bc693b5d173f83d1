#include "foundation/startup/standin/Configuration.h"

#include <map>

#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

constexpr int offeredAvatars = 24;

// The map sits inside the function because constants in other source files register during static
// initialisation, whose order across files is not fixed; the first caller constructs it. Its keys
// are views, so a registered name must outlive the map, as a string literal does.
auto& RegisteredConfigurationEntries() {
    static std::map<std::string_view, ConfigurationEntry::Make> entries;
    return entries;
}

auto& RegisteredConfigurationServers() {
    static std::map<std::string_view, ConfigurationServer::Address> servers;
    return servers;
}

auto& RegisteredCachedContent() {
    static std::map<data::FeatureConfigType, ConfigurationEntry::Make> contents;
    return contents;
}

// The id goes out as text: 3 gives the name "avatar_3" and the image id "3".
JsonNode AvatarCurrency(int number) {
    return {{"name", Format("avatar_{}", number)}, {"image", {{"id", ToText(number)}}}};
}

JsonNode UsualEntries() {
    JsonNode avatars = JsonNode::Array();
    for (int number = 1; number <= freeAvatarCount; ++number) avatars.Add({{"currency", AvatarCurrency(number)}});
    const JsonNode on{{"is_active", true}};
    return {
        {"game_is_available", {{"is_available", true}}},
        {"default_avatars", {{"avatar", avatars}}},
        {"features_active_list", {{"stickers", true}, {"referral", true}, {"occasional", true}}},
        {"Emote_feature_activation", on},
        {"Clan_feature_activation", on},
        {"notebook_activation", on},
        {"god_active_v3", {{"isActive", true}, {"isAvailable", true}}},
        {"authentication_methods_config", {{"authentication_methods", JsonNode::Array({"Sms", "Bale"})}}},
        {"new_login_sync_and_change_configuration", JsonNode::Object()},
        {"new_art_activation_config", {{"should_ask", false}}},
        {"matchmake_indicator_cap", JsonNode::Object()},
        {"kill_timeout_midgame", JsonNode::Object()},
        {"failed_matchmaking_timeout", JsonNode::Object()},
        {"afk_timeout", JsonNode::Object()},
        {"support_button_config", JsonNode::Object()},
        {"force_update_link", {{"force_update", "https://update.invalid/"}}},
    };
}

JsonNode ConfigurationEntries(World& world) {
    // Rising precedence: a registered entry replaces the usual one of its name, and a test's
    // override replaces both.
    JsonNode entries = UsualEntries();
    for (const auto& [name, make] : RegisteredConfigurationEntries()) entries.Set(name, make(world));
    for (const auto& [name, config] : world.State("configuration")["entries"].Members()) entries.Set(name, config);

    JsonNode list = JsonNode::Array();
    for (const auto& [name, config] : entries.Members()) {
        // Nulls are dropped only after the merge, so that a null override can also take out a
        // usual or registered entry.
        if (config.IsNull()) continue;
        JsonNode& entry = list.Add({{"name", name}, {"config", config}});
        // Some switches are read from the entry, others from its config.
        if (config.Contains("is_active")) entry.Set("is_active", config["is_active"]);
    }
    return list;
}

// All but the clock.
JsonNode CommonConfiguration(World& world) {
    // The clock stays out because this content is also hashed: a server_time in it would change
    // the version from one second to the next.
    JsonNode currencies = JsonNode::Array();
    for (int number = 1; number <= offeredAvatars; ++number) currencies.Add(AvatarCurrency(number));
    JsonNode servers = JsonNode::Array();
    servers.Add({{"name", "nakama"}, {"url", "http://" + world.EndpointOf("realtime").host}});
    for (const auto& [name, address] : RegisteredConfigurationServers()) {
        servers.Add({{"name", name}, {"url", address(world)}});
    }
    JsonNode configuration{
        {"app_name", "dezaz"},
        {"game_package_name", "com.velkor.dravok"},
        {"is_guest_mode_available", true},
        {"is_friendly_available", true},
        {"minimum_supported_bundle_version", 1},
        {"last_bundle_version", 1},
        {"request_expiration_time", 20},
        {"server_time_zone", "UTC"},
        {"currencies", currencies},
        {"social_media", JsonNode::Array()},
        {"servers", servers},
        {"json_config", ConfigurationEntries(world)},
    };
    // Applied last, so an override of "servers" or "json_config" replaces the whole list built
    // above.
    for (const auto& [key, value] : world.State("configuration")["members"].Members()) configuration.Set(key, value);
    return configuration;
}

Reply GetCommonConfiguration(World& world, const Request&) {
    JsonNode configuration = CommonConfiguration(world);
    // A server_time that a test has set as a member is kept.
    if (!configuration.Contains("server_time")) configuration.Set("server_time", world.Now().ToUnixSeconds());
    return JsonNode::Array({configuration});
}

// Content without a registered maker keeps version 1. Otherwise the version is a hash of the
// dumped JSON, and the remainder, at most 999,999,999, fits an int.
int VersionOfContent(World& world, data::FeatureConfigType type) {
    const auto content = RegisteredCachedContent().find(type);
    if (content == RegisteredCachedContent().end()) return 1;
    return static_cast<int>(std::hash<std::string>()(content->second(world).Dump()) % 1'000'000'000);
}

Reply GetFeatureVersions(World& world, const Request&) {
    JsonNode versions = JsonNode::Array();
    for (const auto type : EnumValues<data::FeatureConfigType>()) {
        const int version = VersionOfContent(world, type);
        versions.Add({{"feature_slug", EnumName(type)}, {"feature_name", EnumName(type)}, {"version", version}});
    }
    return versions;
}

void OverrideConfiguration(World& world, std::string_view group, std::string_view key, JsonNode value) {
    JsonNode& state = world.State("configuration");
    // Setting the group to its own present value puts it into the state on the first override and
    // keeps the earlier overrides on later ones.
    state.Set(group, state[group]).Set(key, std::move(value));
}

// Without this registration the version would stay 1, and a change to the configuration would not
// show in it.
const CachedContent commonContent(data::FeatureConfigType::CommonConfig, CommonConfiguration);

// Nobody is admitted too, since a new player's client reads the configuration before it signs up.
const Routes configurationRoutes{
    {"GET /api/common/feature-version/", Access::PlayerOrNobody, GetFeatureVersions},
    {"GET /api/common/configuration/", Access::PlayerOrNobody, GetCommonConfiguration},
};

}  // namespace

// A second constant of the same name replaces the first, and across source files it is not fixed
// which comes second.
ConfigurationEntry::ConfigurationEntry(std::string_view name, Make make) {
    RegisteredConfigurationEntries()[name] = make;
}

ConfigurationServer::ConfigurationServer(std::string_view name, Address address) {
    RegisteredConfigurationServers()[name] = address;
}

CachedContent::CachedContent(data::FeatureConfigType type, ConfigurationEntry::Make make) {
    RegisteredCachedContent()[type] = make;
}

// Builds the whole configuration, so that a test's override of the member counts here as it does
// for the client.
bool IsGuestPlayOn(World& world) {
    return CommonConfiguration(world)["is_guest_mode_available"].AsBool();
}

void SetConfigurationMember(World& world, std::string_view key, JsonNode value) {
    OverrideConfiguration(world, "members", key, std::move(value));
}

void SetConfigurationEntry(World& world, std::string_view name, JsonNode config) {
    OverrideConfiguration(world, "entries", name, std::move(config));
}

}  // namespace dezaz::standin
