#include "match/board/VoiceChatInitializer.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "match/board/VoiceChatPresenter.h"
#include "match/link/PresenterRegistry.h"
#include "realtime/voice/VoiceChatUtilities.h"

namespace dezaz::match {

REFLECT(VoiceChatInitializer, Base(Component), Optional(voiceChatUnityFactory), Optional(gameModelInitializer))

void VoiceChatInitializer::ResolveDependencies() {
    if (!voiceChatUnityFactory) voiceChatUnityFactory = Scene::Find<realtime::VoiceChatUnityFactory>();
    if (!gameModelInitializer) gameModelInitializer = Scene::Find<match::SharedGameModelInitializer>();
}

Task<> VoiceChatInitializer::Initialize() {
    try {
        if (voiceChat || !ObtainVoiceChat()) co_return;
        co_await voiceChat->Initialize();
        RegisterPresenter();
    } catch (const std::exception& failure) {
        Log::Error("voiceChatInitializer {0}", failure.what());
    }
}

bool VoiceChatInitializer::ObtainVoiceChat() {
    if (!realtime::DevicePermissionsUtilities::HasUserGrantedMicPermission()) {
        Log::Warning("[VoiceChatInitializer] Microphone permission is not granted. Voice chat initialization skipped.");
    } else if (!voiceChatUnityFactory) {
        Log::Error("[VoiceChatInitializer] realtime::VoiceChatUnityFactory dependency is missing.");
    } else if (!gameModelInitializer) {
        Log::Error("[VoiceChatInitializer] SharedGameModelInitializer dependency is missing.");
    } else if (voiceChat = voiceChatUnityFactory->GetVoiceChat(); !voiceChat) {
        Log::Error(
            "[VoiceChatInitializer] realtime::VoiceChatUnityFactory did not create a voice chat implementation.");
    }
    return static_cast<bool>(voiceChat);
}

void VoiceChatInitializer::RegisterPresenter() {
    match::GameModel* gameModel = gameModelInitializer->GetGameModel();
    if (!gameModel) return Log::Error("[VoiceChatInitializer] GameModel is not initialized.");
    voiceChatPresenter =
        std::make_shared<match::VoiceChatPresenter>(*voiceChat, *gameModel, match::LoggerUnityImplementation());
    match::PresenterRegistry::Register(match::Handlers(voiceChatPresenter.get()));
}

void VoiceChatInitializer::OnDestroyed() {
    if (voiceChat && voiceChatUnityFactory) voiceChatUnityFactory->ReleaseVoiceChat(voiceChat.Get());
    voiceChat = nullptr;
}

}  // namespace dezaz::match
