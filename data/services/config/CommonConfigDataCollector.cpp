/*
 * Fetches the common configuration and applies it to the client. A current cached copy and a fresh
 * reply both end in ProcessCommonData, but only the fresh one is written to the cache and sets the
 * clock. ProcessCommonData fills the flags, the stored fields and the popup list before it reports
 * completion. HandleForceUpdateIfItsNeccessary compares the build with fields written there, so it
 * belongs after that step.
 */
#include "data/services/config/CommonConfigDataCollector.h"

#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/cache/ServerDocuments.h"
#include "data/services/config/ConfigurationFields.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/loop/MainThread.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/platform/StoreFunctionalityManager.h"
#include "foundation/startup/CommonConfigResponse.h"
#include "server/account/AuthenticationMethodRepositoryService.h"
#include "server/request/UnityServerConnection.h"
#include "server/support/Utility.h"

namespace dezaz::data::CommonConfigDataCollector {
namespace {

using foundation::CommonConfigDto;
using foundation::ServiceLocator;

// A type of its own, so that the list from Global is not shared with other code that asks for a
// plain vector of popups.
struct ServerPopups : std::vector<foundation::MessagePopupFromServer> {};

// The failure callback runs next and opens a popup that blames the connection: the true reason must lie on top of it.
void ShowMaintenanceNotice(const std::string&) {
    MainThread::Post([] {
        OpenBlockingMessagePopup().Setup(DialogTexts::title_ServerUpdating, DialogTexts::message_ServerUpdating);
    });
}

// Only from a fresh reply: a cached copy tells the time of the day on which it was fetched.
void SetClock(std::int64_t serverTime) {
    // Zero or less counts as no time given, and the clock keeps what it had.
    if (serverTime > 0) server::Utility::SetServerTime(serverTime);
}

// Once guest mode is switched off, a guest loses the password and all three tokens, so none of
// them can be used for another sign-in. Other players keep theirs. The availability is stored in
// either case.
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

void SetProcessFlags(const CommonConfigDto& config) {
    foundation::FlagsHolder& flags = foundation::Flags();
    flags.IsGameAvailable = config.IsGameAvailable;
    flags.UpdatePopupContent = config.UpdateMessage;
    flags.IsStickersFeatureAvailable = config.IsStickersFeatureAvailable;
    flags.IsFriendlyMatchAvailable = config.IsFriendlyMatchAvailable;
}

void DemandUpdate() {
    // The button closes the notice; without a new one, whoever comes back from the browser finds a splash that hangs.
    const auto download = [] {
        // This is no endless recursion: the inner call runs only when the button is pressed, and
        // it opens one new notice each time.
        DemandUpdate();
        Device::Launcher().OpenUrl(Field<ForceUpdateLink>().value);
    };
    OpenBlockingMessagePopup().Setup(DialogTexts::title_ForceUpdate, DialogTexts::message_ForceUpdate,
                                     DialogTexts::confirmButtonTitle_ForceUpdate, DialogDto::defaultCaption, download);
}

// The answer comes only with a button. Accepting opens the store page and answers true, which
// stops the start-up; if the market has no store object, the answer is false and the player goes
// on with the old build. Cancelling answers false as well.
void OfferUpdate(MarketType market, const Callback<bool>& mustForceUpdate) {
    // The popup outlives this call, so the market and the callback are captured by value.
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
    // With a current copy no request is sent, and onFail is not used.
    if (const auto cached = FeatureConfigs().GetCurrent<CommonConfigDto>(FeatureConfigType::CommonConfig)) {
        return ProcessCommonData(onComplete, *cached);
    }
    const auto onReply = [onComplete](const foundation::GetCommonConfigsResponseData& reply) {
        FeatureConfigs().CacheFeatureConfig(FeatureConfigType::CommonConfig, reply.commonConfig);
        // The clock is set before the processing, so onComplete already runs with the server's
        // time.
        SetClock(reply.commonConfig.ServerTime);
        ProcessCommonData(onComplete, reply.commonConfig);
    };
    const auto request = std::make_shared<foundation::GetCommonConfigsRequest>();
    // This adds to onFail and does not replace it: for this error the player gets the notice on
    // top of whatever onFail shows.
    request->AddSpecificError("maintenance_mode", ShowMaintenanceNotice);
    request->SendRequest(onReply, std::move(onFail));
}

Task<JsonNode> FetchCurrentConfiguration() {
    const JsonNode reply = co_await FetchList("/api/common/configuration/");
    // The time is read from the first element of the list. Nothing else of the reply is applied or
    // cached here.
    SetClock(reply[0]["server_time"].AsLong());
    co_return reply;
}

// Runs again for each configuration obtained, so every step replaces earlier values. The
// completion is called last because its receiver may read any of them.
void ProcessCommonData(const Action& onComplete, const CommonConfigDto& config) {
    SetProcessFlags(config);
    StoreConfigurationFields(config);
    HandleGuestMode(config.IsGuestActive);
    foundation::ClientWiring::ApplyConfiguration(config);
    SaveAuthenticationMethod(config.AuthenticationMethods);
    // It gets no argument, so it has to come after StoreConfigurationFields, which writes the
    // ServerTimeoutValue field.
    server::UnityServerConnection::UpdateTimeoutValue();
    PopupsList() = config.MessagePopups;
    Log::Info("game server ip: {} port: {}", config.GameServerIp, config.GameServerPort);
    Call(onComplete);
}

// With a minimum of 40 and a last version of 60, build 39 must update, builds 40 to 59 get the
// offer, and build 60 or later passes without a popup.
void HandleForceUpdateIfItsNeccessary(Callback<bool> mustForceUpdate) {
    const auto& build = ServiceLocator::Find<ApplicationMetaDataContainer>();
    if (build.GetBundleVersion() < Field<ApplicationMinimumSupportedBundleVersion>().value) {
        // The forced case answers at once, before its notice opens, and does not wait for the
        // button.
        Call(mustForceUpdate, true);
        DemandUpdate();
    } else if (build.GetBundleVersion() < Field<ApplicationLastBundleVersion>().value) {
        OfferUpdate(build.GetMarketType(), mustForceUpdate);
    } else {
        Call(mustForceUpdate, false);
    }
}

}  // namespace dezaz::data::CommonConfigDataCollector
