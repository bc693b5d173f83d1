#pragma once

#include <string>
#include <string_view>

#include "data/services/cache/FeatureConfigType.h"
#include "standin/backend/World.h"

namespace dezaz::standin {

// A feature's entry in the "json_config" of the common configuration, as a constant at file scope:
//
//   const ConfigurationEntry afkEntry("afk_timeout", [](World&) -> JsonNode { return {{"duration", 30}}; });
//
// One that gives null is left out.
struct ConfigurationEntry {
    using Make = JsonNode (*)(World& world);

    ConfigurationEntry(std::string_view name, Make make);
};

// Likewise one of its "servers".
struct ConfigurationServer {
    using Address = std::string (*)(World& world);

    ConfigurationServer(std::string_view name, Address address);
};

// Makes the version of something that clients cache follow its content, which may name ports of this run.
struct CachedContent {
    CachedContent(data::FeatureConfigType type, ConfigurationEntry::Make make);
};

bool IsGuestPlayOn(World& world);

// For tests. These hold over the usual values, and give the configuration a new version.
void SetConfigurationMember(World& world, std::string_view key, JsonNode value);
// Null takes the entry out.
void SetConfigurationEntry(World& world, std::string_view name, JsonNode config);

}  // namespace dezaz::standin
