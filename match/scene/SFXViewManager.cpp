/*
 * Turns a sound's id into an asset and plays it on one of the SoundPlayer's channels. A request
 * first looks the asset up, then stops what its channel is playing, sets the new clip and starts
 * it. A sound without an asset ends the request there, with an empty task for callers that wait.
 */
#include "match/scene/SFXViewManager.h"

#include "data/services/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/SettingData.h"
#include "match/assets/AuthoredAssets.h"
#include "match/bootstrap/MatchScene.h"
#include "match/scene/SoundPlayer.h"

namespace dezaz::match {

// Call it once: the volumes are multiplied into the channels, so a second call would lower them
// again. The settings hold two volumes for three channels, and clicks follow the effects.
void SFXViewManager::TakeOverFromTheMenu() {
    // There may be no menu audio to stop, hence the lookup that can fail.
    if (auto* menuAudio = foundation::ServiceLocator::TryFind<data::AudioManager>()) menuAudio->StopMusic();
    const foundation::SettingData settings = foundation::SettingManagerPersistentData::Load();
    Player().SetupVolume({.BackGroundContentVolume = settings.musicVolume,
                          .SfxContentVolume = settings.sfxVolume,
                          .UiContentVolume = settings.sfxVolume});
}

Task<> SFXViewManager::PlaySFXSound(Sound id) {
    return SetSoundConfig(id) ? PlaySound(SFXSoundLayers::SFXLayer) : Task<>();
}

void SFXViewManager::PlayUISound(Sound id) {
    if (SetSoundConfig(id)) PlaySound(SFXSoundLayers::UILayer);
}

void SFXViewManager::PlayBackGroundSound(Sound id) {
    if (SetSoundConfig(id)) PlayLoopSound(SFXSoundLayers::BackgroundLayer);
}

// Missing sounds are left out and do not end the sequence: of A, a missing one and B, it plays A
// and then B. All ids are looked up first, so soundRequested fires for the whole list before the
// first clip starts.
Task<> SFXViewManager::PlayMultipleSound(const std::vector<Sound>& ids) {
    std::vector<const SoundEffectAsset*> assets;
    for (Sound id : ids) {
        if (const SoundEffectAsset* asset = FindSound(id)) assets.push_back(asset);
    }
    InterruptSoundPlayer(SFXSoundLayers::SFXLayer);
    return Player().SetAndPlaySoundPlayer(std::move(assets));
}

void SFXViewManager::InterruptSoundPlayer(SFXSoundLayers channel) {
    // An idle channel is left alone, because StopSound ends a running sequence whichever channel
    // it is given.
    if (Player().IsPlayingSound(channel)) Player().StopSound(channel);
}

Task<> SFXViewManager::PlaySound(SFXSoundLayers channel) {
    InterruptSoundPlayer(channel);
    return Player().PlayNormalSound(channel);
}

Task<> SFXViewManager::PlayLoopSound(SFXSoundLayers channel) {
    InterruptSoundPlayer(channel);
    return Player().PlayLoopSound(channel);
}

bool SFXViewManager::SetSoundConfig(Sound id) {
    const SoundEffectAsset* asset = FindSound(id);
    if (!asset) return false;
    // Before the clip changes: that silences the channel, and a sequence on it would then go on.
    InterruptSoundPlayer(asset->soundLayer);
    Player().SetSoundPlayer(*asset);
    return true;
}

const SoundEffectAsset* SFXViewManager::FindSound(Sound id) {
    // Sent before the lookup, so listeners also hear of sounds that turn out to be missing.
    soundRequested.Emit(id);
    const SoundEffectAsset* asset = scene_.Assets<SoundAssetContainer>().FindAsset(id);
    // The insert succeeds only the first time, so each missing sound is logged once, however often
    // it is asked for.
    if (!asset && reportedMissing_.insert(id).second) Log::Warning("[SFXViewManager] No sound for {}", EnumName(id));
    return asset;
}

SoundPlayer& SFXViewManager::Player() const {
    return scene_.Get<SoundPlayer>();
}

}  // namespace dezaz::match
