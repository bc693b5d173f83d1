/*
 * Reads groups, their members, types, inventories and invitations from server replies, and writes
 * the body of an update request. Small helpers settle the fields that need a fallback or depend on
 * one another, and the Read methods assemble the records from them. Level numbers are not simply
 * copied: they are looked up in the ladders that GroupLevels stores, so a record reflects the
 * ladder present when it was read. Join states use one table of names for both reading and
 * writing.
 */
#include "social/groups/api/GroupResponse.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupLevels.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

// Indexed by the value of GroupAccessibilityType, so the order here must follow that enum.
constexpr const char* joinStateNames[] = {"close", "open", "request_only"};

// Takes the state as a name or as its number in text: "request_only" and "2" mean the same.
// Anything else, an empty text included, counts as close.
GroupAccessibilityType ReadJoinState(const JsonNode& group) {
    const std::string text = GetString(group, "join_member_state");
    for (int value = 0; value < std::ssize(joinStateNames); ++value) {
        if (text == joinStateNames[value] || text == ToText(value)) return GroupAccessibilityType(value);
    }
    return GroupAccessibilityType::close;
}

// A group without a banner, or with banner "0", gets banner "1".
std::string ReadBanner(const JsonNode& group) {
    const std::string banner = GetString(group["banner"]["data"]["image"], "current");
    return banner.empty() || banner == "0" ? "1" : banner;
}

// The flag decides: an amount sent along with a false has_discount is ignored.
double ReadDiscount(const JsonNode& group) {
    return group["has_discount"].AsBool() ? FractionIn(group["discount"], "discount") : 0;
}

// Stops at the first entry whose currency is named gem, in any case of letters. If there is none,
// the amount of the last entry remains, so [{"amount":5}] gives 5. An empty wallet gives 0.
int ReadGems(const JsonNode& wallet) {
    int amount = 0;
    for (const JsonNode& entry : wallet.Items()) {
        amount = NumberIn(entry, "amount");
        if (EqualsIgnoringCase(GetString(entry["currency"], "name"), "gem")) break;
    }
    return amount;
}

// The member's level ID is the zero-based position of the threshold on the member ladder, unlike a
// group's, which counts from 1. It is also 0 while no member ladder is stored.
GroupMemberRecord ReadMember(const JsonNode& node) {
    const int threshold = NumberIn(node["level"], "threshold");
    return {.User = GetDeserializedProfile(node["user"]),
            .Role = GetString(node, "role"),
            .Status = NumberIn(node, "status"),
            .XP = NumberIn(node, "xp"),
            .CurrentLevel = {.ID = std::max(0, MemberLevelPosition(threshold)), .Threshold = threshold},
            .NextLevel = {.Threshold = NumberIn(node["next_level"], "threshold")},
            .Nickname = GetString(node, "nickname")};
}

GroupLevelModel ReadLevel(const JsonNode& node) {
    return {NumberIn(node, "id"),
            GetString(node, "name"),
            NumberIn(node, "threshold"),
            NumberIn(node, "additional_member_reward"),
            GetString(node, "discount_duration"),
            FractionIn(node, "discount")};
}

GroupLevelModel ReadCurrentLevel(const JsonNode& group) {
    constexpr int usualExtraPlaces = 10;
    GroupLevelModel level = ReadLevel(group["level"]);
    // Replaces the id from the server by one counted from the group's xp. On a ladder of 0, 100
    // and 300, xp 150 has position 1 and so ID 2. Without a stored ladder the position is -1,
    // which ends up as ID 1, and the record keeps that until the group is read again.
    level.ID = std::max(0, GroupLevelPosition(NumberIn(group, "xp"))) + 1;
    // Checked on the node itself, because the number alone could not tell null from a given 0,
    // which is kept.
    if (group["level"]["additional_member_reward"].IsNull()) level.AdditionalMemberReward = usualExtraPlaces;
    // The group's own discount takes the place of the one read from its level, and without a
    // discount no duration may remain either.
    level.Discount = ReadDiscount(group);
    if (!group["has_discount"].AsBool()) level.DiscountDuration.clear();
    return level;
}

GroupType::Cost ReadCost(const JsonNode& node) {
    return {NumberIn(node, "id"), NumberIn(node, "amount"), NumberIn(node, "currency")};
}

}  // namespace

// The asset's data is passed on as JSON, without reading its fields here.
GroupInventory GroupInventory::Read(const JsonNode& node) {
    const JsonNode& asset = node["asset"];
    return {NumberIn(node, "id"),
            NumberIn(node, "amount"),
            {NumberIn(asset, "id"), asset["data"], GetString(asset, "name"), NumberIn(asset, "priority"),
             NumberIn(asset, "type")}};
}

GroupType GroupType::Read(const JsonNode& node) {
    return {.Id = NumberIn(node, "id"),
            .Type = GetString(node, "type"),
            .Name = GetString(node, "name"),
            .MembersLimit = NumberIn(node, "members_limit"),
            .AdminLimit = NumberIn(node, "admin_limit"),
            .PinnedMessagesLimit = NumberIn(node, "pinned_messages_limit"),
            .OwnerMinimumCup = NumberIn(node, "owner_minimum_cup"),
            .IsSearchable = node["is_searchable"].AsBool(),
            .InvitationLink = GetString(node, "invitation_link"),
            .GroupCreationCost = ReadCost(node["cost"]),
            .Change_Name_Cost = ReadCost(node["change_name_cost"])};
}

