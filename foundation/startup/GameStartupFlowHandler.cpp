/*
 * Leads the game from opening to the main menu, one stretch for each start-up event. After the
 * splash screen it fetches feature versions and the common configuration, then passes the
 * availability check, the forced update, the start-up popups, sign-in and data collection in that
 * order, each step calling the next through a bound callback. A failure ends in a blocking popup
 * or in a switch to another server address, and both ways of trying again begin at or before
 * OnSplashScreenLoaded, which resets the state of the last attempt.
 */
#include "foundation/startup/GameStartupFlowHandler.h"

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/cache/FeatureVersionsDataGetterRequester.h"
#include "data/services/config/CommonConfigDataCollector.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/loop/Application.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/ClientWiring.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/LeftAccount.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/platform/ads/AdvertisementHandler.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "foundation/startup/GameStartupEvents.h"
#include "foundation/startup/StartupPopups.h"
#include "server/account/NewSignupAndSigninController.h"
#include "server/account/ProfileRequests.h"
#include "server/request/ServerConnection.h"
#include "server/request/ServerUriRetrieverService.h"
#include "server/support/Redaction.h"

namespace dezaz::foundation {
namespace {

namespace StartupTexts = data::DialogTexts;

// A market outside these three leaves the first dimension unset; the second is the user's cohort.
void SetAnalyticsDimensions() {
    data::GameAnalyticsSdk& analytics = *data::Analytics().gameAnalytics;
    const data::MarketType market = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketType();
    if (market == data::MarketType::Bazaar) analytics.SetCustomDimension(1, "Bazaar");
    if (market == data::MarketType::MYKET) analytics.SetCustomDimension(1, "Myket");
    if (market == data::MarketType::GooglePlay_DEZAZ) analytics.SetCustomDimension(1, "Googleplayf");
    analytics.SetCustomDimension(2, data::Field<data::CohortName>().value);
}

void SetApplicationSettings() {
    Application& application = Global<Application>();
    application.runInBackground = true;
    application.targetFrameRate = 60;
    application.screenMaySleep = false;
}

// The callbacks are empty, so the start-up neither waits for this request nor reacts to its
// failure.
void ReportMarket() {
    std::make_shared<server::SetMarketRequest>(
        ServiceLocator::Find<server::UserAccountManager>().GetCurrentMarket(),
        ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetBundleVersion())
        ->SendRequest({}, {});
}

}  // namespace

class GameStartupFlowHandler_ServiceInstaller final : public AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<GameStartupFlowHandler>());
        // Installed together with the flow handler, so features have a place to wait for start-up
        // data.
        ServiceLocator::Register(std::make_shared<FeatureInitBufferServiceImplementation>());
    }
};
REGISTER_INSTALLER(GameStartupFlowHandler_ServiceInstaller)

GameStartupFlowHandler::GameStartupFlowHandler() {
    // From here on the handler is driven by events; nothing else in it starts the flow.
    Events().Register(this);
}

void GameStartupFlowHandler::OnEvent(const GameEvent& event, Object*) {
    if (event.Is<GameOpened_GameStartupEvent>()) OnGameOpened();
    if (event.Is<AuthenticatedSuccessfully_GameStartupEvent>()) ReportMarket();
    if (event.Is<SplashScreenLoaded_GameStartupEvent>()) OnSplashScreenLoaded();
    if (event.Is<MainMenuLoaded_GameStartupEvent>()) ClientWiring::QueueMainMenuPopups();
}

// Also called after a change of server address, to take the start-up through the splash screen
// again.
void GameStartupFlowHandler::OnGameOpened() {
    SceneController().RequestToChangeSceneToSplashScreen();
}

// Runs on the splash screen event and again when the player retries after a failed configuration
// request, so whatever the last attempt left behind is cleared before anything else.
Task<> GameStartupFlowHandler::OnSplashScreenLoaded() {
    isErrorPopupBeingShown = false;
    dataCollector.AbandonRun();
    Events().Propagate(micro_events::SplashScreenFunnel(), this);
    SetAnalyticsDimensions();
    SetApplicationSettings();
    const auto versions =
        co_await data::FeatureVersionsDataGetterRequesterImplementation().RequestToGetFeatureVersions();
    // Missing versions do not stop the start; the configuration request follows either way.
    if (versions) data::FeatureConfigs().Initialize(*versions);
    data::CommonConfigDataCollector::GetCommonServerConfig(Bind(this, &GameStartupFlowHandler::OnCommonConfigSuccess),
                                                           Bind(this, &GameStartupFlowHandler::OnCommonConfigFailed));
}

