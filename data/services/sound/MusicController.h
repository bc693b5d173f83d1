#pragma once

#include "data/services/sound/SoundConfigs.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::data {

class MusicPlayer;

// The music half of the AudioManager. Each request gets a player object of its own below this one.
class MusicController final : public Component {
    REFLECTED(MusicController)

public:
    void PlayMusic(SoundType soundType, float volume, bool loop);
    void ShufflePlayMusic(SceneName sceneName, float volume);
    void StopMusic(float stopTime);
    void PauseMusic();
    void ResumeMusic();
    void AdjustVolume(float volume);

    const AudioClip& CurrentMusic() const { return currentMusic; }
    SoundType CurrentSoundType() const { return currentSoundType; }

    std::vector<MusicConfig> musicConfigs;

private:
    // Reads the player's volume and fills musicsList; returns whether there is anything to play.
    bool Prepare(const std::function<bool(const MusicConfig&)>& isWanted);
    Ref<MusicPlayer> CreatePlayer();
    Routine PlayTrack(AudioClip clip, float volume, SoundType soundType, bool loop);
    Routine PlayInTurn(float volume);
    void ClearCurrentMusic();

    Template singleMusicPlayerPrefab;
    std::vector<AudioClip> musicsList;
    AudioClip currentMusic;
    SoundType currentSoundType = SoundType::Default;
    Ref<MusicPlayer> currentMusicPlayer;
    float masterVolume = 1;
    std::vector<RoutineHandle> musicCoroutines;
    bool isPaused = false;
};

}  // namespace dezaz::data
