/*
 * Collects the names of events as they pass over the bus, for a test to take and compare.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Error.h"
#include "foundation/app/EventManager.h"

namespace dezaz::server {

// Notes the short class names of the events on the bus.
class EventRecorder final : public Object, public foundation::EventListener {
public:
    EventRecorder() { foundation::Events().Register(this); }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override {
        const std::string name = ReadableName(typeid(event));
        // Keeps the text after the last colon: "a::Opened" gives "Opened". With no colon, npos
        // plus 1 wraps to 0 and keeps the whole name.
        names_.push_back(name.substr(name.rfind(':') + 1));
        Call(onEvent, event, sender);
    }
    // Empties the record, so the next call gives later events alone.
    std::vector<std::string> Take() { return std::exchange(names_, {}); }

    Callback<const foundation::GameEvent&, Object*> onEvent;

private:
    std::vector<std::string> names_;
};

}  // namespace dezaz::server
