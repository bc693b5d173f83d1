/*
 * Keeps the groups as JSON records in the world's state and carries out the changes that more than
 * one route or event can cause. Records are keyed by the group's id as text, and messages lie
 * apart under the same key. Most changes to membership and gems pass through Notify, which stores
 * a message, raises the unread counts through Store and sends an event to the group's socket room.
 * The order of these steps matters, because who is counted and who hears the event depend on the
 * members and the room at that moment.
 */
#include "social/groups/standin/GroupBook.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "social/groups/standin/GroupTerms.h"
#include "social/groups/standin/GroupWire.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {

namespace {

// The order must match GroupRole, since RoleOf and SetRole convert by position. The empty text
// stands for Outsider.
constexpr std::string_view groupRoleNames[] = {"", "member", "admin", "owner"};

// The key may still be absent: Found writes neither gems nor xp, so a group's first donation adds
// to a number that is not there yet.
void AddToNumber(JsonNode& record, std::string_view key, int amount) {
    record.Set(key, record[key].AsInt() + amount);
}

std::string NameInNotice(World& world, int playerId) {
    return Isolate(world.players.Get(playerId)["profile_name"].AsString());
}

}  // namespace

std::string RoomOfGroup(int groupId) {
    return Format("group_{}", groupId);
}

// Leaves by an exception, so the lines after a call may rely on the condition.
void Demand(bool condition, int status, std::string_view code, std::string_view text) {
    if (!condition) throw Refused({status, JsonNode{{"code", code}, {"detail", text}, {"message", text}}.Dump()});
}

JsonNode& GroupBook::All() {
    return world_.State("groups");
}

// The new group owns the banner asset groupBannerAssets + 1 and the avatar assets
// groupAvatarAssets + 1 up to groupAvatarAssets + startingGroupAvatars.
int GroupBook::Found(int ownerId, const std::string& name, const std::string& info, int avatar) {
    const int id = world_.NextId("group");
    JsonNode inventory = JsonNode::Array({groupBannerAssets + 1});
    for (int number = 1; number <= startingGroupAvatars; ++number) inventory.Add(groupAvatarAssets + number);
    All().Set(ToText(id), {{"id", id},
                           {"name", name},
                           {"info", info},
                           {"image", avatar},
                           {"banner", 1},
                           {"join_member_state", "open"},
                           {"is_searchable", true},
                           {"created_time", world_.Now().ToIso()},
                           {"inventory", inventory}});
    // Has to follow the Set above, because SetRole looks the group up through Get and would refuse
    // an id without a record.
    SetRole(id, ownerId, GroupRole::Owner);
    return id;
}

// Takes the players out of the socket room and removes the messages too, which are stored outside
// the group's record.
void GroupBook::Delete(int groupId) {
    SocketSpace& sockets = world_.Sockets(socialSpace);
    for (const int member : sockets.PlayersIn(RoomOfGroup(groupId))) sockets.RemovePlayer(member, RoomOfGroup(groupId));
    All().Remove(ToText(groupId));
    world_.State("group_messages").Remove(ToText(groupId));
}

JsonNode& GroupBook::Get(int groupId) {
    JsonNode* group = All().Find(ToText(groupId));
    Demand(group != nullptr, 404, "not_found", "این گروه وجود ندارد.");
    return *group;
}

// An unknown group is refused with 404 before the role is looked at. Roles compare by their enum
// order, so asking for Admin lets an Owner through as well.
JsonNode& GroupBook::GetAs(GroupRole least, int groupId, int playerId) {
    JsonNode& group = Get(groupId);
    Demand(RoleOf(groupId, playerId) >= least, 403, "permission_denied", "شما اجازه این کار را ندارید.");
    return group;
}

// The role is the text's position in groupRoleNames: "admin" is at 2, which is GroupRole::Admin. A
// text outside the table would give 4, which is no role, so only names from the table may be
// stored.
GroupRole GroupBook::RoleOf(int groupId, int playerId) {
    const std::string& role = All()[ToText(groupId)]["members"][ToText(playerId)]["role"].AsString();
    return GroupRole(std::ranges::find(groupRoleNames, role) - groupRoleNames);
}

// Writes the one key "role", so a promotion leaves the member's xp and count as they were.
void GroupBook::SetRole(int groupId, int playerId, GroupRole role) {
    Child(Child(Get(groupId), "members"), ToText(playerId)).Set("role", groupRoleNames[static_cast<int>(role)]);
}

void GroupBook::Admit(int groupId, int playerId) {
    // A player may have been invited and have asked to join as well, so both lists are cleared.
    for (const char* waiting : {"invitations", "requests"}) Child(Get(groupId), waiting).Remove(ToText(playerId));
    // Comes before SetRole, so the newcomer has no member record yet when Store raises the counts,
    // and their own arrival does not count as unread for them.
    Notify(groupId, "new_member", playerId,
           {{"type", "system"}, {"message", NameInNotice(world_, playerId) + " به گروه پیوست"}});
    SetRole(groupId, playerId, GroupRole::Member);
}

void GroupBook::Remove(int groupId, int playerId, bool isKicked) {
    const char* news = isKicked ? " از گروه اخراج شد" : " گروه را ترک کرد";
    // Sent while the player is still a member and in the room, so a connected player hears of
    // their own removal. The record and the room membership go afterwards.
    Notify(groupId, isKicked ? "group_kicked" : "member_left", playerId,
           {{"type", "system"}, {"message", NameInNotice(world_, playerId) + news}});
    Child(Get(groupId), "members").Remove(ToText(playerId));
    world_.Sockets(socialSpace).RemovePlayer(playerId, RoomOfGroup(groupId));
}

