#pragma once

#include "foundation/app/LayerManagerConfig.h"
#include "foundation/app/UnityConfigurationManager.h"

namespace dezaz::foundation {

// What the root builds the client from.
struct FeaturesConfigurer : Object {
    // The core layer's, then layer one's.
    std::vector<std::shared_ptr<const LayerManagerConfig>> layerManagersConfigs;
    // The port between the main menu and the match.
    std::string gameplayPortClassName;
    std::shared_ptr<const UnityConfigurationMaster> configurationMaster;
};

}  // namespace dezaz::foundation
