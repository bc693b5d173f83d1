/*
 * Keeps the rules of a match room: who is in it, who sits at its table, who pays and when a match
 * begins and ends. Rooms live as JSON in the world's state; a Room is a working copy that writes
 * itself back, or takes its entry out, when it is destroyed. Lookups go through All, which first
 * settles lost matches and expired rooms. Changes alter the copy first and then send events, since
 * the records in those events are built from the copy. Money taken is kept in payments until
 * EndMatch clears it or Refund returns it.
 */
#include "rooms/standin/Room.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/reflect/Json.h"
#include "rooms/standin/SampleGuests.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/game/GameDesk.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin::hub {
namespace {

// The rooms whose match the game server knows. A restart forgets both.
struct RunningMatches {
    // An id goes in when StartMatch succeeds and comes out after the end of the match has been
    // handled. All takes a started match that is not in here for a lost one.
    std::set<std::string> roomIds;
};

StoredRoom Load(World& world, const std::string& id) {
    const JsonNode* stored = Room::All(world).Find(id);
    Require(stored != nullptr, 404, "room_not_found", "اتاق پیدا نشد.");
    return *FromJson<StoredRoom>(*stored);
}

// Tests the stored JSON, so no Room is built for a mere search. Changes in a Room that is still
// held are not visible here until it goes.
template <class Test>
std::string FirstRoomWhere(World& world, Test test) {
    for (const auto& [id, room] : Room::All(world).Members()) {
        if (test(room)) return id;
    }
    return {};
}

}  // namespace

Room::~Room() {
    // This write is what saves a change, and it also runs when a refusal unwinds the stack. With
    // two Rooms for one id, the one destroyed last would overwrite the other's changes.
    JsonNode& rooms = world.State("rooms");
    isRemoved_ ? void(rooms.Remove(id)) : void(rooms.Set(id, ToJson<StoredRoom>(*this)));
}

JsonNode& Room::All(World& world) {
    JsonNode& rooms = world.State("rooms");
    const DateTime now = world.Now();
    // Due rooms are copied out first, because each Room built below writes to the very list this
    // loop walks.
    std::vector<StoredRoom> due;
    for (const auto& [id, room] : rooms.Members()) {
        // A room that reads "playing" without a counted match has nothing running behind it, so it
        // goes by its expiration like an open one. A known running match keeps its room past the
        // expiration.
        const bool isPlaying = room["state"].AsString() == "playing" && room["matchCount"].AsInt() > 0;
        if (isPlaying ? !world.Memory<RunningMatches>().roomIds.contains(id)
                      : DateTime::Parse(room["expiration"].AsString()) <= now) {
            due.push_back(*FromJson<StoredRoom>(room));
        }
    }
    for (StoredRoom& stored : due) {
        Room room(world, std::move(stored));
        if (room.state == "playing" && room.matchCount > 0) {
            room.EndMatch(false);
        } else if (IsSamplePlayer(room.ownerId)) {
            // Rooms of sample players are renewed instead of removed, for 50 to 179 minutes,
            // spread by number so that they do not all fall due together. Number 5 gives 185 % 130
            // = 55, so 105 minutes.
            room.expiration = now + TimeSpan::FromMinutes(50 + room.number * 37 % 130);
        } else {
            room.Remove();
        }
    }
    return rooms;
}

StoredRoom Room::Blank(World& world, std::string name, int ownerId) {
    // The id is in upper case because WithId raises what it is given before the lookup. The owner
    // starts as a member without a seat.
    return {.number = world.NextId("room"),
            .id = "R-" + ToUpper(NewUuid().substr(0, 8)),
            .uuid = NewUuid(),
            .tableUuid = NewUuid(),
            .name = std::move(name),
            .linkCode = ReplaceAll(NewUuid(), "-", ""),
            .ownerId = ownerId,
            .members = {{ownerId}}};
}

std::string Room::IdOwnedBy(World& world, int playerId) {
    return FirstRoomWhere(world, [&](const JsonNode& room) { return room["ownerId"].AsInt() == playerId; });
}

std::string Room::IdJoinedBy(World& world, int playerId) {
    return FirstRoomWhere(world, [&](const JsonNode& room) {
        return std::ranges::any_of(room["members"].Items(),
                                   [&](const JsonNode& member) { return member["id"].AsInt() == playerId; });
    });
}

Room Room::WithId(World& world, const std::string& id) {
    // A Room can be neither copied nor moved, so it is built straight in the caller's place and
    // stored just once.
    return {world, Load(world, ToUpper(id))};
}

