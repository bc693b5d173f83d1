/*
 * Serves what a group's gems come from and go to: donation packages, donating, the donation
 * history, the ranking of members by xp, and the shop with its purchases. Donating moves gems from
 * the player's holdings to the group, and buying moves them out of the group for an asset in its
 * inventory. Both make all their checks before changing the group. The lists are built as copies,
 * so that shaping them for the client leaves the stored records alone.
 */
#include "engine/base/Lists.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

Reply ListDonationPackages(World& world, const Request& request) {
    std::vector<JsonNode> packages;
    // Ids start at 1, and DonateToGroup takes 1 off again to find the price.
    for (int id = 1; id <= std::ssize(donationPrices); ++id) packages.push_back(WireDonation(id));
    return PageOf(world, request, packages, 4);
}

Reply DonateToGroup(World& world, const Request& request) {
    GroupBook book(world);
    const int groupId = request.body["group"].AsInt(), package = request.NumberParameter("package");
    book.GetAs(GroupRole::Member, groupId, request.playerId);
    // Must come before the price is looked up, as the package number indexes the table.
    Require(package >= 1 && package <= std::ssize(donationPrices), 404, "not_found");
    // The last check, because it also takes the gems: a refusal above costs the player nothing.
    // GroupBook::Donate charges no one itself.
    Require(world.holdings.Spend(request.playerId, {{"gem", donationPrices[package - 1]}}), 402, "not_enough_credits");
    book.Donate(groupId, request.playerId, package);
    return {};
}

Reply ListDonationHistory(World& world, const Request& request) {
    const JsonNode& group = GroupBook(world).GetAs(GroupRole::Member, request.NumberParameter("id"), request.playerId);
    const std::vector<JsonNode>& donations = group["donations"].Items();
    // Donations are appended as they happen, so reading them backwards puts the newest first. The
    // copy lets the loop replace ids with full objects while the record keeps its numbers.
    std::vector<JsonNode> newestFirst(donations.rbegin(), donations.rend());
    for (JsonNode& donation : newestFirst) {
        donation.Set("package", WireDonation(donation["package"].AsInt()));
        donation.Set("player", world.players.PublicProfile(donation["player"].AsInt()));
    }
    return PageOf(world, request, newestFirst, 10);
}

Reply RankDonors(World& world, const Request& request) {
    const JsonNode& group = GroupBook(world).GetAs(GroupRole::Member, request.NumberParameter("id"), request.playerId);
    std::vector<JsonNode> members = WireGroup(world, group, request.playerId)["members"].Items();
    // Members with equal xp keep their earlier order and still get ranks of their own: 90, 70 and
    // 70 become 1, 2 and 3.
    StableSort(members, std::greater(), [](const JsonNode& member) { return member["xp"].AsInt(); });
    for (int rank = 0; JsonNode & member : members) member.Set("rank", ++rank);
    return JsonNode::Array(members);
}

Reply ListGroupShop(World&, const Request& request) {
    constexpr int avatarPackages = 0, bannerPackages = 2;
    JsonNode list = JsonNode::Array();
    for (const auto& [assetId, gems, level] : groupShop) {
        // The kind follows from the asset's number: groupBannerAssets + 1 and above are banners,
        // the rest avatars.
        const int type = assetId > groupBannerAssets ? bannerPackages : avatarPackages;
        if (type != request.NumberQuery("type")) continue;
        const JsonNode asset = WireAsset(assetId), item{{"name", asset["name"]}, {"amount", 1}, {"asset", asset}};
        // The package's id is the asset's id, which is how BuyForGroup finds it again. The minimum
        // level is sent as that level's threshold, not as its position in groupLevels.
        list.Add({{"id", assetId},
                  {"name", asset["name"]},
                  {"image", asset["data"]["image"]},
                  {"priority", asset["priority"]},
                  {"type", type},
                  {"display_price", gems},
                  {"price", gems},
                  {"minimum_level", {{"threshold", groupLevels[level].threshold}}},
                  {"package_items", JsonNode::Array({item})}});
    }
    return list;
}

// The client knows a lack of rights and of gems by a status without a code.
Reply BuyForGroup(World& world, const Request& request) {
    GroupBook book(world);
    const int groupId = request.body["group_id"].AsInt();
    JsonNode& group = book.Get(groupId);
    const std::span shop(groupShop);
    const GroupShopTerms* package =
        FindIf(shop, [&](const GroupShopTerms& each) { return each.asset == request.NumberParameter("package"); });
    Require(package != nullptr, 404, "not_found");
    // Members below Admin are refused before the level and the gems are looked at, so they learn
    // nothing of either.
    Require(book.RoleOf(groupId, request.playerId) >= GroupRole::Admin, 403);
    Require(GroupLevelOf(group) >= package->level, 400, "locked");
    // An asset the group already has costs nothing and is not added twice: the reply is the
    // inventory as it stands. Otherwise a group with 300 gems that buys for 120 keeps 180.
    if (!OwnsAsset(group, package->asset)) {
        // Checked before the subtraction, so the purchase cannot take the group's gems below zero.
        Require(group["gems"].AsInt() >= package->gems, 402);
        group.Set("gems", group["gems"].AsInt() - package->gems);
        Child(group, "inventory").Add(package->asset);
    }
    return WireInventory(group);
}

// Access::Player is the same for all of these, so the group's roles are checked in the handlers
// that need them.
const Routes groupEconomyRoutes{
    {"GET /api/social/group/donation/", Access::Player, ListDonationPackages},
    {"POST /api/social/group/donation/{package}/donate/", Access::Player, DonateToGroup},
    {"GET /api/social/group/{id}/donation/history/", Access::Player, ListDonationHistory},
    {"GET /api/social/group/{id}/leaderboard/", Access::Player, RankDonors},
    {"GET /api/social/group/shop_package/list_with_items/", Access::Player, ListGroupShop},
    {"POST /api/social/group/shop_package/{package}/buy/", Access::Player, BuyForGroup},
};

}  // namespace

}  // namespace dezaz::standin
