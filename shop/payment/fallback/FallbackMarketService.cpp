/*
 * Keeps the configured address and flags of the fallback market, and carries out the switch to it.
 * Setting the address also redirects the web payment at once, whether or not a switch follows. The
 * two questions about overriding look up the flags of the market that the build was made for,
 * while OverrideFallbackMarket replaces the current metadata and leaves the original in place.
 */
#include "shop/payment/fallback/FallbackMarketService.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/payment/library/PaymentConfigs.h"

namespace dezaz::shop {

REFLECT(FallbackMarketApplicationMetaDataConfigDTO, As(MarketBaseUrl, "market_base_url"), As(MarketType, "market_type"),
        As(MarketVerificationCodeName, "market_verification_codename"))
REFLECT(MarketFallbackOverrideConfig, As(IsActiveOnError, "is_active_on_error"),
        As(ForceChangeMarket, "force_change_market"))
REFLECT(FallbackMarketFlagsDTO, As(ForceAllMarkets, "force_all_markets"), As(Markets, "markets"))

PLAIN_INSTALLER(FallbackMarket_ServiceInstaller, FallbackMarketService)

namespace {

// The result points into the given flags, so it must not be kept beyond a change of them. Null
// means that the market has no entry.
const MarketFallbackOverrideConfig* FlagsOfOwnMarket(const FallbackMarketFlagsDTO& flags) {
    const auto& build = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>();
    const data::MarketType market = build.GetOriginalMetaDataConfig().marketType;
    if (flags.Markets.contains(market)) return &flags.Markets.at(market);
    Log::Info("[FallbackMarket] The flags have no entry for {}", EnumName(market));
    return nullptr;
}

}  // namespace

void FallbackMarketService::SetFallbackMarketApplicationMetaDataConfig(FallbackMarketApplicationMetaDataConfigDTO dto) {
    // Both fields are copied out before dto is moved from.
    payment::WebPaymentConfig().baseUrl = dto.MarketBaseUrl;
    payment::WebPaymentConfig().market = dto.MarketVerificationCodeName;
    fallbackMarketApplicationMetaDataConfig = std::move(dto);
}

bool FallbackMarketService::ShouldApplyOverride() const {
    const auto* own = FlagsOfOwnMarket(fallbackMarketFlagsDto);
    // ForceAllMarkets reaches only markets that have an entry: one that the flags leave out stays
    // with its own store even then.
    return own && (fallbackMarketFlagsDto.ForceAllMarkets || own->ForceChangeMarket);
}

bool FallbackMarketService::IsOverrideActiveOnError() const {
    const auto* own = FlagsOfOwnMarket(fallbackMarketFlagsDto);
    return own && own->IsActiveOnError;
}

void FallbackMarketService::OverrideFallbackMarket() {
    using foundation::ServiceLocator;
    const auto config = Resources::Load<data::ApplicationMetaDataConfig>("FallbackMarket_ApplicationMetaDataConfig");
    // Were this saved as the original, FlagsOfOwnMarket would look up the fallback market from
    // then on.
    ServiceLocator::Find<data::ApplicationMetaDataContainer>().SaveConfig(config, /*setAsOriginal=*/false);
    config->RegisterSelf(ServiceLocator::Find<foundation::ConfigurationManager>());
}

}  // namespace dezaz::shop
