/*
 * Delivers game events to the registered listeners at once, and gives access to the bus through
 * the service locator.
 */
#include "foundation/app/BasicEventManager.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

EventManager& Events() {
    return ServiceLocator::Find<EventManager>();
}

void BasicEventManager::Propagate(const GameEvent& event, Object* sender) {
    // The copy lets listeners register or leave during the walk. One that leaves meanwhile still
    // gets this event, while one that has died is skipped.
    for (const Ref<EventListener>& listener : std::vector(listeners_)) {
        if (listener) listener->OnEvent(event, sender);
    }
}

void BasicEventManager::Register(EventListener* listener) {
    if (!listener) return Log::Error("[BasicEventManager]: Attempted to Register a NULL EventListener");
    // Dead entries must go first, as the comparison below dereferences each one that remains.
    std::erase(listeners_, nullptr);
    const auto isOfSameClass = [listener](const Ref<EventListener>& registered) {
        const EventListener& other = *registered;
        return typeid(other) == typeid(*listener);
    };
    if (!FindIf(listeners_, isOfSameClass)) listeners_.emplace_back(listener);
}

void BasicEventManager::UnRegister(EventListener* listener) {
    if (!listener) return Log::Error("[BasicEventManager]: Attempted to UnRegister a NULL EventListener");
    // Matches the instance, not its class: a listener that Register ignored cannot remove the one
    // registered in its place.
    RemoveFirst(listeners_, listener);
}

}  // namespace dezaz::foundation
