#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "match/assets/SoundTypeAssetUniqueIdentifier.h"

namespace dezaz {
class AudioSource;
}

namespace dezaz::match {

struct SoundEffectAsset;

// Each multiplies the volume that the channel has in its template.
struct SoundPlayerSetting {
    float BackGroundContentVolume = 1;
    float SfxContentVolume = 1;
    float UiContentVolume = 1;
};

// The match's three channels: clicks, effects and music.
class SoundPlayer final : public Component {
    REFLECTED(SoundPlayer)

public:
    void SetupVolume(const SoundPlayerSetting& setting);
    // Puts one of the asset's clips on the asset's channel.
    void SetSoundPlayer(const SoundEffectAsset& asset);
    // A sequence ends early at an asset without clips, and when any channel is stopped.
    Task<> SetAndPlaySoundPlayer(std::vector<const SoundEffectAsset*> assets);

    // Both end when the clip's length has passed.
    Task<> PlayNormalSound(SFXSoundLayers channel) { return Play(channel, Repeat::Once); }
    Task<> PlayLoopSound(SFXSoundLayers channel) { return Play(channel, Repeat::Loop); }
    void StopSound(SFXSoundLayers channel);
    bool IsPlayingSound(SFXSoundLayers channel) const;

    AudioSource& SourceOf(SFXSoundLayers channel) const;

private:
    enum class Repeat { Once, Loop };
    Task<> Play(SFXSoundLayers channel, Repeat repeat);

    Ref<AudioSource> backGroundContent;
    Ref<AudioSource> sfxContent;
    Ref<AudioSource> uiContent;
    int sequenceNumber_ = 0;
};

}  // namespace dezaz::match
