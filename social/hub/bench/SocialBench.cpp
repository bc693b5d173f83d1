#include <benchmark/benchmark.h>

#include "engine/base/Strings.h"
#include "engine/loop/Engine.h"
#include "engine/reflect/Json.h"
#include "social/hub/chat/model/ChatCache.h"
#include "social/hub/friends/FriendSections.h"

namespace dezaz::social {

namespace {

// The list makes objects only for the rows in sight, so this is all that grows with the number of friends.
void ArrangeFiveHundredFriends(benchmark::State& state) {
    SocialUsers friends;
    for (int id = 1; id <= 500; ++id)
        friends.push_back({id, {.ID = id, .ProfileName = "نیلوفر"}, {id * 7919 % 500}, id % 3});
    for ([[maybe_unused]] auto iteration : state)
        benchmark::DoNotOptimize(FriendSections({}, friends, {}, 0, {3, 400}));
}
BENCHMARK(ArrangeFiveHundredFriends)->Unit(benchmark::kMillisecond);

void FileAHundredMessagesIntoTwoHundredChatsAndWriteThem(benchmark::State& state) {
    const Engine engine;
    std::vector<ChatCache> chats(200);
    int lastId = 0;
    const auto file = [&](int count) {
        for (int each = 0; each < count; ++each) {
            chats[each % chats.size()].AddMessage(
                {{ToText(++lastId), "سلام! امشب بازی می‌کنیم؟"}});
        }
    };
    file(200 * ChatCache::chunkSize);
    for ([[maybe_unused]] auto iteration : state) {
        file(100);
        benchmark::DoNotOptimize(ToJson(chats).Dump());
    }
}
BENCHMARK(FileAHundredMessagesIntoTwoHundredChatsAndWriteThem)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social
