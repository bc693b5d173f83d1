#pragma once

#include <string>

#include "engine/base/Global.h"

namespace dezaz::foundation {

// Simple state that the start-up, the main menu and the features pass to each other. Never stored.
struct FlagsHolder {
    bool MustFindMatchAutomatically = false;
    bool ShowGameUpdatePopup = false;
    bool IsGameSetupAndReady = false;
    std::string UpdatePopupContent;
    bool MustCheckFlurryFromServer = true;
    bool IsGameAvailable = true;
    bool IsStickersFeatureAvailable = true;
    bool IsFirstTimeGettingOccasionalOffer = false;
    bool IsFriendlyMatchAvailable = false;
    bool IsMainMenuLoaded = false;
    bool HasReceivedZuraJoinAblilityData = false;
};

inline FlagsHolder& Flags() {
    return Global<FlagsHolder>();
}

}  // namespace dezaz::foundation
