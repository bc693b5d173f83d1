#pragma once

#include "data/services/sound/SoundConfigurer.h"
#include "engine/audio/AudioSource.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "foundation/app/BasicConfigurationManager.h"
#include "foundation/app/BasicEventManager.h"

namespace dezaz::data {

// The real sound service with the client's own sounds, for tests that run without the application's root.
inline AudioManager& InstallAudio() {
    using foundation::ServiceLocator;
    if (!ServiceLocator::IsInited()) ServiceLocator::Init();
    if (!ServiceLocator::TryFind<foundation::ConfigurationManager>()) {
        ServiceLocator::Register(std::make_shared<foundation::BasicConfigurationManager>());
    }
    if (!ServiceLocator::TryFind<foundation::EventManager>()) {
        ServiceLocator::Register(std::make_shared<foundation::BasicEventManager>());
    }
    Resources::Load<SoundConfigurer>("Sound/SoundConfigurer")
        ->RegisterSelf(ServiceLocator::Find<foundation::ConfigurationManager>());
    AudioManager& audio = *Instantiate<AudioManager>();
    audio.GetObject().KeepAcrossScenes();
    return audio;
}

// The names of the clips that can be heard now, music first.
inline std::vector<std::string> PlayingClips() {
    std::vector<std::string> names;
    const SceneObject& audio = foundation::ServiceLocator::Find<AudioManager>().GetObject();
    for (const AudioSource* source : audio.GetComponentsInChildren<AudioSource>()) {
        if (source->IsPlaying()) names.push_back(source->Clip().Name());
    }
    return names;
}

}  // namespace dezaz::data
