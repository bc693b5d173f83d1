/*
 * Tests the way from a game event through the configured handlers to the services. The local
 * services record each call in the global journal; the helpers empty it, propagate an event and
 * return what was recorded, so each expectation sees the calls of one event. Further tests cover
 * the backend's currency records, the activation of AppMetrica and the running client. Clock and
 * stored fields are set first wherever they show up in the expected texts.
 */
#include "app/testing/ClientTest.h"
#include "data/analytics/dispatch/AnalyticsEventManager.h"
#include "data/analytics/dispatch/AppMetricaActivator.h"
#include "data/analytics/dispatch/LocalAnalytics.h"
#include "data/analytics/dispatch/ServerSideFlurryDataCollector.h"
#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/MicroEvents.h"
#include "server/account/testing/AccountTest.h"

namespace dezaz::data {
namespace {

using namespace foundation;
using namespace micro_events;
using Lines = std::vector<std::string>;

class AnalyticsTest : public server::AccountTest {
protected:
    // Hands over the recorded calls and leaves the journal empty, so no call is seen twice.
    static auto TakeCalls() { return std::exchange(Global<AnalyticsJournal>().calls, {}); }

    // All but Flurry's, whose parameters have a test of their own.
    static Lines SentFor(const GameEvent& event) {
        // Drops what earlier steps have recorded, such as the calls of a previous event.
        TakeCalls();
        Events().Propagate(event, nullptr);
        Lines lines;
        for (const auto& [name, arguments] : TakeCalls()) {
            // Name and arguments are joined into one line, for example Metrix.NewEvent["w"].
            if (!name.starts_with("Flurry")) lines.push_back(name + arguments.Dump());
        }
        return lines;
    }

