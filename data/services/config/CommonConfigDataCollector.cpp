#include "data/services/config/CommonConfigDataCollector.h"

#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/config/ConfigurationFields.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/loop/MainThread.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/platform/StoreFunctionalityManager.h"
#include "foundation/startup/CommonConfigResponse.h"
#include "match/link/GameServerConfigContainerService.h"
#include "match/panels/SpecialChallengeRemoteConfigCache.h"
#include "match/scene/MatchFeatureSwitches.h"
#include "meta/ecosystem/OmvexaActivationService.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "server/account/AuthenticationMethodRepositoryService.h"
#include "server/request/UnityServerConnection.h"
#include "server/support/Utility.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/inventory/InventoryServices.h"
#include "shop/payment/FallbackMarketService.h"
#include "social/clans/ClanActivationService.h"
#include "social/clans/ClanChatActivationService.h"

namespace dezaz::data::CommonConfigDataCollector {
namespace {

using foundation::CommonConfigDto;
using foundation::ServiceLocator;

struct ServerPopups : std::vector<foundation::MessagePopupFromServer> {};

// The failure callback runs next and opens a popup that blames the connection: the true reason must lie on top of it.
void ShowMaintenanceNotice(const std::string&) {
    MainThread::Post([] {
        OpenBlockingMessagePopup().Setup(DialogTexts::title_ServerUpdating, DialogTexts::message_ServerUpdating);
    });
}

void HandleGuestMode(bool isGuestModeAvailableNow) {
    if (Field<IsUserGuest>().value && !isGuestModeAvailableNow) {
        Field<PasswordToken>().SetValue("");
        Field<JwtToken>().SetValue("");
        Field<AccessToken>().SetValue("");
        Field<RefreshToken>().SetValue("");
    }
    Field<IsGuestModeAvailable>().SetValue(isGuestModeAvailableNow);
}

void SaveAuthenticationMethod(const std::vector<std::string>& authenticationMethods) {
    ServiceLocator::Find<server::AuthenticationMethodRepositoryService>().AddAuthenticationMethods(
        authenticationMethods);
}

template <class Switch>
void SetSwitch(bool isActive) {
    ServiceLocator::Find<Switch>().SetFeatureActivationState(isActive);
}

void SetFeatureSwitches(const CommonConfigDto& config) {
    ServiceLocator::Find<social::ClanActivationService>().SetClanActivationState(config.IsClanFeatureActive);
    SetSwitch<ChatPhoneNumberRestrictionActivationService>(config.IsChatPhoneNumberRestrictionActive);
    ServiceLocator::Find<social::ClanChatActivationService>().SetActivationStates(config.IsClanChatSendingActive,
                                                                                  config.IsClanChatHistoryActive);
    SetSwitch<shop::InventoryFeatureActivationService>(config.IsInventoryFeatureActive);
    SetSwitch<meta::AdvanceSupporterActivationService>(config.IsAdvanceSupporterFeatureActive);
    SetSwitch<shop::GiftingFeatureActivationService>(config.IsGiftingFeatureActive);
    SetSwitch<shop::InGameShopActivationService>(config.IsInGameShopFeatureActive);
    SetSwitch<match::NotebookActivationService>(config.IsNotebookFeatureActive);
    SetSwitch<match::PingingActivationService>(config.IsPingingFeatureActive);
    SetSwitch<match::ButtomActionPanelActivationService>(config.IsBottomActionPanelFeatureActive);
    Log::Info("[FeatureActivation] Final state: notebook={}, pinging={}, bottomActionPanel={}.",
              config.IsNotebookFeatureActive, config.IsPingingFeatureActive, config.IsBottomActionPanelFeatureActive);
    ServiceLocator::Find<meta::OmvexaActivationService>().SetFeatureActivationState(
        config.IsOmvexaActive, config.OmvexaIconName, config.OmvexaIconUrl);
}

void SetProcessFlags(const CommonConfigDto& config) {
    foundation::FlagsHolder& flags = foundation::Flags();
    flags.IsGameAvailable = config.IsGameAvailable;
    flags.UpdatePopupContent = config.UpdateMessage;
    flags.IsStickersFeatureAvailable = config.IsStickersFeatureAvailable;
    flags.IsFriendlyMatchAvailable = config.IsFriendlyMatchAvailable;
}

// None when the entry did not come, or cannot be read.
template <class T>
std::optional<T> ReadFallbackEntry(const JsonNode& entry) {
    if (entry.IsNull()) return std::nullopt;
    const Result<T> record = FromJson<T>(entry);
    if (record) return *record;
    Log::Error("[CommonConfig] The fallback market's settings cannot be read: {}", record.Message());
    return std::nullopt;
}

void ConfigureFallbackMarket(const CommonConfigDto& config) {
    auto& market = ServiceLocator::Find<shop::FallbackMarketService>();
    if (auto settings =
            ReadFallbackEntry<shop::FallbackMarketApplicationMetaDataConfigDTO>(config.FallbackMarketConfig)) {
        market.SetFallbackMarketApplicationMetaDataConfig(std::move(*settings));
    }
    market.fallbackMarketFlagsDto = ReadFallbackEntry<shop::FallbackMarketFlagsDTO>(config.FallbackMarketOverride)
                                        .value_or(shop::FallbackMarketFlagsDTO());
}

void DemandUpdate() {
    // The button closes the notice; without a new one, whoever comes back from the browser finds a splash that hangs.
    const auto download = [] {
        DemandUpdate();
        Device::Launcher().OpenUrl(Field<ForceUpdateLink>().value);
    };
    OpenBlockingMessagePopup().Setup(DialogTexts::title_ForceUpdate, DialogTexts::message_ForceUpdate,
                                     DialogTexts::confirmButtonTitle_ForceUpdate, DialogDto::defaultCaption, download);
}

void OfferUpdate(MarketType market, const Callback<bool>& mustForceUpdate) {
    const auto accept = [market, mustForceUpdate] {
        const auto store = foundation::CreateStoreOfMarket(market);
        if (store) store->RequestVisitPage();
        Call(mustForceUpdate, store != nullptr);
    };
    OpenBlockingMessagePopup().Setup(DialogTexts::title_HaveNewUpdate, DialogTexts::message_HaveNewUpdate,
                                     DialogTexts::confirmButtonTitle_HaveNewUpdate,
                                     DialogTexts::cancelButtonTitle_HaveNewUpdate, accept,
                                     [mustForceUpdate] { Call(mustForceUpdate, false); });
}

}  // namespace

std::vector<foundation::MessagePopupFromServer>& PopupsList() {
    return Global<ServerPopups>();
}

void GetCommonServerConfig(Action onComplete, Callback<const std::string&> onFail) {
    if (const auto cached = FeatureConfigs().GetCurrent<CommonConfigDto>(FeatureConfigType::CommonConfig)) {
        return ProcessCommonData(onComplete, *cached);
    }
    const auto onReply = [onComplete](const foundation::GetCommonConfigsResponseData& reply) {
        FeatureConfigs().CacheFeatureConfig(FeatureConfigType::CommonConfig, reply.commonConfig);
        // Only here: a cached copy tells the time of the day on which it was fetched.
        if (reply.commonConfig.ServerTime > 0) server::Utility::SetServerTime(reply.commonConfig.ServerTime);
        ProcessCommonData(onComplete, reply.commonConfig);
    };
    const auto request = std::make_shared<foundation::GetCommonConfigsRequest>();
    request->AddSpecificError("maintenance_mode", ShowMaintenanceNotice);
    request->SendRequest(onReply, std::move(onFail));
}

void ProcessCommonData(const Action& onComplete, const CommonConfigDto& config) {
    match::SpecialChallengeRemoteConfigCache::SetRawJson(config.SpecialChallengeConfigJsoned);
    SetProcessFlags(config);
    StoreConfigurationFields(config);
    HandleGuestMode(config.IsGuestActive);
    SetFeatureSwitches(config);
    ConfigureFallbackMarket(config);
    ServiceLocator::Find<match::GameServerConfigContainerService>().gameServerConfigDto = config.GameServerConfigDto;
    SaveAuthenticationMethod(config.AuthenticationMethods);
    server::UnityServerConnection::UpdateTimeoutValue();
    PopupsList() = config.MessagePopups;
    Log::Info("game server ip: {} port: {}", config.GameServerIp, config.GameServerPort);
    Call(onComplete);
}

void HandleForceUpdateIfItsNeccessary(Callback<bool> mustForceUpdate) {
    const auto& build = ServiceLocator::Find<ApplicationMetaDataContainer>();
    if (build.GetBundleVersion() < Field<ApplicationMinimumSupportedBundleVersion>().value) {
        Call(mustForceUpdate, true);
        DemandUpdate();
    } else if (build.GetBundleVersion() < Field<ApplicationLastBundleVersion>().value) {
        OfferUpdate(build.GetMarketType(), mustForceUpdate);
    } else {
        Call(mustForceUpdate, false);
    }
}

}  // namespace dezaz::data::CommonConfigDataCollector
