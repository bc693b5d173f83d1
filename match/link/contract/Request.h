#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::match {

enum class PingType { Accuse = 0, Vindicate = 1 };
REFLECT_ENUM(PingType, Accuse, Vindicate)

// The server tells requests apart by their type, and answers with responses of its own accord.
struct Request {
    // The sender's logical id, which he has to fill in.
    int requesterId = -1;
};

struct TargetedAbilityRequest : Request {
    int TargetId = 0;
};

}  // namespace dezaz::match
