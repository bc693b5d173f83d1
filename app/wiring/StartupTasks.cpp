/*
 * Builds the list of tasks run at startup. Each takes a completion and a failure action, turns to
 * a service or request, and reports back through one of the two. Some pass onFail on, others
 * report completion on failure as well, and a few complete before their work has ended. Results
 * are not returned to the caller: they land in services and shared containers, where other code
 * looks for them. Where a reply is handled here, it is stored before onComplete runs.
 */
#include "classic/reports/GetReasonsRequest.h"
#include "classic/reports/ReportManager.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpRepository.h"
#include "classic/xp/XpRequests.h"
#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/cache/ServerDocuments.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "match/items/MatchItemDataGetterRequestService.h"
#include "match/link/api/GameServerConnectionService.h"
#include "meta/inbox/InboxManager.h"
#include "meta/matchentry/GetMatchConfigRequest.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"
#include "meta/rewards/daily/DailyRewardService.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/sponsors/SponsoredAdService.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "server/account/EmailAuthentication_Service.h"
#include "server/request/ServerRequest.h"
#include "server/support/Redaction.h"
#include "shop/feature/AdManager.h"
#include "shop/feature/ShopCommonConfigurationGetterRequester.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/offers/special/SpecialOfferManager.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "social/clans/ClanDataGetterRequesterService.h"

