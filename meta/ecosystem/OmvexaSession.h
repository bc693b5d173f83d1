#pragma once

#include <memory>

#include "meta/ecosystem/OmvexRepository.h"
#include "meta/ecosystem/OmvexaConfig.h"

namespace dezaz::meta::ecosystem {

// What the popup and its rows share during one opening.
struct OmvexaSession {
    std::shared_ptr<OmvexRepository> repository;
    OmvexaConfig config;
    Ecosystem ecosystem;
    std::vector<PendingReward> pending;
};

}  // namespace dezaz::meta::ecosystem
