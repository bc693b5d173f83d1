#pragma once

#include "engine/audio/AudioSource.h"
#include "realtime/voice/audio/EchoReference.h"
#include "realtime/voice/audio/JitterBuffer.h"
#include "realtime/voice/audio/VoiceCodec.h"

namespace dezaz::realtime {

// Plays one other player's voice through the AudioSource on its object. Playback is on from the start.
class Speaker final : public Component {
public:
    void Link(std::string userId, std::shared_ptr<EchoReference> echoReference);
    const std::string& UserId() const { return userId_; }
    AudioSource* Source() const { return GetObject().GetComponent<AudioSource>(); }

    void Receive(std::string_view packet);
    void StartPlayback() { isStarted_ = true; }
    void StopPlayback();
    void SetMuted(bool muted);
    // Whether his voice came through just now, muted or not.
    bool IsPlaying() const;
    // How much of him was audible here. Without a sound device this is all that listening comes to.
    std::int64_t HeardSamples() const { return heardSamples_; }

    float gain = 1;

private:
    void Update() override;
    void OnDisabled() override { isStreaming_ = false; }

    std::string userId_;
    std::shared_ptr<EchoReference> echoReference_;
    VoiceDecoder decoder_;
    JitterBuffer buffer_;
    double playingUntil_ = 0;
    std::int64_t heardSamples_ = 0;
    bool isStarted_ = true;
    bool isStreaming_ = false;
};

}  // namespace dezaz::realtime
