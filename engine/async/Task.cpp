#include "engine/async/Task.h"

#include "engine/base/Log.h"

namespace dezaz::detail {

TaskOutcome::~TaskOutcome() {
    if (!error || observed) return;
    RunLoggingFailure([this] {
        try {
            std::rethrow_exception(error);
        } catch (const Cancelled&) {
        } catch (const std::exception& failure) {
            if (!wasAwaited) throw;
            Log::Warning("A task failed after its waiter had gone: {}", failure.what());
        }
    });
}

bool TaskOutcome::End(std::exception_ptr failure) {
    if (ended) return false;
    ended = true;
    error = std::move(failure);
    NoteTaskEnded();
    return true;
}

void TaskOutcome::Abandon(const char* reason) {
    if (!ended) End(std::make_exception_ptr(Cancelled(reason)));
}

void TaskOutcome::ThrowUnlessSucceeded() {
    Expect(ended, "The result of a task was read before it ended");
    observed = true;
    if (error) std::rethrow_exception(error);
}

}  // namespace dezaz::detail
