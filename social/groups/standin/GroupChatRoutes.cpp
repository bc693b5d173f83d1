/*
 * Serves the group chat: HTTP routes sum up, list, report and delete stored messages, while socket
 * events join rooms and send new ones. The handlers work on GroupBook's records and check the
 * player's membership or role themselves. A sent message goes through GroupBook::Say, which stores
 * it and spreads it to the room. A client hears others' messages live only after join_rooms has
 * put its socket into the group's room.
 */
#include "engine/base/Strings.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "social/groups/standin/SampleGroups.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/Routes.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {

namespace {

// The stored time serves as both times. System notices have no "from" and so get no sender, and
// "config" appears for donations, whose messages carry a package.
JsonNode WireGroupMessage(World& world, const std::string& id, const JsonNode& message) {
    JsonNode wire{{"id", id},
                  {"type", message["type"]},
                  {"message", message["message"]},
                  {"created_time", message["time"]},
                  {"client_sent_time", message["time"]}};
    if (message.Contains("from")) wire.Set("sender", world.players.PublicProfile(message["from"].AsInt()));
    if (message.Contains("package")) wire.Set("config", {{"package", WireDonation(message["package"].AsInt())}});
    return wire;
}

Reply SumUpGroupChats(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [id, group] : GroupBook(world).All().Members()) {
        // A group without a record for this player is left out of the summary. The others are
        // listed even with a count of 0.
        const JsonNode& member = group["members"][ToText(request.playerId)];
        if (!member.IsNull()) list.Add({{"group_id", group["id"]}, {"count", member["count"].AsInt()}});
    }
    return list;
}

Reply ListGroupMessages(World& world, const Request& request) {
    GroupBook book(world);
    const int groupId = request.NumberQuery("group_id");
    book.GetAs(GroupRole::Member, groupId, request.playerId);
    const std::vector<JsonNode::Member>& messages = book.Messages(groupId).Members();
    // The offset is a message id, not a number of messages to skip. With ids 1 to 50 and no query,
    // the page holds 50 down to 31, and offset 31 then gives 30 down to 11.
    const int before = request.NumberQuery("offset", INT32_MAX), limit = request.NumberQuery("limit", 20);
    JsonNode page = JsonNode::Array();
    // Goes from the newest to the oldest and stops as soon as the page is full.
    for (auto each = messages.rbegin(); each != messages.rend() && std::ssize(page.Items()) < limit; ++each) {
        if (std::stoi(each->key) < before) page.Add(WireGroupMessage(world, each->key, each->value));
    }
    return JsonNode{{"chat_messages", page}};
}

// The request names no group, so the message is sought in each group the player belongs to. Ids
// are shared by all groups, so at most one can match. A message in a group the player is not in
// gives the same 404 as an unknown one.
Reply ReportGroupMessage(World& world, const Request& request) {
    GroupBook book(world);
    for (const auto& [id, group] : book.All().Members()) {
        if (!group["members"].Contains(ToText(request.playerId))) continue;
        if (JsonNode* message = book.Messages(std::stoi(id)).Find(request.Parameter("message"))) {
            message->Set("is_reported", true);
            return {};
        }
    }
    return Reply::NotFound();
}

Reply DeleteGroupMessages(World& world, const Request& request) {
    GroupBook book(world);
    const int groupId = request.NumberQuery("group_id");
    book.GetAs(GroupRole::Admin, groupId, request.playerId);
    // An id list such as "12,15" removes both, but only from the group whose admin was checked
    // above.
    for (const std::string& id : Split(request.Query("message_ids"), ",")) book.Messages(groupId).Remove(id);
    return {};
}

void OnJoinRoomsEmitted(World& world, const SocketEvent& event) {
    SocketSpace& sockets = world.Sockets(socialSpace);
    for (const JsonNode& room : event.data["rooms"].Items()) {
        // Rooms of groups the player is not in are passed over without an error, and the "joined"
        // reply below is sent all the same.
        if (GroupBook(world).RoleOf(room.AsInt(), event.playerId) != GroupRole::Outsider)
            sockets.Join(event.socket.id, RoomOfGroup(room.AsInt()));
    }
    sockets.ToSocket(event.socket.id, "join_rooms", {{"message", "joined"}});
}

void OnGroupChatEmitted(World& world, const SocketEvent& event) {
    GroupBook book(world);
    // A room that is no number becomes 0, which then goes through the membership check like any
    // other id.
    const int groupId = ParseInt(event.data["room"].AsString()).value_or(0);
    const std::string& text = event.data["message"].AsString();
    // An empty text gets the same "not_a_member" error as a sender from outside the group.
    if (text.empty() || book.RoleOf(groupId, event.playerId) == GroupRole::Outsider)
        return world.Sockets(socialSpace).ToSocket(event.socket.id, "error", {{"message", "not_a_member"}});
    const int id = book.Say(groupId, event.playerId, text);
    // Captures just the two numbers, since the event may be gone when the answer is due.
    if (world.HasSamples()) world.After(1, [=](World& world) { AnswerAsSampleMember(world, groupId, id); });
}

const Routes groupChatRoutes{
    {"GET /api/social/group/chat/summary/", Access::Player, SumUpGroupChats},
    {"GET /api/social/group/chat", Access::Player, ListGroupMessages},
    {"GET /api/social/group/chat/{message}/report/", Access::Player, ReportGroupMessage},
    {"DELETE /api/social/group/chat/", Access::Player, DeleteGroupMessages},
};

// Chat messages are not listed here: they come in through the handler registered below.
const SocketRoutes groupSocket(socialSpace, {{"join_rooms", OnJoinRoomsEmitted}});
const GroupChatHandler groupChatHandler(OnGroupChatEmitted);

}  // namespace

}  // namespace dezaz::standin
