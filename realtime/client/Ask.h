#pragma once

#include "engine/async/Promise.h"
#include "realtime/client/Records.h"

namespace dezaz::realtime {

// A request as a task:  co_await Ask<std::string>([&](auto reply) { socket.Rpc(name, payload, reply); });
// A task goes on later in the frame, after notices that followed its reply. Where that matters, use the reply itself.
template <class T = void, class Send>
Task<T> Ask(Send send) {
    return Answer<T>([&](Promise<T> promise) {
        send(Reply<T>([promise](const Result<T>& result) {
            if (!result) {
                promise.Reject(result.Message());
            } else if constexpr (std::is_void_v<T>) {
                promise.Resolve();
            } else {
                promise.Resolve(*result);
            }
        }));
    });
}

}  // namespace dezaz::realtime
