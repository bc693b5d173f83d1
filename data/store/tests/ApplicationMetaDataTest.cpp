/*
 * Tests how the application's metadata behaves across starts of the same and of newer builds.
 * StartBuild imitates one start: it restarts the engine with its store, registers a configuration
 * for the given version and returns a fresh container. What must outlast a start is checked by
 * calling it again.
 */
#include "data/store/AdvertisingIDUtility.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/testing/StoreTest.h"
#include "engine/device/RecordingDevice.h"
#include "foundation/app/BasicConfigurationManager.h"
#include "foundation/app/FlagsHolder.h"

using namespace dezaz;
using namespace dezaz::data;
using namespace dezaz::foundation;

namespace {

class ApplicationMetaDataTest : public StoreTest {
protected:
    static std::shared_ptr<ApplicationMetaDataConfig> Build(int bundleVersion, MarketType market = MarketType::MYKET) {
        auto config = std::make_shared<ApplicationMetaDataConfig>();
        config->bundleVersion = bundleVersion;
        config->marketType = market;
        return config;
    }

    ApplicationMetaDataContainer StartBuild(int bundleVersion) {
        RestartWithStore();
        const auto configuration = std::make_shared<BasicConfigurationManager>();
        ServiceLocator::Register(configuration);
        // The configuration is filled before the container is created, as in a start where the
        // build's version is already known.
        Build(bundleVersion)->RegisterSelf(*configuration);
        return {};
    }
};

TEST_F(ApplicationMetaDataTest, TheFirstStartOfEachBuildIsNoticedOnce) {
    const struct {
        int build;
        bool noticed;
        int versionBefore;
    } starts[] = {{120, true, 120}, {120, false, 120}, {121, true, 120}, {122, true, 121}, {122, false, 121}};
    for (const auto& start : starts) {
        StartBuild(start.build);
        EXPECT_EQ(Flags().ShowGameUpdatePopup, start.noticed) << start.build;
        EXPECT_EQ(Field<LastVersionBeforeUpdate>().value, start.versionBefore) << start.build;
    }
}

TEST_F(ApplicationMetaDataTest, TheFallbackMarketKeepsTheBuildsVersion) {
    auto metaData = StartBuild(120);
    // The saved configuration carries version 1, which must not replace 120, although its market
    // is taken over.
    metaData.SaveConfig(Build(1, MarketType::Fallback), false);
    EXPECT_EQ(metaData.GetMarketType(), MarketType::Fallback);
    EXPECT_EQ(metaData.GetBundleVersion(), 120);
}

TEST_F(ApplicationMetaDataTest, ADeviceWithoutAnIdKeepsTheOneItGetsThroughEveryWipe) {
    // The device reports "n/a", which must count as having no id.
    RecordingDevice::Current().description.uniqueIdentifier = "n/a";
    const auto metaData = StartBuild(1);
    const std::string id = metaData.GetDeviceId();
    EXPECT_EQ(id.size(), 36u);

    // Clears both the data fields and the preferences, so the id must also be kept where neither
    // wipe reaches.
    ServiceLocator::Find<DataManager>().ForgetAllData();
    Device::Preferences().DeleteAll();
    EXPECT_EQ(metaData.GetDeviceId(), id);
    // A new container after a restart shows that the id was not merely remembered by the old one.
    EXPECT_EQ(StartBuild(1).GetDeviceId(), id);
}

TEST_F(ApplicationMetaDataTest, TheAdvertisingIdIsAskedForUntilItComes) {
    EXPECT_EQ(AdvertisingIDUtility::GetThisUserAdvertisingID(), "ERR_ADID");
    // The earlier "ERR_ADID" must not stick, but the first real answer must: when the device later
    // says "second", the result is still "first".
    for (const char* answer : {"first", "second"}) {
        RecordingDevice::Current().advertisingId = answer;
        EXPECT_EQ(AdvertisingIDUtility::GetThisUserAdvertisingID(), "first");
    }
}

}  // namespace
