#pragma once

#include <string>

#include "foundation/app/GameEvent.h"

namespace dezaz::foundation {

// Reports what the player does. The analytics dispatch finds its handlers by the event's full class name, so a
// feature's own event needs a REFLECT line with its FullName.
struct GameMicroEvent : GameEvent {};

// The event's detail for the analytics services: parts joined by colons.
struct ICustomDesignAnalytics {
    explicit ICustomDesignAnalytics(std::string customId = {}) : CustomId(std::move(customId)) {}
    virtual ~ICustomDesignAnalytics() = default;

    std::string CustomId;
};

}  // namespace dezaz::foundation
