#include "engine/async/Continuation.h"

#include <array>
#include <vector>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

struct Suspended {
    Continuation continuation;
    std::function<bool()> isReady;
};

struct Scheduler {
    std::array<std::vector<Suspended>, 3> waiting;
    bool taskEnded = false;
};

std::vector<Suspended>& WaitingAt(ResumePoint point) {
    return Global<Scheduler>().waiting[static_cast<int>(point)];
}

// Returns whether the coroutine has to wait on.
bool TryToResume(Suspended& entry) {
    if (entry.continuation.IsDead()) return false;
    bool ready = true;
    if (entry.isReady && !RunLoggingFailure([&] { ready = entry.isReady(); })) return false;
    if (ready) entry.continuation.Resume();
    return !ready;
}

// A chain of tasks that await each other unwinds in one frame, not in one frame a link.
void ResumeTaskChains() {
    do {
        Global<Scheduler>().taskEnded = false;
        ResumeReady(ResumePoint::Tasks);
    } while (Global<Scheduler>().taskEnded);
}

const FrameStep resumeRoutines(FramePhase::Routines, [] { ResumeReady(ResumePoint::Routines); });
const FrameStep resumeTasks(FramePhase::Tasks, &ResumeTaskChains);
const FrameStep resumeAtEndOfFrame(FramePhase::EndOfFrame, [] { ResumeReady(ResumePoint::EndOfFrame); });

}  // namespace

void Continuation::Resume() {
    if (IsDead()) return;
    // The coroutine may drop the last share of its own owner.
    const auto keepAlive = control_->hasOwner ? control_->owner->weak_from_this().lock() : nullptr;
    Release().resume();
}

void Suspend(Continuation continuation, ResumePoint point, std::function<bool()> isReady) {
    WaitingAt(point).push_back({std::move(continuation), std::move(isReady)});
}

void ResumeReady(ResumePoint point) {
    std::vector<Suspended>& waiting = WaitingAt(point);
    if (waiting.empty()) return;
    std::vector<Suspended> kept;
    kept.reserve(waiting.size());
    for (Suspended& entry : std::exchange(waiting, {})) {
        if (TryToResume(entry)) kept.push_back(std::move(entry));
    }
    for (Suspended& added : waiting) kept.push_back(std::move(added));
    waiting = std::move(kept);
}

void NoteTaskEnded() {
    Global<Scheduler>().taskEnded = true;
}

}  // namespace dezaz
