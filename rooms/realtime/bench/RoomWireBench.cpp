/*
 * Measures two hot paths of the rooms code: a list page of 200 rooms from JSON text to summaries,
 * and one socket event from payload to listener. Inputs are prepared before each timed loop, so
 * only the conversion and the delivery count.
 */
#include <benchmark/benchmark.h>

#include "devtools/rooms/FakeHubApi.h"
#include "engine/reflect/Json.h"
#include "rooms/realtime/RoomEventReader.h"
#include "rooms/service/RoomSummaryMapper.h"

namespace dezaz::rooms {
namespace {

void TwoHundredRoomsFromTextToSummaries(benchmark::State& state) {
    GetRoomListItemResponse room{
        {.RoomId = "R-DEBNZWQN", .Name = "شب‌نشینی", .JoinType = "open", .State = "open"}};
    room.Owner = *FromJson<PlayerDto>(devtools::FakeHubApi::FakePlayer(7));
    room.Expiration = DateTime::FromUnixSeconds(1.9e9);
    const std::string text = ToJson(GetRoomListResponse{std::vector(200, room)}).Dump();
    for (auto _ : state) {
        // Parsing is inside the loop on purpose, as the time covers text to summaries and not just
        // the mapping.
        const auto page = FromJsonText<GetRoomListResponse>(text);
        for (const auto& item : page->Results) benchmark::DoNotOptimize(RoomSummaryMapper::FromRoomListItem(item));
    }
}
BENCHMARK(TwoHundredRoomsFromTextToSummaries)->Unit(benchmark::kMillisecond);

void RoomEventToItsListener(benchmark::State& state) {
    RoomEvents events;
    events.MemberJoined.Connect([](const RoomMemberChangeEvent& event) { benchmark::DoNotOptimize(&event); });
    RoomEventReader reader(events);
    const JsonNode payload{{"room_id", "R-DEBNZWQN"}, {"target", {{"player", devtools::FakeHubApi::FakePlayer(7)}}}};
    // A joined member has no repeat check, so each pass reaches the listener; a match announcement
    // would be dropped from the second pass on.
    for (auto _ : state) reader.Read("member_joined", payload);
}
BENCHMARK(RoomEventToItsListener)->Unit(benchmark::kMicrosecond);

}  // namespace

}  // namespace dezaz::rooms
