/*
 * Serves the requests that change who is in a group and in what standing: joining, inviting,
 * leaving, promoting, kicking and nicknaming. A handler that names one group builds a GroupCall
 * for a caller of sufficient role, runs its Demand checks and writes only once they have passed.
 * Waiting players are kept inside the group's own node, under "requests" and "invitations", with
 * the player's id as text for the key. Admission, removal and roles go through GroupBook.
 */
#include <algorithm>

#include "engine/base/Strings.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {

namespace {

// The group of a route's path, for a caller with at least this role.
struct GroupCall {
    GroupCall(World& world, const Request& request, GroupRole least)
        : book(world), id(request.NumberParameter("id")), group(book.GetAs(least, id, request.playerId)) {}

    void DemandOutsider(int playerId) {
        Demand(book.RoleOf(id, playerId) == GroupRole::Outsider, 400, "already_member", "این بازیکن عضو گروه است.");
    }
    void DemandRoom() const { Demand(!IsFull(group), 400, "group_is_full", "ظرفیت گروه تکمیل است."); }
    // The list is "invitations" or "requests".
    void DemandWaiting(std::string_view list, int playerId) const {
        Demand(group[list].Contains(ToText(playerId)), 404, "not_found", "این درخواست دیگر وجود ندارد.");
    }
    void StopWaiting(std::string_view list, int playerId) {
        DemandWaiting(list, playerId);
        Child(group, list).Remove(ToText(playerId));
    }

    // Members are initialised in the order of their declaration, and group is found with book and
    // id, so these three must stay in this order.
    GroupBook book;
    int id;
    // A reference into the stored groups: a write through it changes the group itself, even when
    // the GroupCall is const.
    JsonNode& group;
};

int RequesterIn(const Request& request) {
    return ParseInt(request.body["requesting_player_id"].AsString()).value_or(0);
}

// Checks nothing itself: both callers first make sure that the request still waits and the group
// has room. The event is built after the admission and goes to the admitted player alone.
void AdmitRequester(World& world, int groupId, int playerId) {
    GroupBook book(world);
    book.Admit(groupId, playerId);
    world.Sockets(socialSpace).ToPlayer(playerId, "group_request_accepted", {{"group", EventGroup(book.Get(groupId))}});
}

void FileJoinRequest(World& world, GroupCall& call, int playerId) {
    // The player's id is the key, so asking again renews the time and adds no second request.
    Child(call.group, "requests").Set(ToText(playerId), world.Now().ToIso());
    for (const auto& [member, record] : call.group["members"].Members()) {
        const GroupRole role = call.book.RoleOf(call.id, std::stoi(member));
        if (role < GroupRole::Admin) continue;
        world.Sockets(socialSpace)
            .ToPlayer(std::stoi(member), "group_join_request",
                      {{"user", EventUser(world, playerId)}, {"group", EventGroup(call.group)}});
        // When the owner is a sample player, a timer accepts the request; otherwise it waits for
        // an admin's answer.
        if (role != GroupRole::Owner || !world.HasSamples() || !IsSamplePlayer(std::stoi(member))) continue;
        // The timer keeps ids and no reference to the group, which may change or be deleted before
        // it fires. For the same reason it looks the group up anew and checks both the request and
        // the room again.
        world.After(1, [id = call.id, playerId](World& world) {
            const JsonNode& group = GroupBook(world).All()[ToText(id)];
            if (group["requests"].Contains(ToText(playerId)) && !IsFull(group)) AdmitRequester(world, id, playerId);
        });
    }
}

Reply AskToJoinGroup(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Outsider);
    const std::string policy = call.group["join_member_state"].AsString();
    call.DemandOutsider(request.playerId);
    Demand(policy != "close", 403, "group_is_closed", "گروه بسته است.");
    call.DemandRoom();
    Demand(world.players.Get(request.playerId)["cup"].AsInt() >= call.group["minimum_cup"].AsInt(), 403,
           "not_enough_cups", "کاپ شما برای عضویت در این گروه کافی نیست.");
    // Only "close" was refused above, so whatever isn't "open" is filed as a request. The reply is
    // built afterwards, so a player admitted at once already sees the group as a member does.
    policy == "open" ? call.book.Admit(call.id, request.playerId) : FileJoinRequest(world, call, request.playerId);
    return WireGroup(world, call.group, request.playerId);
}

Reply ListGroupJoinRequests(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [id, time] : GroupCall(world, request, GroupRole::Admin).group["requests"].Members()) {
        list.Add({{"user", world.players.PublicProfile(std::stoi(id))}});
    }
    return list;
}

Reply AcceptGroupJoinRequest(World& world, const Request& request) {
    const GroupCall call(world, request, GroupRole::Admin);
    call.DemandWaiting("requests", RequesterIn(request));
    call.DemandRoom();
    AdmitRequester(world, call.id, RequesterIn(request));
    return {};
}

Reply DeclineGroupJoinRequest(World& world, const Request& request) {
    GroupCall(world, request, GroupRole::Admin).StopWaiting("requests", RequesterIn(request));
    return {};
}

// A full group may still invite: places are counted when the invitation is accepted.
Reply InviteToGroup(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Admin);
    const JsonNode* addressee = FindAddressee(world, request.body);
    Demand(addressee != nullptr, 404, "not_found", "بازیکنی با این مشخصات پیدا نشد.");
    const int invited = (*addressee)["id"].AsInt();
    call.DemandOutsider(invited);
    Demand(!call.group["invitations"].Contains(ToText(invited)), 400, "already_invited",
           "این بازیکن قبلاً دعوت شده است.");
    call.book.Invite(call.id, request.playerId, invited);
    return {};
}

