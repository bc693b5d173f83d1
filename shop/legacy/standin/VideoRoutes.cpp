/*
 * Hands out rewards for watched videos and limits how many a player may claim in a row. The count
 * and the end of the wait are kept per player in the world's state, and both routes reach them
 * through VideosOf, which first clears a wait that is over. The packages on offer come from the
 * catalogue, and VideoRewardPackages lists the same ones in the older format.
 */
#include "shop/legacy/standin/VideoRoutes.h"

#include "engine/base/Lists.h"
#include "shop/feature/standin/Catalogue.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

constexpr int videosAtATime = 3;
constexpr int secondsUntilNewVideos = 60 * 60;

// {"watched", "renewsAt"}; the wait begins with the last video.
JsonNode& VideosOf(World& world, int playerId) {
    JsonNode& videos = StateOfPlayer(world, "videos", playerId);
    // No timer ends the wait; the next request notices it. Clearing the whole object also drops
    // the old count, so three videos are left again.
    if (videos.Contains("renewsAt") && world.Now().ToUnixSeconds() >= videos["renewsAt"].AsLong()) {
        videos = JsonNode::Object();
    }
    return videos;
}

Reply CanWatchVideo(World& world, const Request& request) {
    const JsonNode& videos = VideosOf(world, request.playerId);
    if (videos.Contains("renewsAt")) return JsonNode{{"next_ads_video_time", videos["renewsAt"]}};
    // The id is that of the first video package, whatever the player claimed before.
    return JsonNode{{"ads_count", videosAtATime - videos["watched"].AsInt()}, {"id", VideoPackages().front().id}};
}

Reply ClaimWatchedVideo(World& world, const Request& request) {
    const Package* package =
        FindIf(VideoPackages(), [&](const Package& each) { return each.id == request.NumberParameter("id"); });
    // Both checks come before any change, so a refused claim neither counts nor grants.
    Require(package != nullptr, 404);
    JsonNode& videos = VideosOf(world, request.playerId);
    Require(!videos.Contains("renewsAt"), 400, "no_video_left");
    const int watched = videos["watched"].AsInt() + 1;
    videos.Set("watched", watched);
    // The third claim still earns its goods below; it is the fourth that meets the wait.
    if (watched == videosAtATime) videos.Set("renewsAt", world.Now().ToUnixSeconds() + secondsUntilNewVideos);
    world.holdings.Grant(request.playerId, package->goods);
    return JsonNode{{"wallet", world.holdings.Wallet(request.playerId)["wallet"]}};
}

const Routes videoRoutes{
    {"GET /api/reward/package/can_watch_video/", Access::Player, CanWatchVideo},
    {"GET /api/reward/package/{id}/claim_watch_video/", Access::Player, ClaimWatchedVideo},
};

}  // namespace

JsonNode VideoRewardPackages() {
    constexpr int videoReward = 4;
    JsonNode packages = JsonNode::Array();
    for (const Package& package : VideoPackages()) {
        // Reads the first of the goods alone, and calls anything but coins a gem.
        const JsonNode currency{{"name", package.goods[0].currency == "coin" ? "Coin" : "Gem"}};
        const JsonNode item{{"amount", package.goods[0].amount}, {"currency", currency}, {"unit", currency}};
        packages.Add({{"id", package.id}, {"type", videoReward}, {"items", JsonNode::Array({item})}});
    }
    return packages;
}

}  // namespace dezaz::standin::market
