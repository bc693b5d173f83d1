#pragma once

#include "match/bootstrap/SharedGameModelInitializer.h"
#include "realtime/voice/VoiceChatUnityFactory.h"

namespace dezaz::match {
class VoiceChatPresenter;
}

namespace dezaz::match {

// Prepares the voice chat of the gameplay scene and releases it with the scene. Joining is the presenter's work.
class VoiceChatInitializer final : public match::FeatureInitializer {
public:
    void ResolveDependencies() override;
    // Never fails: whatever goes wrong, the match goes on without voice.
    Task<> Initialize() override;
    realtime::VoiceChat* GetVoiceChat() const { return voiceChat.Get(); }
    VoiceChatPresenter* GetPresenter() const { return voiceChatPresenter.get(); }

    Ref<realtime::VoiceChatUnityFactory> voiceChatUnityFactory;
    Ref<match::SharedGameModelInitializer> gameModelInitializer;

private:
    void OnDestroyed() override;

    bool ObtainVoiceChat();
    void RegisterPresenter();

    Ref<realtime::VoiceChat> voiceChat;
    std::shared_ptr<match::VoiceChatPresenter> voiceChatPresenter;
};

}  // namespace dezaz::match
