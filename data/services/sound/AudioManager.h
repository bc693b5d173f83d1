#pragma once

#include <utility>
#include <vector>

#include "data/services/sound/SoundType.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

class MusicController;
class SFXController;
struct MusicConfig;
struct SFXConfig;

// Plays music and effects by sound type, at the volumes that the player has set. Features never name a clip:
// resources/Sound/SoundConfigurer.xml says which one stands behind a type.
class AudioManager final : public Component, public foundation::Service {
    REFLECTED(AudioManager)

public:
    // Returns the length of the clip last picked, which for a type without clips is that of an earlier call.
    // A stopTime above 0 cuts the effect short.
    float PlaySound(SoundType soundType, float volume = 1, float startTime = 0, float stopTime = 0,
                    bool hasPitch = false, float pitchMin = 0, float pitchMax = 1);
    float SoundLengthGetter(SoundType soundType) const;
    // How often PlaySound has been called.
    unsigned SoundCount() const { return soundCount_; }

    // Neither ends the music that plays: call StopMusic first.
    void PlayMusic(SoundType soundType, float volume = 1, bool loop = false);
    // All tracks of the scene in turn, again and again.
    void ShufflePlayMusic(SceneName sceneName, float volume);
    void StopMusic(float timeStop = 0);
    void PauseMusic();
    void ResumeMusic();
    // About the track last started. StopMusic does not change the answer; the end of a track's first pass does.
    std::pair<bool, SoundType> IfThereIsAMusicPlaying() const;
    float MusicLengthGetter() const;

    void AdjustMusicVolume(float volume);
    void AdjustSoundVolume(float volume);

    void SetupSFXConfigs(std::vector<SFXConfig> configs);
    void SetupMusicConfigs(std::vector<MusicConfig> musicConfigs);

private:
    void OnCreated() override { Install(); }
    void OnStart() override;
    void Install();

    Ref<MusicController> _musicController;
    Ref<SFXController> _soundController;
    unsigned soundCount_ = 0;
};

}  // namespace dezaz::data
