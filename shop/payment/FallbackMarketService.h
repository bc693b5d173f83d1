/*
 * Holds the settings of the fallback market: where it is, and for which markets it applies. By
 * default no market is forced and none is listed.
 */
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
    // One flag is about errors, the other about changing the market in any case; both start
    // switched off.
    bool IsActiveOnError = false;
    bool ForceChangeMarket = false;
};

struct FallbackMarketFlagsDTO {
    bool ForceAllMarkets = false;
    // Keyed by the market that an entry is about.
    std::map<data::MarketType, MarketFallbackOverrideConfig> Markets;
};

// What the common configuration says about moving purchases from the build's market to a web page.
struct FallbackMarketService final : Object, foundation::Service {
    // Replaces the whole setting; nothing of the former one is merged in.
    void SetFallbackMarketApplicationMetaDataConfig(FallbackMarketApplicationMetaDataConfigDTO dto) {
        fallbackMarketApplicationMetaDataConfig = std::move(dto);
    }

    FallbackMarketApplicationMetaDataConfigDTO fallbackMarketApplicationMetaDataConfig;
    FallbackMarketFlagsDTO fallbackMarketFlagsDto;
};

}  // namespace dezaz::shop