// CurrentLevel is numbered from the stored ladder, while NextLevel keeps the server's id, so the
// two IDs should not be compared. Their thresholds are what LevelFill uses. The level and discount
// helpers get the whole group node, since they combine fields from several places in it.
GroupResponse GroupResponse::Read(const JsonNode& node) {
    GroupResponse group{.Id = NumberIn(node, "id"),
                        .Owner = GetDeserializedProfile(node["owner"]),
                        .Members = ReadEach<ReadMember>(node["members"]),
                        .Type = GroupType::Read(node["type"]),
                        .CreatedTime = server::GetDateTime(node, "created_time"),
                        .Name = GetString(node, "name"),
                        .Info = GetString(node, "info"),
                        .InviteLink = GetString(node, "invite_link"),
                        .Image = GetString(node["image"], "current"),
                        .PinnedMessages = server::TextFormOf(node["pinned_messages"]),
                        .Inventory = ReadEach<GroupInventory::Read>(node["inventory"]),
                        .AllowMembersAddUser = node["allow_members_add_user"].AsBool(),
                        .IsSearchable = node["is_searchable"].AsBool(),
                        .HideMembers = node["hide_members"].AsBool(),
                        .Message = GetString(node, "message"),
                        .Code = GetString(node, "code"),
                        .JoinMemberState = ReadJoinState(node),
                        .Capacity = NumberIn(node, "capacity"),
                        .MembersCount = NumberIn(node, "members_count"),
                        .CurrentXp = NumberIn(node, "xp"),
                        .MinimumCup = NumberIn(node, "minimum_cup"),
                        .CurrentLevel = ReadCurrentLevel(node),
                        .NextLevel = ReadLevel(node["next_level"]),
                        .BannerImage = ReadBanner(node),
                        .HasDiscount = node["has_discount"].AsBool(),
                        .DiscountExpirationTime = GetString(node["discount"], "expiration_time"),
                        .Gems = ReadGems(node["wallet"])};
    group.Owner.KestruneWins = NumberIn(node["owner"], "kestrune_win");
    group.Owner.KestruneLoses = NumberIn(node["owner"], "kestrune_loses");
    return group;
}

// The result points into Members, so it must not be kept after that list changes or the group is
// gone.
const GroupMemberRecord* GroupResponse::FindMember(int playerId) const {
    return FindIf(Members, [&](const GroupMemberRecord& member) { return member.User.ID == playerId; });
}

// The member list has precedence. The separate Owner record is used when no listed member is the
// owner, as with an empty list.
int GroupResponse::OwnerId() const {
    const auto* owner = FindIf(Members, std::mem_fn(&GroupMemberRecord::IsOwner));
    return owner ? owner->User.ID : Owner.ID;
}

// Level is the id the server sends, not a number counted from the ladder as in GroupResponse.
GroupData GroupData::Read(const JsonNode& node) {
    return {.Id = NumberIn(node, "id"),
            .Name = GetString(node, "name"),
            .Image = GetString(node["image"], "current"),
            .Info = GetString(node, "info"),
            .Status = NumberIn(node, "status"),
            .Level = NumberIn(node["level"], "id"),
            .Active_matches = NumberIn(node, "active_matches"),
            .Xp = NumberIn(node, "xp"),
            .Discount = ReadDiscount(node),
            .DiscountExpirationTime = GetString(node["discount"], "expiration_time")};
}

ReceivedInvitaitionDto ReceivedInvitaitionDto::Read(const JsonNode& node) {
    return {GroupData::Read(node["group"]), ChatUser::Read(node["inviter"]), server::GetDateTime(node, "created_time")};
}

// Only fields that hold a value are written, so a change of the name alone sends nothing about the
// rest. An empty text or false that was set explicitly is still sent.
JsonNode UpdateGroupRequestDto::Body() const {
    JsonNode body = JsonNode::Object();
    if (Name) body.Set("name", *Name);
    if (ImageInventoryId) body.Set("image", *ImageInventoryId);
    if (Info) body.Set("info", *Info);
    if (IsSearchable) body.Set("is_searchable", *IsSearchable);
    if (HideMembers) body.Set("hide_members", *HideMembers);
    // For the banner, 0 means the same as no value and is left out, whereas an image id of 0 would
    // be sent.
    if (BannerInventoryId.value_or(0) != 0) body.Set("banner", *BannerInventoryId);
    if (MinimumCup) body.Set("minimum_cup", *MinimumCup);
    // Sent as a name, which ReadJoinState maps back to the same value. The cast value indexes the
    // table unchecked, so it must be one of its three states.
    if (JoinMemberState) body.Set("join_member_state", joinStateNames[static_cast<int>(*JoinMemberState)]);
    return body;
}

// Uses the same join state and banner fallbacks as a full group, so both records agree on missing
// values.
UpdateGroupDto UpdateGroupDto::Read(const JsonNode& node) {
    return {.Name = GetString(node, "name"),
            .Avatar = GetString(node["image"], "current"),
            .Info = GetString(node, "info"),
            .IsSearchable = node["is_searchable"].AsBool(),
            .HideMembers = node["hide_members"].AsBool(),
            .MinimumCup = NumberIn(node, "minimum_cup"),
            .JoinMemberState = ReadJoinState(node),
            .Banner = ReadBanner(node)};
}

}  // namespace dezaz::social
