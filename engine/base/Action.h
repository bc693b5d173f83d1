#pragma once

#include <functional>
#include <utility>

namespace dezaz {

using Action = std::function<void()>;

template <class... Arguments>
using Callback = std::function<void(Arguments...)>;

// Calls a callback that the caller was free to leave empty. The call goes through a copy, since callbacks often
// replace or destroy whatever stores them.
template <class... Parameters, class... Arguments>
void Call(std::function<void(Parameters...)> callback, Arguments&&... arguments) {
    if (callback) callback(std::forward<Arguments>(arguments)...);
}

}  // namespace dezaz
