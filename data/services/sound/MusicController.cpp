/*
 * Plays music by sound type or by scene. A request first gathers the matching clips in musicsList,
 * then starts a coroutine that creates a player object and drives it track by track. These
 * coroutines share musicsList, currentMusic and isPaused, so a new request affects those still
 * running. StopMusic ends them all, while pausing and volume changes act on the newest player.
 */
#include "data/services/sound/MusicController.h"

#include "data/services/sound/MusicPlayer.h"
#include "data/services/sound/PlayerVolumes.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::data {
namespace {

// Used for both ends of a pass: a clip of 100 seconds fades in from 0 and begins to fade out at
// 85.
constexpr float musicFadeSeconds = 15;

}  // namespace

REFLECT(MusicController, Base(Component), singleMusicPlayerPrefab)

void MusicController::PlayMusic(SoundType soundType, float volume, bool loop) {
    if (!Prepare([soundType](const MusicConfig& config) { return config.soundType == soundType; })) return;
    // The clip is picked here and passed by value, because PlayTrack empties musicsList.
    musicCoroutines.push_back(StartRoutine(PlayTrack(Random::Pick(musicsList), volume, soundType, loop)));
}

void MusicController::ShufflePlayMusic(SceneName sceneName, float volume) {
    if (!Prepare([sceneName](const MusicConfig& config) { return config.sceneName == sceneName; })) return;
    musicCoroutines.push_back(StartRoutine(PlayInTurn(volume)));
}

void MusicController::StopMusic(float stopTime) {
    // All of them: tracks that were started over each other have a player each.
    for (MusicPlayer* player : GetObject().GetComponentsInChildren<MusicPlayer>())
        player->GetObject().Destroy(stopTime);
    // The routines stop at once even when stopTime keeps the players alive longer, so no new pass
    // begins on a player that is about to go.
    for (const RoutineHandle& routine : std::exchange(musicCoroutines, {})) routine.Stop();
    musicsList.clear();
}

void MusicController::PauseMusic() {
    // The flag holds back the next looped pass or shuffled track, while Pause acts on the one now
    // sounding.
    isPaused = true;
    if (currentMusicPlayer) currentMusicPlayer->audioSource->Pause();
}

void MusicController::ResumeMusic() {
    isPaused = false;
    if (currentMusicPlayer) currentMusicPlayer->audioSource->Resume();
}

void MusicController::AdjustVolume(float volume) {
    if (currentMusicPlayer) currentMusicPlayer->SetVolume(volume);
    // Later passes multiply by this: after AdjustVolume(0.8), a looping track requested at 0.5
    // starts its next pass at 0.4.
    masterVolume = volume;
}

bool MusicController::Prepare(const std::function<bool(const MusicConfig&)>& isWanted) {
    masterVolume = PlayerMusicVolume();
    // Cleared even when nothing matches, so clips of an earlier request are never picked for this
    // one.
    musicsList.clear();
    for (const MusicConfig& config : musicConfigs) {
        if (isWanted(config)) musicsList.push_back(config.audio);
    }
    return !musicsList.empty();
}

Ref<MusicPlayer> MusicController::CreatePlayer() {
    // The member follows the newest player. Each coroutine keeps the returned reference, so a
    // later request cannot swap its player.
    return currentMusicPlayer = Instantiate<MusicPlayer>(singleMusicPlayerPrefab, &GetObject());
}

Routine MusicController::PlayTrack(AudioClip clip, float volume, SoundType soundType, bool loop) {
    const Ref<MusicPlayer> player = CreatePlayer();
    currentMusic = clip;
    currentSoundType = soundType;
    musicsList.clear();
    do {
        if (loop) co_await Until([this] { return !isPaused; });
        player->PlayMusic(clip, Bind(this, &MusicController::ClearCurrentMusic), masterVolume * volume,
                          musicFadeSeconds);
        co_await Seconds(clip.Length());
    } while (loop);
    // The pass ends in this frame or the next, when its player would be gone.
    if (currentMusicPlayer == player) ClearCurrentMusic();
    player->GetObject().Destroy();
}

Routine MusicController::PlayInTurn(float volume) {
    const Ref<MusicPlayer> player = CreatePlayer();
    // Three tracks run 0, 1, 2, 0. The size is read anew each time, since the list can change
    // during the wait.
    for (size_t index = 0;; index = index + 1 < musicsList.size() ? index + 1 : 0) {
        co_await Until([this] { return !isPaused; });
        // A PlayMusic in between has emptied the list.
        if (index >= musicsList.size()) co_return;
        currentMusic = musicsList[index];
        // An entry without a clip ends the shuffle.
        if (!currentMusic) co_return;
        player->PlayWithoutFade(currentMusic, masterVolume * volume);
        co_await Seconds(currentMusic.Length());
    }
}

void MusicController::ClearCurrentMusic() {
    currentMusic = {};
    currentSoundType = SoundType::Default;
}

}  // namespace dezaz::data
