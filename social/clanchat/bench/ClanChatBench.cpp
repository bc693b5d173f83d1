/*
 * Measures, with Google Benchmark, how long the chat's screen takes to scroll on into older
 * messages and how long the session takes to add a live one. Both start a client with the offline
 * screen; the first seeds the fake server with history, the second feeds the session directly.
 */
#include <benchmark/benchmark.h>
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/ScrollView.h"
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"
#include "social/clanchat/frameworks/DeterministicFakeChatServer.h"
#include "social/hub/bench/SocialPageClient.h"

namespace dezaz::social::clanchat {

namespace {

// The same number gives an equal message, on which the check for the oldest one relies.
ChatMessage BenchMessage(int number) {
    return ChatMessage::Confirmed(
        ChatServerMessageId(Format("server-{}", number)), ChatClientMessageId("c"), 2,
        TextChatContent(Format("کی پایه‌ست یه دست بازی کنیم؟ {}", number)),
        {{"sender_name", "نیلوفر"}, {"client_sent_time", "2026-01-01T10:00:00Z"}});
}

// The chat's screen on the fake server, in a client that has started.
struct OfflineChat : SocialPageClient {
    explicit OfflineChat(int messageCount) {
        SceneObject& screen = *Instantiate(Template::Find("ClanChatOffline"));
        context = &screen.GetComponentInChildren<ChatFeatureBootstrap>()->Context();
        list = screen.GetComponentInChildren<ScrollView>();
        ChatMessages history;
        for (int number = 1; number <= messageCount; ++number) history.push_back(BenchMessage(number));
        // The cast is unchecked: the offline template has to come with the fake server as its
        // transport.
        static_cast<DeterministicFakeChatServer&>(*context->transport).Seed(history);
        engine.RunFor(1);
    }

    ChatFeatureRuntimeContext* context;
    ScrollView* list;
};

// Aim: 8 ms a page, without drawing, and never more than 60 rows, from one end of 2,000 messages to the other.
void APageOfClanChatComesIn(benchmark::State& state) {
    OfflineChat chat(2000);
    int mostRows = 0;
    for ([[maybe_unused]] auto iteration : state) {
        chat.list->SetVerticalPosition(1);
        chat.list->onValueChanged.Emit({0, 1});
        // The row count and the engine's run up to the next pass stay out of the measured time.
        state.PauseTiming();
        mostRows = std::max(mostRows, chat.list->Content().ChildCount());
        chat.engine.RunFor(0.6);
        state.ResumeTiming();
    }
    Expect(chat.context->session.Timeline().front() == BenchMessage(1), "The oldest message was not reached");
    state.counters["mostRows"] = mostRows;
}
// With the default page of 30, the newest page leaves 1,970 messages: 65 more pages bring 1,950
// and the 66th the last 20. Another page size or message count needs another number of passes.
BENCHMARK(APageOfClanChatComesIn)->Iterations(66)->Unit(benchmark::kMillisecond);

// Aim: 2 ms, and no more after 2,000 messages than after 200.
void ALiveClanMessageAfterSoMany(benchmark::State& state) {
    OfflineChat chat(0);
    // Runs on from the filling into the timed loop, so no server id comes twice: after 200, the
    // timed ones are 201 to 300.
    int number = 0;
    while (number < state.range()) chat.context->session.ReceiveLiveConfirmed(BenchMessage(++number));
    for ([[maybe_unused]] auto iteration : state) chat.context->session.ReceiveLiveConfirmed(BenchMessage(++number));
}
BENCHMARK(ALiveClanMessageAfterSoMany)->Arg(200)->Arg(2000)->Iterations(100)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social::clanchat
