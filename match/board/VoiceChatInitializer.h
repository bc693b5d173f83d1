#pragma once

#include "realtime/voice/VoiceChatUnityFactory.h"

namespace dezaz::match {

// Prepares the voice chat of the gameplay scene and releases it with the scene. Joining is the presenter's work.
class VoiceChatInitializer final : public Component {
public:
    // Never fails: whatever goes wrong, the match goes on without voice.
    Task<> Initialize();
    // Null without the permission to record, and once Initialize has gone wrong.
    realtime::VoiceChat* GetVoiceChat();

    Ref<realtime::VoiceChatUnityFactory> voiceChatUnityFactory;

private:
    enum class State { Fresh, Initialized, Failed };

    void OnDestroyed() override;

    Ref<realtime::VoiceChat> voiceChat_;
    State state_ = State::Fresh;
};

}  // namespace dezaz::match