Room Room::OfMember(World& world, int playerId) {
    return WithId(world, IdJoinedBy(world, playerId));
}

Room Room::OfCaller(World& world, const Request& request) {
    // Checked as a plain StoredRoom, so a refused request does not write the room back.
    StoredRoom room = Load(world, IdJoinedBy(world, request.playerId));
    const std::string table = request.Parameter("table"), id = request.Parameter("room");
    Require(table.empty() || table == room.tableUuid, 404, "table_not_found", "میز پیدا نشد.");
    Require(id.empty() || EqualsIgnoringCase(id, room.id), 403, "permission_denied", "شما عضو این اتاق نیستید.");
    return {world, std::move(room)};
}

Room Room::OwnedByCaller(World& world, const Request& request) {
    // The Room made for this check is stored and gone at the end of the statement, before the next
    // one is built. That keeps to one Room per id at a time.
    Require(OfCaller(world, request).ownerId == request.playerId, 403, "permission_denied",
            "فقط صاحب اتاق این اجازه را دارد.");
    return OfCaller(world, request);
}

void Room::Later(World& world, double seconds, const std::string& id, std::function<void(Room&)> action) {
    // Captures the id and not a Room, which would be gone by the time the action runs. The room is
    // loaded afresh then, with whatever has changed since.
    world.After(seconds, [id, action](World& later) {
        try {
            Room room = WithId(later, id);
            action(room);
        } catch (const Refused&) {
            // The room has gone or changed meanwhile, and nobody waits for an answer.
        }
    });
}

void Room::LeaveAnyRoom(World& world, int playerId) {
    // This ends his membership but not his ownership: a room he owns still names him as its owner.
    if (!IdJoinedBy(world, playerId).empty()) OfMember(world, playerId).Dismiss(playerId);
}

Member& Room::MemberOf(int playerId) {
    Require(Find(playerId) != nullptr, 404, "invalid_participant_id", "این بازیکن در اتاق نیست.");
    // The reference points into members, so do not use it after Admit or Dismiss has changed that
    // list.
    return *Find(playerId);
}

void Room::Admit(int playerId) {
    if (Find(playerId)) return;
    members.push_back({playerId});
    // Being in answers both an invitation and a request to enter, so neither may stay open.
    DropPetitions(Petition::Kind::Invitation, playerId);
    DropPetitions(Petition::Kind::Entry, playerId);
    Tell(Event("member_joined", playerId, MemberRecord(playerId)));
    TellEverybody("room_updated");
    SampleGuests::OnArrival(*this, playerId);
}

void Room::Dismiss(int playerId, std::string_view reason) {
    const bool wasAtTable = IsAtTable(MemberOf(playerId));
    // Taken before he is erased, because the role in it is worked out from members; afterwards a
    // seated player would read as a spectator.
    const JsonNode record = MemberRecord(playerId);
    if (!reason.empty()) Tell(Event(reason, ownerId, {{"uuid", record["player"]["uuid"]}, {"id", playerId}}));
    // A ban is told by its own event alone; other reasons are followed by member_left. Both go out
    // before his sockets are taken from the room.
    if (reason != "member_banned") Tell(Event("member_left", playerId, record));
    world.Sockets(socketSpace).RemovePlayer(playerId, id);

    std::erase_if(members, [&](const Member& member) { return member.id == playerId; });
    std::erase_if(petitions, [&](const Petition& petition) { return petition.about == playerId; });
    if (gameMasterId == playerId) gameMasterId = 0;
    // While a match is on, the payments are left for EndMatch to settle. Before that, the table
    // loses its payer and must be shown as unpaid, even if he had no seat.
    const bool takesMoneyBack = payerId == playerId && state != "playing";
    if (takesMoneyBack) Refund();
    wasAtTable || takesMoneyBack ? TellTableChanged() : TellEverybody("room_updated");
}

void Room::PassTo(int playerId) {
    // Called for its 404 alone: ownership may pass only to a member.
    MemberOf(playerId);
    const int former = std::exchange(ownerId, playerId);
    Tell(Event("owner_changed", former, MemberRecord(playerId)));
    TellTableChanged();
}

void Room::Remove() {
    if (state != "playing") Refund();
    // Only marks the room; the destructor takes out the entry, so the events below can still be
    // built from it.
    isRemoved_ = true;
    SocketSpace& sockets = world.Sockets(socketSpace);
    sockets.ToAll("room_removed", Event("room_removed", ownerId));
    for (const Member& member : members) sockets.RemovePlayer(member.id, id);
}

