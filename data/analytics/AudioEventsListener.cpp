/*
 * Chooses the music by application event. The loaded main menu and the closed matchmaking state
 * both bring the Meta music, and the loaded matchmaking state brings its own. Each switch stops
 * what is playing before it shuffles in the next scene's music, and other events change nothing.
 */
#include "data/analytics/AudioEventsListener.h"

#include "data/services/sound/AudioManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/GameStartupEvents.h"

namespace dezaz::data {
namespace {

void SwitchMusicTo(SceneName scene) {
    auto& audio = foundation::ServiceLocator::Find<AudioManager>();
    audio.StopMusic();
    audio.ShufflePlayMusic(scene, 1);
}

}  // namespace

REFLECT(AudioEventsListener, Base(Component))

void AudioEventsListener::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<foundation::MainMenuLoaded_GameStartupEvent>() || event.Is<foundation::MatchMakingStateClosed>()) {
        SwitchMusicTo(SceneName::Meta);
    } else if (event.Is<foundation::MatchMakingStateLoaded>()) {
        SwitchMusicTo(SceneName::MatchMaking);
    } else if (event.Is<foundation::UserLogout>()) {
        // Starts nothing in its place; music returns with the next of the events above.
        foundation::ServiceLocator::Find<AudioManager>().StopMusic();
    }
}

}  // namespace dezaz::data
