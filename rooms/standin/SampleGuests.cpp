/*
 * Fills the match hub with made-up rooms and plays the part of the sample players in them.
 * AddSampleRoom turns a table row into a room, both for the seed and for the samples route. The
 * handlers of events do not act at once: they hand a callback to Room::Later together with the
 * room's id, so none of them holds a Room across the wait. The room may have changed by the time a
 * callback runs, so several of them check its state again before they act.
 */
#include "rooms/standin/SampleGuests.h"
#include "engine/base/Strings.h"

#include <algorithm>

#include "rooms/standin/Room.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin::hub {
namespace {

struct SampleRoom {
    const char* name;
    // seated must not exceed members, since AddSampleRoom uses the seat number as an index into
    // members. A row marked G needs at least one member more than it seats, so that its game
    // master is not one of the seated.
    int members, seated;
    // V for VIP, P for private, G with a game master.
    std::string_view marks = "";
    const char* state = "open";
};

constexpr SampleRoom sampleRooms[] = {
    {"شب‌نشینی", 6, 5},
    {"کافه‌ی شهر", 9, 8, "VG", "ready"},
    {"رفقای قدیمی", 4, 4, "P"},
    {"تازه‌کارها", 3, 2},
    {"حرفه‌ای‌ها", 12, 9, "V"},
    {"دورهمی جمعه", 7, 6, "G"},
    {"خانواده‌ی ما", 5, 5, "P"},
    {"میز داغ", 10, 10, "", "playing"},
    {"کارآگاهان", 8, 7, "", "ready"},
    {"بچه‌های کوچه", 2, 1},
    {"باشگاه شب", 6, 6, "VP"},
    {"همه هستند", memberLimit, 10},
    {"شهر خاموش", 1, 1, "", "closed"},
    {"نبرد بزرگ", 12, 10, "G", "playing"},
    {"چای و بازی", 5, 3},
    {"قلعه‌ی طلایی", 7, 5, "V"},
    {"هم‌کلاسی‌ها", 8, 8, "P"},
    {"بازمانده‌ی شب", 4, 3},
    {"Night Owls", 6, 4},
    {"دادگاه شهر", 10, 8, "G", "ready"},
    {"فقط خودی‌ها", 3, 3, "P"},
    {"سکوت ممنوع", 5, 4},
    {"تالار ویژه", 4, 4, "V"},
    {"شهروند ساده", 2, 2},
    {"یک دست دیگر", 7, 7},
};

// Gives the same answer for the same room and members: room number 3 starts at index 39 and tries
// 46, 53 and so on until that player is not in the room. It adds nobody, so the caller must add
// the id before asking for another.
int FreeSamplePlayer(StoredRoom& room) {
    int index = room.number * 13;
    while (room.Find(SamplePlayerId(index))) index += 7;
    return SamplePlayerId(index);
}

// Its time is over, which for a sample room means that it gets a new one.
void AddSampleRoom(World& world, int index) {
    // Larger indexes start the table over: with 25 rows, index 27 takes the third row again, but
    // its owner comes from index 108.
    const SampleRoom& sample = sampleRooms[index % std::size(sampleRooms)];
    Room room(world, Room::Blank(world, sample.name, SamplePlayerId(index * 4)));
    room.state = sample.state;
    room.isVip = Contains(sample.marks, "V");
    room.isPrivate = Contains(sample.marks, "P");
    room.password = room.isPrivate ? "1234" : "";
    room.admitsByLink = true;
    while (std::ssize(room.members) < sample.members) room.members.push_back({FreeSamplePlayer(room)});
    for (int seat = 0; seat < sample.seated; ++seat) room.members[seat] = {room.members[seat].id, true, true};
    // The last member is still without a seat here: the second row has 9 members and seats the
    // first 8, so the ninth becomes game master.
    if (Contains(sample.marks, "G")) {
        room.gameMasterId = room.members.back().id;
        room.members.back().isReady = true;
    }
}

void SeedRooms(World& world) {
    for (int index = 0; index < std::ssize(sampleRooms); ++index) AddSampleRoom(world, index);
}

// For scripts: {"rooms": 2000} fills the list; {"room_id": ID, "guests": 8} sends ready guests to that table.
Reply AddSamples(World& world, const Request& request) {
    // Answers 404 before anything is added when the world has no samples.
    Require(world.HasSamples(), 404);
    const int count = std::clamp(request.body["rooms"].AsInt(), 0, 5000);
    for (int index = 0; index < count; ++index) AddSampleRoom(world, index);
    for (int guests = request.body["guests"].AsInt(); guests > 0; --guests) {
        Room room = Room::WithId(world, request.body["room_id"].AsString());
        const int guest = SampleGuests::Add(room);
        room.Seat(guest);
        room.SetReady(guest, true);
    }
    return {};
}

const SampleContent sampleRoomContent("rooms", {.seed = SeedRooms});
const Routes sampleRoutes{{"POST /api/match_hub/samples/", Access::Open, AddSamples}};

// The game master counts as being at the table, so he must be ready too. An empty table gives
// false, because no real player is found at it.
bool IsReadyForSampleOwner(const Room& room) {
    bool hasRealPlayer = false;
    for (const Member& member : room.members) {
        if (room.IsAtTable(member) && !member.isReady) return false;
        hasRealPlayer |= room.IsAtTable(member) && !IsSamplePlayer(member.id);
    }
    return hasRealPlayer && IsSamplePlayer(room.ownerId);
}

}  // namespace

int SampleGuests::Add(Room& room) {
    Require(room.members.size() < memberLimit, 406, "room_full");
    const int guest = FreeSamplePlayer(room);
    room.Admit(guest);
    return guest;
}

void SampleGuests::OnCreated(Room& room) {
    constexpr int guestCount = 8;
    constexpr double secondsBetweenGuests = 5;
    if (!room.world.HasSamples() || room.isPrivate) return;
    for (int guest = 1; guest <= guestCount; ++guest) {
        // The guests come after 5, 10 and so on up to 40 seconds.
        Room::Later(room.world, guest * secondsBetweenGuests, room.id, [](Room& later) {
            if (later.isPrivate || later.state == "playing") return;
            const int playerId = Add(later);
            if (!later.isVip) later.AskForSeat(playerId);
        });
    }
}

void SampleGuests::OnArrival(Room& room, int playerId) {
    if (room.isVip) OnSeatRequest(room, playerId);
}

void SampleGuests::OnSeatRequest(Room& room, int playerId) {
    if (!IsSamplePlayer(room.ownerId)) return;
    Room::Later(room.world, 1, room.id, [playerId](Room& later) {
        later.DropPetitions(Petition::Kind::Seat, playerId);
        later.Seat(playerId);
    });
}

void SampleGuests::OnSeated(Room& room, int playerId) {
    if (IsSamplePlayer(playerId))
        Room::Later(room.world, 2, room.id, [playerId](Room& later) { later.SetReady(playerId, true); });
}

void SampleGuests::OnInvitedAsGameMaster(Room& room, int playerId) {
    if (!IsSamplePlayer(playerId)) return;
    Room::Later(room.world, 1.5, room.id, [playerId](Room& later) {
        // The owner may have cancelled the invitation during the wait.
        if (later.IsAsked(Petition::Kind::GameMaster, playerId)) later.PromoteToGameMaster(playerId);
    });
}

void SampleGuests::OnReadyChanged(Room& room) {
    if (!IsReadyForSampleOwner(room)) return;
    Room::Later(room.world, 4, room.id, [](Room& later) {
        if (IsReadyForSampleOwner(later)) later.StartMatch();
    });
}

}  // namespace dezaz::standin::hub