void GroupBook::Invite(int groupId, int inviterId, int playerId) {
    JsonNode& group = Get(groupId);
    Child(group, "invitations").Set(ToText(playerId), {{"inviter", inviterId}, {"created_time", world_.Now().ToIso()}});
    // Goes to the player directly, since someone merely invited is not in the group's room.
    world_.Sockets(socialSpace)
        .ToPlayer(playerId, "group_invited", {{"inviter", EventUser(world_, inviterId)}, {"group", EventGroup(group)}});
    if (!world_.HasSamples() || !IsSamplePlayer(playerId)) return;
    // Runs later, so it copies the ids and makes a new GroupBook instead of using this one, which
    // may be gone. The invitation and the free place are checked again, because either may have
    // vanished meanwhile.
    world_.After(1, [=](World& world) {
        GroupBook book(world);
        const JsonNode& invited = book.All()[ToText(groupId)];
        if (invited["invitations"].Contains(ToText(playerId)) && !IsFull(invited)) book.Admit(groupId, playerId);
    });
}

// Adds the gems to the group but takes none from the player: the caller must have charged them.
// Package ids start at 1, so package 1 reads donationPrices[0], and the caller must have checked
// the range.
void GroupBook::Donate(int groupId, int playerId, int packageId) {
    const int gems = donationPrices[packageId - 1];
    JsonNode& group = Get(groupId);
    AddToNumber(group, "gems", gems);
    Child(group, "donations", JsonNode::Array())
        .Add({{"id", world_.NextId("group_donation")},
              {"package", packageId},
              {"player", playerId},
              {"created_time", world_.Now().ToIso()}});
    Notify(groupId, "group_player_donated", playerId,
           {{"type", "donation"},
            {"from", playerId},
            {"message", Format("{} الماس به گروه هدیه داد", PersianNumber(gems))},
            {"package", packageId}});
    // Comes last, so that notices of a new level follow the donation that brought it.
    GainExperience(groupId, playerId, gems * xpPerDonatedGem);
}

void GroupBook::GainExperience(int groupId, int playerId, int xp) {
    constexpr double discountDays = 7;
    JsonNode& group = Get(groupId);
    // Must be read before the xp is added, or no rise would be seen.
    const int before = GroupLevelOf(group);
    AddToNumber(Child(Child(group, "members"), ToText(playerId)), "xp", xp);
    AddToNumber(group, "xp", xp);
    // One gain can pass several levels: from 2 to 4 the loop runs for 3 and 4, giving each one's
    // sticker and notice. If both carry a discount, that of 4 replaces that of 3.
    for (int position = before + 1; position <= GroupLevelOf(group); ++position) {
        const GroupLevelTerms& level = groupLevels[position];
        if (level.stickerAsset != 0) Child(group, "inventory").Add(level.stickerAsset);
        if (level.discount > 0) {
            group.Set("discount", level.discount);
            group.Set("discount_end", (world_.Now() + TimeSpan::FromDays(discountDays)).ToIso());
        }
        Notify(groupId, "group_leveled_up", playerId,
               {{"type", "level_up"}, {"message", Format("گروه به سطح {} رسید", PersianNumber(position))}});
    }
}

JsonNode& GroupBook::Messages(int groupId) {
    return Child(world_.State("group_messages"), ToText(groupId));
}

// Stamps the message, files it under a new id and adds 1 to the unread count of the members other
// than the given player. The ids come from one counter for all groups, so they rise with time but
// can have gaps within a group.
int GroupBook::Store(int groupId, JsonNode message, int uncountedPlayerId) {
    const int id = world_.NextId("group_message");
    message.Set("time", world_.Now().ToIso());
    Messages(groupId).Set(ToText(id), std::move(message));
    JsonNode& members = Child(Get(groupId), "members");
    for (const auto& [member, record] : members.Members()) {
        // The loop's record is read-only, so the member is looked up again to be changed.
        if (member != ToText(uncountedPlayerId)) AddToNumber(*members.Find(member), "count", 1);
    }
    return id;
}

// The sender gets the message back as "chat__group", and the others in the room get it as
// "get_chat__group". The sender is left out of the second, and of the unread count.
int GroupBook::Say(int groupId, int senderId, const std::string& text) {
    const int id = Store(groupId, {{"type", "chat"}, {"from", senderId}, {"message", text}}, senderId);
    const JsonNode event{{"id", ToText(id)},
                         {"room", ToText(groupId)},
                         {"sender", EventUser(world_, senderId)},
                         {"message", text},
                         {"date", world_.Now().ToIso()}};
    world_.Sockets(socialSpace).ToPlayer(senderId, "chat__group", event);
    ToGroup(groupId, "get_chat__group", event, senderId);
    return id;
}

// The player in "from" is spared the unread count, so a donor's own gift is not unread for them.
// The event itself goes to the whole room, the donor included.
void GroupBook::Notify(int groupId, std::string_view event, int playerId, JsonNode message) {
    const int id = Store(groupId, message, message["from"].AsInt());
    ToGroup(groupId, event,
            {{"group_id", groupId},
             {"group", EventGroup(Get(groupId))},
             {"user", EventUser(world_, playerId)},
             {"date", world_.Now().ToIso()},
             {"message", {{"id", ToText(id)}, {"type", message["type"]}, {"message", message["message"]}}},
             {"package", message.Contains("package") ? WireDonation(message["package"].AsInt()) : JsonNode()}});
}

void GroupBook::ToGroup(int groupId, std::string_view event, const JsonNode& data, int exceptPlayerId) {
    world_.Sockets(socialSpace).ToRoom(RoomOfGroup(groupId), event, data, exceptPlayerId);
}

}  // namespace dezaz::standin
