#pragma once

#include <map>
#include <string>

#include "data/store/MarketType.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop {

struct FallbackMarketApplicationMetaDataConfigDTO {
    std::string MarketBaseUrl;
    data::MarketType MarketType = data::MarketType::Bazaar;
    std::string MarketVerificationCodeName;
};

struct MarketFallbackOverrideConfig {
    bool IsActiveOnError = false;
    bool ForceChangeMarket = false;
};

struct FallbackMarketFlagsDTO {
    bool ForceAllMarkets = false;
    std::map<data::MarketType, MarketFallbackOverrideConfig> Markets;
};

// What the common configuration says about moving purchases from the build's market to a web page.
struct FallbackMarketService final : Object, foundation::Service {
    // Also points the web payment at it, in every build.
    void SetFallbackMarketApplicationMetaDataConfig(FallbackMarketApplicationMetaDataConfigDTO dto);

    // Whether the fallback market is to be used from the start, or after the build's own has failed. Both answer for
    // the build's own market even after a switch, and say no when the flags do not name it.
    bool ShouldApplyOverride() const;
    bool IsOverrideActiveOnError() const;
    // For the rest of the run the client calls itself a build for the fallback market.
    void OverrideFallbackMarket();

    FallbackMarketApplicationMetaDataConfigDTO fallbackMarketApplicationMetaDataConfig;
    FallbackMarketFlagsDTO fallbackMarketFlagsDto;
};

}  // namespace dezaz::shop