    static JsonNode FlurryParametersFor(const GameEvent& event) {
        TakeCalls();
        Events().Propagate(event, nullptr);
        for (const auto& [name, arguments] : TakeCalls()) {
            // The first argument is the event's name and the second its parameters. Only the first
            // Flurry event is looked at.
            if (name == "Flurry.LogEvent") return arguments[1];
        }
        // A null node tells that Flurry got nothing.
        return nullptr;
    }
};

// The configuration names its events by text, which the compiler can't check. A misspelt name
// shows up here, and is printed.
TEST_F(AnalyticsTest, EveryConfiguredEventExists) {
    for (const auto& handler : Resources::Load<AnalyticsConfigurer>("AnalyticsConfigurer")->configs) {
        EXPECT_TRUE(FindType(handler->triggeringGameEvent)) << handler->triggeringGameEvent;
    }
}

TEST_F(AnalyticsTest, EachServiceGetsItsOwnValues) {
    // The transaction id contains the time, so the clock has to stand still for the text to match.
    Time::SetUtcNow(DateTime::FromUnixSeconds(0));
    // One price of 150000 reaches the services in different units: 15 for Adjust, 150000000 for
    // AppMetrica, 150 for Firebase and 15000 cents for GameAnalytics, while AdTrace and Metrix get
    // it unchanged. The lines are compared in order, so moving a handler within the configuration
    // can break this test.
    EXPECT_EQ(SentFor(SpecialOfferPurchaseSuccess(150000, "gem_5", "abc", true)),
              (Lines{R"(Adjust.TrackEvent["abc",15,"USD"])", R"(AppMetrica.ReportRevenue[150000000,"USD"])",
                     R"(AdTrace.TrackEvent["purchase",150000,"Toman"])",
                     R"(AppAnalytics.LogEvent["purchase",{"item_id":"gem_5","item_name":"gem_5","value":150,)"
                     R"("currency":"USD","transaction_id":"gem_5_150000_1970-01-01T00:00:00Z",)"
                     R"("item_category":"In App Purchase","affiliation":"Bazaar"}])",
                     R"(GameAnalytics.NewBusinessEvent["USD",15000,"FirstPurchase","gem_5","SpecialOffer"])",
                     R"(Metrix.NewRevenue["purchase",150000])"}));
    // Adjust and AppMetrica come before AdTrace in the list above. With AdTrace first here,
    // neither of them has been called ahead of it for this plain purchase.
    EXPECT_TRUE(SentFor(ShopPurchaseSuccessEvent(1000, "x", "event_id", false)).at(0).starts_with("AdTrace"));
    EXPECT_EQ(SentFor(GameLuckyWheelAdEvent(AdStatus::Incomplete)),
              (Lines{R"(Adjust.TrackEvent["wheel_incomplete"])", R"(AppMetrica.ReportAdRevenue[1,"USD"])",
                     R"(AdTrace.TrackEvent["wheel_incomplete"])",
                     R"(AppAnalytics.LogEvent["ad_impression",{"ad_status":"shown","ad_place":"LuckyWheel"}])",
                     R"(GameAnalytics.NewAdEvent["Show","RewardedVideo","Adivery","LuckyWheel"])",
                     R"(Metrix.NewEvent["wheel_incomplete"])"}));
    // In the list above the last call is Metrix's. For a Ready ad it is GameAnalytics', so no
    // Metrix call follows it.
    EXPECT_TRUE(SentFor(GameShopGemAdEvent(AdStatus::Ready)).back().starts_with("GameAnalytics"));
    EXPECT_EQ(SentFor(ResourceChangedEvent(ResourceFlow::Sink, ResourceCurrencyType::Gem, 5, "Shop", "hat")),
              Lines{R"(GameAnalytics.NewResourceEvent["Sink","Gem",5,"Shop","hat"])"});
    EXPECT_EQ(SentFor(SendEmote("egg", "room")), Lines{R"(GameAnalytics.NewDesignEvent["SendEmote:egg:room"])"});
}

TEST_F(AnalyticsTest, FlurryGetsTheBlocksThatItsHandlerAsksFor) {
    // Clock and offset give createdAt: 1000 seconds plus one hour is 4600. The two match ticks
    // give the duration: 3600 less 600 is 3000 seconds, or 50 minutes.
    Time::SetUtcNow(DateTime::FromUnixSeconds(1000));
    Time::SetLocalOffset(TimeSpan::FromHours(1));
    Field<SessionNumber>().SetValue(3);
    Field<LastMatchID>().SetValue("m1");
    Field<CohortName>().SetValue("b");
    Field<InstallDate>().SetValue(77);
    Field<CupCount>().SetValue(9);
    Field<StartMatchTick>().SetValue(600);
    Field<EndMatchTick>().SetValue(3600);
    const JsonNode expected{
        {"createdAt", "4600"},
        {"sessionNumber", "3"},
        {"matchID", "m1"},
        {"userStats",
         R"({"globalSegment":"ERR_ADID","cohort":"b","market":"Bazaar","installDate":"77","buildType":"production"})"},
        {"progressionStats", R"({"matchDuration":"50","matchMakingFailureCause":"-"})"},
    };
    // Compared as texts, so the order of the parameters counts as well. Inventory and purchase
    // blocks must be absent.
    EXPECT_EQ(FlurryParametersFor(MatchFinished()).Dump(), expected.Dump());

    // The cup count is still the one set above, whereas no coins were given, hence "0". The price
    // arrives unscaled.
    const JsonNode purchase = FlurryParametersFor(ShopPurchaseSuccessEvent(2000000, "gem_5", false));
    EXPECT_EQ(purchase["inventory"].AsString(), R"({"coinCount":"0","cupCount":"9"})");
    EXPECT_EQ(purchase["purchaseStats"].AsString(), R"({"price":"2000000","sku":"gem_5"})");
}

// The first handler expects a purchase but is tied to a won match, and a null entry stands between
// it and a handler that fits. The last one still has to send.
TEST_F(AnalyticsTest, AWrongOrAbsentHandlerDoesNotStopTheRest) {
    Resources::Define("Handlers", R"(<AnalyticsConfigurer><configs>
        <item class="AdjustShopEventConfig" triggeringGameEvent="Features.Global.MicroEvents.MatchWin"/>
        <item class="MetrixNormalEventConfig" triggeringGameEvent="Features.Global.MicroEvents.MatchWin" metrixEventID="w"/>
      </configs></AnalyticsConfigurer>)");
    AnalyticsHandlers handlers = Resources::Load<AnalyticsConfigurer>("Handlers")->configs;
    handlers.insert(handlers.begin() + 1, nullptr);
    ServiceLocator::Find<AnalyticsEventManager>().SetConfigs(handlers, AdjustEnvironment::Sandbox);
    EXPECT_TRUE(WasLogged("Event config is null. Index: 0"));
    EXPECT_EQ(SentFor(MatchWin()), Lines{R"(Metrix.NewEvent["w"])"});
}

TEST_F(AnalyticsTest, TheBackendsBookingsArePassedOnEveryFifthSession) {
    SignIn();
    // The record lacks a resource zone and has a numeric amount, to show both the "NaN" default
    // and the conversion to text.
    backend.AnswerAlways("/api/player/flurry/", JsonNode::Array({{{"currency", "coin"}, {"amount", -20}}}));
    // Signing in may have recorded calls of its own, which would spoil the count below.
    TakeCalls();
    // Session 11 must send nothing and session 10 one event, so one call in total proves both.
    for (const int session : {11, 10}) {
        Field<SessionNumber>().SetValue(session);
        ServerSideFlurryDataCollector::CollectData();
        AwaitReplies();
    }
    const auto calls = TakeCalls();
    ASSERT_EQ(calls.size(), 1);
    EXPECT_EQ(calls[0].arguments[0].AsString(), "sink_source");
    EXPECT_EQ(calls[0].arguments[1]["resourceStats"].AsString(),
              R"({"currency":"coin","amount":"-20","resourceZone":"NaN"})");
}

TEST_F(AnalyticsTest, OnlyTheFirstLaunchIsAnInstallation) {
    // The second pass builds on what the first has stored, so the order of the two words matters.
    for (const char* expected : {"Installation", "Update"}) {
        RestartEngine();
        AppMetricaActivator::Activate();
        EXPECT_EQ(TakeCalls().back().arguments[0].AsString(), expected);
    }
}

using AnalyticsOfTheClientTest = ClientTest;

TEST_F(AnalyticsOfTheClientTest, TheMainMenuAsksForTheBookingsOnceInTheFifthSession) {
    StartAsGuest();
    // Counts along with the restarts, each of which is taken to begin the next session.
    for (int session = Field<SessionNumber>().value; session < 5; ++session) {
        // Checked before each restart, so it covers the sessions below 5 and leaves the fifth to
        // the end.
        EXPECT_TRUE(backend.Requests("/api/player/flurry/").empty());
        Restart();
        AwaitMainMenu();
        RunFor(0.5);
        AwaitReplies();
    }
    // Changes the scene once more within the fifth session. The count of 1 shows that this brings
    // no second request.
    SceneController().RequestToChangeSceneToMeta();
    RunFor(1);
    AwaitReplies();
    EXPECT_EQ(backend.Requests("/api/player/flurry/").size(), 1);
}

}  // namespace
}  // namespace dezaz::data