void GameStartupFlowHandler::OnCommonConfigSuccess() {
    // Comes before the update check and sign-in, so a closed game goes no further: the popup's
    // only action is to quit.
    if (!Flags().IsGameAvailable) {
        data::OpenBlockingMessagePopup().Setup(StartupTexts::title_gameIsDown, StartupTexts::message_gameIsDown,
                                               StartupTexts::confirmButton_gameIsDown, data::DialogDto::defaultCaption,
                                               Application::Quit);
        return;
    }
    // When the update is compulsory the chain ends here. Otherwise sign-in is handed to the popups
    // as the step to run after them.
    data::CommonConfigDataCollector::HandleForceUpdateIfItsNeccessary(Bind(this, [this](bool mustStop) {
        if (!mustStop)
            DisplayPopupsFor(MessagePopupFromServerPlace::Startup, Bind(this, &GameStartupFlowHandler::SignIn));
    }));
}

void GameStartupFlowHandler::SignIn() {
    if (!Flags().IsGameSetupAndReady) return;
    ServiceLocator::Find<AdvertisementHandler>().Initialize();
    // Both conditions are needed: with the left-account mark but a password token still stored,
    // the player is authenticated as usual. Without a token the choice is left to the sign-up
    // scene.
    if (Device::Preferences().HasKey(leftAccountKey) && data::Field<data::PasswordToken>().value.empty())
        return SceneController().RequestToChangeSceneToSignupSigninFlow();
    std::make_shared<server::NewSignupAndSigninController>()->AuthenticateUser(
        Bind(this, &GameStartupFlowHandler::CollectData));
}

void GameStartupFlowHandler::CollectData() {
    // A sign-up that was cut short has left an account without a name and without consent to the rules.
    if (data::Field<data::IsUserOTPVerifiedButHaventEnteredInfoYet>().GetBool()) {
        // Data collection is not started for such an account; the scene has to complete it first.
        return SceneController().RequestToChangeSceneToSignupSigninFlow();
    }
    dataCollector.ExecuteTasks(Bind(this, &GameStartupFlowHandler::OnDataCollectionError),
                               Bind(this, &GameStartupFlowHandler::OnDataCollected));
}

void GameStartupFlowHandler::OnDataCollected() {
    Events().Propagate(GameIsLoadedAndReady(), this);
    Events().Propagate(micro_events::OnFinishLoadingBar(), this);
    Events().Propagate(micro_events::LoadingBarCompleteFunnel(), this);
}

// The message is taken by value because the coroutine may be suspended below, and a reference
// could outlive the caller's string.
Task<> GameStartupFlowHandler::OnCommonConfigFailed(std::string errorMsg) {
    Log::Info("[GameStartupFlowHandler]: Common config GET request failed. =>{}", server::RedactBody(errorMsg));
    std::optional<std::string> fallbackUrl;
    // Another address is sought only when the host could not be reached. Any other error, or a
    // search that finds nothing, leads to the popup.
    if (errorMsg == server::hostUnreachableText) {
        fallbackUrl = co_await ServiceLocator::Find<server::ServerUriRetrieverService>().GetNewAvailableUri();
    }
    if (!fallbackUrl) co_return ShowPopUpIfRequestFailed();
    // Must precede the return to the splash screen, so that the repeated requests go to the new
    // address.
    ServiceLocator::Find<server::ServerConnection>().SetUrl(*fallbackUrl);
    OnGameOpened();
}

void GameStartupFlowHandler::ShowPopUpIfRequestFailed() {
    // Keeps OnDataCollectionError from opening a second popup over this one; a retry clears it.
    isErrorPopupBeingShown = true;
    Events().Propagate(micro_events::OnGettingDataError("CommonConfigCollection"), this);
    data::OpenBlockingMessagePopup().Setup(
        StartupTexts::title_CommonConfigGetFailed, StartupTexts::message_CommonConfigGetFailed,
        StartupTexts::confirmButtonTitle_CommonConfigGetFailed, StartupTexts::CancelButtonTitle_CommonConfigGetFailed,
        Bind(this, &GameStartupFlowHandler::OnSplashScreenLoaded), Application::Quit);
}

void GameStartupFlowHandler::OnDataCollectionError() {
    // Sets the flag and tests its old value in one step. If two collection tasks fail, the first
    // finds false and opens the popup, and the second finds true and returns.
    if (std::exchange(isErrorPopupBeingShown, true)) return;
    Events().Propagate(micro_events::OnGettingDataError("DataCollection"), this);
    data::OpenBlockingMessagePopup().Setup(StartupTexts::title_DataError, StartupTexts::message_DataError,
                                           StartupTexts::confirmButtonTitle_DataError, data::DialogDto::defaultCaption,
                                           [] {
                                               // The market is sent again before the restart. The
                                               // flag stays set until the splash screen has loaded,
                                               // so late failures of this run remain silent.
                                               ReportMarket();
                                               SceneController().RequestToChangeSceneToSplashScreen();
                                           });
}

}  // namespace dezaz::foundation
