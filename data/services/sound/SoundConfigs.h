/*
 * Ties clips to sound types: a music entry holds one clip, so several entries may share a type,
 * while an effect entry holds a list.
 */
#pragma once

#include <vector>

#include "data/services/sound/SoundType.h"
#include "engine/audio/AudioClip.h"

namespace dezaz::data {

struct MusicConfig {
    SoundType soundType = SoundType::Default;
    SceneName sceneName = SceneName::GamePlay;
    AudioClip audio;
};

struct SFXConfig {
    SoundType soundType = SoundType::Default;
    SceneName sceneName = SceneName::Meta;
    // Each play picks one of them.
    std::vector<AudioClip> audio;
};

}  // namespace dezaz::data
