/*
 * Removes echo, noise and level differences from a microphone frame in place, using what the
 * loudspeaker played as the reference. The filters are built on the first Process and again after
 * Configure has changed the settings.
 */
#include "realtime/voice/audio/AudioProcessing.h"

#include <speex/speex_echo.h>
#include <speex/speex_preprocess.h>

#include "engine/reflect/Reflect.h"

namespace dezaz::realtime {
namespace {

// The filters delay the sound by one block, so a block is shorter than a frame.
constexpr int filterBlockSamples = voiceFrameSamples / 2;
// Long enough for the buffers of both sound devices and the room between them.
constexpr int echoTailSamples = voiceFormat.sampleRate / 4;

}  // namespace

REFLECT(AudioProcessing, Base(Component))

struct AudioProcessing::Filters {
    explicit Filters(const AudioProcessingSettings& settings) {
        int sampleRate = voiceFormat.sampleRate;
        // The rate is not a parameter of the echo state's creation, so it is set here.
        speex_echo_ctl(echo, SPEEX_ECHO_SET_SAMPLING_RATE, &sampleRate);
        // Lets the cleaner also suppress the echo that the canceller leaves over.
        if (settings.echoCancellation) speex_preprocess_ctl(cleaner, SPEEX_PREPROCESS_SET_ECHO_STATE, echo);
        Set(SPEEX_PREPROCESS_SET_DENOISE, settings.noiseSuppression);
        Set(SPEEX_PREPROCESS_SET_AGC, settings.automaticGainControl);
        Set(SPEEX_PREPROCESS_SET_AGC_MAX_GAIN, settings.compressionGain);
    }
    // The two raw states are owned here, and a copy would destroy them twice.
    Filters(const Filters&) = delete;
    ~Filters() {
        // The cleaner goes first, as it may point to the echo state.
        speex_preprocess_state_destroy(cleaner);
        speex_echo_state_destroy(echo);
    }

    void Set(int option, int value) const { speex_preprocess_ctl(cleaner, option, &value); }

    // Both states are created before the constructor's body runs, which configures them.
    SpeexEchoState* echo = speex_echo_state_init(filterBlockSamples, echoTailSamples);
    SpeexPreprocessState* cleaner = speex_preprocess_state_init(filterBlockSamples, voiceFormat.sampleRate);
};

void AudioProcessing::Configure(const AudioProcessingSettings& settings) {
    // The exchange returns the old settings for the comparison.
    if (std::exchange(settings_, settings) != settings) filters_.reset();
}

void AudioProcessing::Process(AudioSamples& frame, const AudioSamples& played) {
    if (!filters_) filters_ = std::make_shared<Filters>(settings_);
    // The canceller writes its result into frame, so it needs an untouched copy as input. Both
    // vectors must hold a full voice frame.
    const AudioSamples heard = frame;
    for (int start = 0; start < voiceFrameSamples; start += filterBlockSamples) {
        if (settings_.echoCancellation) {
            speex_echo_cancellation(filters_->echo, &heard[start], &played[start], &frame[start]);
        }
        // Runs on the canceller's output, or on the raw block when cancellation is off.
        speex_preprocess_run(filters_->cleaner, &frame[start]);
    }
}

}  // namespace dezaz::realtime
