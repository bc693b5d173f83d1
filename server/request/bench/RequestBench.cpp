#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/base/Log.h"
#include "engine/loop/Engine.h"
#include "engine/net/http/HttpClient.h"
#include "server/request/UnityServerConnection.h"
#include "standin/backend/Backend.h"

namespace dezaz::server {
namespace {

// The time is that of the slowest frame, from the sending of a thousand requests to their last answer.
void SlowestFrameWithAThousandRequests(benchmark::State& state) {
    Engine engine;
    Log::SetEnabled(false);
    standin::Backend backend;
    backend.AnswerAlways("/price/", standin::Reply(JsonNode{{"amount", 7}}).After(0.05));
    // DoNotOptimize keeps the compiler from dropping the unused parse.
    const auto parse = [](const std::string& text, int) { benchmark::DoNotOptimize(JsonNode::Parse(text)); };
    for (auto _ : state) {
        for (int index = 0; index < 1000; ++index) {
            // The connection is a temporary, which works because the exchange holds its own copies
            // of what it needs.
            UnityServerConnection().Request({.url = backend.Address() + "/price/"}, parse, {}, [](int) {});
        }
        std::chrono::duration<double> slowest{};
        while (HttpClient::PendingCount() > 0) {
            // The pause lies outside the measured span, so steps of 2, 9 and 4 ms give 9.
            std::this_thread::sleep_for(std::chrono::duration<float>(Engine::frameSeconds));
            const auto start = std::chrono::steady_clock::now();
            engine.Step();
            slowest = std::max<std::chrono::duration<double>>(slowest, std::chrono::steady_clock::now() - start);
        }
        state.SetIterationTime(slowest.count());
    }
}
// UseManualTime makes the benchmark report the value from SetIterationTime instead of the whole
// loop.
BENCHMARK(SlowestFrameWithAThousandRequests)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::server
