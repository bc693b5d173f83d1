/*
 * Hands the values of one CommonConfigDto to the services that act on them. ApplyConfiguration
 * starts with the special challenge's settings, then sets the feature switches, then the fallback
 * market, and ends with the game server's settings. Nothing is kept here: a later call with a new
 * config writes over the former values, except for the fallback market's metadata when its entry
 * is null or unreadable.
 */
#include "data/user/services/UserServices.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Log.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/CommonConfigDto.h"
#include "match/link/GameServerConfigContainerService.h"
#include "match/panels/auction/SpecialChallengeRemoteConfigCache.h"
#include "match/scene/MatchFeatureSwitches.h"
#include "meta/ecosystem/OmvexaActivationService.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/payment/fallback/FallbackMarketService.h"
#include "social/clans/ClanChatActivationService.h"

namespace dezaz::foundation {
namespace {

// Fits services whose SetFeatureActivationState takes a single bool. The clan, clan chat and
// Omvexa services have another method name or more arguments, so SetFeatureSwitches calls them
// directly.
template <class Switch>
void SetSwitch(bool isActive) {
    ServiceLocator::Find<Switch>().SetFeatureActivationState(isActive);
}

void SetFeatureSwitches(const CommonConfigDto& config) {
    ServiceLocator::Find<data::ClanActivationService>().SetClanActivationState(config.IsClanFeatureActive);
    SetSwitch<data::ChatPhoneNumberRestrictionActivationService>(config.IsChatPhoneNumberRestrictionActive);
    ServiceLocator::Find<social::ClanChatActivationService>().SetActivationStates(config.IsClanChatSendingActive,
                                                                                  config.IsClanChatHistoryActive);
    SetSwitch<shop::InventoryFeatureActivationService>(config.IsInventoryFeatureActive);
    SetSwitch<meta::AdvanceSupporterActivationService>(config.IsAdvanceSupporterFeatureActive);
    SetSwitch<shop::GiftingFeatureActivationService>(config.IsGiftingFeatureActive);
    SetSwitch<shop::InGameShopActivationService>(config.IsInGameShopFeatureActive);
    SetSwitch<match::NotebookActivationService>(config.IsNotebookFeatureActive);
    SetSwitch<match::PingingActivationService>(config.IsPingingFeatureActive);
    SetSwitch<match::ButtomActionPanelActivationService>(config.IsBottomActionPanelFeatureActive);
    // These values come from the config and are not read back from the services.
    Log::Info("[FeatureActivation] Final state: notebook={}, pinging={}, bottomActionPanel={}.",
              config.IsNotebookFeatureActive, config.IsPingingFeatureActive, config.IsBottomActionPanelFeatureActive);
    ServiceLocator::Find<meta::OmvexaActivationService>().SetFeatureActivationState(
        config.IsOmvexaActive, config.OmvexaIconName, config.OmvexaIconUrl);
}

// None when the entry did not come, or cannot be read.
template <class T>
std::optional<T> ReadFallbackEntry(const JsonNode& entry) {
    if (entry.IsNull()) return std::nullopt;
    // A bad entry comes back as a failed Result, so it ends as a log line and nullopt, and the
    // rest of the configuration is still applied.
    const Result<T> record = FromJson<T>(entry);
    if (record) return *record;
    Log::Error("[CommonConfig] The fallback market's settings cannot be read: {}", record.Message());
    return std::nullopt;
}

// The two entries treat absence differently. When FallbackMarketConfig is null the setter is
// skipped and the market is not given new metadata; when FallbackMarketOverride is null the flags
// go back to a default FallbackMarketFlagsDTO. A second config that lacks both therefore leaves
// the metadata alone but drops the earlier flags.
void ConfigureFallbackMarket(const CommonConfigDto& config) {
    auto& market = ServiceLocator::Find<shop::FallbackMarketService>();
    if (auto settings =
            ReadFallbackEntry<shop::FallbackMarketApplicationMetaDataConfigDTO>(config.FallbackMarketConfig)) {
        market.SetFallbackMarketApplicationMetaDataConfig(std::move(*settings));
    }
    market.fallbackMarketFlagsDto = ReadFallbackEntry<shop::FallbackMarketFlagsDTO>(config.FallbackMarketOverride)
                                        .value_or(shop::FallbackMarketFlagsDTO());
}

}  // namespace

void ClientWiring::ApplyConfiguration(const CommonConfigDto& config) {
    match::SpecialChallengeRemoteConfigCache::SetRawJson(config.SpecialChallengeConfigJsoned);
    SetFeatureSwitches(config);
    ConfigureFallbackMarket(config);
    ServiceLocator::Find<match::GameServerConfigContainerService>().gameServerConfigDto = config.GameServerConfigDto;
}

}  // namespace dezaz::foundation
