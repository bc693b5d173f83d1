/*
 * Carries the effect and music lists as a loadable asset that registers itself as a configurer,
 * for Configure to apply to an AudioManager.
 */
#pragma once

#include "data/services/sound/AudioManager.h"
#include "data/services/sound/SoundConfigs.h"
#include "foundation/app/ConfigurationManager.h"

namespace dezaz::data {

class SoundConfigurer final : public foundation::Configurer<AudioManager> {
public:
    void Configure(AudioManager& audioManager) const override;

    std::vector<SFXConfig> sfxConfigs;
    std::vector<MusicConfig> musicConfigs;
};

}  // namespace dezaz::data
