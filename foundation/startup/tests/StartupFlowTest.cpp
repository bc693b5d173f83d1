#include "classic/reports/ReportManager.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpLevelService.h"
#include "data/analytics/PersistentCacheDataCollector.h"
#include "data/analytics/rating/RateAppHandler.h"
#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Time.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/startup/CommonConfigDto.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "foundation/startup/tests/StartupTest.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "server/request/testing/EventRecorder.h"
#include "server/support/Utility.h"

namespace dezaz::foundation {
namespace {

using namespace data::DialogTexts;
using data::Field;
using standin::Reply;
using StartupFlowTest = StartupTest;

TEST_F(StartupFlowTest, TheFirstStartSignsUpAndTheSecondSignsTheSamePlayerIn) {
    Start();
    // Recording has to begin before the menu is awaited, because the event is sent on the way
    // there.
    server::EventRecorder events;
    AwaitMainMenu();
    const std::string id = Field<data::ID>().value;
    EXPECT_TRUE(Flags().IsMainMenuLoaded);
    EXPECT_TRUE(Contains(events.Take(), "FirstAppOpenHappened"));
    EXPECT_EQ(Field<data::NormalMatchEntryCost>().value, 50);
    EXPECT_EQ(Field<data::GodModeMatchEntryCost>().value, 100);
    EXPECT_EQ(Field<data::ThisMatchWinCoinAmount>().value, 100);
    EXPECT_FALSE(ServiceLocator::Find<classic::ReportManager>().GetReasonsList().empty());

    Restart();
    AwaitMainMenu();
    EXPECT_EQ(Field<data::ID>().value, id);
    EXPECT_EQ(Asked("/api/player/signin/username/"), 1u);
    EXPECT_TRUE(ServiceLocator::Find<classic::IXpLevelService>().GetLevelData(2));
    // The counts cover both starts, so 1 means that the second did without asking again. A leading
    // method, as in the last one, counts only requests of that kind.
    for (const char* once : {"/api/player/signup/guest/", "/api/shop/configuration/", "/v1/api/match/items",
                             "/api/maturity_level/", "/api/inbox/summary/", "POST /api/v1/cache"}) {
        EXPECT_EQ(Asked(once), 1u) << once;
    }
}

TEST_F(StartupFlowTest, ANewPlayerIsAskedForHisNameOnce) {
    Start();
    AwaitMainMenu();
    Player().Tap("profileNameInputField");
    Player().Type("آرش");
    Player().Tap("acceptRules");
    Player().Tap("saveName");
    Player().WaitUntilGone("saveName");
    Restart();
    AwaitMainMenu();
    // A popup that asks for the name may come a little after the menu, so its absence is checked
    // only after a pause.
    Player().Wait(2);
    EXPECT_TRUE(IsShown("آرش"));
    EXPECT_FALSE(IsShown("saveName"));
}

TEST_F(StartupFlowTest, AfterALogoutTheRoadLeadsToTheMainMenuAgain) {
    StartAsGuest("آرش");
    Player().Tap("menuButton");
    Player().Tap("logout");
    // In this popup the cancel button is the one that goes through with the logout; the choice
    // with guestButton follows.
    Player().Tap("Popup_Message/cancel");
    Player().WaitFor("guestButton");
    // A restart before anything is chosen must offer the same choice again, while the last restart
    // below must reach the menu without it.
    Restart();
    Player().Tap("guestButton");
    Player().Tap("confirm");
    AwaitMainMenu();
    Player().WaitFor("آرش");
    Restart();
    AwaitMainMenu();
}

TEST_F(StartupFlowTest, ACachedConfigurationServesUntilItChangesAndTheClockStillFollowsTheServer) {
    // How many days the client's idea of the server's time is ahead of the device's clock. The
    // tolerance of 0.01 used below is about 14 minutes.
    const auto clockError = [] { return (server::Utility::GetDateTimeUtc() - Time::UtcNow()).TotalDays(); };
    backend.Lock()->AdvanceClock(86400);
    SetMember("app_name", "first");
    StartAsGuest();
    EXPECT_NEAR(clockError(), 1, 0.01);

    // Emptied so that "first" can only come from the restart. The backend's clock moves another
    // 86400 seconds, one day: a client that took its time from the cached start would still be 1
    // day ahead, not 2.
    Field<data::GameAppName>().SetValue("");
    backend.Lock()->AdvanceClock(86400);
    Restart();
    AwaitMainMenu();
    EXPECT_EQ(Field<data::GameAppName>().value, "first");
    EXPECT_NEAR(clockError(), 2, 0.01);

    // The override changes the content and so its version, which makes the cached copy outdated.
    SetMember("app_name", "second");
    Restart();
    AwaitMainMenu();
    EXPECT_EQ(Field<data::GameAppName>().value, "second");
}

TEST_F(StartupFlowTest, EachFailureOfTheConfigurationCanBeTriedAgain) {
    backend.AnswerAlways("/api/common/feature-version/", Reply::Refusal(503));
    // A refusal, a dropped connection, a body that is not JSON, an empty list, an empty body and a
    // member of the wrong type must all end in the same popup.
    const Reply failures[] = {Reply::Refusal(503), Reply::HangUp(), {200, "<html>"},
                              {200, "[]"},         {200, ""},       {200, R"([{"last_bundle_version":"x"}])"}};
    backend.AnswerAlways(configurationPath, Reply::Refusal(500));
    Start();
    for (const Reply& failure : failures) {
        // The popup awaited here belongs to the reply before: the first round sees the 500, and
        // the last failure is checked after the loop. The next reply must be scripted before the
        // tap, because the tap sends the request.
        AwaitBlockingPopup(title_CommonConfigGetFailed);
        backend.AnswerAlways(configurationPath, failure);
        Player().Tap(confirmButtonTitle_CommonConfigGetFailed);
        Player().Wait(1);
    }
    AwaitBlockingPopup(title_CommonConfigGetFailed);
    // Clearing comes first, or it would take the new script away too. The configuration now
    // arrives, and the single failure of the reasons brings the other popup, whose retry gets the
    // ordinary answer.
    backend.ClearScripts();
    backend.AnswerOnce("/api/reason/", Reply::Refusal(500));
    Player().Tap(confirmButtonTitle_CommonConfigGetFailed);
    Player().WaitFor(title_DataError);
    Player().Tap(confirmButtonTitle_DataError);
    AwaitMainMenu();
}

TEST_F(StartupFlowTest, MaintenanceIsAnnouncedAndThePlayerCanLeave) {
    // The text sets this apart from a plain 503, which brings up only the popup for a failed
    // configuration. Here that one follows when the announcement is closed.
    backend.AnswerAlways(configurationPath, Reply::Refusal(503, "maintenance_mode"));
    Start();
    AwaitBlockingPopup(title_ServerUpdating);
    Player().Tap("closeButton");
    Player().WaitUntilGone(title_ServerUpdating);
    AwaitBlockingPopup(title_CommonConfigGetFailed);
    Player().Tap(CancelButtonTitle_CommonConfigGetFailed);
    EXPECT_TRUE(HasQuit());
}

TEST_F(StartupFlowTest, AnUnreachableBackendIsReplacedByTheFallbackOnce) {
    // The transport's text for a name that does not resolve, without asking a name server.
    const Reply unreachable(502, "hostUnreachable");
    standin::Backend fallback;
    // The first backend fails every time and the fallback once. The start therefore asks the
    // first, learns the fallback's address from it, fails there too and stops at the popup; the
    // retry then succeeds at the fallback.
    backend.AnswerAlways(configurationPath, unreachable);
    fallback.AnswerOnce(configurationPath, unreachable);
    backend.AnswerAlways("/service.json", JsonNode{{"service", fallback.Address()}});
    Resources::Define(
        "Configuration/FallbackAddresses",
        Format(R"(<FallbackAddresses fallbackUrls="{}/service.json" allowsPlainHttp="true"/>)", backend.Address()));
    Start();
    Player().WaitFor(title_CommonConfigGetFailed);
    EXPECT_EQ(Asked("/service.json"), 1u);
    Player().Tap(confirmButtonTitle_CommonConfigGetFailed);
    AwaitMainMenu();
    // The new player was signed up at the fallback, so the client stayed with it after the
    // configuration.
    EXPECT_EQ(fallback.Lock()->players.Count(), 1);
}

TEST_F(StartupFlowTest, AFailedSignInCanBeTriedAgain) {
    backend.AnswerOnce("/api/player/signup/guest/", Reply::Refusal(503));
    Start();
    AwaitBlockingPopup(title_AuthenticationFailed);
    Player().Tap("سعی دوباره");
    AwaitMainMenu();
}

TEST_F(StartupFlowTest, ExpiredTokensDoNotHoldUpTheStart) {
    StartAsGuest();
    // Three rounds: with only the access token expired, the refresh token can still renew it; with
    // both expired, the client has to sign in afresh; in the last, renewal itself is refused.
    backend.Lock()->players.Expire(standin::Token::Access);
    Restart();
    AwaitMainMenu();

    backend.Lock()->players.Expire(standin::Token::Access);
    backend.Lock()->players.Expire(standin::Token::Refresh);
    Restart();
    AwaitMainMenu();

    backend.Lock()->players.Expire(standin::Token::Access);
    backend.AnswerAlways("/api/player/token/refresh/", Reply::Refusal(503));
    // A task that meets an expired token while renewal fails stops the start. The reply is
    // scripted once, so the retry gets through.
    backend.AnswerOnce("/api/match/type/", Reply::ExpiredToken("access"));
    Restart();
    Player().WaitFor(title_DataError);
    Player().Tap(confirmButtonTitle_DataError);
    AwaitMainMenu();
    // Still one player: none of the rounds fell back on signing up a new guest.
    EXPECT_EQ(backend.Lock()->players.Count(), 1);
}

TEST_F(StartupFlowTest, EachEssentialTaskStopsTheStartUntilItIsTriedAgain) {
    SetEntry("Clan_feature_activation", {{"is_active", true}});
    const std::pair<const char*, Reply> failures[] = {
        {"/api/shop/configuration/", {200, "[]"}},
        {"/v1/api/match/items", Reply::Refusal(503)},
        {"/api/inbox/summary/", {200, "<html>"}},
        {"/v1/api/clan/tag/type/2/extension/", Reply::Refusal(500)},
    };
    // These are cached once they have come, so they fail first and are mended one by one.
    for (const auto& [path, reply] : failures) backend.AnswerAlways(path, reply);
    Start();
    AwaitBlockingPopup(title_DataError);
    // Four requests fail in the same start, yet they share one popup.
    EXPECT_EQ(Popups().GetOpenPopupCount(), 1);
    // The shop's configuration counts as ready although its reply was an empty list, so features
    // that wait for it are not held up.
    EXPECT_TRUE(ServiceLocator::Find<FeatureInitBufferService>().IsReady("shopConfiguration"));

    // The id is known by now, since signing up comes before the tasks that failed.
    const std::string profilePath = Format("/api/player/{}/", Field<data::ID>().value);
    // c_str() gives the list a single element type, const char*; each round then copies the text
    // into its own string.
    for (const std::string path : {profilePath.c_str(), "/api/reason/", "/api/match/type/",
                                   "/api/reward/package/list_with_item/", "/v1/api/shop/package/occasional/"}) {
        SCOPED_TRACE(path);
        // Each round mends the failure before it and breaks one other path, while the popup still
        // holds the start. The first round also mends the four above.
        backend.ClearScripts();
        backend.AnswerAlways(path, Reply::Refusal(503));
        Player().Tap(confirmButtonTitle_DataError);
        // Gives the answered popup time to go, so that the wait below finds the one from the new
        // failure.
        Player().Wait(1);
        Player().WaitFor(title_DataError);
    }
    backend.ClearScripts();
    Player().Tap(confirmButtonTitle_DataError);
    AwaitMainMenu();
}

TEST_F(StartupFlowTest, ASlowTaskTimesOutAndAStragglerDoesNotSpoilTheRetry) {
    // Requests now expire after 2 seconds, so the reasons that take 5 are given up.
    SetMember("request_expiration_time", 2);
    backend.AnswerOnce("/api/reason/", Reply(JsonNode::Array()).After(5));
    Start();
    Player().WaitFor(title_DataError);

    // The second try fails at once over the reasons, while the refusal of the match types is still
    // 1.5 seconds away.
    backend.AnswerOnce("/api/reason/", Reply::Refusal(500));
    backend.AnswerOnce("/api/match/type/", Reply::Refusal(500).After(1.5));
    Player().Tap(confirmButtonTitle_DataError);
    Player().WaitUntilGone(title_DataError);
    Player().WaitFor(title_DataError);
    // The third try's reasons take 1.5 seconds, within the limit of 2, so the old refusal can land
    // while this try is still running. It must not count as a failure of the new one.
    backend.AnswerOnce("/api/reason/", Reply(JsonNode::Array()).After(1.5));
    Player().Tap(confirmButtonTitle_DataError);
    server::EventRecorder events;
    AwaitMainMenu();
    EXPECT_FALSE(Contains(events.Take(), "OnGettingDataError"));
}

TEST_F(StartupFlowTest, TheGameStartsWithoutWhatItCanDoWithout) {
    SetEntry("AdvanceSupporter_feature_activation", {{"is_active", true}});
    SetEntry("Clan_feature_activation", {{"is_active", true}});
    // These paths are refused every time, so the start has to pass them by rather than succeed on
    // a retry.
    for (const char* path : {"/api/common/feature-version/", "/api/season_pass/", "/api/shop/package/starter",
                             "/api/daily_reward/", "/api/maturity_level/", "/api/match/type/6/acts/",
                             "/api/match/configuration/", "/api/player/inventory/", "/api/advance_supporter/config",
                             "/v1/api/clan/configuration/", "/api/player/reward/package/", "/api/v1/cache"}) {
        backend.AnswerAlways(path, Reply::Refusal(503));
    }
    StartAsGuest();
    EXPECT_FALSE(ServiceLocator::Find<classic::IXpSystemActivationService>().IsActive());
    // The entry set above switches this on, but without its own configuration the feature stays
    // off.
    EXPECT_FALSE(ServiceLocator::Find<meta::AdvanceSupporterActivationService>().IsActive());
    EXPECT_EQ(Asked("POST /api/v1/cache"), 0u) << "a copy that could not be read was written over";
}

TEST_F(StartupFlowTest, ThoseWhoWaitForTheSeasonAreToldOnce) {
    backend.AnswerAlways("/api/season_pass/", JsonNode{{"id", 12}});
    backend.AnswerAlways("/api/season_pass/12", JsonNode::Object());
    backend.AnswerAlways("/api/season_pass/12/my-status/", JsonNode::Object());
    Start();
    auto& buffer = ServiceLocator::Find<FeatureInitBufferService>();
    int told = 0;
    // The callback that fails is registered first, to show that those after it are still called.
    buffer.Register("seasonpass", [] { Fail("careless"); });
    buffer.Register("seasonpass", [&] { ++told; });
    AwaitMainMenu();
    // Marking it ready again calls nobody twice, so the count stays 1. Whoever registers after
    // that is called at once, which makes it 2.
    buffer.MarkReady("seasonpass");
    EXPECT_EQ(told, 1);
    buffer.Register("seasonpass", [&] { ++told; });
    EXPECT_EQ(told, 2);
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

TEST_F(StartupFlowTest, AGameThatIsDownCanOnlyBeLeft) {
    SetEntry("game_is_available", {{"is_available", false}});
    Start();
    AwaitBlockingPopup(title_gameIsDown);
    Player().Tap(confirmButton_gameIsDown);
    EXPECT_TRUE(HasQuit());
    // The stop comes before signing up, so no player is made for a game that cannot be played.
    EXPECT_EQ(Asked("/api/player/signup/guest/"), 0u);
}

TEST_F(StartupFlowTest, AForcedUpdateStopsTheStart) {
    SetMember("minimum_supported_bundle_version", 100'000);
    Start();
    AwaitBlockingPopup(title_ForceUpdate);
    Player().Tap(confirmButtonTitle_ForceUpdate);
    // Opening the link must not let the start go on, so the popup is looked for again after a
    // while.
    Player().Wait(3);
    EXPECT_TRUE(IsShown(title_ForceUpdate));
    // The address comes from the usual "force_update_link" entry, and a single tap opens it once.
    EXPECT_EQ(RecordingDevice::Current().openedUrls, std::vector<std::string>{"https://update.invalid/"});
    EXPECT_EQ(Asked("/api/player/signup/guest/"), 0u);
}

TEST_F(StartupFlowTest, AnOptionalUpdateStopsTheStartOnlyForAStorePage) {
    struct Case {
        data::MarketType market;
        const char* answer;
        bool goesToStore;
    };
    SetMember("last_bundle_version", 100'000);
    for (const Case& each : {Case{data::MarketType::Bazaar, confirmButtonTitle_HaveNewUpdate, true},
                             Case{data::MarketType::Bazaar, cancelButtonTitle_HaveNewUpdate, false},
                             Case{data::MarketType::Website, confirmButtonTitle_HaveNewUpdate, false}}) {
        Restart();
        auto& build = ServiceLocator::Find<data::ApplicationMetaDataContainer>();
        // A copy of the build's data with another market, saved after the restart and before the
        // popup is answered, so that the answer acts on this case's market.
        const auto config = std::make_shared<data::ApplicationMetaDataConfig>(build.GetMetaDataConfig());
        config->marketType = each.market;
        build.SaveConfig(config, true);
        AwaitBlockingPopup(title_HaveNewUpdate);
        Player().Tap(each.answer);
        // Only the player who agrees and has a store page is kept from the menu; the others must
        // reach it within the limit.
        EXPECT_EQ(RunUntil([] { return Scene::Name() == "Meta"; }, 10), !each.goesToStore);
        // The flag is compared as a number: 1 intent for the store, otherwise 0. An intent left
        // from the case before would fail this.
        EXPECT_EQ(RecordingDevice::Current().intents.size(), each.goesToStore);
    }
}

TEST_F(StartupFlowTest, TheServersMessagesComeInTheirPlacesAndMayHaltTheGame) {
    const auto restartWith = [this](std::vector<MessagePopupFromServer> messages) {
        // The messages are put into the client's cached copy. The backend's configuration and its
        // version stay as they were, so the restart uses this copy.
        auto config = data::FeatureConfigs().GetCurrent<CommonConfigDto>(data::FeatureConfigType::CommonConfig).value();
        config.MessagePopups = std::move(messages);
        data::FeatureConfigs().CacheFeatureConfig(data::FeatureConfigType::CommonConfig, config);
        Restart();
    };
    StartAsGuest();
    // The message for the main menu is listed first but must come last; the other two come in
    // their order during the start.
    restartWith({{"menu", "", "seen", "", false, MessagePopupFromServerPlace::MainMenu},
                 {"one", "", "next"},
                 {"two", "", "go"}});
    AwaitBlockingPopup("one");
    Player().Tap("next");
    AwaitBlockingPopup("two");
    // The first start signed up, so the one sign-in is this restart's, and the messages come after
    // it.
    EXPECT_EQ(Asked("/api/player/signin/username/"), 1u);
    Player().Tap("go");
    AwaitMainMenu();
    Player().Tap("seen");

    // The last true makes this message halt the game: its button quits instead of going on.
    restartWith({{"closed", "", "leave", "", true}});
    Player().WaitFor("closed");
    Player().Tap("leave");
    Player().Wait(1);
    EXPECT_TRUE(HasQuit());
    EXPECT_EQ(Asked("/api/player/signin/username/"), 2u);
}

TEST_F(StartupFlowTest, AReinstallationRemembersThePurchaseAndTheFirstOpening) {
    StartAsGuest();
    // The backend keeps the copy under the player's id, which this test leaves alone. Only the
    // fields below are reset, as on a device that has not yet read its copy.
    backend.Lock()->State("cache").Set(Field<data::ID>().value,
                                       {{"HasUserEverPurchased", true}, {"FirstAppOpen", true}});
    Field<data::FirstAppOpen>().SetValue(false);
    Field<data::IsCacheReceivedFromServer>().SetValue(false);
    Restart();
    server::EventRecorder events;
    AwaitMainMenu();
    EXPECT_FALSE(Contains(events.Take(), "FirstAppOpenHappened"));
    EXPECT_TRUE(Field<data::HasUserEverPurchased>().value);
    // The last copy written back must still hold the purchase, or the next installation would lose
    // it.
    EXPECT_TRUE(backend.Requests("POST /api/v1/cache").back().body["data"]["HasUserEverPurchased"].AsBool());
}

TEST_F(StartupFlowTest, TheStoredCopyIsCollectedUntilThisDeviceHasWrittenIt) {
    // The outcome is text so that a callback run twice, or both of them run, shows as well. Both
    // hold references to it, so the replies must have come before it goes out of scope.
    const auto collect = [this] {
        std::string outcome;
        data::PersistentCacheDataCollector::CollectCachedDataIfApplicable([&] { outcome += "done"; },
                                                                          [&] { outcome += "failed"; });
        AwaitReplies();
        return outcome;
    };
    // The start's own request uses up this refusal and writes no copy. The collection below
    // therefore finds none, reports failure and stores the first.
    backend.AnswerOnce("/api/v1/cache", Reply::Refusal(503));
    StartAsGuest();
    EXPECT_EQ(collect(), "failed");
    EXPECT_EQ(Asked("POST /api/v1/cache"), 1u) << "a player without a copy gets one";

    backend.Lock()->State("cache").Set(Field<data::ID>().value, {{"HasUserEverPurchased", true}});
    EXPECT_EQ(collect(), "done");
    // The device has written its copy, so the changed one on the backend is not read until the
    // flag is reset.
    EXPECT_FALSE(Field<data::HasUserEverPurchased>().value);
    Field<data::IsCacheReceivedFromServer>().SetValue(false);
    EXPECT_EQ(collect(), "done");
    // The new copy does not mention FirstAppOpen, so the device's own value must survive the
    // reading.
    EXPECT_TRUE(Field<data::HasUserEverPurchased>().value && Field<data::FirstAppOpen>().value);
}

TEST_F(StartupFlowTest, AfterAFirstWinTheRatingAndTheBansComeOneAtATime) {
    StartAsGuest();
    backend.Lock()->players.Get(data::OwnPlayerId()).Set("city_wins", 1);
    ServiceLocator::Find<data::RateAppHandler>().TagToShowRatePopup();
    const auto returnToMenu = [this] {
        SceneController().RequestToChangeSceneToMeta(false);
        // Lets the change of scene begin; without it the menu being left could pass for the new
        // one.
        RunFor(1);
        AwaitMainMenu();
    };
    returnToMenu();
    Player().WaitFor("Popup_RateApp", 2);
    EXPECT_FALSE(IsShown("Popup_BanInformations"));
    // The bans must wait for the rating's answer. Both are answered here, so the second return
    // must open nothing.
    Player().Tap("voteNever");
    Player().Tap("understood");

    returnToMenu();
    RunFor(1);
    EXPECT_EQ(Popups().GetOpenPopupCount(), 0);
}

TEST_F(StartupFlowTest, AServiceThatHasMovedIsNotSoughtAtItsCachedAddress) {
    StartAsGuest();
    // The new port changes the content that names it, and with it the version, so the cached
    // address is dropped.
    backend.Lock()->Announce("voice", {.port = 4321});
    Restart();
    AwaitMainMenu();
    EXPECT_EQ(Field<data::PhotonVoicePort>().value, 4321);
}

TEST_F(StartupFlowTest, TheSplashGrowsWithAWideScreen) {
    // Up to a width of 1080 the scale is 1, and beyond it grows by 0.35 for each 360. A width of
    // 1920 is 840 over: 1 + 0.35 * 840 / 360 = 1.8167.
    for (const auto& [width, scale] : {std::pair(900, 1.f), {1080, 1.f}, {1440, 1.35f}, {1920, 1.8167f}}) {
        Restart();
        Screen::SetSize(width, 1920);
        Player().WaitFor("1.0.0");
        EXPECT_NEAR(Scene::FindObject("background")->GetTransform().Scale().x, scale, 0.001f);
    }
}

}  // namespace
}  // namespace dezaz::foundation
