// Listing, making, changing, entering and leaving rooms.
#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/reflect/Json.h"
#include "foundation/startup/standin/Configuration.h"
#include "rooms/standin/Room.h"
#include "rooms/standin/SampleGuests.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/game/GameDesk.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin::hub {
namespace {

// Newest first. The scores exclude themselves.
Reply ListRooms(World& world, const Request& request) {
    // Pages run by room number, downwards. With rooms 1 to 5 and a page size of 2, the first page
    // holds 5 and 4 and gives next_max_score 4; asking with max_score 4 then gives 3 and 2.
    const std::size_t pageSize = std::clamp(request.NumberQuery("page_size", 20), 1, 200);
    const double below = ParseDouble(request.Query("max_score")).value_or(1e18);
    const double above = ParseDouble(request.Query("min_score")).value_or(0);
    const std::vector<JsonNode::Member>& all = Room::All(world).Members();
    // Copies, because each Room built below for its record writes itself back into the list that
    // this loop walks.
    std::vector<StoredRoom> page;
    bool hasMore = false;
    for (auto room = all.rbegin(); room != all.rend() && !hasMore; ++room) {
        const int score = room->value["number"].AsInt();
        if (score >= below || score <= above) continue;
        // A further match beyond a full page is not added; it only proves that there is more, and
        // ends the loop.
        hasMore = page.size() == pageSize;
        if (!hasMore) page.push_back(*FromJson<StoredRoom>(room->value));
    }
    JsonNode results = JsonNode::Array();
    for (const StoredRoom& room : page) results.Add(Room(world, room).ListRecord());
    return JsonNode{{"results", results},
                    {"next_max_score", hasMore ? page.back().number : JsonNode()},
                    {"previous_min_score", page.empty() ? JsonNode() : page.front().number}};
}

void ApplySettings(StoredRoom& room, const JsonNode& body) {
    // All changes are made on a copy and taken over at the end. A refusal half way would otherwise
    // leave a mixed room, which the destructor of UpdateRoom's Room would store. Fields missing
    // from the body keep their value.
    StoredRoom changed = room;
    changed.name = body["name"].AsString(room.name);
    changed.isPrivate = body["join_type"].AsString(room.isPrivate ? "private" : "open") == "private";
    // Opening a room forgets its password, so making it private again needs a new one.
    changed.password = changed.isPrivate ? body["password"].AsString(room.password) : "";
    changed.admitsByLink = body["deeplink_availability"].AsBool(room.admitsByLink);
    // Clients can choose between "ready" and "open", and any other value counts as "open". The
    // state of a running match is not theirs to change.
    if (body.Contains("state") && room.state != "playing") changed.state = body["state"] == "ready" ? "ready" : "open";
    const std::size_t length = Utf16Length(changed.name);
    // A new room starts with an empty name, so leaving the name out when creating one is refused
    // here.
    Require(!IsBlank(changed.name) && length >= 3 && length <= 13, 400, "invalid_name",
            "نام اتاق باید ۳ تا ۱۳ حرف باشد.");
    Require(!changed.isPrivate || !IsBlank(changed.password), 400, "password_required", "اتاق خصوصی به رمز نیاز دارد.");
    Require(Utf16Length(changed.password) <= 12, 400, "invalid_password", "رمز اتاق بیش از حد بلند است.");
    // Assigns the stored part alone; when room is a whole Room, its world and its removal mark
    // stay as they are.
    room = std::move(changed);
}

// Takes the price at once, and nothing here gives it back, so callers make their own checks first.
// With mustBeVip, an ordinary option is treated as if it did not exist.
const PriceOption& Buy(World& world, int playerId, int optionId, bool mustBeVip) {
    const auto option = std::find_if(std::begin(priceOptions), std::end(priceOptions), [&](const PriceOption& each) {
        return each.id == optionId && (each.isVip || !mustBeVip);
    });
    Require(option != std::end(priceOptions), 404, "plan_not_found", "این طرح وجود ندارد.");
    Require(world.holdings.Spend(playerId, {{std::string(option->currency), option->amount}}), 402,
            "insufficient_balance", "موجودی شما کافی نیست.");
    return *option;
}

Reply CreateRoom(World& world, const Request& request) {
    Require(Room::IdOwnedBy(world, request.playerId).empty(), 409, "already_is_in_room",
            "شما هم‌اکنون صاحب یک اتاق هستید.");
    // A plain StoredRoom until everything is checked and paid: a Room would store itself even when
    // the request is refused.
    StoredRoom stored = Room::Blank(world, "", request.playerId);
    ApplySettings(stored, request.body);
    const PriceOption& option = Buy(world, request.playerId, request.body["room_type_pricing"].AsInt(), false);
    // After the payment, so that a player who cannot pay stays where he was.
    Room::LeaveAnyRoom(world, request.playerId);
    Room room(world, std::move(stored));
    room.isVip = option.isVip;
    room.expiration = world.Now() + TimeSpan::FromHours(option.hours);
    room.TellEverybody("room_added");
    SampleGuests::OnCreated(room);
    return {201, room.RecordFor(request.playerId).Dump()};
}

Reply UpdateRoom(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    ApplySettings(room, request.body);
    // The members get this event in their room; the room_updated below goes to all sockets, for
    // the lists.
    JsonNode event = room.Event("room_updated_lobby", request.playerId);
    event.Set("room", room.ListRecord());
    room.Tell(event);
    room.TellEverybody("room_updated");
    return room.RecordFor(request.playerId);
}

Reply UpgradeRoom(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    Require(!room.isVip, 409, "already_vip", "این اتاق هم‌اکنون ویژه است.");
    // Adds to the present expiration and not to the present time, so hours already paid for are
    // kept. With 3 hours left, an option of 24 hours gives 27.
    room.expiration = room.expiration +
                      TimeSpan::FromHours(Buy(world, request.playerId, request.body["plan_id"].AsInt(), true).hours);
    room.isVip = true;
    room.TellEverybody("room_upgraded", {{"new_tier", "vip_plan"}, {"new_expiration", room.expiration.ToIso()}});
    room.TellTableChanged();
    return room.RecordFor(request.playerId);
}

// What the caller brings to get in. Each join route fixes one of these as a template argument of
// Join.
enum class Pass { None, Password, Link };

void CheckEntry(Room& room, const Request& request, Pass pass) {
    const int playerId = request.playerId;
    // A link may be opened again by somebody who is already in, so only the other ways refuse him.
    Require(pass == Pass::Link || !room.Find(playerId), 409, "already_is_in_room",
            "شما هم‌اکنون در این اتاق هستید.");
    // An owner coming back passes without further checks, even when the room is full, closed or
    // playing. Everybody below this line is a newcomer.
    if (room.ownerId == playerId || room.Find(playerId)) return;
    // Joining would take him out of his own room and leave it with an absent owner.
    Require(Room::IdOwnedBy(room.world, playerId).empty(), 403, "owns_another_room",
            "ابتدا اتاق خودتان را واگذار یا حذف کنید.");
    Require(std::ranges::count(room.banned, playerId) == 0, 403, "banned", "دسترسی شما به این اتاق مسدود شده است.");
    Require(room.state != "closed", 403, "room_closed", "این اتاق بسته شده است.");
    Require(room.state != "playing", 403, "room_playing", "بازی این اتاق در جریان است.");
    Require(room.members.size() < memberLimit, 406, "room_full", "ظرفیت اتاق تکمیل است.");
    // A valid link stands in for the password, so a private room lets its bearer in without one.
    if (pass == Pass::Link) {
        Require(room.admitsByLink && request.body["deeplink_code"] == room.linkCode, 403, "invalid_deeplink",
                "این لینک دعوت معتبر نیست.");
    } else if (room.isPrivate && !room.IsAsked(Petition::Kind::Invitation, playerId)) {
        // 422 says that a password is needed, 403 below that the one given is wrong.
        Require(pass == Pass::Password, 422, "room_is_private", "این اتاق خصوصی است.");
        Require(request.body["password"] == room.password, 403, "wrong_room_password", "رمز اتاق درست نیست.");
    }
}

Reply CanJoin(World& world, const Request& request) {
    Room room = Room::WithId(world, request.Parameter("room"));
    // Asks as one who brings nothing, so a private room answers 422 here to a player without an
    // invitation, even if he knows the password.
    CheckEntry(room, request, Pass::None);
    return Done("OK");
}

template <Pass pass>
Reply Join(World& world, const Request& request) {
    Room room = Room::WithId(world, request.Parameter("room"));
    CheckEntry(room, request, pass);
    // He leaves his old room after the new one has accepted him, so a refusal costs him nothing.
    // If he is already in this room he must not be sent out of it, nor may a second Room be made
    // for it while this one is held.
    if (!room.Find(request.playerId)) Room::LeaveAnyRoom(world, request.playerId);
    room.Admit(request.playerId);
    return pass == Pass::Link ? room.ListRecord() : room.MemberRecord(request.playerId);
}

Reply ReadRoom(World& world, const Request& request) {
    return Room::WithId(world, request.Parameter("room")).RecordFor(request.playerId);
}

Reply ReadMyRoom(World& world, const Request& request) {
    return Room::OfCaller(world, request).RecordFor(request.playerId);
}

Reply ListMembers(World& world, const Request& request) {
    const Room room = Room::OfCaller(world, request);
    std::vector<JsonNode> members;
    for (const Member& member : room.members) members.push_back(room.MemberRecord(member.id));
    return PageOf(world, request, members);
}

Reply ReadMyRole(World& world, const Request& request) {
    return Room::OfCaller(world, request).MemberRecord(request.playerId)["role"];
}

Reply Leave(World& world, const Request& request) {
    Room::OfCaller(world, request).Dismiss(request.playerId);
    return Done("Exited room");
}

// An owner has these three rights while he is away, too.
Room OwnedRoom(World& world, const Request& request) {
    const std::string id = Room::IdOwnedBy(world, request.playerId);
    // When he owns no room, OwnedByCaller is there for its refusals: 404 if he is in no room, 403
    // if he is in somebody else's.
    return id.empty() ? Room::OwnedByCaller(world, request) : Room::WithId(world, id);
}

Reply Delete(World& world, const Request& request) {
    OwnedRoom(world, request).Remove();
    return Done("Room deleted");
}

Reply OwnerRejoin(World& world, const Request& request) {
    // Admit does nothing for an owner who is still in, so repeating this is harmless. The checks
    // of CheckEntry are not made.
    OwnedRoom(world, request).Admit(request.playerId);
    return Done("Owner rejoin successful.");
}

// The room goes to the real player who has been in it longest, and ends when there is none.
Reply OwnerLeave(World& world, const Request& request) {
    Room room = OwnedRoom(world, request);
    // Members stand in the order they entered. With the owner first, then a sample player, then
    // players 30 and 31, the room goes to 30.
    const auto heir = std::find_if(room.members.begin(), room.members.end(), [&](const Member& member) {
        return member.id != request.playerId && !IsSamplePlayer(member.id);
    });
    // The number is kept, not the iterator, because Dismiss changes the list it points into.
    const int heirId = heir == room.members.end() ? 0 : heir->id;
    if (heirId != 0) room.PassTo(heirId);
    // The owner may be away already, and Dismiss would answer 404 for him. He goes after the room
    // has passed on, so the events of his leaving already name the new owner.
    if (room.Find(request.playerId)) room.Dismiss(request.playerId);
    if (heirId == 0) room.Remove();
    return Done("Owner left room");
}

// Paths with "me" carry no room id, so their handlers find the room by the caller's membership or
// ownership. Update and upgrade do the same, and then check the id in the path against it.
const Routes roomRoutes{
    {"GET /api/match_hub/room/", Access::Player, ListRooms},
    {"POST /api/match_hub/room/", Access::Player, CreateRoom},
    {"GET /api/match_hub/room/{room}/", Access::Player, ReadRoom},
    {"POST /api/match_hub/room/{room}/update/", Access::Player, UpdateRoom},
    {"POST /api/match_hub/room/{room}/upgrade/", Access::Player, UpgradeRoom},
    {"POST /api/match_hub/room/{room}/can_join/", Access::Player, CanJoin},
    {"POST /api/match_hub/room/{room}/join/", Access::Player, Join<Pass::None>},
    {"POST /api/match_hub/room/{room}/join-by-password/", Access::Player, Join<Pass::Password>},
    {"POST /api/match_hub/room/{room}/join-by-deeplink/", Access::Player, Join<Pass::Link>},
    {"GET /api/match_hub/room/me", Access::Player, ReadMyRoom},
    {"GET /api/match_hub/room/me/participants/", Access::Player, ListMembers},
    {"GET /api/match_hub/room/me/my-role/", Access::Player, ReadMyRole},
    {"POST /api/match_hub/room/me/leave/", Access::Player, Leave},
    {"POST /api/match_hub/room/me/delete/", Access::Player, Delete},
    {"POST /api/match_hub/room/me/owner-rejoin/", Access::Player, OwnerRejoin},
    {"POST /api/match_hub/room/me/owner-leave/", Access::Player, OwnerLeave},
};

// What he has missed between entering and listening is made up for by the table.
void ListenToRoom(World& world, const SocketEvent& event) {
    const std::string id = Room::IdJoinedBy(world, event.playerId);
    // Nobody waits for an answer on the socket, so a request for a room he is not in is passed
    // over in silence.
    if (id.empty() || !EqualsIgnoringCase(id, event.data["lobby_id"].AsString())) return;
    const Room room = Room::WithId(world, id);
    SocketSpace& sockets = world.Sockets(socketSpace);
    // Joined before the table is sent, so changes after that snapshot reach him as events. The
    // stored id is used, not the client's spelling, because Tell addresses the room by it.
    sockets.Join(event.socket.id, id);
    sockets.ToSocket(event.socket.id, "join_room", room.Event("join_room", event.playerId));
    sockets.ToSocket(event.socket.id, "table_sync", room.Event("table_sync", event.playerId, {}, room.TableRecord()));
}

void StopListeningToRoom(World& world, const SocketEvent& event) {
    // Raised to upper case to match the name joined above. Just this socket stops hearing the
    // room; the player remains a member.
    world.Sockets(socketSpace).Leave(event.socket.id, ToUpper(event.data["lobby_id"].AsString()));
}

// A member whose client has died would keep his seat for ever.
void DismissUnlessBack(World& world, const Socket& socket) {
    constexpr double graceSeconds = 60;
    // A reconnection does not cancel the wait; what counts is whether he is there when it ends.
    // The player's number is copied, since the socket may be gone by then.
    world.After(graceSeconds, [playerId = socket.playerId](World& later) {
        // During a match he may have no socket here, so being in a game counts as being around.
        const bool isAround = later.Sockets(socketSpace).IsConnected(playerId) ||
                              later.Memory<game::GameDesk>().playing.contains(playerId);
        if (!isAround) Room::LeaveAnyRoom(later, playerId);
    });
}

const SocketRoutes roomSocket(socketSpace, {{"join_room", ListenToRoom}, {"leave_room", StopListeningToRoom}},
                              {.onDisconnect = DismissUnlessBack});
const ConfigurationServer roomSocketAddress("zezuvevi_server",
                                            [](World& world) { return world.Sockets(socketSpace).Address(); });

}  // namespace

}  // namespace dezaz::standin::hub