Reply ListGroupInvitations(World& world, const Request& request) {
    JsonNode list = JsonNode::Array();
    for (const auto& [id, group] : GroupBook(world).All().Members()) {
        const JsonNode& invitation = group["invitations"][ToText(request.playerId)];
        if (invitation.IsNull()) continue;
        list.Add({{"group", WireGroup(world, group, request.playerId)},
                  {"inviter", world.players.PublicProfile(invitation["inviter"].AsInt())},
                  {"created_time", invitation["created_time"]}});
    }
    return list;
}

// The caller needs no role, because the waiting invitation is what lets them in. Join policy and
// minimum cups aren't consulted on this way.
Reply AcceptGroupInvitation(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Outsider);
    call.DemandWaiting("invitations", request.playerId);
    call.DemandRoom();
    call.book.Admit(call.id, request.playerId);
    return {};
}

Reply DeclineGroupInvitation(World& world, const Request& request) {
    GroupCall(world, request, GroupRole::Outsider).StopWaiting("invitations", request.playerId);
    return {};
}

// An owner who leaves deletes the group, so leaving can't strand a group without the owner that
// OwnerOfGroup in GroupWire.cpp depends on.
Reply LeaveGroup(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Member);
    const bool isOwner = call.book.RoleOf(call.id, request.playerId) == GroupRole::Owner;
    isOwner ? call.book.Delete(call.id) : call.book.Remove(call.id, request.playerId, false);
    return {};
}

template <GroupRole from, GroupRole to>
Reply ChangeGroupRole(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Owner);
    const int member = request.body["player_id"].AsInt();
    const auto admins = std::ranges::count_if(
        call.group["members"].Members(), [](const auto& each) { return each.value["role"].AsString() == "admin"; });
    Demand(call.book.RoleOf(call.id, member) == from, 400, "invalid", "نقش این بازیکن قابل تغییر نیست.");
    // Only promotion minds the limit. With a limit of 3, two admins leave room for one more and
    // three refuse it; the owner isn't counted.
    Demand(to != GroupRole::Admin || admins < groupAdminLimit, 400, "admin_limit",
           "تعداد ادمین‌ها تکمیل است.");
    call.book.SetRole(call.id, member, to);
    return {};
}

Reply KickGroupMember(World& world, const Request& request) {
    GroupCall call(world, request, GroupRole::Admin);
    const int member = request.body["player_id"].AsInt();
    const GroupRole role = call.book.RoleOf(call.id, member);
    // The target must rank below the caller: an admin can remove members only, the owner admins
    // too, and nobody themselves. Outsiders are ruled out separately, as rank alone would let them
    // through.
    Demand(role != GroupRole::Outsider && role < call.book.RoleOf(call.id, request.playerId), 403, "permission_denied",
           "این بازیکن را نمی‌توانید اخراج کنید.");
    call.book.Remove(call.id, member, true);
    return {};
}

Reply SetGroupNickname(World& world, const Request& request) {
    // Counted in bytes: a Persian letter takes two in UTF-8, so 60 bytes hold 30 of them.
    constexpr std::size_t mostBytes = 60;
    const GroupCall call(world, request, GroupRole::Admin);
    const std::string& nickname = request.body["nickname"].AsString();
    Demand(GroupLevelOf(call.group) >= nicknameLevel, 403, "locked", "گروه هنوز به سطح لقب دادن نرسیده است.");
    Demand(nickname.size() <= mostBytes, 400, "invalid", "این لقب خیلی بلند است.");
    Found(Child(call.group, "members").Find(request.body["member_id"].AsString())).Set("nickname", nickname);
    return {};
}

// Access::Player is the same for every path; standing within the group is checked by the handlers.
// Asking to join is a GET although it writes.
const Routes groupMemberRoutes{
    {"GET /api/social/group/{id}/send_join_request/", Access::Player, AskToJoinGroup},
    {"GET /api/social/group/{id}/received_join_request/", Access::Player, ListGroupJoinRequests},
    {"POST /api/social/group/{id}/accept_join_request/", Access::Player, AcceptGroupJoinRequest},
    {"POST /api/social/group/{id}/decline_join_request/", Access::Player, DeclineGroupJoinRequest},
    {"POST /api/social/group/{id}/invite/", Access::Player, InviteToGroup},
    {"GET /api/social/group/received_invitations/", Access::Player, ListGroupInvitations},
    {"POST /api/social/group/{id}/accept_invitation/", Access::Player, AcceptGroupInvitation},
    {"POST /api/social/group/{id}/decline_invitation/", Access::Player, DeclineGroupInvitation},
    {"POST /api/social/group/{id}/leave/", Access::Player, LeaveGroup},
    {"POST /api/social/group/{id}/promote/", Access::Player, ChangeGroupRole<GroupRole::Member, GroupRole::Admin>},
    {"POST /api/social/group/{id}/demote/", Access::Player, ChangeGroupRole<GroupRole::Admin, GroupRole::Member>},
    {"POST /api/social/group/{id}/kick/", Access::Player, KickGroupMember},
    {"POST /api/social/group/{id}/set_nickname/", Access::Player, SetGroupNickname},
};

}  // namespace

}  // namespace dezaz::standin
