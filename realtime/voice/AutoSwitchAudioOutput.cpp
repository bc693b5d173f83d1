/*
 * Connects system audio notifications to the game's sound output. A launch step creates one
 * component that outlives scene changes, except in a headless run; its OnStart begins the
 * watching, and a change of default output travels through a signal to OnAudioDeviceChanged.
 * Pausing separately reaches the voice service, if one is registered.
 */
#include "realtime/voice/AutoSwitchAudioOutput.h"

#include "engine/audio/AudioOutput.h"
#include "engine/base/Log.h"
#include "engine/host/Launch.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/voice/IVoiceChatService.h"

namespace dezaz::realtime {
namespace {

const LaunchStep outputSwitchStep(LaunchPhase::AfterFirstScene, [](Launch& launch) {
    if (launch.isHeadless) return;
    SceneObject& object = SceneObject::Create("AutoSwitchAudioOutput");
    object.KeepAcrossScenes();
    object.AddComponent<AutoSwitchAudioOutput>();
});

}  // namespace

void AudioNotificationClient::OnDeviceAdded(const std::string& deviceId) {
    Log::Info("Audio device added: {}", deviceId);
}

void AudioNotificationClient::OnDefaultDeviceChanged(DataFlow flow, Role, const std::string& defaultDeviceId) {
    // Changes to other flows, such as the default recording device, do not concern the output.
    if (flow != DataFlow::Render) return;
    Log::Info("Default audio output device changed: {}", defaultDeviceId);
    OnOutputDeviceChanged.Emit();
}

void AutoSwitchAudioOutput::OnStart() {
    try {
        // The enumerator gets a pointer to notifications_, which is declared before enumerator_
        // and therefore destroyed after it. If construction throws, the component stays alive
        // without watching.
        enumerator_ = std::make_unique<MMDeviceEnumerator>(&notifications_);
        notifications_.OnOutputDeviceChanged.Connect(this, &AutoSwitchAudioOutput::OnAudioDeviceChanged);
        Log::Info("Started watching for audio output device changes.");
    } catch (const std::exception& failure) {
        Log::Error("Audio watcher init failed: {}", failure.what());
    }
}

void AutoSwitchAudioOutput::OnAudioDeviceChanged() {
    Log::Info("Switching the audio output to the new device.");
    AudioOutput::Get().Reopen();
}

void AutoSwitchAudioOutput::OnApplicationPause(bool paused) {
    // Resuming and having no voice service both yield null and end here.
    auto* voice = paused ? foundation::ServiceLocator::TryFind<IVoiceChatService>() : nullptr;
    if (!voice) return;
    Log::Info("The application is paused; disabling the microphone.");
    try {
        voice->ForceDisableMic();
    } catch (const std::exception& failure) {
        Log::Warning("{}", failure.what());
    }
}

}  // namespace dezaz::realtime
