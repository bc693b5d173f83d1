#pragma once

#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/SettingsManager.h"

// The volumes of the settings, or full volume while there is no settings service.
namespace dezaz::data {

inline float PlayerMusicVolume() {
    const auto* settings = foundation::ServiceLocator::TryFind<foundation::SettingsManager>();
    return settings ? settings->GetMusicVolume() : 1;
}

inline float PlayerEffectVolume() {
    const auto* settings = foundation::ServiceLocator::TryFind<foundation::SettingsManager>();
    return settings ? settings->GetSfxSoundVolume() : 1;
}

}  // namespace dezaz::data
