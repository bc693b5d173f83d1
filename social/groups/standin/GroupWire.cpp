/*
 * Builds the replies and event bodies for groups from their stored nodes. Levels aren't stored:
 * they are derived from xp through LevelOn, so capacity, unlocked options and the level shown
 * follow from the same number. Pictures are stored as small numbers and assets as full ids, and
 * the functions here convert between them with the constants of GroupTerms.h. Nothing here changes
 * a group.
 */
#include "social/groups/standin/GroupWire.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/World.h"
#include "standin/books/LobbyBook.h"

namespace dezaz::standin {

namespace {

// Counts the thresholds reached and subtracts one: 350 xp reaches 0, 100 and 300 in groupLevels,
// which gives position 2. A ladder must rise from 0 and xp mustn't be negative, as a result of -1
// would be no valid position.
int LevelOn(std::span<const GroupLevelTerms> ladder, const JsonNode& holder) {
    const auto isReached = [xp = holder["xp"].AsInt()](const GroupLevelTerms& level) { return level.threshold <= xp; };
    return static_cast<int>(std::ranges::count_if(ladder, isReached)) - 1;
}

void SetLevels(World& world, JsonNode& wire, std::span<const GroupLevelTerms> ladder, const JsonNode& holder) {
    wire.Set("xp", holder["xp"].AsInt());
    wire.Set("level", WireLevel(world, ladder, LevelOn(ladder, holder)));
    // At the top of the ladder this is one past its end, and WireLevel gives null.
    wire.Set("next_level", WireLevel(world, ladder, LevelOn(ladder, holder) + 1));
}

JsonNode WireMembers(World& world, const JsonNode& group) {
    JsonNode members = JsonNode::Array();
    for (const auto& [id, member] : group["members"].Members()) {
        JsonNode& wire = members.Add({{"user", world.players.PublicProfile(std::stoi(id))},
                                      {"role", member["role"]},
                                      {"status", PresenceOf(world, std::stoi(id))},
                                      {"nickname", member["nickname"].AsString()}});
        SetLevels(world, wire, memberLevels, member);
    }
    return members;
}

// Relies on the group having an owner, as the search result is used unchecked.
int OwnerOfGroup(const JsonNode& group) {
    const auto isOwner = [](const auto& member) { return member.value["role"].AsString() == "owner"; };
    return std::stoi(FindIf(group["members"].Members(), isOwner)->key);
}

JsonNode PictureNumbered(int number) {
    return {{"current", ToText(number)}};
}

}  // namespace

int GroupLevelOf(const JsonNode& group) {
    return LevelOn(groupLevels, group);
}

bool IsFull(const JsonNode& group) {
    // The extra places are those of the current level, not a sum: at 700 xp a group holds 30 + 10
    // members.
    return std::ssize(group["members"].Members()) >= groupMembersLimit + groupLevels[GroupLevelOf(group)].extraPlaces;
}

bool OwnsAsset(const JsonNode& group, int assetId) {
    return Contains(group["inventory"].Items(), JsonNode(assetId));
}

JsonNode WireGroup(World& world, const JsonNode& group, int viewerId) {
    constexpr int inGame = 0, readyToPlay = 1, idle = 2;
    const size_t matches = LobbyBook(world).PlayingIn(group["id"].AsInt()).size();
    const bool hasLobby = !LobbyBook(world).WaitingIn(group["id"].AsInt()).empty();
    const bool isMember = group["members"].Contains(ToText(viewerId));
    // Comparing text works because ISO times written in one form sort by time.
    const bool hasDiscount = group["discount_end"].AsString() > world.Now().ToIso();
    // A running match outranks a waiting lobby in the status. The capacity sent is the plain limit
    // of 30; the level's extra places travel in its additional_member_reward.
    JsonNode wire{
        {"image", PictureNumbered(group["image"].AsInt())},
        {"banner", WireAsset(groupBannerAssets + group["banner"].AsInt())},
        {"owner", world.players.PublicProfile(OwnerOfGroup(group))},
        {"type", WireGroupType()},
        {"status", matches > 0 ? inGame
                   : hasLobby  ? readyToPlay
                               : idle},
        {"active_matches", matches},
        {"members", isMember || !group["hide_members"].AsBool() ? WireMembers(world, group) : JsonNode::Array()},
        {"members_count", group["members"].Size()},
        {"capacity", groupMembersLimit},
        {"minimum_cup", group["minimum_cup"].AsInt()},
        {"hide_members", group["hide_members"].AsBool()},
        {"has_discount", hasDiscount},
        {"inventory", WireInventory(group)}};
    for (const char* key : {"id", "name", "info", "created_time", "join_member_state", "is_searchable"}) {
        wire.Set(key, group[key]);
    }
    SetLevels(world, wire, groupLevels, group);
    if (hasDiscount)
        wire.Set("discount", {{"discount", group["discount"]}, {"expiration_time", group["discount_end"]}});
    const JsonNode gems{{"currency", {{"name", "gem"}}}, {"amount", group["gems"].AsInt()}};
    if (isMember) wire.Set("wallet", JsonNode::Array({gems}));
    return wire;
}

JsonNode WireLevel(World& world, std::span<const GroupLevelTerms> ladder, int position) {
    if (position >= std::ssize(ladder)) return {};
    const GroupLevelTerms& level = ladder[position];
    JsonNode items = JsonNode::Array();
    // A level without an amount, such as those of memberLevels, has an empty package.
    if (level.amount > 0) items.Add(Lot{std::string(level.reward), level.amount}.ToWire(world));
    return {{"id", position + 1},           {"name", Format("level_{}", position)},
            {"threshold", level.threshold}, {"additional_member_reward", level.extraPlaces},
            {"discount", level.discount},   {"reward_package", {{"items", items}}}};
}

// Takes limits and prices from the constants that the route handlers use, so a change there
// reaches the client too.
JsonNode WireGroupType() {
    return {{"id", 1},
            {"type", "normal"},
            {"members_limit", groupMembersLimit},
            {"admin_limit", groupAdminLimit},
            {"cost", {{"id", 1}, {"amount", groupCreationGems}, {"currency", 2}}},
            {"change_name_cost", {{"id", 2}, {"amount", groupRenamingCoins}, {"currency", 1}}}};
}

JsonNode WireAsset(int assetId) {
    // 304 splits into number 4 and kind 300. A kind that is neither avatar nor sticker is taken
    // for a banner.
    const int number = assetId % 100, kind = assetId - number;
    const auto [type, name] = kind == groupAvatarAssets    ? std::pair(0, "avatar_{}")
                              : kind == groupStickerAssets ? std::pair(1, "spine_{}")
                                                           : std::pair(3, "banner_{}");
    return {{"id", assetId},
            {"type", type},
            {"priority", number},
            {"name", Format(name, number)},
            {"data", {{"id", ToText(number)}, {"image", PictureNumbered(number)}}}};
}

JsonNode WireInventory(const JsonNode& group) {
    JsonNode inventory = JsonNode::Array();
    for (const JsonNode& asset : group["inventory"].Items()) {
        // The id is the place in this list from 1, not the asset's id.
        inventory.Add({{"id", inventory.Size() + 1}, {"amount", 1}, {"asset", WireAsset(asset.AsInt())}});
    }
    return inventory;
}

// The id has to lie between 1 and 6, since it picks the price without a check: 1 gives 5 gems, 6
// gives 200.
JsonNode WireDonation(int packageId) {
    return {{"id", packageId},
            {"name", Format("gift_{}", packageId)},
            {"amount", donationPrices[packageId - 1]},
            {"xp_factor", xpPerDonatedGem},
            {"currency", {{"name", "gem"}}},
            {"config", {{"image", ToText(packageId)}}}};
}

JsonNode EventUser(World& world, int playerId) {
    const JsonNode profile = world.players.PublicProfile(playerId);
    // The event's key is profile_Name with a capital N, unlike the profile's own profile_name.
    return {{"id", playerId}, {"profile_Name", profile["profile_name"]}, {"avatar", profile["avatar"]}};
}

JsonNode EventGroup(const JsonNode& group) {
    return {{"id", group["id"]}, {"name", group["name"]}, {"info", group["info"]}};
}

}  // namespace dezaz::standin
