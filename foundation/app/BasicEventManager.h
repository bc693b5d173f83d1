/*
 * Declares the application's event bus, which keeps its listeners in order of registration.
 */
#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "foundation/app/EventManager.h"

namespace dezaz::foundation {

class BasicEventManager final : public Object, public EventManager {
public:
    void Propagate(const GameEvent& event, Object* sender) override;
    void Register(EventListener* listener) override;
    void UnRegister(EventListener* listener) override;

private:
    // Entries do not keep listeners alive; one whose listener has died reads as null until the
    // next Register drops it.
    std::vector<Ref<EventListener>> listeners_;
};

}  // namespace dezaz::foundation
