#pragma once

#include "engine/scene/Component.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz::classic {

struct RateDto {
    std::string ActName;
    // The seat's number as it is shown.
    int TargetId = 0;
};

// Opens the popup in which the local player judges the game master.
void RateGod(social::Identifiers::Rate kind, RateDto act = {});

}  // namespace dezaz::classic