void Room::Seat(int playerId) {
    Member& member = MemberOf(playerId);
    if (IsAtTable(member)) return;
    Require(SeatedCount() < seatCount, 406, "table_full", "ظرفیت میز تکمیل است.");
    member.isSeated = true;
    Tell(Event("room_table_member_granted_seat", ownerId, MemberRecord(playerId)));
    TellTableChanged();
    SampleGuests::OnSeated(*this, playerId);
}

void Room::Unseat(int playerId, std::string_view event) {
    Member& member = MemberOf(playerId);
    if (!IsAtTable(member)) return;
    // Resets the whole entry, so his readiness goes with the seat.
    member = {playerId};
    if (gameMasterId == playerId) gameMasterId = 0;
    Tell(Event(event, ownerId, MemberRecord(playerId)));
    TellTableChanged();
}

void Room::SetReady(int playerId, bool isReady) {
    Member& member = MemberOf(playerId);
    Require(IsAtTable(member), 406, "not_at_table", "شما پشت میز نیستید.");
    // He can pay if somebody has paid for all, if he is a sample player, or if he holds his own
    // fee. Nothing is taken yet; StartMatch does that, and checks the balance again.
    const bool canPay =
        payerId != 0 || IsSamplePlayer(playerId) || world.holdings.Amount(playerId, "coin") >= FeeOf(playerId);
    Require(!isReady || canPay, 402, "insufficient_balance", "سکه کافی ندارید.");
    member.isReady = isReady;
    Tell(Event(isReady ? "room_table_member_ready" : "room_table_member_not_ready", playerId));
    TellTableChanged();
    SampleGuests::OnReadyChanged(*this);
}

// His price changes, so he must agree to it again.
void Room::PromoteToGameMaster(int playerId) {
    Require(gameMasterId == 0, 409, "god_exists", "این میز ناظر دارد.");
    // Clears his seat and readiness: a game master is at the table without being seated.
    MemberOf(playerId) = {playerId};
    gameMasterId = playerId;
    // There is one such place, so everybody's petitions for it lapse, not just his.
    std::erase_if(petitions, [](const Petition& petition) { return petition.kind == Petition::Kind::GameMaster; });
    DropPetitions(Petition::Kind::Seat, playerId);
    Tell(Event("god_added", ownerId, PlayerRecord(world, playerId)));
    TellTableChanged();
    SampleGuests::OnSeated(*this, playerId);
}

void Room::DemoteGameMaster() {
    Require(gameMasterId != 0, 404, "god_not_found", "این میز ناظر ندارد.");
    // He needs a free seat to return to. Checked before the exchange, so a refusal leaves him in
    // his place.
    Require(SeatedCount() < seatCount, 406, "table_full", "ظرفیت میز تکمیل است.");
    const int playerId = std::exchange(gameMasterId, 0);
    MemberOf(playerId) = {playerId, true};
    Tell(Event("god_demoted", ownerId, PlayerRecord(world, playerId)));
    TellTableChanged();
    SampleGuests::OnSeated(*this, playerId);
}

int Room::PriceForAll() const {
    // Counts every seat, taken or not, so the price does not depend on who sits down later.
    return Discounted(seatCount * seatFee + (gameMasterId != 0 ? gameMasterFee : 0));
}

void Room::PayForAll(int playerId) {
    Require(world.holdings.Spend(playerId, {{"coin", PriceForAll()}}), 402, "insufficient_balance", "سکه کافی ندارید.");
    payerId = playerId;
    // One entry for the whole sum, so Refund returns it to the payer and not to the players.
    payments = {{playerId, PriceForAll()}};
    Tell(Event("room_table_paid", playerId));
    TellTableChanged();
}

