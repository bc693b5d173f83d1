/*
 * Sends the same requests to the store of each market and compares what the recording device
 * caught, intents in one list and plain addresses in another. The App Store handler is tested
 * apart, because it is built directly and answers only with opened addresses.
 */
#include "foundation/platform/Stores.h"

#include "engine/device/RecordingDevice.h"
#include "engine/testing/EngineTest.h"

using namespace dezaz;
using namespace dezaz::foundation;
using data::MarketType;

namespace {

using StoresTest = EngineTest;

TEST_F(StoresTest, EachMarketOpensItsOwnStore) {
    for (const auto market : EnumValues<MarketType>()) {
        const auto store = CreateStoreOfMarket(market);
        // A market may have no store, in which case there is nothing to record.
        if (!store) continue;
        store->RequestRating();
        store->RequestVisitPageFor("other.game");
        store->RequestVisitDeveloperPage("7");
    }
    using enum Intent::Verb;
    // The order follows the enumeration of markets and, within one, the order of the three
    // requests. Google Play adds two intents instead of three, since its developer page arrives in
    // openedUrls.
    const std::vector<Intent> expected{
        {Edit, "bazaar://details?id=com.velkor.dravok", "com.farsitel.bazaar"},
        {View, "bazaar://details?id=other.game", "com.farsitel.bazaar"},
        {View, "bazaar://collection?slug=by_author&aid=7", "com.farsitel.bazaar"},
        {View, "myket://comment?id=com.velkor.dravok", "ir.mservices.market"},
        {View, "myket://details?id=other.game", "ir.mservices.market"},
        {View, "myket://developer/7", "ir.mservices.market"},
        {View, "https://play.google.com/store/apps/details?id=com.velkor.dravok", "com.android.vending"},
        {View, "https://play.google.com/store/apps/details?id=other.game", "com.android.vending"},
    };
    EXPECT_EQ(RecordingDevice::Current().intents, expected);
    EXPECT_EQ(RecordingDevice::Current().openedUrls,
              std::vector<std::string>{"https://play.google.com/store/apps/dev?id=7"});
}

TEST_F(StoresTest, TheAppStoreIsOpenedByPlainAddresses) {
    AppStoreFunctionalityManager store("7");
    store.SetGameURL("42");
    store.RequestRating();
    // Without an argument the developer id given to the constructor is used, here 7.
    store.RequestVisitDeveloperPage();
    const auto& opened = RecordingDevice::Current().openedUrls;
    // An assertion that ends the test, because the lines below index both elements.
    ASSERT_EQ(opened.size(), 2);
    EXPECT_TRUE(opened[0].starts_with("itms-apps://") && opened[0].ends_with("/app/id42")) << opened[0];
    EXPECT_TRUE(opened[1].ends_with("/us/developer/id7")) << opened[1];
    EXPECT_TRUE(store.StoreBaseURL().ends_with("/app/id"));
    EXPECT_THROW(store.LastAvailableApplicationVersion(), Error);
}

}  // namespace