namespace dezaz::foundation {
namespace {

template <class T>
T& Located() {
    return ServiceLocator::Find<T>();
}

// Completes before the request is sent, so the request can neither delay nor fail the task.
void GetLoginReward(Action onComplete, Action) {
    onComplete();
    Located<server::EmailAuthentication_Service>().SendGettingRewardRequest();
}

// onComplete is given for both outcomes, so a failed connection does not fail the task.
void ConnectToGameServer(Action onComplete, Action) {
    data::ReportOutcome(Located<match::GameServerConnectionService>().ConnectAsync(), onComplete, onComplete);
}

void GetUserModelData(Action onComplete, Action onFail) {
    Located<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest(onComplete, onFail);
}

// The ready mark is set on success and on failure alike: it tells that the request has ended, not
// that a configuration arrived.
void GetShopConfiguration(Action onComplete, Action onFail) {
    // Wraps an action so that the mark comes first; whatever next starts already finds the shop
    // configuration marked ready.
    const auto afterMarkingReady = [](Action next) {
        return [next] {
            Located<FeatureInitBufferService>().MarkReady(feature_keys::shopConfiguration);
            next();
        };
    };
    Located<shop::ShopCommonConfigurationGetterRequester>().SendRequest(afterMarkingReady(onComplete),
                                                                        afterMarkingReady(onFail));
}

// onComplete is passed twice, so missing season pass data does not fail the task. The starter pack
// and daily reward tasks do the same.
void GetSeasonPassData(Action onComplete, Action) {
    meta::season::SeasonPass().SendSeasonPassDataGetterRequest(onComplete, onComplete);
}

void GetVideoRewardPackageAmount(Action onComplete, Action onFail) {
    Located<shop::AdManager>().GetVideoRewardPackageInfo(onComplete, onFail);
}

void GetPopupReportReasonsRequest(Action onComplete, Action onFail) {
    // The reasons reach the ReportManager before completion is reported, so code started by
    // onComplete can already use them.
    const auto keepReasons = [onComplete](const classic::GetReasonsResponseData& response) {
        Located<classic::ReportManager>().SetReasonList(response.GetReasonsList());
        onComplete();
    };
    // A failed request hands over a text, while onFail takes no arguments; IgnoringReply bridges
    // the two.
    std::make_shared<classic::GetReasonsRequest>()->SendRequest(keepReasons, server::IgnoringReply(onFail));
}

void GetSpecialOfferData(Action onComplete, Action onFail) {
    shop::offers::SpecialOffers().GetSpecialOfferItemsRequest(onComplete, onFail);
}

void GetMatchTypes(Action onComplete, Action onFail) {
    meta::OrdinaryJoinFlow().GetMatchTypes(onComplete, server::IgnoringReply(onFail));
}

void GetInboxSummeryData(Action onComplete, Action onFail) {
    Located<meta::InboxManager>().GetSummaryFromServer(onComplete, onFail);
}

// No callback is given to the download, so completion does not tell that the images are saved.
void GetInboxImagesFromServer(Action onComplete, Action) {
    Located<meta::InboxManager>().DownloadAndSaveInboxImages();
    onComplete();
}

void GetSponsoredAdDatas(Action onComplete, Action onFail) {
    data::ReportOutcome(Located<meta::SponsoredAdService>().Load(), onComplete, [onFail] {
        Log::Info("Couldn't get sponsored ad data");
        onFail();
    });
}

void GetStarterPackData(Action onComplete, Action) {
    shop::offers::StarterPacks().SendStarterPackDataGetterRequest(onComplete, onComplete);
}

// Completes first and starts the sorter afterwards, so code run by onComplete cannot count on
// sorted inventory data.
void GetInventoryData(Action onComplete, Action) {
    onComplete();
    Located<shop::InventoryDataSorterService>().InitializeAsync();
}

void GetMatchItemsData(Action onComplete, Action onFail) {
    Located<match::MatchItemDataGetterRequestService>().SendMatchItemDataGetterRequest(onComplete, onFail);
}

void GetDailyRewardData(Action onComplete, Action) {
    Located<meta::DailyRewardService>().SendDailyRewardDataGetterRequest(onComplete, onComplete);
}

// The game can be played without the table, so its failure is only logged.
server::FailureCallback CompletingAnyway(const char* logPrefix, Action onComplete) {
    // logPrefix is captured as a pointer, so callers must pass text that outlives the request, as
    // a string literal does.
    return [=](const std::string& text) {
        // The text goes through RedactBody before it reaches the log; keep that step when changing
        // the message.
        Log::Info("{}{}", logPrefix, server::RedactBody(text));
        onComplete();
    };
}

// Uses the cached levels if there are some, and then sends no request. Otherwise the reply is
// cached and goes through the same keepLevels, so both ways set the levels before completing. On
// failure no levels are set or cached, and the task still completes.
void GetXpLevelDataFromServer(Action onComplete, Action) {
    using Levels = std::vector<classic::XpLevelData>;
    constexpr auto cachedAs = data::FeatureConfigType::XpActsData;
    const auto keepLevels = [onComplete](const Levels& levels) {
        Located<classic::IXpLevelService>().SetLevelData(levels);
        onComplete();
    };
    if (const auto cached = data::FeatureConfigs().GetCurrent<Levels>(cachedAs)) return keepLevels(*cached);
    const auto cacheAndKeep = [keepLevels](const classic::XpLevelResponse& response) {
        data::FeatureConfigs().CacheFeatureConfig(cachedAs, response.xpLevelData);
        keepLevels(response.xpLevelData);
    };
    std::make_shared<classic::XpLevelRequest>()->SendRequest(cacheAndKeep, CompletingAnyway("xp : ", onComplete));
}

// A reply replaces the repository's action outcomes; a failure leaves them as they were and
// completes all the same.
void GetActDataFromServer(Action onComplete, Action) {
    constexpr int classicMatchType = 6;
    // Static, so that keepActs can use it without capturing it, even after this function has
    // returned.
    static constexpr const char* logPrefix = "[GetActDataFromServer] : ";
    const auto keepActs = [onComplete](const classic::RoleActsResponse& response) {
        Log::Trace("{}{}", logPrefix, ToJson(response.ActionOutcomes).Dump());
        Located<classic::XpRepository>().actionOutcomes = response.ActionOutcomes;
        onComplete();
    };
    std::make_shared<classic::RoleActsRequest>(classicMatchType)
        ->SendRequest(keepActs, CompletingAnyway(logPrefix, onComplete));
}

// Both outcomes end in switchXp, which sets the XP system's state and completes. A reply first
// stores the configuration and takes the state from MaturitySystemAvailability; a failure switches
// XP off and leaves the stored configuration untouched.
void GetMatchConfigurationFromServer(Action onComplete, Action) {
    const auto switchXp = [onComplete](bool isActive) {
        Located<classic::IXpSystemActivationService>().SetActivationState(isActive);
        onComplete();
    };
    const auto keepConfiguration = [switchXp](const meta::MatchConfigurationData& configuration) {
        meta::MatchTypeProvider().matchConfigurationData = configuration;
        switchXp(configuration.MaturitySystemAvailability);
    };
    std::make_shared<meta::GetMatchConfigRequest>()->SendRequest(keepConfiguration,
                                                                 [switchXp](const std::string&) { switchXp(false); });
}

void GetClanBaseData(Action onComplete, Action onFail) {
    Located<social::ClanDataGetterRequesterService>().SendClanBaseDataRequest(onComplete, onFail);
}

void GetAdvanceSupporterData(Action onComplete, Action onFail) {
    Located<meta::AdvanceSupporterDataGetterRequesterService>().FetchAdvanceSupportDataFromServer(onComplete, onFail);
}

}  // namespace

// The tasks share one signature, two Actions and no result, which lets plain functions stand in
// one list. A new task must see to it that one of its actions is called on each path, early
// returns included, or it never reports its end.
std::vector<StartupTask> ClientWiring::StartupTasks() {
    return {GetLoginReward,
            ConnectToGameServer,
            GetUserModelData,
            GetShopConfiguration,
            GetSeasonPassData,
            GetVideoRewardPackageAmount,
            GetPopupReportReasonsRequest,
            GetSpecialOfferData,
            GetMatchTypes,
            GetInboxSummeryData,
            GetInboxImagesFromServer,
            GetSponsoredAdDatas,
            GetStarterPackData,
            GetInventoryData,
            GetMatchItemsData,
            GetDailyRewardData,
            GetXpLevelDataFromServer,
            GetActDataFromServer,
            GetMatchConfigurationFromServer,
            GetClanBaseData,
            GetAdvanceSupporterData};
}

}  // namespace dezaz::foundation
