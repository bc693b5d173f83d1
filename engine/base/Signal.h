#pragma once

#include <vector>

#include "engine/base/Bind.h"

namespace dezaz {

enum class ConnectionId : unsigned { None = 0 };

// A list of listeners. They may connect, disconnect and destroy the signal while it calls them: one that is added
// meanwhile waits for the next emission, one that is removed meanwhile is still called unless its owner is gone.
// A copy of a signal has no listeners.
template <class... Arguments>
class Signal {
public:
    Signal() = default;
    Signal(const Signal&) {}
    Signal& operator=(const Signal&) { return *this; }

    // The listener ends with its owner. It is a lambda or a member function of the owner.
    template <class Owner, class Function>
    ConnectionId Connect(Owner* owner, Function function) {
        return Add(detail::LifeOf(AsObject(owner)), Bind(owner, std::move(function)));
    }
    // For a listener that uses nothing that can die before the signal does.
    ConnectionId Connect(Callback<Arguments...> listener) { return Add({}, std::move(listener)); }

    void Disconnect(ConnectionId id) {
        RemoveWhere([id](const Listener& listener) { return listener.id == id; });
    }
    void Disconnect(const Object* owner) {
        RemoveWhere([owner](const Listener& listener) { return listener.owner == owner->Life(); });
    }
    void DisconnectAll() { std::exchange(listeners_, {}); }
    bool IsEmpty() const { return listeners_.empty(); }

    void Emit(Arguments... arguments) const {
        for (const Listener& listener : std::vector<Listener>(listeners_)) (*listener.call)(arguments...);
    }

private:
    struct Listener {
        ConnectionId id;
        LifeToken owner;
        std::shared_ptr<Callback<Arguments...>> call;
    };

    ConnectionId Add(LifeToken owner, Callback<Arguments...> call) {
        if (!call) return ConnectionId::None;
        RemoveWhere([](const Listener& listener) { return listener.owner.IsGone(); });
        const ConnectionId id{++lastId_};
        listeners_.push_back({id, std::move(owner), std::make_shared<Callback<Arguments...>>(std::move(call))});
        return id;
    }

    template <class Test>
    void RemoveWhere(Test test) {
        // Freed only once the list is whole again: what a listener holds may disconnect others as it dies.
        std::vector<Listener> leaving;
        std::erase_if(listeners_, [&](const Listener& each) { return test(each) && (leaving.push_back(each), true); });
    }

    std::vector<Listener> listeners_;
    unsigned lastId_ = 0;
};

}  // namespace dezaz
