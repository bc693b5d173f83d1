/*
 * Plays one clip or stream through an OpenAL source. A clip becomes a single buffer that Attach
 * fills and starts, while a stream is filled by Queue, which also starts it again after it ran
 * dry. Between Detach and the next Attach source_ is zero, and settings_, paused_ and
 * resumePosition_ hold what a new source needs. buffers_ mirrors the source's own queue, oldest
 * first, so both must change together.
 */
#include "engine/audio/Voice.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioOutput.h"
#include "engine/audio/OpenAl.h"
#include "engine/base/Log.h"

namespace dezaz {
namespace {

ALint SourceProperty(ALuint source, ALenum property) {
    ALint value = 0;
    alGetSourcei(source, property, &value);
    return value;
}

}  // namespace

// The clip is copied because a move could empty it before GetFormat reads it.
Voice::Voice(AudioClip clip, const VoiceSettings& settings) : Voice(clip, clip.GetFormat(), settings) {}

Voice::Voice(AudioFormat format, const VoiceSettings& settings) : Voice({}, format, settings) {}

Voice::Voice(AudioClip clip, AudioFormat format, const VoiceSettings& settings)
    : output_(&AudioOutput::Get()), clip_(std::move(clip)), format_(format), settings_(settings) {
    Expect(format.IsValid(), "{} channels at {} Hz cannot be played", format.channels, format.sampleRate);
    output_->Add(this);
    Attach();
}

Voice::~Voice() {
    Detach();
    if (output_) std::erase(output_->voices_, this);
}

void Voice::Apply(const VoiceSettings& settings) {
    if (std::exchange(settings_, settings) != settings && IsAttached()) SendSettings();
}

void Voice::SetPaused(bool paused) {
    // An ended clip is left alone, since setting paused_ would make HasEnded false again.
    if (paused == paused_ || HasEnded()) return;
    paused_ = paused;
    if (!IsAttached()) return;
    if (paused) return alSourcePause(source_);
    // Playing a stream that had run dry would repeat its last buffers.
    if (IsStream()) DropPlayedBuffers();
    if (!buffers_.empty()) alSourcePlay(source_);
}

void Voice::Queue(std::span<const std::int16_t> samples) {
    Expect(IsStream(), "Only a stream takes samples");
    if (!IsAttached() || samples.size() < static_cast<size_t>(format_.channels)) return;
    // A source that never started counts as dry too, so the first samples start it; a paused
    // stream waits for SetPaused.
    const bool ranDry = !paused_ && !IsPlaying();
    DropPlayedBuffers();
    float backlog = 0;
    for (const Buffer& buffer : buffers_) backlog += buffer.seconds;
    // The buffer now playing counts in full, and a piece is taken whole: at 0.75 s another 0.25 s
    // still fits, at 1 s it is dropped.
    if (backlog >= longestBacklog) return;
    AppendBuffer(samples.first(samples.size() - samples.size() % format_.channels));
    if (ranDry) alSourcePlay(source_);
}

bool Voice::IsPlaying() const {
    return IsAttached() && SourceProperty(source_, AL_SOURCE_STATE) == AL_PLAYING;
}

float Voice::Position() const {
    // OpenAL reports offset 0 for a stopped source, so the end has to be told apart first.
    if (HasEnded()) return clip_.Length();
    float seconds = resumePosition_;
    if (IsAttached()) alGetSourcef(source_, AL_SEC_OFFSET, &seconds);
    return seconds;
}

void Voice::Attach() {
    if (!IsStream() && resumePosition_ >= clip_.Length()) return;
    alGenSources(1, &source_);
    if (!IsAttached()) return Log::Warning("[Audio] Too many sounds at once; {} is left out.", clip_.Name());
    alSourcei(source_, AL_SOURCE_RELATIVE, AL_TRUE);
    SendSettings();
    if (IsStream()) return;
    AppendBuffer(*clip_.Samples());
    alSourcef(source_, AL_SEC_OFFSET, resumePosition_);
    alSourcePlay(source_);
    if (paused_) alSourcePause(source_);
}

void Voice::Detach() {
    if (!IsAttached()) return;
    // A device that was unplugged has stopped its sources; a loop must come back all the same.
    resumePosition_ = settings_.loop && HasEnded() ? 0 : Position();
    // The source goes before its buffers, as OpenAL refuses to delete a buffer that a source still
    // holds.
    alDeleteSources(1, &source_);
    source_ = 0;
    for (const Buffer& buffer : std::exchange(buffers_, {})) alDeleteBuffers(1, &buffer.id);
}

void Voice::SendSettings() const {
    const float pan = std::clamp(settings_.pan, -1.f, 1.f);
    alSourcef(source_, AL_GAIN, Clamp01(settings_.gain));
    alSourcef(source_, AL_PITCH, std::max(settings_.pitch, 0.f));
    alSourcei(source_, AL_LOOPING, settings_.loop && !IsStream());
    // The point lies on a half circle of radius 1 around the listener, so panning leaves the
    // distance alone: pan 0.6 gives z -0.8.
    alSource3f(source_, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
}

void Voice::AppendBuffer(std::span<const std::int16_t> samples) {
    ALuint id = 0;
    alGenBuffers(1, &id);
    alBufferData(id, OpenAlFormat(format_), samples.data(), static_cast<ALsizei>(samples.size_bytes()),
                 format_.sampleRate);
    alSourceQueueBuffers(source_, 1, &id);
    buffers_.push_back({id, static_cast<float>(samples.size()) / format_.SamplesPerSecond()});
}

void Voice::DropPlayedBuffers() {
    for (int played = SourceProperty(source_, AL_BUFFERS_PROCESSED); played > 0; --played) {
        ALuint id = 0;
        alSourceUnqueueBuffers(source_, 1, &id);
        alDeleteBuffers(1, &id);
        buffers_.pop_front();
    }
}

}  // namespace dezaz
