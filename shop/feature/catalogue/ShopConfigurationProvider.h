#pragma once

#include "shop/feature/texts/TextProvider.h"

namespace dezaz::shop::packages {

// The shop's texts and default looks. Until the start-up has brought them there are the built-in texts and no theme.
class ShopConfigurationProvider {
public:
    void Initialize(JsonNode configuration);

    const JsonNode& GetShopConfiguration() const { return configuration_; }
    // Its Persian entry.
    const JsonNode& GetOverallTheme() const { return configuration_["theme"]["visual_context"]["fa"]; }
    const TextProvider& Texts() const { return texts_; }

private:
    JsonNode configuration_;
    TextProvider texts_;
};

// The one of this run.
ShopConfigurationProvider& ShopConfiguration();

}  // namespace dezaz::shop::packages
