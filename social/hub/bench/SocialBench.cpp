/*
 * Measures drawing and idling of the social screens, and one service call through the layer they
 * are built on. Starting the client and filling the chats come before the timed loops. The loops
 * over screens include a Step, so that the cost of the frame is part of the result.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "social/composition/api/Facade.h"
#include "social/composition/api/Identifiers.h"
#include "social/hub/bench/SocialPageClient.h"
#include "social/hub/chat/PrivateChatView.h"
#include "social/hub/friends/FriendSections.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

namespace {

void DrawFriends(SocialPageClient& client, int count) {
    SocialUsers friends;
    // 7919 shares no factor with 500, so 500 friends get the values 0 to 499 once each in mixed
    // order: id 1 gives 419, id 2 gives 338.
    for (int id = 1; id <= count; ++id)
        friends.push_back({id, {.ID = id, .AvatarId = "2", .ProfileName = "نیلوفر"}, {id * 7919 % 500}, id % 3});
    Scene::Find<SocialTabList>()->Show(FriendSections({}, friends, {}, 0, {3, 400}));
    client.engine.Step();
}

// Aim: under 30 ms.
void DrawTheFriendsTabWithFiveHundredFriends(benchmark::State& state) {
    SocialPageClient client;
    for ([[maybe_unused]] auto iteration : state) DrawFriends(client, 500);
}
BENCHMARK(DrawTheFriendsTabWithFiveHundredFriends)->Iterations(100)->Unit(benchmark::kMillisecond);

// Aim: no more with 500 than with 20.
void IdleFrameOfTheFriendsTab(benchmark::State& state) {
    SocialPageClient client;
    DrawFriends(client, static_cast<int>(state.range(0)));
    for ([[maybe_unused]] auto iteration : state) client.engine.Step();
}
BENCHMARK(IdleFrameOfTheFriendsTab)
    ->ArgName("friends")
    ->Arg(20)
    ->Arg(500)
    ->Iterations(2000)
    ->Unit(benchmark::kMicrosecond);

class IdleService final : public ServiceAbstract<int> {
    // Keeps the compiler from dropping the otherwise empty work.
    void Operation() override { benchmark::DoNotOptimize(dto); }
};
// Set up with the program's other globals, so that Facade::Of finds "Idle" when the benchmark
// runs.
const Variants idleVariants(Container::Base, "Idle", {Cached<IdleService>(Identifiers::Show::Popup)});

// Aim: under 1 µs.
void RunAServiceThroughTheLayer(benchmark::State& state) {
    const Engine engine;
    const auto facade = Facade::Of("Idle");
    for ([[maybe_unused]] auto iteration : state)
        facade->Find(Identifiers::Show::Popup)->Execute({.BaseFields = Empty(), .Dto = 1});
}
BENCHMARK(RunAServiceThroughTheLayer);

SocketChatMessageModel OwnMessage(int id) {
    return {{.id = ToText(id), .message = "سلام! امشب بازی می‌کنیم؟", .isMyMessage = true}};
}

// Aim: under 10 ms. However long the chat is, the server gives its newest page.
void OpenAPrivateChat(benchmark::State& state) {
    SocialPageClient client;
    for (int id = 0; id < 2000; ++id) PrivateChats()->AddMessage("101", OwnMessage(id));
    SceneObject& area = client.player.WaitFor("ChatArea");
    for ([[maybe_unused]] auto iteration : state) {
        auto* view = Instantiate<PrivateChatView>(area);
        view->Execute({101});
        client.engine.Step();
        // Closes the view again, or views would pile up from round to round. Its cost is part of
        // the time.
        view->OnBack();
    }
}
BENCHMARK(OpenAPrivateChat)->Iterations(50)->Unit(benchmark::kMillisecond);

// Aim: under 50 ms, with the one write and the one redraw.
void AHundredMessagesInAFrameIntoTwoHundredChats(benchmark::State& state) {
    SocialPageClient client;
    client.player.Tap("chatsTab");
    int lastId = 0;
    const auto file = [&](int count) {
        // Goes round the 200 chats, with ids that keep rising so that no message repeats an
        // earlier one.
        for (int each = 0; each < count; ++each)
            PrivateChats()->AddMessage(ToText(1000 + each % 200), OwnMessage(++lastId));
        client.engine.Step();
    };
    // Gives each chat chunkSize messages before the timing. The timed 100 then reach the first 100
    // chats, one each.
    file(200 * ChatCache::chunkSize);
    for ([[maybe_unused]] auto iteration : state) file(100);
}
BENCHMARK(AHundredMessagesInAFrameIntoTwoHundredChats)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social
