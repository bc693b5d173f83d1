#pragma once

namespace dezaz::foundation {

// A notice on the event bus. Most carry nothing and are told apart by their class. It lives only during its
// propagation: copy what is needed later.
struct GameEvent {
    virtual ~GameEvent() = default;

    template <class T>
    const T* As() const {
        return dynamic_cast<const T*>(this);
    }
    template <class T>
    bool Is() const {
        return As<T>() != nullptr;
    }
};

}  // namespace dezaz::foundation
