/*
 * Answers the live notice request from the world's clock alone, so nothing has to be stored
 * between calls.
 */
#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// The shop's first two packages are announced anew each week.
Reply GetLiveNotices(World& world, const Request&) {
    constexpr int week = 7 * 24 * 60 * 60;
    // Whole weeks since the Unix epoch: 1,000,000,000 s / 604,800 gives 1653, a week that began at
    // 999,734,400 s. The version grows by one a week, which makes seen packages new again.
    const std::int64_t version = world.Now().ToUnixSeconds() / week;
    const std::string since = DateTime::FromUnixSeconds(static_cast<double>(version * week)).ToIso();
    JsonNode packages = JsonNode::Array();
    for (const int id : {1, 2}) packages.Add({{"object_id", id}, {"version", version}, {"scheduled_at", since}});
    return JsonNode{{"shop_package", packages}, {"advance_offer_shop_package", JsonNode::Array()}};
}

const ConfigurationEntry liveNoticesEntry("advance_Notification", [](World&) { return JsonNode::Object(); });
const Routes liveNoticeRoutes{{"GET /api/notify/live/", Access::Player, GetLiveNotices}};

}  // namespace
}  // namespace dezaz::standin
