/*
 * Measures a table in the middle of a speech: a plain frame, a keystroke in a long note, and the
 * slowest frame under a burst of reactions. The table is fed with sample messages handed straight
 * to the presenters. Each benchmark makes its own Engine and calls SitThroughASpeech before its
 * loop, which keeps the loading out of the figures.
 */
#include <benchmark/benchmark.h>
#include <algorithm>
#include <chrono>

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/base/Utf8.h"
#include "engine/loop/Engine.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/TextInput.h"
#include "match/bootstrap/MatchScene.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/panels/notebook/NotebookPresenter.h"

namespace dezaz::match {
namespace {

// Nothing is drawn.
void SitThroughASpeech(Engine& engine) {
    // The mocks go in before the scene loads, so that nothing in it starts without them.
    devtools::FeatureMockerInitializer::Install();
    Scene::Load(ServerAuthoritativeGameInitializer::sceneName);
    engine.RunFor(0.5);
    PresenterRegistry::InvokePresenters(Message::CatchUp(devtools::SampleStart()));
    // The speech ends 9999 seconds from now, far beyond the warm-up, so it is still on when the
    // measuring starts.
    const DateTime now = MatchScene::Now();
    PresenterRegistry::InvokePresenters(
        Message::Live(DayPlayerSpeakingResponse{{}, {5, 6, now, now.AddSeconds(9999)}}));
    // Gives what the speech sets moving time to settle before the first measured frame.
    engine.RunFor(5);
}

void FrameOfAFullTable(benchmark::State& state) {
    Engine engine;
    SitThroughASpeech(engine);
    for ([[maybe_unused]] auto iteration : state) engine.Step();
}
BENCHMARK(FrameOfAFullTable)->Unit(benchmark::kMillisecond);

void KeyInALongNote(benchmark::State& state) {
    Engine engine;
    SitThroughASpeech(engine);
    Scene::Find<ServerAuthoritativeGameInitializer>()->GetMatchScene().Get<NotebookPresenter>().Toggle();
    // The focus may take some frames to arrive. Without a focused input the loop below would read
    // through a null pointer.
    if (!engine.RunUntil([] { return TextInput::Focused() != nullptr; }, 2)) return state.SkipWithError("no note");
    // Each sentence adds 24 UTF-16 units, so an empty note takes 84 rounds and ends at 2016.
    while (Utf16Length(TextInput::Focused()->Text()) < 2000) {
        Keyboard::Type("بازیکن 5 دیشب حرفی نزد. ");
        engine.Step();
    }
    for ([[maybe_unused]] auto iteration : state) {
        Keyboard::Type("ب");
        engine.Step();
    }
}
// The count is fixed because each iteration makes the note one letter longer: 100 of them barely
// change its length.
BENCHMARK(KeyInALongNote)->Iterations(100)->Unit(benchmark::kMillisecond);

// Goes through the five kinds in turn, with ids from 0 to 10. Number 8 is a ping from 8 to 2,
// since 24 % 11 is 2. Sender and receiver are the same only at multiples of 11.
Message SomeReaction(int number) {
    const int sender = number % 11, receiver = (number * 3) % 11;
    const Message reactions[] = {
        Message::Live(PlayerLikeResponse{{}, sender}),
        Message::Live(PlayerDislikeResponse{{}, sender}),
        Message::Live(PlayerStickerResponse{{}, sender, "spine_1"}),
        Message::Live(PlayerPingResponse{{}, sender, receiver}),
        Message::Live(PlayerEmoteResponse{{}, {}, 5, "egg", receiver}),
    };
    return reactions[number % 5];
}

// The time is that of the slowest frame.
void HundredReactionsInASecond(benchmark::State& state) {
    Engine engine;
    SitThroughASpeech(engine);
    for ([[maybe_unused]] auto iteration : state) {
        std::chrono::duration<double> slowest{};
        for (int frame = 1, sent = 0; frame <= 300; ++frame) {
            // The clock starts before the messages go out, so handling them counts towards their
            // frame.
            const auto start = std::chrono::steady_clock::now();
            // By integer division 1 message is due at frame 1, 3 at frame 2 and all 100 at frame
            // 60. The other 240 frames let the effects play on, and the slowest frame may be among
            // them.
            for (; sent < std::min(100, frame * 100 / 60); ++sent)
                PresenterRegistry::InvokePresenters(SomeReaction(sent));
            engine.Step();
            slowest = std::max<decltype(slowest)>(slowest, std::chrono::steady_clock::now() - start);
        }
        state.SetIterationTime(slowest.count());
    }
}
BENCHMARK(HundredReactionsInASecond)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::match
