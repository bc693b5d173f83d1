/*
 * Ties the fields of the fallback market's settings to their names in the data, and installs the
 * service that holds them.
 */
#include "shop/payment/FallbackMarketService.h"

#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop {

// The quoted names belong to the data. A field may be renamed freely, a quoted name only together
// with the data.
REFLECT(FallbackMarketApplicationMetaDataConfigDTO, As(MarketBaseUrl, "market_base_url"), As(MarketType, "market_type"),
        As(MarketVerificationCodeName, "market_verification_codename"))
REFLECT(MarketFallbackOverrideConfig, As(IsActiveOnError, "is_active_on_error"),
        As(ForceChangeMarket, "force_change_market"))
REFLECT(FallbackMarketFlagsDTO, As(ForceAllMarkets, "force_all_markets"), As(Markets, "markets"))

PLAIN_INSTALLER(FallbackMarket_ServiceInstaller, FallbackMarketService)

}  // namespace dezaz::shop
