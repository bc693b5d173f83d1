#include "foundation/startup/standin/Configuration.h"

namespace dezaz::standin {

namespace {

const ConfigurationEntry spectatorLinkEntry("spectator_deeplink",
                                            [](World&) -> JsonNode { return {{"isActive", true}}; });

}  // namespace

}  // namespace dezaz::standin
