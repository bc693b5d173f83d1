/*
 * Passes a feature's events to its listeners in order of registration, working on a copy so that
 * they may come and go meanwhile.
 */
#include "foundation/app/EventPropagator.h"

#include "engine/base/Lists.h"

namespace dezaz::foundation::propagators {

void EventPropagatorImplementation::RegisterListener(EventListener& listener) {
    std::erase(listeners_, nullptr);
    // Compares addresses: a second registration of the same object is ignored, another object of
    // its class is not.
    if (!Contains(listeners_, &listener)) listeners_.emplace_back(&listener);
}

void EventPropagatorImplementation::UnregisterListener(EventListener& listener) {
    RemoveFirst(listeners_, &listener);
}

void EventPropagatorImplementation::Propagate(const Event& event) {
    for (const Ref<EventListener>& listener : std::vector(listeners_)) {
        if (listener) listener->OnEvent(event);
    }
}

}  // namespace dezaz::foundation::propagators
