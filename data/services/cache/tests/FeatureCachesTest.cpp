/*
 * These tests run the configuration cache, the request for the server's feature versions, the
 * timed text cache and the stored countdowns against a simulated backend and device storage.
 * StartWith restarts the client and hands over a set of versions, so whatever a test still finds
 * afterwards came from storage. Some tests look at the stored entries directly, which pins the key
 * names and the text format as well as the behaviour. Time passes only where a test sets the clock
 * or calls RunFor.
 */
#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/services/cache/FeatureVersionsDataGetterRequester.h"
#include "data/services/cache/TimerScheduler.h"
#include "engine/device/Device.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::data {
namespace {

using enum FeatureConfigType;
using Numbers = std::vector<int>;

class FeatureCachesTest : public server::BackendTest {
protected:
    // Can be called several times in one test. The container service is installed anew after each
    // restart and has to be there before it is given its versions.
    void StartWith(FeatureVersions versions) {
        RestartClient();
        foundation::InstallerRegistration::Create("FeatureVersionContainerServiceInstaller")->Install();
        FeatureConfigs().Initialize(std::move(versions));
    }
    // An empty optional is a miss, which keeps it apart from a cached list without entries.
    static std::optional<Numbers> Sections() { return FeatureConfigs().GetCurrent<Numbers>(ShopSections); }
};

TEST_F(FeatureCachesTest, AConfigurationServesUntilItsVersionChanges) {
    StartWith({{ShopSections, 4}});
    EXPECT_FALSE(Sections());
    FeatureConfigs().CacheFeatureConfig(ShopSections, Numbers{7});
    // Two entries belong together: an index from feature name to cached version, and the content
    // under a key that carries the same version.
    EXPECT_EQ(Device::Preferences().GetString("CachedFeatureConfigVersions"), R"({"ShopSections":4})");
    EXPECT_EQ(Device::Preferences().GetString("ShopSections/versionId=4"), "[7]");

    StartWith({{ShopSections, 4}});
    EXPECT_EQ(Sections(), Numbers{7});
    // The index still says 4 while the server now says 5, so the content is outdated. A feature
    // that the server does not list at all is a miss too.
    StartWith({{ShopSections, 5}});
    EXPECT_FALSE(Sections());
    StartWith({});
    EXPECT_FALSE(Sections());
    StartWith({{ShopSections, 4}});
    // Even though the server names version 4 again, nothing may be served after the reset.
    FeatureConfigs().ResetCachedVersions();
    EXPECT_FALSE(Sections());
}

TEST_F(FeatureCachesTest, ADamagedCacheCountsAsOutdated) {
    StartWith({{ShopSections, 4}});
    // The first four damage the content: empty, cut off, an object where a list belongs, and null.
    // The last one leaves the content whole and breaks the version index instead.
    const std::pair<const char*, const char*> damages[] = {{"ShopSections/versionId=4", ""},
                                                           {"ShopSections/versionId=4", "[7"},
                                                           {"ShopSections/versionId=4", R"({"a":1})"},
                                                           {"ShopSections/versionId=4", "null"},
                                                           {"CachedFeatureConfigVersions", "?"}};
    for (const auto& [key, text] : damages) {
        // Each round stores a good copy first and proves that it is readable. Otherwise the damage
        // of the round before could cause the miss.
        FeatureConfigs().CacheFeatureConfig(ShopSections, Numbers{7});
        ASSERT_TRUE(Sections());
        Device::Preferences().SetString(key, text);
        EXPECT_FALSE(Sections()) << key << " = " << text;
    }
}

TEST_F(FeatureCachesTest, TheCommonConfigurationLiesInTheProtectedStorage) {
    StartWith({{CommonConfig, 3}});
    FeatureConfigs().CacheFeatureConfig(CommonConfig, Numbers{1});
    // The key has the same form as for the other features; only the storage differs.
    EXPECT_FALSE(Device::Preferences().HasKey("CommonConfig/versionId=3"));
    EXPECT_TRUE(Device::ProtectedStorage().HasKey("CommonConfig/versionId=3"));
}

TEST_F(FeatureCachesTest, ReadsTheServersVersions) {
    // Both arguments are raw JSON, so a case decides by its own quotes whether a slug or version
    // arrives as text or as a number.
    const auto entry = [](std::string slug, std::string version) {
        return R"({"feature_slug":)" + slug + R"(,"feature_name":null,"version":)" + version + "}";
    };
    const std::string known = entry(R"("commonconfig")", R"("3")");
    // In the first case a lower-case name and the number 13 are both recognised, the text "3"
    // counts as 3, and the unknown slug is left out. One entry with an unreadable or absent
    // version empties the whole result, even the good entry beside it. A refused request gives no
    // value, unlike a reply from which nothing could be used.
    const std::pair<standin::Reply, std::optional<FeatureVersions>> cases[] = {
        {{200, "[" + known + "," + entry(R"("new")", "1") + "," + entry("13", "2") + "]"},
         FeatureVersions{{CommonConfig, 3}, {ShopSections, 2}}},
        {{200, "[" + known + "," + entry("13", R"("x")") + "]"}, FeatureVersions{}},
        {{200, "[" + known + R"(,{"feature_slug":"InGameShop"}])"}, FeatureVersions{}},
        {{200, "{}"}, FeatureVersions{}},
        {standin::Reply::Refusal(503), std::nullopt},
    };
    for (const auto& [reply, expected] : cases) {
        backend.AnswerOnce("/api/common/feature-version/", reply);
        const auto task = FeatureVersionsDataGetterRequesterImplementation().RequestToGetFeatureVersions();
        AwaitReplies();
        EXPECT_EQ(task.Get(), expected) << reply.body;
    }
}

TEST_F(FeatureCachesTest, ATimedTextServesStrictlyBeforeItsDeadline) {
    FeatureLevelCacheScheduler cache;
    using Found = std::pair<bool, std::string>;
    EXPECT_EQ(cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse("key"), Found(false, ""));
    // An offset of 3.5 hours has to appear in the stored deadline as +03:30.
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    cache.ScheduleCacheWithATimespan(TimeSpan::FromSeconds(60), "key", "text");
    EXPECT_NE(Device::Preferences().GetString("key").find("+03:30"), std::string::npos);
    EXPECT_EQ(cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse("key"), Found(true, "text"));
    // Exactly 60 seconds later the deadline is reached, not passed, and the text already counts as
    // expired. It is still handed out along with the false.
    Time::SetUtcNow(Time::UtcNow().AddSeconds(60));
    EXPECT_EQ(cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse("key"), Found(false, "text"));
    cache.ScheduleCacheUntilADeadline(Time::UtcNow().AddSeconds(1), "key", "newer");
    EXPECT_EQ(cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse("key"), Found(true, "newer"));
}

TEST_F(FeatureCachesTest, ATimerTicksEndsAndCanBeTakenUpAgain) {
    auto& timers = *Instantiate<TimerScheduler>(Template::Find("TimerScheduler"), nullptr);
    int ticks = 0, ends = 0;
    const Action onDone = [&] { ++ends; };
    EXPECT_FALSE(timers.StartTimerIfItsCached("timer", onDone));
    // It would end after one second, well within the 4.5 seconds below, so it fails the test
    // unless the second start cancels it.
    timers.StartATimerWithATimespan(TimeSpan::FromSeconds(1), "timer", [] { ADD_FAILURE() << "It was replaced"; });
    timers.StartATimerWithATimespan(TimeSpan::FromSeconds(3), "timer", onDone, [&](TimeSpan) { ++ticks; });
    RunFor(4.5);
    // Three seconds give four ticks, one more than the seconds, and a single end.
    EXPECT_EQ(std::pair(ticks, ends), std::pair(4, 1));
    // The deadline has passed but is still stored, hence true. The final count of 2 shows that
    // this call did not run onDone.
    EXPECT_TRUE(timers.StartTimerIfItsCached("timer", onDone));

    timers.StartATimerWithATimespan(TimeSpan::FromSeconds(9), "timer", onDone);
    timers.StopTimerOfKey("timer");
    RunFor(2);
    // After the stop and two more seconds, about seven of the nine are left. The timer goes on
    // from the stored deadline and ends within the next twelve, which raises the count from 1 to
    // 2.
    EXPECT_TRUE(timers.StartTimerIfItsCached("timer", onDone));
    RunFor(12);
    EXPECT_EQ(ends, 2);
}

}  // namespace
}  // namespace dezaz::data
