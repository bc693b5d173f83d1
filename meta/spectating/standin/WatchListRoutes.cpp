#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/MatchBooks.h"
#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {
namespace {

// The number of the list becomes part of a sample's id: Groups gives "sample-1-0", "sample-1-1"
// and so on. WatchListTest relies on such an id.
enum class WatchList { Random, Groups };
enum class WatchOrder { ByCups, ByStart };

// The keys of "seats" are player ids written as text, so each must parse as a number. The cups are
// summed from the profiles while these are added.
JsonNode RunningMatch(World& world, const std::string& id, const JsonNode& match) {
    JsonNode players = JsonNode::Array();
    int cups = 0;
    for (const auto& [player, seat] : match["seats"].Members())
        cups += players.Add(world.players.PublicProfile(*ParseInt(player)))["cup"].AsInt();
    JsonNode row{{"uuid", id},
                 {"start_time", DateTime::Parse(match["start_time"].AsString())->ToUnixSeconds()},
                 {"spectators", match["spectators"]},
                 {"total_cups", cups},
                 {"players", players}};
    // A group number other than 0 makes it a group's match, with an owner instead of a god.
    // "group" is left out when the book has no record of that group.
    if (const int group = match["lobby"]["group"].AsInt()) {
        row.Set("owner", world.players.PublicProfile(match["lobby"]["owner"].AsInt()));
        const JsonNode& record = GroupBook(world).All()[ToText(group)];
        if (record.IsObject()) row.Set("group", WireGroup(world, record, 0));
    } else {
        // The key is present even without a game master; its value is then null.
        row.Set("god", match.Contains("god") ? world.players.PublicProfile(match["god"].AsInt()) : JsonNode());
        row.Set("age_range", 2);
    }
    return row;
}

// What counts is that "spectators" is present, not its value: a match noted with 0 is listed, and
// one without the note is passed over.
std::vector<JsonNode> RunningMatches(World& world, WatchList list) {
    const MatchBooks books(world);
    std::vector<JsonNode> rows;
    for (const std::string& id : books.OpenIds()) {
        const JsonNode& match = books.Find(id);
        const bool isOfGroup = match["lobby"]["group"].AsInt() != 0;
        if (match.Contains("spectators") && isOfGroup == (list == WatchList::Groups))
            rows.push_back(RunningMatch(world, id, match));
    }
    return rows;
}

// So that somebody who is alone has a real match to watch. It is listed at once, and runs before he can have chosen it.
void StageMatchOfAgents(World& world) {
    constexpr int withGameMaster = 2;
    HostedMatch::Plan plan{.phase = HostedMatch::Phase::Gathering,
                           .size = classicTableSize + 1,
                           .matchType = withGameMaster,
                           .uuid = NewUuid()};
    // Each staged match takes its own block of sample players. With a size of 11, id 3 would take
    // 33 to 43 and id 4 would start at 44.
    const int first = world.NextId("staged_match") * plan.size;
    std::vector<MatchBooks::Seat> seats;
    // The last seat belongs to the game master. He is invited and played by an agent like
    // everybody else.
    for (int seat = 0; seat < plan.size; ++seat) {
        seats.push_back({SamplePlayerId(first + seat), seat == classicTableSize});
        const std::string uuid = world.players.Get(seats.back().playerId)["uuid"].AsString();
        if (seats.back().isGameMaster) plan.gameMasterUuid = uuid;
        plan.invitedUuids.insert(uuid);
        plan.agentUuids.insert(uuid);
    }
    MatchBooks books(world);
    books.Open(plan.uuid, plan.matchType, seats);
    // Without this note RunningMatches would not list the match, and the next request would stage
    // another one.
    books.Note(plan.uuid, "spectators", 0);
    // The plan is captured by value because the errand can outlive this call.
    world.Memory<RealtimeErrands>().Post([plan](RealtimeService& service) { service.HostAgents(plan); });
}

// It only fills the list: whoever asks to watch it hears that it has ended.
JsonNode SampleMatch(World& world, WatchList list, int index) {
    // All values follow from the index, so a sample looks the same on each request. Index 3
    // started 3 + 33 = 36 minutes ago and has 15 spectators.
    constexpr const char* groupNames[] = {"شب‌نشین‌ها", "کارآگاهان شهر", "رفقای قدیمی", "دورهمی پنجشنبه",
                                          "گرگ‌های خاکستری"};
    const auto profile = [&](int seat) { return world.players.PublicProfile(SamplePlayerId(index * 7 + seat)); };
    JsonNode players = JsonNode::Array();
    // Seat 0 is kept for the owner or the god, so players start at 1. Index 2 has just two of
    // them, to show a row that isn't full.
    for (int seat = 1; seat <= (index == 2 ? 2 : classicTableSize); ++seat) players.Add(profile(seat));
    JsonNode row{{"uuid", Format("sample-{}-{}", static_cast<int>(list), index)},
                 {"start_time", world.Now().ToUnixSeconds() - (3 + index * 11 % 40) * 60},
                 {"spectators", index * 5 % 17},
                 {"players", players}};
    if (list == WatchList::Groups) {
        row.Set("owner", profile(0));
        // The five names repeat: index 7 takes the third name, 1400 xp and image "3".
        row.Set("group", {{"name", groupNames[index % std::size(groupNames)]},
                          {"xp", index % std::size(groupNames) * 700},
                          {"image", {{"current", ToText(1 + index % std::size(groupNames))}}}});
    } else {
        row.Set("god", index % 2 == 0 ? JsonNode() : profile(0));
        row.Set("age_range", index % 3 == 0 ? 1 : 2);
    }
    return row;
}

// The order of the steps matters. Staging comes before the reading that fills the rows, and the
// samples come after the sort: they carry no "total_cups", and a real match must stay ahead of
// them. With one running match the 25 rows make pages of 10, 10 and 5.
template <WatchList list, WatchOrder order>
Reply ListMatchesToWatch(World& world, const Request& request) {
    constexpr int sampleCount = 24, pageSize = 10;
    if (list == WatchList::Random && world.HasSamples() && RunningMatches(world, list).empty())
        StageMatchOfAgents(world);
    std::vector<JsonNode> rows = RunningMatches(world, list);
    // The greatest value comes first, so ByStart puts the latest match on top.
    std::ranges::sort(rows, std::greater(), [](const JsonNode& row) {
        return row[order == WatchOrder::ByCups ? "total_cups" : "start_time"].AsLong();
    });
    for (int index = 0; world.HasSamples() && index < sampleCount; ++index)
        rows.push_back(SampleMatch(world, list, index));
    return PageOf(world, request, rows, pageSize);
}

const Routes watchListRoutes{
    {"GET /api/match/tv/top_games/", Access::Player, ListMatchesToWatch<WatchList::Random, WatchOrder::ByCups>},
    {"GET /api/match/tv/most_recent/", Access::Player, ListMatchesToWatch<WatchList::Random, WatchOrder::ByStart>},
    {"GET /api/match/tv/group/top_games/", Access::Player, ListMatchesToWatch<WatchList::Groups, WatchOrder::ByCups>},
    {"GET /api/match/tv/group/most_recent/", Access::Player,
     ListMatchesToWatch<WatchList::Groups, WatchOrder::ByStart>},
};

}  // namespace
}  // namespace dezaz::standin
