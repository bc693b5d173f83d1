#pragma once

#include "engine/audio/Microphone.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "realtime/voice/audio/EchoReference.h"
#include "realtime/voice/audio/VoiceCodec.h"

namespace dezaz::realtime {

// Turns the microphone into encoded frames. Recording holds the device open; only while transmission is on as well
// does anything leave this class, and then only while somebody speaks.
class Recorder final : public Component {
public:
    // A device without a microphone counts as recording, and as needing a restart.
    void StartRecording();
    void StopRecording();
    void RestartRecording();
    bool IsRecording() const { return isRecording_; }
    bool RequiresRestart() const { return isRecording_ && !microphone_; }

    bool transmitEnabled = false;
    bool stopRecordingWhenPaused = false;
    float gain = 1;
    std::shared_ptr<const EchoReference> echoReference;
    Signal<const std::string&> frameEncoded;

private:
    void Update() override;
    void OnDisabled() override { StopRecording(); }
    void OnApplicationPause(bool paused) override;

    void OpenMicrophone();
    void Transmit(AudioSamples frame);

    std::unique_ptr<Microphone> microphone_;
    VoiceEncoder encoder_;
    AudioSamples unsent_;
    std::int64_t unsentPlace_ = 0;
    int framesUntilSilence_ = 0;
    bool isRecording_ = false;
    bool isSuspended_ = false;
};

}  // namespace dezaz::realtime
