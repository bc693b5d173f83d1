#pragma once

#include <vector>

#include "engine/base/Ref.h"

// A small bus that a feature makes for itself. Unlike the application's, it takes many listeners of one class.
namespace dezaz::foundation::propagators {

struct Event {
    virtual ~Event() = default;
};

class EventListener {
public:
    virtual ~EventListener() = default;
    virtual void OnEvent(const Event& propagatedEvent) = 0;
};

class EventPropagator {
public:
    virtual ~EventPropagator() = default;
    virtual void RegisterListener(EventListener& listener) = 0;
    virtual void UnregisterListener(EventListener& listener) = 0;
    virtual void Propagate(const Event& event) = 0;
};

class EventPropagatorImplementation final : public Object, public EventPropagator {
public:
    void RegisterListener(EventListener& listener) override;
    void UnregisterListener(EventListener& listener) override;
    void Propagate(const Event& event) override;

private:
    std::vector<Ref<EventListener>> listeners_;
};

}  // namespace dezaz::foundation::propagators
