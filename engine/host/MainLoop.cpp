#include "engine/host/MainLoop.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <thread>

#include "engine/base/Global.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Window.h"
#include "engine/loop/Application.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

volatile std::sig_atomic_t isInterrupted = 0;

// The first signal ends the client in good order, a second one at once.
void OnInterrupt(int signal) {
    isInterrupted = 1;
    std::signal(signal, SIG_DFL);
}

}  // namespace

Signal<Engine&>& BetweenFrames() {
    struct Gap : Signal<Engine&> {};
    return Global<Gap>();
}

void RunMainLoop(Engine& engine, Window* window) {
    using Clock = std::chrono::steady_clock;
    std::signal(SIGINT, OnInterrupt);
    std::signal(SIGTERM, OnInterrupt);
    Screen::SpreadBaking();
    const Application& application = Global<Application>();
    Clock::time_point previous = Clock::now(), due = previous;
    while (!application.quitRequested && !isInterrupted) {
        const Clock::time_point gapStart = Clock::now();
        BetweenFrames().Emit(engine);
        previous += Clock::now() - gapStart;
        if (window) window->Exchange();
        const Clock::time_point now = Clock::now();
        if (!window || !window->IsHidden() || application.runInBackground) {
            engine.Step(std::chrono::duration<float>(now - std::exchange(previous, now)).count());
        }
        // Counted from when the frame was due, so that waiting for the display does not lower the rate.
        const auto frame = std::chrono::microseconds(1'000'000 / std::max(1, application.targetFrameRate));
        due = std::max(due + frame, Clock::now() - frame);
        std::this_thread::sleep_until(due);
    }
}

}  // namespace dezaz
