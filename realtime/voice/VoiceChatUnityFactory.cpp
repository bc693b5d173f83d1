/*
 * Makes the shared voice chat on first request and returns that same one until ReleaseVoiceChat.
 * The Vivox flag is tested first and wins if both flags are set; otherwise the prefab is used,
 * even with both flags off. A failed creation leaves the cache empty, so the next request tries
 * again.
 */
#include "realtime/voice/VoiceChatUnityFactory.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "realtime/voice/VivoxVoiceChatImpl.h"

namespace dezaz::realtime {

REFLECT(VoiceChatUnityFactory, Base(Component), Optional(voiceParentObject))

VoiceChat* VoiceChatUnityFactory::GetVoiceChat() {
    if (HasCachedVoiceChat()) return voiceChat.Get();
    if (data::Field<data::VivoxActive>().value) return GetVoicesChatByType(VoiceChatType::Vivox);
    if (!data::Field<data::PhotonVoiceActive>().value) {
        Log::Warning(
            "[VoiceChatUnityFactory] Both voice provider flags are off; using the room-and-speaker voice chat.");
    }
    return CreatePhotonVoiceChat();
}

VoiceChat* VoiceChatUnityFactory::GetVoicesChatByType(VoiceChatType type) {
    if (HasCachedVoiceChat()) return voiceChat.Get();
    if (type == VoiceChatType::Photon) return CreatePhotonVoiceChat();
    if (type != VoiceChatType::Vivox) return nullptr;
    // Only the component is made here; the caller still has to await Initialize before Join.
    voiceChat = &SceneObject::Create("VivoxVoiceChat").AddComponent<VivoxVoiceChatImpl>();
    return voiceChat.Get();
}

void VoiceChatUnityFactory::ReleaseVoiceChat(const VoiceChat* expectedVoiceChat) {
    if (HasCachedVoiceChat()) {
        // Keeps a feature that holds an older voice chat from ending the one that others now use.
        if (expectedVoiceChat && voiceChat != expectedVoiceChat) return;
        RunLoggingFailure([this] { voiceChat->Leave(); });
        // Run apart from Leave, so that a failure there does not prevent the shutdown.
        RunLoggingFailure([this] { voiceChat->Dispose(); });
    }
    voiceChat = nullptr;
}

bool VoiceChatUnityFactory::HasCachedVoiceChat() const {
    return static_cast<bool>(voiceChat);
}

VoiceChat* VoiceChatUnityFactory::CreatePhotonVoiceChat() {
    const Template prefab = Template::Find("PhotonVoiceChatPrefab");
    if (!prefab) {
        Log::Error("[VoiceChatUnityFactory] PhotonVoiceChatPrefab was not found in Resources.");
        return nullptr;
    }
    SceneObject* made = Instantiate(prefab, voiceParentObject);
    voiceChat = made->GetComponent<VoiceChat>();
    if (!voiceChat) {
        Log::Error("[VoiceChatUnityFactory] PhotonVoiceChatPrefab has no VoiceChat component.");
        // Without the component the instance is of no use, and it would pile up with each new
        // request.
        made->Destroy();
    }
    return voiceChat.Get();
}

}  // namespace dezaz::realtime
