#pragma once

#include "engine/scene/Component.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::realtime {

// Both give the one voice chat that exists already, whatever its type. Null when none can be made.
class VoiceChatFactory {
public:
    virtual ~VoiceChatFactory() = default;
    virtual VoiceChat* GetVoiceChat() = 0;
    virtual VoiceChat* GetVoicesChatByType(VoiceChatType type) = 0;
};

// Makes the voice chat that all features of a scene share.
class VoiceChatUnityFactory final : public Component, public VoiceChatFactory {
public:
    VoiceChat* GetVoiceChat() override;
    VoiceChat* GetVoicesChatByType(VoiceChatType type) override;
    // Does nothing when the caller expects another instance than the cached one; null expects any.
    void ReleaseVoiceChat(const VoiceChat* expectedVoiceChat);

    Ref<SceneObject> voiceParentObject;

private:
    bool HasCachedVoiceChat() const;
    VoiceChat* CreatePhotonVoiceChat();

    Ref<VoiceChat> voiceChat;
};

}  // namespace dezaz::realtime
