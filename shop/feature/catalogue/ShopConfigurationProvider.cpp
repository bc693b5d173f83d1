/*
 * Stores the shop's configuration with the texts built from it, and gives the program one shared
 * instance of both.
 */
#include "shop/feature/catalogue/ShopConfigurationProvider.h"

#include "engine/base/Global.h"

namespace dezaz::shop::packages {

void ShopConfigurationProvider::Initialize(JsonNode configuration) {
    configuration_ = std::move(configuration);
    // Reads the member, because the argument has been moved from.
    texts_ = TextProvider(configuration_["config"]["languages"]);
}

ShopConfigurationProvider& ShopConfiguration() {
    return Global<ShopConfigurationProvider>();
}

}  // namespace dezaz::shop::packages
