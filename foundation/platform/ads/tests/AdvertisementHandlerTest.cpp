/*
 * Drives the handler from the server's policy to the reported outcome, with the local networks in
 * the place of the SDKs. Initialize puts a policy on the test backend and runs long enough for the
 * first ads to load. AskForAd notes each outcome as a word in outcomes, and the networks' shown
 * lists tell who played.
 */
#include "foundation/platform/ads/AdvertisementHandler.h"

#include "engine/base/Global.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/ads/AdiveryAdService.h"
#include "foundation/platform/ads/LocalAdNetworks.h"
#include "foundation/startup/standin/Configuration.h"
#include "server/account/testing/AccountTest.h"

namespace dezaz::foundation {
namespace {

class AdvertisementHandlerTest : public server::AccountTest {
protected:
    static AdvertisementHandler& Ads() { return ServiceLocator::Find<AdvertisementHandler>(); }
    static auto& Adivery() { return dynamic_cast<LocalAdNetwork&>(*Global<AdNetworks>().adivery); }
    static auto& Tapsell() { return dynamic_cast<LocalAdNetwork&>(*Global<AdNetworks>().tapsell); }

    void Initialize(const char* policy, std::vector<JsonNode> services, std::vector<JsonNode> priorities) {
        const JsonNode config{{"policy", policy},
                              {"serviceTypes", JsonNode::Array(services)},
                              {"priorityList", JsonNode::Array(priorities)}};
        // Must be in place before the handler asks, since it asks only once.
        standin::SetConfigurationEntry(*backend.Lock(), "adnetwork_policy", config);
        Ads().Initialize();
        AwaitReplies();
        // Longer than the 0.5 seconds a local ad takes to load.
        RunFor(1);
    }

    void AskForAd() { Ads().ShowAdIfAvailable(AdType::Shop, Note("rewarded"), Note("skipped"), Note("none")); }
    Action Note(std::string outcome) {
        return [this, outcome] { outcomes += outcome + " "; };
    }
    // Returns the initial of the network that showed it.
    char SkipAnAd() {
        const size_t before = Adivery().shown.size();
        AskForAd();
        Player().Tap("skip");
        RunFor(1.5);
        // Anything but a new Adivery showing gives T, even when nothing was played.
        return Adivery().shown.size() > before ? 'A' : 'T';
    }

    std::string outcomes;
};

TEST_F(AdvertisementHandlerTest, ThePolicyPicksTheNetwork) {
    // In the first case Sequential steps from index 0 to 1 and wraps at 2, giving Tapsell,
    // Adivery, Tapsell. In the fourth, the unknown service becomes Adivery, which leaves no
    // network for the Tapsell priority, so Adivery shows both ads. In the last, either draw ends
    // at the only priority, so even Random has one possible order.
    const struct {
        const char* policy;
        std::vector<JsonNode> services, priorities;
        std::string order;
    } cases[] = {
        {"Sequential", {"Tapsell", "Adivery"}, {"Tapsell", "Adivery"}, "TAT"},
        {"Failover", {"Tapsell", "Adivery"}, {"Adivery", "Tapsell"}, "AT"},
        {"Sequential", {"Tapsell"}, {"Tapsell"}, "TT"},
        {"Unheard", {"Unheard"}, {"Tapsell"}, "AA"},
        {"Random", {"Adivery", "Tapsell"}, {"Tapsell"}, "TTTT"},
    };
    for (const auto& [policy, services, priorities, expected] : cases) {
        // Each case needs a handler that has not yet asked for its policy.
        RestartClient();
        Initialize(policy, services, priorities);
        std::string order;
        while (order.size() < expected.size()) order += SkipAnAd();
        EXPECT_EQ(order, expected) << policy;
    }
}

TEST_F(AdvertisementHandlerTest, OnlyAWholeVideoIsRewardedAlsoAfterASecondStartUp) {
    // The refusal keeps the Tapsell policy from arriving, so the handler goes on with its
    // fallback, Adivery.
    backend.AnswerOnce("/api/common/configuration/", standin::Reply::Refusal(500));
    Initialize("Failover", {"Tapsell"}, {"Tapsell"});
    EXPECT_TRUE(WasLogged("Couldn't Get Ad Network Policy !"));
    // A second start-up builds new services over the same SDK, whose listener must still answer
    // once per showing.
    Ads().Initialize();
    EXPECT_EQ(SkipAnAd(), 'A');

    AskForAd();
    // Two of the video's five seconds, so the picture shows it playing.
    RunFor(2);
    SavePicture("StandInVideo");
    Player().WaitFor("collect");
    Player().Tap("collect");
    // The popup posts its result to the main thread, so the loop has to run before the outcome is
    // there.
    RunFor(1);
    EXPECT_EQ(outcomes, "skipped rewarded ");
    EXPECT_EQ(backend.Requests("/api/common/configuration/").size(), 1);
}

TEST_F(AdvertisementHandlerTest, AShowingThatCannotStartIsAnswered) {
    AskForAd();
    EXPECT_EQ(std::exchange(outcomes, {}), "none ") << "before any network exists";

    // The load during Initialize fails, so the showing starts another one and waits for it; that
    // fails after 0.5 seconds.
    Tapsell().hasAds = false;
    Initialize("Failover", {"Tapsell"}, {"Tapsell"});
    AskForAd();
    RunFor(2);
    EXPECT_EQ(std::exchange(outcomes, {}), "none ") << "the request fails during the wait";

    // Far beyond the 5 second wait: at 4.8 seconds nothing has been said, at 5.2 the showing has
    // been answered.
    Tapsell().loadSeconds = 60;
    AskForAd();
    RunFor(4.8);
    EXPECT_EQ(outcomes, "");
    RunFor(0.4);
    EXPECT_EQ(outcomes, "none ") << "the wait runs out";
}

TEST_F(AdvertisementHandlerTest, TheShopBorrowsTheWheelsAdButNotTheOtherWayRound) {
    // Used directly, because the handler would load both kinds of ad and hide the borrowing.
    AdiveryAdService adivery;
    for (const auto& [loaded, asked] :
         {std::pair(AdType::LuckyWheel, AdType::Shop), {AdType::Shop, AdType::LuckyWheel}}) {
        adivery.PrepareAd(loaded);
        RunFor(1);
        adivery.ShowAdIfAvailable(asked, {}, {}, Note("none"));
    }
    // Only the first round plays, with the wheel's ad for the shop; the second gives the one
    // "none".
    EXPECT_EQ(Adivery().shown, std::vector{AdNetworksConfig::OfBuild().adiveryLuckyWheelPlacement});
    EXPECT_EQ(outcomes, "none ");
}

}  // namespace
}  // namespace dezaz::foundation
