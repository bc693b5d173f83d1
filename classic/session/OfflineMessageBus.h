#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace dezaz::classic {

// Takes the place of the realtime service when all players are agents in this process.
class OfflineMessageBus final : public Object {
public:
    using Listener = Callback<int /*opCode*/, const std::string& /*message*/>;

    void AppendToListenerCallbacks(Listener callback) { messageListenerCallbacks.push_back(std::move(callback)); }
    // The listeners run inside this call and must leave the list of listeners alone.
    void BroadcastMessage(int opCode, const std::string& message) const {
        for (const Listener& listener : messageListenerCallbacks) listener(opCode, message);
    }

private:
    std::vector<Listener> messageListenerCallbacks;
};

}  // namespace dezaz::classic
