// Seats, readiness, the fee, gestures and the game master.
#include "match/items/standin/MatchItemRoutes.h"
#include "rooms/standin/Room.h"
#include "rooms/standin/SampleGuests.h"
#include "standin/holdings/Currencies.h"

namespace dezaz::standin::hub {
namespace {

using Kind = Petition::Kind;

// Checks the type before AsInt, so a missing or non-integer id ends in a 400 rather than in a
// lookup of some converted value. Whether the player is in the room is not checked here.
int ParticipantOf(const Request& request) {
    Require(request.body["participant_id"].IsInteger(), 400, "participant_id_required", "بازیکن مشخص نشده است.");
    return request.body["participant_id"].AsInt();
}

// The requester is the one who made the petition and the requestee the one it would seat or
// promote. For a game master invitation these are the owner and the invited member.
JsonNode PetitionRecord(const Room& room, const Petition& petition) {
    return {{"id", petition.id},
            {"uuid", petition.uuid},
            {"created_time", petition.madeAt.ToIso()},
            {"requester", room.MemberRecord(petition.from)},
            {"requestee", room.MemberRecord(petition.about)}};
}

// Serves both the "me" route and the sync route. The room is found through the caller, and the
// handler itself does not read {table}.
Reply ReadTable(World& world, const Request& request) {
    return Room::OfCaller(world, request).TableRecord();
}

Reply ReadTableConfiguration(World&, const Request&) {
    return JsonNode{
        {"id", 1}, {"name", "Simple"}, {"slug", "simple"}, {"min_player", fewestPlayers}, {"max_player", seatCount}};
}

// Only seated members count, and the game master needs no seat: with 9 seated and a game master
// there is still room for one, with 10 seated the answer is 406. Nothing is reserved, so the table
// can fill up before the player asks.
Reply CanJoinTable(World& world, const Request& request) {
    Require(Room::OfCaller(world, request).SeatedCount() < seatCount, 406, "table_full", "ظرفیت میز تکمیل است.");
    return Done("OK");
}

Reply AskForSeat(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    // IsAtTable is also true for the game master, so he gets this 409 as well and cannot ask for a
    // seat while he runs the game.
    Require(!room.IsAtTable(room.MemberOf(request.playerId)), 409, "already_at_table",
            "شما هم‌اکنون پشت میز هستید.");
    // Keeps a player to one open seat request at a time through this route.
    Require(!room.IsAsked(Kind::Seat, request.playerId), 409, "already_requested", "درخواست شما قبلا ثبت شده است.");
    return {201, PetitionRecord(room, room.AskForSeat(request.playerId)).Dump()};
}

Reply WithdrawSeatRequest(World& world, const Request& request) {
    Room::OfCaller(world, request).DropPetitions(Kind::Seat, request.playerId);
    return NoContent();
}

// Seat requests are listed for the room's owner only, while game master invitations can be read by
// whoever is in the room. The filter below then narrows them: the owner gets all of them, player 7
// only those that are about player 7.
template <Kind kind>
Reply ListPetitions(World& world, const Request& request) {
    const Room room = kind == Kind::Seat ? Room::OwnedByCaller(world, request) : Room::OfCaller(world, request);
    std::vector<JsonNode> records;
    for (const Petition& petition : room.petitions) {
        const bool isHis = room.ownerId == request.playerId || petition.about == request.playerId;
        if (petition.kind == kind && isHis) records.push_back(PetitionRecord(room, petition));
    }
    return PageOf(world, request, records);
}

Reply AcceptSeatRequest(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    // The id is copied out first, so it stays valid after DropPetitions has removed the petition
    // it came from. The petition goes only after Seat has returned; if Seat throws, that line is
    // not reached.
    const int playerId = room.PetitionWith(Kind::Seat, request.Parameter("request")).about;
    room.Seat(playerId);
    room.DropPetitions(Kind::Seat, playerId);
    return {201, Done("درخواست تایید شد.").Dump()};
}

Reply RejectSeatRequest(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    const int playerId = room.PetitionWith(Kind::Seat, request.Parameter("request")).about;
    room.DropPetitions(Kind::Seat, playerId);
    // The event names the owner as the one who acts and carries the uuid of the refused player,
    // which is looked up from the copied id because the petition is already gone.
    room.Tell(room.Event("room_table_request_reject", request.playerId, world.players.Get(playerId)["uuid"]));
    return Done("درخواست رد شد.");
}

Reply ForceSeat(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    room.Seat(ParticipantOf(request));
    // The owner can seat a player who never asked. If he did ask, his request is settled by this
    // and must not stay in the owner's list.
    room.DropPetitions(Kind::Seat, ParticipantOf(request));
    return room.TableRecord();
}

Reply KickFromTable(World& world, const Request& request) {
    // Being kicked and leaving both end in Unseat; the event name passed along is what tells the
    // two apart.
    Room::OwnedByCaller(world, request).Unseat(ParticipantOf(request), "room_table_player_kicked");
    return NoContent();
}

Reply LeaveTable(World& world, const Request& request) {
    Room::OfCaller(world, request).Unseat(request.playerId, "room_table_member_revoked_seat");
    return Done("Left table");
}

// One body for the ready and not-ready routes; the route table picks the value through the
// template argument.
template <bool isReady>
Reply MarkReady(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    room.SetReady(request.playerId, isReady);
    return room.TableRecord();
}

Reply CanPayForAll(World& world, const Request& request) {
    const Room room = Room::OfCaller(world, request);
    // A payment for all counts for the whole table, so 208 is given no matter which member has
    // paid.
    if (room.payerId != 0) return {208, Done("Already paid.").Dump()};
    // Looks at the balance without taking or holding coins, so a yes here does not promise that a
    // later PayForAll succeeds.
    Require(world.holdings.Amount(request.playerId, "coin") >= room.PriceForAll(), 402, "insufficient_balance",
            "سکه کافی ندارید.");
    return Done("OK");
}

Reply PayForAll(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    // A repeated call, or one during a match, gets the current table with a 208 and does not reach
    // the payment. That way a second tap cannot charge again.
    if (room.payerId != 0 || room.state == "playing") return {208, room.TableRecord().Dump()};
    room.PayForAll(request.playerId);
    return room.TableRecord();
}

Reply StartMatch(World& world, const Request& request) {
    Room::OwnedByCaller(world, request).StartMatch();
    return Done("بازی شروع شد.");
}

// Shared entry check for reactions, emotes and stickers: the sender must be seated or be the game
// master. A member who only stands in the lobby gets 406.
Room RoomOfSender(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    Require(room.IsAtTable(room.MemberOf(request.playerId)), 406, "not_at_table", "شما پشت میز نیستید.");
    return {world, room};
}

Reply SendReaction(World& world, const Request& request) {
    const Room room = RoomOfSender(world, request);
    const JsonNode& reaction = request.body["reaction"];
    // The value is passed on to the room as it came, so anything but these two words is stopped
    // here.
    Require(reaction == "like" || reaction == "dislike", 400, "invalid_reaction", "این واکنش وجود ندارد.");
    room.Tell(room.Event("room_table_reaction_sent", request.playerId, {}, {{"reaction", reaction}}));
    return room.TableRecord();
}

Reply SendEmote(World& world, const Request& request) {
    Room room = RoomOfSender(world, request);
    // Looked up before the charge, so that a failure over the target costs the sender nothing.
    const int targetId = room.MemberOf(request.body["target_player_id"].AsInt()).id;
    const std::string& emote = request.body["item_id"].AsString();
    // The charge comes before the event: if it fails, the answer is 402 and the room hears of no
    // emote.
    Require(ChargeForEmote(world, request.playerId, emote), 402, "insufficient_balance", "موجودی شما کافی نیست.");
    room.Tell(
        room.Event("room_table_emote_sent", request.playerId, world.players.Get(targetId)["uuid"], {{"emote", emote}}));
    return room.TableRecord();
}

Reply SendSticker(World& world, const Request& request) {
    const Room room = RoomOfSender(world, request);
    const Currency* sticker = FindCurrency(request.body["item_id"].AsString());
    // An unknown item_id gives a null pointer, which must be tested before kind is read.
    // Currencies of other kinds are refused with the same error.
    Require(sticker && sticker->kind == CurrencyKind::Sticker, 400, "item_is_not_sticker", "این استیکر وجود ندارد.");
    // Owning one is enough. The amount is not lowered here, so a sticker can be sent again and
    // again, unlike an emote, which is charged each time.
    Require(world.holdings.Amount(request.playerId, sticker->name) > 0, 403, "sticker_not_owned",
            "این استیکر را ندارید.");
    room.Tell(room.Event("room_table_sticker_sent", request.playerId, {}, {{"sticker", sticker->name}}));
    return room.TableRecord();
}

// The acting player in the event is the one who sent the invitation, even when it reports that the
// invited player has denied it. The uuid lets a client match the event to the petition.
JsonNode GameMasterEvent(const Room& room, std::string_view name, const Petition& petition) {
    return room.Event(name, petition.from, PlayerRecord(room.world, petition.about), {{"request_uuid", petition.uuid}});
}

Reply InviteGameMaster(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    // An id of 0 stands for no game master. The present one has to be demoted before another can
    // be invited.
    Require(room.gameMasterId == 0, 409, "god_exists", "این میز ناظر دارد.");
    const Petition petition = room.Ask(Kind::GameMaster, request.playerId, room.MemberOf(ParticipantOf(request)).id);
    room.Tell(GameMasterEvent(room, "god_request_sent", petition));
    // If the invited player is a sample player, he accepts by himself 1.5 seconds later, provided
    // that the invitation is still open.
    SampleGuests::OnInvitedAsGameMaster(room, petition.about);
    return {201, PetitionRecord(room, petition).Dump()};
}

// Makes sure that only the invited player can answer an invitation; another member who knows its
// id gets 403. The petition is returned by value, so it outlives the stored one.
Petition InvitationOfCaller(Room& room, const Request& request) {
    const Petition petition = room.PetitionWith(Kind::GameMaster, request.Parameter("request"));
    Require(petition.about == request.playerId, 403, "permission_denied", "این دعوت برای شما نیست.");
    return petition;
}

Reply AcceptGameMaster(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    room.PromoteToGameMaster(InvitationOfCaller(room, request).about);
    return room.TableRecord();
}

Reply DenyGameMaster(World& world, const Request& request) {
    Room room = Room::OfCaller(world, request);
    // The event must be built before the petition is dropped, since InvitationOfCaller still has
    // to find it and its uuid goes into the event.
    room.Tell(GameMasterEvent(room, "god_request_denied", InvitationOfCaller(room, request)));
    room.DropPetitions(Kind::GameMaster, request.playerId);
    return NoContent();
}

Reply CancelGameMaster(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    // Petitions are dropped by kind and player, not by id, so the one in the path serves only to
    // find out whom the invitation is about.
    room.DropPetitions(Kind::GameMaster, room.PetitionWith(Kind::GameMaster, request.Parameter("request")).about);
    return NoContent();
}

Reply DemoteGameMaster(World& world, const Request& request) {
    Room room = Room::OwnedByCaller(world, request);
    room.DemoteGameMaster();
    return room.TableRecord();
}

// The name in {request} must match the one that the handlers pass to request.Parameter. Seat
// requests and invitations have separate paths, but share ListPetitions, with the kind as its
// template argument.
const Routes tableRoutes{
    {"GET /api/match_hub/room/me/table/", Access::Player, ReadTable},
    {"GET /api/match_hub/room/table/config/", Access::Player, ReadTableConfiguration},
    {"GET /api/match_hub/room/table/{table}/sync", Access::Player, ReadTable},
    {"GET /api/match_hub/room/table/{table}/can-join/", Access::Player, CanJoinTable},
    {"POST /api/match_hub/room/table/{table}/join-request/", Access::Player, AskForSeat},
    {"POST /api/match_hub/room/table/{table}/remove-join-request/", Access::Player, WithdrawSeatRequest},
    {"GET /api/match_hub/room/table/request/", Access::Player, ListPetitions<Kind::Seat>},
    {"POST /api/match_hub/room/table/request/{request}/accept/", Access::Player, AcceptSeatRequest},
    {"POST /api/match_hub/room/table/request/{request}/reject/", Access::Player, RejectSeatRequest},
    {"POST /api/match_hub/room/table/{table}/force-join/", Access::Player, ForceSeat},
    {"POST /api/match_hub/room/table/{table}/kick-from-table/", Access::Player, KickFromTable},
    {"POST /api/match_hub/room/table/{table}/leave/", Access::Player, LeaveTable},
    {"POST /api/match_hub/room/table/{table}/ready/", Access::Player, MarkReady<true>},
    {"POST /api/match_hub/room/table/{table}/not-ready/", Access::Player, MarkReady<false>},
    {"GET /api/match_hub/room/table/{table}/can-pay-for-all/", Access::Player, CanPayForAll},
    {"POST /api/match_hub/room/table/{table}/pay-for-all/", Access::Player, PayForAll},
    {"POST /api/match_hub/room/table/{table}/owner-start/", Access::Player, StartMatch},
    {"POST /api/match_hub/room/table/{table}/send-reaction/", Access::Player, SendReaction},
    {"POST /api/match_hub/room/table/{table}/send-emote/", Access::Player, SendEmote},
    {"POST /api/match_hub/room/table/{table}/send-sticker/", Access::Player, SendSticker},
    {"POST /api/match_hub/room/table/{table}/send-godhood-request/", Access::Player, InviteGameMaster},
    {"POST /api/match_hub/room/table/{table}/demote-god/", Access::Player, DemoteGameMaster},
    {"GET /api/match_hub/room/table/godhood-request/", Access::Player, ListPetitions<Kind::GameMaster>},
    {"POST /api/match_hub/room/table/godhood-request/{request}/accept/", Access::Player, AcceptGameMaster},
    {"POST /api/match_hub/room/table/godhood-request/{request}/deny/", Access::Player, DenyGameMaster},
    {"POST /api/match_hub/room/table/godhood-request/{request}/cancel/", Access::Player, CancelGameMaster},
};

}  // namespace

}  // namespace dezaz::standin::hub
