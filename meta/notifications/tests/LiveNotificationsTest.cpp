/*
 * Takes one package through announcements in versions 2, 1 and 3 and checks the badges and the
 * saved text after them.
 */
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "meta/notifications/LiveNotifyResponseCache.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::meta {
namespace {

using LiveNotificationsTest = server::BackendTest;

// The shop package is listed twice on purpose: with the offer, the count must be 2, not 3.
NotifyLiveResponse Announcing(int shopVersion) {
    const JsonNode package{{"object_id", 12}, {"version", shopVersion}}, offer{{"object_id", 7}, {"version", 1}};
    return NotifyLiveResponse({{"shop_package", JsonNode::Array({package, package})},
                               {"advance_offer_shop_package", JsonNode::Array({offer})}});
}

TEST_F(LiveNotificationsTest, ASeenPackageIsNewAgainOnlyInAHigherVersion) {
    auto& seen = data::Field<data::SeenLiveNotificationVersions>();
    LiveNotifyResponseCache& cache = LiveNotifications();
    // Only the last entry can be read, and its version 1 is below the announced 2.
    seen.SetValue("=3;junk;advance_offer:7=x;shop:12=1");
    cache.Set(Announcing(2));
    // None of these keys names an announced package; 7 is the id of the offer, not of a shop
    // package.
    for (const char* key : {"", "shop:", ":12", "shop:x", "shop:7"}) cache.MarkNotificationAsSeen(key);
    EXPECT_EQ(cache.GetTotalNotificationCount(), 2);

    cache.MarkNotificationAsSeen("shop:12");
    // Version 1 is below the saved 2, so the package stays seen and the second mark does not lower
    // the saved version.
    cache.Set(Announcing(1));
    cache.MarkNotificationAsSeen("shop:12");
    EXPECT_EQ(seen.value, "shop:12=2");
    EXPECT_FALSE(cache.HasShopPackageBadge(12));
    cache.Set(Announcing(3));
    EXPECT_TRUE(cache.HasShopPackageBadge(12) && cache.HasAdvanceOfferShopPackageBadge(7));

    cache.Clear();
    // Finds nothing, because Clear emptied the announcements too.
    cache.RefreshUnseenPackages();
    EXPECT_EQ(cache.GetTotalNotificationCount(), 0);
    EXPECT_EQ(seen.value, "shop:12=2");
}

}  // namespace
}  // namespace dezaz::meta