void Room::StartMatch() {
    Require(state != "playing", 409, "already_playing", "بازی این اتاق در جریان است.");
    game::MatchOrder order{
        .matchId = NewUuid(), .typeId = gameMasterId != 0 ? 8 : 7, .gameMasterId = gameMasterId, .roomId = id};
    JsonNode uuids = JsonNode::Array();
    std::vector<Payment> fees;
    for (const Member& member : members) {
        // Spectators are passed over. The game master is at the table and must be ready too, but
        // is not among the order's playerIds.
        if (!IsAtTable(member)) continue;
        Require(member.isReady, 400, "players_not_ready",
                "همه‌ی بازیکنان میز آماده نیستند.");
        Require(!world.Memory<game::GameDesk>().playing.contains(member.id), 409, "player_in_match",
                "یکی از بازیکنان هنوز در بازی دیگری است.");
        if (member.isSeated) order.playerIds.push_back(member.id);
        if (payerId == 0 && !IsSamplePlayer(member.id)) fees.push_back({member.id, FeeOf(member.id)});
        uuids.Add(world.players.Get(member.id)["uuid"]);
    }
    Require(uuids.Size() >= fewestPlayers, 400, "not_enough_players", "تعداد بازیکنان آماده کافی نیست.");
    // Every balance is checked before any coin is taken, so one player's shortage leaves the
    // others uncharged.
    for (const auto& [playerId, coins] : fees) {
        Require(world.holdings.Amount(playerId, "coin") >= coins, 402, "insufficient_balance",
                "یکی از بازیکنان سکه کافی ندارد.");
    }
    for (const Payment& fee : fees) {
        if (world.holdings.Spend(fee.playerId, {{"coin", fee.coins}})) payments.push_back(fee);
    }

    state = "playing";
    ++matchCount;
    // Must be known before the next call of All, which would otherwise end this match as lost and
    // refund it.
    world.Memory<RunningMatches>().roomIds.insert(id);
    for (const char* name : {"match_made", "match_made_broadcast"}) {
        JsonNode event = Event(name, ownerId);
        event.Set("match_uuid", order.matchId);
        event.Set("players", uuids);
        Tell(event);
    }
    TellEverybody("room_updated");
    // The id is copied because this Room is long gone when the match ends. It is erased last: were
    // it erased first, All would find a playing room without a match and refund even one that was
    // played.
    order.onEnd = [id = id](World& later, bool wasPlayed) {
        if (All(later).Contains(id)) WithId(later, id).EndMatch(wasPlayed);
        later.Memory<RunningMatches>().roomIds.erase(id);
    };
    // The lobbies must hear of the match before the game server calls their players away.
    world.After(0.5, [order](World& later) { later.Memory<game::GameDesk>().orders.push_back(order); });
}

void Room::EndMatch(bool wasPlayed) {
    // A played match has used up the fees. With the list empty, Refund returns nothing but still
    // clears payerId, so the next match must be paid for anew.
    if (wasPlayed) payments.clear();
    Refund();
    state = "open";
    for (Member& member : members) member.isReady = false;
    TellTableChanged();
    for (const Member& member : members) SampleGuests::OnSeated(*this, member.id);
}

void Room::Refund() {
    // The exchange empties the list before anything is granted, so a second call returns nothing
    // twice.
    for (const auto& [playerId, coins] : std::exchange(payments, {})) world.holdings.Grant(playerId, {{"coin", coins}});
    payerId = 0;
}

Petition Room::Ask(Petition::Kind kind, int from, int about) {
    // Leaves one petition of a kind about a player. A repeated one gets a new uuid and id, and the
    // old ones no longer find anything.
    DropPetitions(kind, about);
    return petitions.emplace_back(Petition{kind, world.NextId("room_petition"), NewUuid(), from, about, world.Now()});
}

bool Room::IsAsked(Petition::Kind kind, int about) const {
    return std::ranges::any_of(petitions,
                               [&](const Petition& each) { return each.kind == kind && each.about == about; });
}

Petition Room::PetitionWith(Petition::Kind kind, const std::string& key) const {
    const auto found = std::find_if(petitions.begin(), petitions.end(), [&](const Petition& each) {
        return each.kind == kind && (each.uuid == key || ToText(each.id) == key);
    });
    Require(found != petitions.end(), 404, "request_not_found", "این درخواست دیگر وجود ندارد.");
    // A copy, so the caller may drop the petition and still use what it said.
    return *found;
}

Petition Room::AskForSeat(int playerId) {
    const Petition petition = Ask(Petition::Kind::Seat, playerId, playerId);
    JsonNode event = Event("submit_table_join_request", playerId, {}, {{"request_uuid", petition.uuid}});
    // Replaces the uuid that Event puts there; this event names the player by velkor_id. It goes
    // to the owner and not to the room.
    event.Set("initiator", world.players.Get(playerId)["velkor_id"]);
    TellPlayer(ownerId, event);
    SampleGuests::OnSeatRequest(*this, playerId);
    return petition;
}

void Room::DropPetitions(Petition::Kind kind, int about) {
    std::erase_if(petitions, [&](const Petition& each) { return each.kind == kind && each.about == about; });
}

}  // namespace dezaz::standin::hub
