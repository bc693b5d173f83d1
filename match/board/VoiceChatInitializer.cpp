/*
 * Creates the voice chat on demand, starts it at most once and gives it back to its factory when
 * the component is destroyed.
 */
#include "match/board/VoiceChatInitializer.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::match {

REFLECT(VoiceChatInitializer, Base(Component), voiceChatUnityFactory)

Task<> VoiceChatInitializer::Initialize() {
    if (state_ != State::Fresh) co_return;
    if (!realtime::DevicePermissionsUtilities::HasUserGrantedMicPermission()) {
        Log::Warning("[VoiceChatInitializer] Microphone permission is not granted. Voice chat initialization skipped.");
        co_return;
    }
    try {
        Expect(GetVoiceChat(), "VoiceChatUnityFactory did not create a voice chat implementation.");
        // Set before the wait, so that a second Initialize during it returns at once and
        // GetVoiceChat stops asking the factory.
        state_ = State::Initialized;
        co_await voiceChat_->Initialize();
    } catch (const std::exception& failure) {
        // From here GetVoiceChat answers null, but voiceChat_ is kept so that OnDestroyed can
        // still release it.
        state_ = State::Failed;
        Log::Error("voiceChatInitializer {0}", failure.what());
    }
}

realtime::VoiceChat* VoiceChatInitializer::GetVoiceChat() {
    if (state_ == State::Failed || !realtime::DevicePermissionsUtilities::HasUserGrantedMicPermission()) return nullptr;
    // Until Initialize has run, each call asks the factory again.
    if (state_ == State::Fresh) voiceChat_ = voiceChatUnityFactory->GetVoiceChat();
    return voiceChat_.Get();
}

void VoiceChatInitializer::OnDestroyed() {
    if (voiceChat_ && voiceChatUnityFactory) voiceChatUnityFactory->ReleaseVoiceChat(voiceChat_.Get());
}

}  // namespace dezaz::match
