#pragma once

#include "engine/audio/Voice.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Plays one clip or one stream at a time, and any number of one-shots beside it. Disabling it ends them all.
// Sound follows real time, whatever the time scale.
class AudioSource final : public Component {
    REFLECTED(AudioSource)

public:
    const AudioClip& Clip() const { return clip_; }
    // Another clip stops the one that plays.
    void SetClip(AudioClip clip);

    // From the start. These do nothing while the source is disabled.
    void Play();
    void PlayOneShot(AudioClip clip, float volumeScale = 1);
    // Plays what Queue is given from now on, in place of the clip.
    void PlayStream(AudioFormat format);
    // Ignored unless a stream is open.
    void Queue(std::span<const std::int16_t> samples);

    void Stop();
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }

    // False while paused, and while a stream has nothing to play.
    bool IsPlaying() const;
    // Seconds from the start of the clip; 0 when stopped.
    float Position() const;

    // From 0 to 1.
    float Volume() const { return volume_; }
    void SetVolume(float volume);
    // Changes the speed too.
    float Pitch() const { return pitch_; }
    void SetPitch(float pitch);
    bool IsLooping() const { return loop_; }
    void SetLooping(bool loop);
    bool IsMuted() const { return mute_; }
    void SetMuted(bool mute);

    // At a blend of 1 the sound comes from the object's side and grows fainter between the two distances from the
    // listener; at 0 the object's place does not matter.
    void SetSpatialBlend(float blend);
    void SetDistances(float minDistance, float maxDistance);

    bool playOnAwake = false;

private:
    struct OneShot {
        std::unique_ptr<Voice> voice;
        float volumeScale;
    };

    void OnEnabled() override;
    void OnDisabled() override { Stop(); }
    void LateUpdate() override;

    void SetPaused(bool paused);
    VoiceSettings SettingsFor(float volumeScale, bool loop) const;
    void ApplySettings();

    AudioClip clip_;
    float volume_ = 1;
    float pitch_ = 1;
    bool loop_ = false;
    bool mute_ = false;
    float spatialBlend_ = 0;
    float minDistance_ = 1;
    float maxDistance_ = 500;
    std::unique_ptr<Voice> voice_;
    std::vector<OneShot> oneShots_;
};

}  // namespace dezaz
