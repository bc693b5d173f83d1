#pragma once

#include <string>

#include "foundation/app/FeatureSwitch.h"

namespace dezaz::meta {

// The switch of the cross-game ecosystem, with the look of its icon on the main menu.
struct OmvexaActivationService final : foundation::FeatureSwitch {
    void SetFeatureActivationState(bool isActive, std::string name, std::string url);

    std::string iconName, iconUrl;
};

}  // namespace dezaz::meta
