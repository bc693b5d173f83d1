#pragma once

#include <vector>

#include "engine/async/Promise.h"
#include "engine/base/Action.h"

namespace dezaz {

// Tells whether its source was cancelled. The default token never is.
class CancellationToken {
public:
    bool IsCancelled() const { return cancelled_ && *cancelled_; }
    void ThrowIfCancelled() const;

private:
    friend class CancellationSource;
    std::shared_ptr<bool> cancelled_;
};

class CancellationSource {
public:
    CancellationSource() { token_.cancelled_ = std::make_shared<bool>(false); }

    const CancellationToken& Token() const { return token_; }
    void Cancel() const { *token_.cancelled_ = true; }

private:
    CancellationToken token_;
};

Task<> Delay(int milliseconds, CancellationToken token = {});
Task<> RealDelay(int milliseconds, CancellationToken token = {});
// Ends when all have ended; then fails with the first failure among them.
Task<> WhenAll(std::vector<Task<>> tasks);
// Whether the condition came true within that much real time. It is tested at once, then once a frame.
Task<bool> Within(int milliseconds, std::function<bool()> condition);

// Whether the task ended in time. It runs on either way.
template <class T>
Task<bool> EndsWithin(int milliseconds, Task<T> task) {
    return Within(milliseconds, [task] { return task.IsDone(); });
}

}  // namespace dezaz
