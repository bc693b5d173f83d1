#pragma once

#include <functional>

namespace dezaz {

// The way of a frame, in order.
enum class FramePhase {
    Input,
    MainThreadQueue,
    FixedSteps,
    Starts,
    Updates,
    Routines,
    Tasks,
    Tweens,
    LateUpdates,
    Destroys,
    Layout,
    Draw,
    EndOfFrame,
    LastDestroys,
    // Not part of a frame: these run once when the Engine ends, before the globals are destroyed.
    Shutdown,
    StopServices,
};

// Gives a subsystem its turn in every frame:  const FrameStep stepTweens(FramePhase::Tweens, &StepTweens);
struct FrameStep {
    FrameStep(FramePhase phase, void (*step)());
};

// With the manual clock the date and time follow the frames, so that tests and replays need not wait.
enum class ClockKind { System, Manual };

// One run of the client. Ending it destroys the scene and every Global, after which another may begin.
class Engine {
public:
    static constexpr float frameSeconds = 1.f / 60;

    explicit Engine(ClockKind clock = ClockKind::Manual);
    Engine(const Engine&) = delete;
    ~Engine();

    void Step(float realSeconds = frameSeconds);
    // Steps as fast as it can, but no faster than real time while there is OutsideWork. Returns whether the
    // condition came true within that much of the engine's time.
    bool RunUntil(const std::function<bool()>& condition, double seconds);
    void RunFor(double seconds);
};

}  // namespace dezaz
