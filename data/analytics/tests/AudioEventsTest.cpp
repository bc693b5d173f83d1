/*
 * Checks the music, the volumes and the internet checker on the instantiated application root.
 * Most music events are handed straight to the listener, and a step of the engine then lets the
 * change show in the playing clips. The volume test listens to the engine's output instead, and
 * the checker is judged by its log lines.
 */
#include <algorithm>

#include "data/analytics/AudioEventsListener.h"
#include "data/analytics/InternetConnectionChecker.h"
#include "data/services/sound/testing/InstalledAudio.h"
#include "engine/audio/testing/Listening.h"
#include "engine/scene/Scene.h"
#include "engine/testing/EngineTest.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/platform/SettingsManager.h"
#include "foundation/startup/GameStartupEvents.h"

namespace dezaz::data {
namespace {

using foundation::ServiceLocator;

// The application's real root, so that these tests also see a missing entry in its layers.
class AudioEventsTest : public EngineTest {
protected:
    AudioEventsTest() {
        Instantiate(Template::Find("ApplicationRoot"));
        Step(2);
    }

    // Past the bus, on which other features would act too.
    std::vector<std::string> MusicAfter(const foundation::GameEvent& event) {
        Ref(Scene::Find<AudioEventsListener>())->OnEvent(event, nullptr);
        Step();
        return PlayingClips();
    }
};

TEST_F(AudioEventsTest, TheMusicFollowsTheScreens) {
    using Names = std::vector<std::string>;
    EXPECT_EQ(MusicAfter(foundation::MainMenuLoaded_GameStartupEvent()), Names{"music/menu-1"});
    // This one does go over the bus, so the test also fails if the listener is not subscribed
    // there. The popup event after it must leave the matchmaking music alone.
    foundation::Events().Propagate(foundation::MatchMakingStateLoaded(), nullptr);
    EXPECT_EQ(MusicAfter(PopupWasOpenedEvent()), Names{"music/matchmaking"});
    EXPECT_EQ(MusicAfter(foundation::MatchMakingStateClosed()), Names{"music/menu-1"});
    EXPECT_EQ(MusicAfter(foundation::UserLogout()), Names{});
}

TEST_F(AudioEventsTest, ThePlayersVolumesDecideWhatIsHeard) {
    auto& settings = ServiceLocator::Find<foundation::SettingsManager>();
    auto& audio = ServiceLocator::Find<AudioManager>();
    settings.SetMusicVolume(0);
    settings.SetSoundVolume(0);
    MusicAfter(foundation::MatchMakingStateLoaded());
    audio.PlaySound(SoundType::Win);
    EXPECT_TRUE(Listen(*engine).IsSilent());
    // Effects stay at 0 and no new event is sent, so the peak has to come from the music already
    // chosen.
    settings.SetMusicVolume(0.5);
    EXPECT_GT(Listen(*engine, 1).Peak(), 0.02);
}

TEST_F(AudioEventsTest, TheInternetCheckerBeatsOnceAMinuteWhileItIsOn) {
    auto& checker = ServiceLocator::Find<InternetConnectionChecker>();
    checker.StartCheckingRoutine();
    RunFor(130);
    checker.StopCheckingRoutione();
    RunFor(70);
    // Beats fall at about 0, 60 and 120 seconds. The run goes on to 200, past the one due at 180,
    // to show that stopping works.
    EXPECT_EQ(std::ranges::count(logLines, "[InternetConnectionChecker]: Checking internet...", &LogEntry::text), 3);
}

}  // namespace
}  // namespace dezaz::data
