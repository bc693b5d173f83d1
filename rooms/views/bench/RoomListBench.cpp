/*
 * Measures two costs of a list of 2000 rooms: filtering it after a number of updates, and
 * scrolling it frame by frame. Both benchmarks start from the same generated rooms, whose ids and
 * names follow from their number, so runs can be compared.
 */
#include <benchmark/benchmark.h>

#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Engine.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/viewmodels/list/KnownRooms.h"
#include "rooms/views/list/RoomRowView.h"

namespace dezaz::rooms {
namespace {

KnownRooms TwoThousandRooms() {
    KnownRooms rooms;
    for (int number = 0; number < 2000; ++number) {
        // The steps of 7919 keep the first part unique and eight digits long: room 0 gets 10000000
        // and room 1999 gets 25830081.
        rooms.Put({.RoomId = Format("{}-0000-4000-8000-000000000000", 10000000 + number * 7919),
                   .Name = Format("اتاق {}", number * 7919 % 2000),
                   .HostName = "نیلوفر",
                   .IsVip = number % 7 == 0});
    }
    return rooms;
}

// So many updates, and the one filter pass that they cause. Without any, it is a change of tab or search text.
void FilterTwoThousandRoomsAfterUpdates(benchmark::State& state) {
    KnownRooms rooms = TwoThousandRooms();
    for ([[maybe_unused]] auto iteration : state) {
        for (int update = 0; update < state.range(0); ++update) {
            // Takes every tenth room, so 200 updates reach position 1990. A larger argument than
            // 200 would run past the end.
            rooms.Update({.RoomId = rooms.All()[update * 10].RoomId, .MemberCount = update});
        }
        // Keeps the compiler from dropping a result that nothing else uses.
        benchmark::DoNotOptimize(GetVisibleRoomsUseCase::Execute(rooms.All(), {"اتاق"}));
    }
}
BENCHMARK(FilterTwoThousandRoomsAfterUpdates)->Arg(0)->Arg(200)->Unit(benchmark::kMillisecond);

// One frame of a fast scroll, drawn in software at half the design's size.
void ScrollTwoThousandRooms(benchmark::State& state) {
    Engine engine(ClockKind::Manual);
    Screen::Attach(MakeSoftwareDevice(540, 960));
    Resources::Define("RoomsAlone", R"(<Canvas><RecyclingList anchor="fill" row="RoomRowView"/></Canvas>)");
    const SceneObject& screen = *Instantiate(Template::Find("RoomsAlone"));
    const KnownRooms rooms = TwoThousandRooms();
    screen.GetComponentInChildren<RecyclingListView>()->Show<RoomRowView>(rooms.All(), &RoomRowView::Initialize);
    for ([[maybe_unused]] auto iteration : state) {
        screen.GetComponentInChildren<ScrollView>()->Shift({0, 60});
        engine.Step();
    }
    // Counts hidden rows too, which shows whether rows are reused or made for each of the 2000
    // rooms.
    state.counters["rows"] = screen.GetComponentsInChildren<RoomRowView>(Inactive::Include).size();
}
// The fixed count makes each run ask for the same scroll, 600 shifts of 60.
BENCHMARK(ScrollTwoThousandRooms)->Iterations(600)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::rooms
