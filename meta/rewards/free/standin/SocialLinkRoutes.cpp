/*
 * Lists two social links and pays each of them once per player. Both routes work on the same array
 * of claimed ids in the player's state: a claim adds to it, and the list sends it along so the
 * game can mark its rows.
 */
#include "engine/base/Lists.h"
#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

struct SocialLink {
    // Gives the packages the ids 701 and 702, apart from those of the daily tracks, which run from
    // 101 to 230.
    JsonNode Package(const World& world) const { return PackageToWire(world, 700 + id, name, {reward}); }

    int id;
    const char* name;
    Lot reward;
};

// The game compares these names in lower case and drops a link whose network or currency it does
// not know.
const std::vector<SocialLink> socialLinks{{1, "Telegram", {"coin", 200}}, {2, "Instagram", {"gem", 10}}};

// Hands out the array inside the player's state and not a copy, so an id added by the claim is
// kept.
JsonNode& ClaimedLinksOf(World& world, int playerId) {
    return Child(StateOfPlayer(world, "media_links", playerId), "claimed", JsonNode::Array());
}

Reply ListSocialLinks(World& world, const Request& request) {
    JsonNode links;
    for (const SocialLink& link : socialLinks) {
        links.Add({{"id", link.id},
                   {"name", link.name},
                   {"url", Format("https://social.invalid/{}", link.id)},
                   {"reward", link.Package(world)}});
    }
    return JsonNode{{"links", links}, {"already_media_link_claimed", ClaimedLinksOf(world, request.playerId)}};
}

Reply ClaimSocialLink(World& world, const Request& request) {
    const auto* link = FindIf(socialLinks, [&](const auto& each) { return each.id == request.NumberParameter("id"); });
    // Must come before the link's id is read below, as an unknown id leaves the pointer null.
    Require(link != nullptr, 404);
    JsonNode& claimed = ClaimedLinksOf(world, request.playerId);
    // Stands before the id is stored and the reward granted, so a repeated claim changes nothing.
    Require(!Contains(claimed.Items(), JsonNode(link->id)), 400, "already_claimed");
    claimed.Add(link->id);
    world.holdings.Grant(request.playerId, {link->reward});
    return JsonNode{{"package", link->Package(world)}};
}

const Routes socialLinkRoutes{
    {"GET /api/media_link/", Access::Player, ListSocialLinks},
    {"GET /api/media_link/{id}/reward", Access::Player, ClaimSocialLink},
};

}  // namespace

}  // namespace dezaz::standin
