/*
 * Drives the client frame by frame. FrameStep objects enter functions into one list per phase, and
 * Step advances the time and then runs the lists in the order of the enum. RunUntil and RunFor
 * repeat Step against the engine's own clock, and the destructor runs the two closing phases
 * before it destroys the globals.
 */
#include "engine/loop/Engine.h"

#include <array>
#include <chrono>
#include <thread>
#include <vector>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"

namespace dezaz {
namespace {

// Counts on StopServices being the last enumerator.
constexpr int phaseCount = static_cast<int>(FramePhase::StopServices) + 1;

// Created on first use, because static FrameStep objects in other files may register before this
// file's statics are set up.
std::vector<void (*)()>& StepsOf(FramePhase phase) {
    static auto* steps = new std::array<std::vector<void (*)()>, phaseCount>;
    return (*steps)[static_cast<int>(phase)];
}

// A step must not register another for the same phase, since growing the vector would invalidate
// this loop.
void RunPhase(FramePhase phase) {
    for (const auto step : StepsOf(phase)) RunLoggingFailure(step);
}

// Gives outside work up to one frame to come back. Returns how long that took.
float WaitForOutsideWork() {
    using Clock = std::chrono::steady_clock;
    const auto start = Clock::now();
    const auto waited = [&] { return std::chrono::duration<float>(Clock::now() - start).count(); };
    do {
        std::this_thread::sleep_for(std::chrono::microseconds(500));
    } while (OutsideWork::Any() && !MainThread::HasPending() && waited() < Engine::frameSeconds);
    // A sleep that overran is cut to one frame, so time-outs do not jump ahead.
    return std::min(waited(), Engine::frameSeconds);
}

}  // namespace

FrameStep::FrameStep(FramePhase phase, void (*step)()) {
    StepsOf(phase).push_back(step);
}

Engine::Engine(ClockKind clock) {
    Time::Begin(clock);
}

Engine::~Engine() {
    // Listeners still find the globals alive here.
    RunLoggingFailure([] { Global<Application>().quitting.Emit(); });
    RunPhase(FramePhase::Shutdown);
    RunPhase(FramePhase::StopServices);
    DestroyGlobals();
    MainThread::DropPending();
    DestroyGlobals();  // Those that the dropped actions woke as they died.
}

void Engine::Step(float realSeconds) {
    // The time moves first, so that all phases of a frame see the same values.
    Time::Advance(realSeconds);
    Log::DeliverPending();
    for (int phase = 0; phase < static_cast<int>(FramePhase::Shutdown); ++phase) RunPhase(FramePhase{phase});
}

bool Engine::RunUntil(const std::function<bool()>& condition, double seconds) {
    const double deadline = Time::RealNow() + seconds;
    // The condition is tested before the deadline, so one that already holds succeeds even with 0
    // seconds and without a step.
    while (!condition()) {
        if (Time::RealNow() >= deadline) return false;
        Step(OutsideWork::Any() ? WaitForOutsideWork() : 1.f / Global<Application>().targetFrameRate);
    }
    return true;
}

void Engine::RunFor(double seconds) {
    RunUntil([] { return false; }, seconds);
}

}  // namespace dezaz
