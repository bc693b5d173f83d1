#pragma once

#include "engine/scene/Component.h"
#include "social/composition/api/ComponentAbstract.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz::social {

struct RewardDto {
    int GroupId = 0;
};

// Records on the device a reward that a group has reached. No screen runs it yet.
class RewardComponent final : public ComponentAbstract<Identifiers::Reward, RewardDto> {};

}  // namespace dezaz::social
