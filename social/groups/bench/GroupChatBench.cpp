/*
 * Measures what incoming group messages cost, once with a chat on the screen and once spread over
 * fifty groups with no chat view made. Both build the JSON of an event and hand it straight to
 * GroupChats(), so the socket takes no part, and both step the engine themselves to end a frame.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/groups/chat/GroupChatView.h"
#include "social/hub/bench/SocialPageClient.h"

namespace dezaz::social {

namespace {

void ReceiveGroupMessage(int groupId, int id) {
    const JsonNode event{{"id", id},
                         {"room", groupId},
                         {"sender", {{"id", 101}, {"profile_Name", "بهرام"}, {"avatar", {{"current", "2"}}}}},
                         {"message", Format("سلام! امشب بازی می‌کنیم؟ {}", id)},
                         {"date", "2026-01-01T10:00:00Z"}};
    GroupChats()->AddMessage(SocketGroupMessageModel::ReadOthers(event));
}

// Aim: under 1 ms a message, and 20 rows at the end. Each frame's write and redraw are counted in.
void FiveHundredMessagesIntoAnOpenGroupChat(benchmark::State& state) {
    SocialPageClient client;
    auto* chat = Instantiate<GroupChatView>(client.player.WaitFor("GroupChatArea"));
    chat->Execute(1);
    // Lets the opening settle before the loop, since only the loop is timed.
    client.engine.RunFor(1);
    int lastId = 0;
    for ([[maybe_unused]] auto iteration : state) {
        // With perFrame 10 the 500 messages take 50 frames, with 1 they take 500.
        ReceiveGroupMessage(1, ++lastId);
        if (lastId % state.range(0) == 0) client.engine.Step();
    }
    state.counters["rows"] = chat->GetObject().GetComponentInChildren<RecyclingListView>()->Count();
}
BENCHMARK(FiveHundredMessagesIntoAnOpenGroupChat)
    ->ArgName("perFrame")
    ->Arg(1)
    ->Arg(10)
    ->Iterations(500)
    ->Unit(benchmark::kMillisecond);

// Aim: under 10 ms, with one write.
void AHundredMessagesInAFrameIntoFiftyGroups(benchmark::State& state) {
    SocialPageClient client;
    int lastId = 0, writes = 0;
    const auto receive = [&](int count) {
        // The groups are 1 to 50, so a call with 100 gives each of them two messages.
        for (int each = 0; each < count; ++each) ReceiveGroupMessage(1 + each % 50, ++lastId);
        client.engine.Step();
    };
    // Gives each group a full chunk first, before the writes are counted.
    receive(50 * ChatCache::chunkSize);
    const ConnectionId counting = GroupChats()->Changed.Connect([&] { ++writes; });
    for ([[maybe_unused]] auto iteration : state) receive(100);
    // The handler refers to the local counter, so it must go before the function returns.
    GroupChats()->Changed.Disconnect(counting);
    state.counters["writes"] = benchmark::Counter(writes, benchmark::Counter::kAvgIterations);
}
BENCHMARK(AHundredMessagesInAFrameIntoFiftyGroups)->Iterations(30)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social
