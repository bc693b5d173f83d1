// Moderation, reports, invitations and requests to enter.
#include <algorithm>

#include "engine/reflect/Json.h"
#include "rooms/standin/Room.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin::hub {
namespace {

// Reads the player an action is aimed at from the given key of the body. An unknown player is
// refused with 404 and the caller himself with 400, so an owner cannot kick, ban or invite
// himself, nor hand the room to himself.
int OtherPlayerOf(World& world, const Request& request, std::string_view key) {
    const int playerId = request.body[key].AsInt();
    Require(world.players.Find(playerId) != nullptr, 404, "player_not_found", "این بازیکن پیدا نشد.");
    Require(playerId != request.playerId, 400, "invalid_player",
            "این کار را با خودتان نمی‌توانید بکنید.");
    return playerId;
}

Reply KickMember(World& world, const Request& request) {
    // The room is looked up before the argument is evaluated, so the question of ownership comes
    // ahead of any complaint about the player.
    Room::OwnedByCaller(world, request).Dismiss(OtherPlayerOf(world, request, "player_id"), "member_kicked");
    return NoContent();
}

// The common answer of banning, unbanning and listing, so that a client gets the whole list after
// each change.
JsonNode BanListOf(const Room& room) {
    JsonNode players = JsonNode::Array();
    for (const int playerId : room.banned) players.Add(PlayerRecord(room.world, playerId));
    return {{"ban_list", players}};
}

// Serves both routes, with the template argument telling a ban from its removal.
template <bool bans>
Reply ChangeBan(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    const int playerId = OtherPlayerOf(world, request, "banned_player");
    // Removing the id first keeps it in the list once, however often the player is banned. For an
    // unban this is the whole work, and an id that is not listed changes nothing.
    std::erase(room.banned, playerId);
    if (bans) room.banned.push_back(playerId);
    // A player need not be in the room to be banned; only one who is gets dismissed as well.
    if (bans && room.Find(playerId)) room.Dismiss(playerId, "member_banned");
    return BanListOf(room);
}

Reply ListBans(World& world, const Request& request) {
    return BanListOf(Room::OwnedByCaller(world, request));
}

Reply TransferRoom(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    room.PassTo(OtherPlayerOf(world, request, "new_owner"));
    // The record is made after the handover and for the caller, who by now is the former owner.
    return room.RecordFor(request.playerId);
}

// A role is a seat or none. The game master keeps his.
Reply ChangeRole(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    // Being a known player is not enough here: MemberOf narrows it down to someone in this room.
    const int playerId = room.MemberOf(OtherPlayerOf(world, request, "player_id")).id;
    const JsonNode& role = request.body["role_id"];
    Require(role == "player" || role == "spectator", 400, "invalid_role", "این نقش وجود ندارد.");
    // Taken before the change, so that the comparison below can tell whether anything happened.
    // Asking for the role a member already has then answers with his record and sends no event.
    const JsonNode before = room.MemberRecord(playerId);
    if (role == "player") room.Seat(playerId);
    // A game master sent to the spectators is not refused. He keeps his seat, and the answer shows
    // his record as it stands.
    if (role == "spectator" && playerId != room.gameMasterId) room.Unseat(playerId, "room_table_player_kicked");
    const JsonNode record = room.MemberRecord(playerId);
    if (record != before) room.Tell(room.Event("member_role_changed", request.playerId, record));
    return record;
}

// Lists four roles for display, of which ChangeRole accepts just "player" and "spectator".
Reply ListRoles(World&, const Request&) {
    return JsonNode::Array({RoleRecord("owner"), RoleRecord("player"), RoleRecord("spectator"), RoleRecord("god")});
}

// A reason's id is its position plus one, so a new reason belongs at the end; inserted earlier, it
// would shift the ids after it.
constexpr const char* roomReportReasons[] = {"نام نامناسب اتاق", "توهین و بی‌احترامی", "تبلیغات"};

Reply ListRoomReportReasons(World& world, const Request& request) {
    std::vector<JsonNode> reasons;
    // The size is read before the record is added, so the first reason gets 1 and the third 3.
    for (const char* name : roomReportReasons) reasons.push_back({{"id", reasons.size() + 1}, {"name", name}});
    return PageOf(world, request, reasons);
}

Reply ReportRoom(World& world, const Request& request) {
    Room room = Room::WithId(world, request.Parameter("room"));
    const int reason = request.body["reason_id"].AsInt();
    // The upper bound follows the array: with three reasons the ids 1 to 3 pass. A refused reason
    // is not remembered, so the player can still report the room afterwards.
    Require(reason >= 1 && reason <= std::ssize(roomReportReasons), 400, "invalid_report_reason",
            "دلیل گزارش معتبر نیست.");
    // One report for each player and room; a second one is a conflict.
    Require(std::ranges::count(room.reporters, request.playerId) == 0, 409, "already_reported",
            "این اتاق را قبلا گزارش کرده‌اید.");
    room.reporters.push_back(request.playerId);
    return {201, JsonNode{{"code", "ok"}, {"report_id", world.NextId("room_report")}}.Dump()};
}

// One shape serves invitations and requests to enter, so the player concerned appears both as
// invitee and as requester. The state is fixed because a settled petition is dropped, not kept
// with an outcome.
JsonNode EntryRecord(const Room& room, const Petition& petition) {
    return {{"id", petition.id},
            {"room", room.ListRecord()},
            {"inviter", PlayerRecord(room.world, petition.from)},
            {"invitee", PlayerRecord(room.world, petition.about)},
            {"requester", PlayerRecord(room.world, petition.about)},
            {"state", "pending"},
            {"created_time", petition.madeAt.ToIso()}};
}

Reply Invite(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    // The owner is the one who asks and the other player the one concerned. In AskToEnter the
    // caller is both.
    return EntryRecord(
        room, room.Ask(Petition::Kind::Invitation, request.playerId, OtherPlayerOf(world, request, "invitee_id")));
}

Reply AskToEnter(World& world, const Request& request) {
    Room room = Room::WithId(world, request.Parameter("room"));
    Require(!room.Find(request.playerId), 409, "already_is_in_room",
            "شما هم‌اکنون در این اتاق هستید.");
    // The single new record is wrapped in a page, unlike the bare record that Invite returns.
    return PageOf(world, request,
                  {EntryRecord(room, room.Ask(Petition::Kind::Entry, request.playerId, request.playerId))});
}

// Lists the petitions of one kind in the caller's own room, in the order in which the room holds
// them.
template <Petition::Kind kind>
Reply ListEntries(World& world, const Request& request) {
    const Room room = Room::OwnedByCaller(world, request);
    std::vector<JsonNode> records;
    for (const Petition& petition : room.petitions) {
        if (petition.kind == kind) records.push_back(EntryRecord(room, petition));
    }
    return PageOf(world, request, records);
}

// The common end of accepting, declining and withdrawing. Only an acceptance lets the player in,
// but each outcome removes the petition.
void Settle(Room& room, const Petition& petition, bool admits) {
    // A player who got in by another way in the meantime is not admitted twice; his petition is
    // just cleared away.
    if (admits && !room.Find(petition.about)) {
        // The ban and the limit are checked now because both may have changed since the petition
        // was made. They also come before the player leaves his old room, so a refusal costs him
        // nothing and the petition stays.
        Require(std::ranges::count(room.banned, petition.about) == 0, 403, "banned",
                "دسترسی به این اتاق مسدود شده است.");
        Require(room.members.size() < memberLimit, 406, "room_full", "ظرفیت اتاق تکمیل است.");
        // Admission would otherwise leave a real player in two rooms at once. Sample players are
        // exempt and stay where they are.
        if (!IsSamplePlayer(petition.about)) Room::LeaveAnyRoom(room.world, petition.about);
        room.Admit(petition.about);
    }
    // Drops by kind and player, not by id, so further petitions of that kind about him in this
    // room go too.
    room.DropPetitions(petition.kind, petition.about);
}

// Used by the owner to accept or decline a request, and with admits false to withdraw an
// invitation.
template <Petition::Kind kind, bool admits>
Reply SettleAsOwner(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    Settle(room, room.PetitionWith(kind, request.Parameter("request")), admits);
    return Done("OK");
}

// Invitations are stored with the room and not with the player, so every room is searched. The
// result holds copies paired with the room's id, which lets a caller change rooms while he walks
// through it.
std::vector<std::pair<std::string, Petition>> InvitationsOf(World& world, int playerId) {
    std::vector<std::pair<std::string, Petition>> invitations;
    for (const auto& [id, room] : Room::All(world).Members()) {
        for (const JsonNode& stored : room["petitions"].Items()) {
            const Petition petition = *FromJson<Petition>(stored);
            // Requests to enter share the same list, and for those the player concerned is the one
            // asking, so the kind must be checked as well.
            if (petition.kind == Petition::Kind::Invitation && petition.about == playerId)
                invitations.emplace_back(id, petition);
        }
    }
    return invitations;
}

Reply ListMyInvitations(World& world, const Request& request) {
    std::vector<JsonNode> records;
    for (const auto& [id, petition] : InvitationsOf(world, request.playerId))
        records.push_back(EntryRecord(Room::WithId(world, id), petition));
    return PageOf(world, request, records);
}

// Answers as the invited player, who owns no part of the room, so the room is found through the
// invitation instead of the caller.
template <bool accepts>
Reply AnswerInvitation(World& world, const Request& request) {
    for (const auto& [id, petition] : InvitationsOf(world, request.playerId)) {
        // Only the caller's own invitations are looked through, so the id of someone else's ends
        // in the same 404 as one already settled.
        if (petition.id != request.NumberParameter("request")) continue;
        Room room = Room::WithId(world, id);
        Settle(room, petition, accepts);
        return Done("OK");
    }
    return Reply::Refusal(404, "invitation_not_found", "این دعوت دیگر وجود ندارد.");
}

// Report and request read {room} in their handlers, while the owner's routes leave the choice of
// room to OwnedByCaller. Deleting an invitation and declining a request are the same handler with
// a different kind.
const Routes memberRoutes{
    {"POST /api/match_hub/room/me/kick/", Access::Player, KickMember},
    {"POST /api/match_hub/room/me/ban/", Access::Player, ChangeBan<true>},
    {"POST /api/match_hub/room/me/unban/", Access::Player, ChangeBan<false>},
    {"GET /api/match_hub/room/me/ban-list/", Access::Player, ListBans},
    {"POST /api/match_hub/room/me/transfer-ownership/", Access::Player, TransferRoom},
    {"POST /api/match_hub/room/me/change-role/", Access::Player, ChangeRole},
    {"GET /api/match_hub/room/roles/", Access::Player, ListRoles},
    {"GET /api/match_hub/report-reasons/", Access::Player, ListRoomReportReasons},
    {"POST /api/match_hub/room/{room}/report/", Access::Player, ReportRoom},
    {"POST /api/match_hub/room/{room}/invite/", Access::Player, Invite},
    {"GET /api/match_hub/room/{room}/invitations/", Access::Player, ListEntries<Petition::Kind::Invitation>},
    {"POST /api/match_hub/room/{room}/invitations/{request}/delete/", Access::Player,
     SettleAsOwner<Petition::Kind::Invitation, false>},
    {"POST /api/match_hub/room/{room}/request/", Access::Player, AskToEnter},
    {"GET /api/match_hub/room/requests/", Access::Player, ListEntries<Petition::Kind::Entry>},
    {"POST /api/match_hub/room/requests/{request}/accept/", Access::Player, SettleAsOwner<Petition::Kind::Entry, true>},
    {"POST /api/match_hub/room/requests/{request}/decline/", Access::Player,
     SettleAsOwner<Petition::Kind::Entry, false>},
    {"GET /api/match_hub/invitations/", Access::Player, ListMyInvitations},
    {"POST /api/match_hub/invitations/{request}/accept/", Access::Player, AnswerInvitation<true>},
    {"POST /api/match_hub/invitations/{request}/decline", Access::Player, AnswerInvitation<false>},
};

}  // namespace

}  // namespace dezaz::standin::hub
