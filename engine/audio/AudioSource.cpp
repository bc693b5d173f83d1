/*
 * Turns the component's settings into voices: one for the clip or stream, and one for each
 * one-shot. Setters store a value and then apply the settings to all living voices. Voices that
 * have ended are dropped in LateUpdate, which also follows the object's place while the sound is
 * spatial.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>

#include "engine/audio/AudioOutput.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(AudioSource, Base(Component), clip_, volume_, pitch_, loop_, mute_, playOnAwake, spatialBlend_, minDistance_,
        maxDistance_, Operation(Play), Operation(Stop))

void AudioSource::SetClip(AudioClip clip) {
    // Setting the same clip again leaves its voice playing.
    if (std::exchange(clip_, clip) != clip) voice_.reset();
}

void AudioSource::Play() {
    voice_.reset();
    if (clip_ && IsActiveAndEnabled()) voice_ = std::make_unique<Voice>(clip_, SettingsFor(1, loop_));
}

void AudioSource::PlayOneShot(AudioClip clip, float volumeScale) {
    if (!clip || !IsActiveAndEnabled()) return;
    // The scale is stored with the voice because later changes of volume, pitch or place compute
    // the gain anew from it.
    oneShots_.push_back({std::make_unique<Voice>(std::move(clip), SettingsFor(volumeScale, false)), volumeScale});
}

void AudioSource::PlayStream(AudioFormat format) {
    if (IsActiveAndEnabled()) voice_ = std::make_unique<Voice>(format, SettingsFor(1, false));
}

void AudioSource::Queue(std::span<const std::int16_t> samples) {
    if (voice_ && voice_->IsStream()) voice_->Queue(samples);
}

void AudioSource::Stop() {
    voice_.reset();
    oneShots_.clear();
}

bool AudioSource::IsPlaying() const {
    return (voice_ && voice_->IsPlaying()) ||
           std::any_of(oneShots_.begin(), oneShots_.end(), [](const OneShot& shot) { return shot.voice->IsPlaying(); });
}

float AudioSource::Position() const {
    // An ended voice stays until the next LateUpdate, so it has to be ruled out here.
    return voice_ && !voice_->HasEnded() ? voice_->Position() : 0;
}

void AudioSource::SetVolume(float volume) {
    volume_ = Clamp01(volume);
    ApplySettings();
}

void AudioSource::SetPitch(float pitch) {
    pitch_ = pitch;
    ApplySettings();
}

void AudioSource::SetLooping(bool loop) {
    loop_ = loop;
    ApplySettings();
}

void AudioSource::SetMuted(bool mute) {
    mute_ = mute;
    ApplySettings();
}

void AudioSource::SetSpatialBlend(float blend) {
    spatialBlend_ = Clamp01(blend);
    ApplySettings();
}

void AudioSource::SetDistances(float minDistance, float maxDistance) {
    minDistance_ = minDistance;
    maxDistance_ = maxDistance;
    ApplySettings();
}

void AudioSource::OnEnabled() {
    if (playOnAwake) Play();
}

void AudioSource::LateUpdate() {
    if (voice_ && voice_->HasEnded()) voice_.reset();
    std::erase_if(oneShots_, [](const OneShot& shot) { return shot.voice->HasEnded(); });
    // The object or the listener may have moved since the last frame. Without a blend the place
    // has no effect, and the setters have already applied the rest.
    if (spatialBlend_ > 0) ApplySettings();
}

void AudioSource::SetPaused(bool paused) {
    if (voice_) voice_->SetPaused(paused);
    for (const OneShot& shot : oneShots_) shot.voice->SetPaused(paused);
}

VoiceSettings AudioSource::SettingsFor(float volumeScale, bool loop) const {
    VoiceSettings settings{.gain = mute_ ? 0 : volume_ * volumeScale, .pitch = pitch_, .loop = loop};
    if (spatialBlend_ <= 0) return settings;
    const Vec2 offset = GetTransform().WorldPosition() - AudioOutput::Get().listenerPosition;
    // Kept above 0, since the distance is a divisor below and may be 0 when object and listener
    // share a place.
    const float nearest = std::max(minDistance_, 0.001f);
    const float distance = std::max(offset.Length(), nearest);
    // With distances 1 and 500 and a full blend, a sound 4 units away gets 1 / 4 of its gain; at a
    // blend of 0.5 it gets 0.625. Beyond 500 the gain stays at 1 / 500 and does not reach silence.
    // The far limit is raised to the near one if it is smaller, so the factor never exceeds 1.
    settings.gain *= Lerp(1.f, nearest / std::min(distance, std::max(maxDistance_, nearest)), spatialBlend_);
    // From -1 to 1. Closer than the minimum distance the divisor stays fixed, so the sound slides
    // to the middle as the object nears the listener.
    settings.pan = spatialBlend_ * offset.x / distance;
    return settings;
}

void AudioSource::ApplySettings() {
    if (voice_) voice_->Apply(SettingsFor(1, loop_));
    for (const OneShot& shot : oneShots_) shot.voice->Apply(SettingsFor(shot.volumeScale, false));
}

}  // namespace dezaz
