#pragma once

#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"

namespace dezaz::foundation {

// The class that implements it also derives from Object.
class EventListener {
public:
    virtual ~EventListener() = default;
    virtual void OnEvent(const GameEvent& event, Object* sender) = 0;
};

class EventManager : public Service {
public:
    // Calls the listeners at once, in the order of their registration. A listener's failure reaches the caller.
    virtual void Propagate(const GameEvent& event, Object* sender) = 0;
    // The bus takes one listener of each class and ignores further ones. A listener that dies leaves by itself.
    virtual void Register(EventListener* listener) = 0;
    virtual void UnRegister(EventListener* listener) = 0;
};

// The bus in the service locator.
EventManager& Events();

}  // namespace dezaz::foundation
