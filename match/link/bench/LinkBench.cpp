/*
 * Measures how long a speaking turn takes to reach a presenter, once from a packed datagram and
 * once as a batch of 2000 sent before the registry is set ready. Both share the static
 * PresenterRegistry, so Listen clears it before registering.
 */
#include <benchmark/benchmark.h>

#include "engine/loop/Engine.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/Protocol.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::match {
namespace {

struct TurnCounter : Object {
    void Listen() {
        PresenterRegistry::Clear();
        PresenterRegistry::Register(Handlers(this).Both<DayPlayerSpeakingResponse>([this] { ++turns; }));
    }

    int turns = 0;
};

Message SpeakingTurn() {
    const DateTime now = DateTime::FromUnixSeconds(1767225600.123);
    return Message::Live(DayPlayerSpeakingResponse{.PlayerTurnDto = {3, 4, now, now.AddSeconds(30)}});
}

void TurnFromDatagramToPresenter(benchmark::State& state) {
    const Engine engine;
    TurnCounter presenter;
    presenter.Listen();
    PresenterRegistry::SetReady();
    // Packed once ahead of the timed loop, so the figure covers unpacking and dispatch but not
    // packing.
    const std::string datagram = Protocol::PackMessage(SpeakingTurn());
    for (auto _ : state) PresenterRegistry::InvokePresenters(*Protocol::UnpackMessage(datagram));
}
BENCHMARK(TurnFromDatagramToPresenter);

void TwoThousandQueuedMessagesReplayed(benchmark::State& state) {
    const Engine engine;
    TurnCounter presenter;
    for (auto _ : state) {
        presenter.Listen();
        // The message is built anew each time, so the figure includes making 2000 records.
        for (int count = 0; count < 2000; ++count) PresenterRegistry::InvokePresenters(SpeakingTurn());
        PresenterRegistry::SetReady();
    }
}
BENCHMARK(TwoThousandQueuedMessagesReplayed)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::match
