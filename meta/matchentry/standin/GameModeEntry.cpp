#include "foundation/startup/standin/Configuration.h"

namespace dezaz::standin {
namespace {

JsonNode OfferedEngine(const char* buttonText) {
    return {{"is_active", true}, {"button_text", buttonText}, {"minimum_version", -1}, {"maximum_version", -1}};
}

// Both engines are on offer, with and without a game master.
const ConfigurationEntry gameModesEntry("GameServerMode_activation_controller_v3", [](World&) -> JsonNode {
    const JsonNode mode{{"game_server_mode", "both"},
                        {"client_authoritative", OfferedEngine("کلاسیک")},
                        {"server_authoritative", OfferedEngine("سرور اختصاصی")}};
    return {{"normal_mode", mode}, {"god_mode", mode}};
});

}  // namespace
}  // namespace dezaz::standin
