/*
 * Checks AudioManager by running engine time forward and then looking at its child audio sources:
 * which clips sound, at what volume and pitch, and when the sources are gone. Every test gets its
 * own fixture, whose audio member installs the service with the shipped sounds. Tests that need
 * known lengths first replace the configurations with tones. The times given to RunFor add up
 * within a test.
 */
#include <set>

#include "data/services/sound/testing/InstalledAudio.h"
#include "engine/audio/testing/Listening.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

using Names = std::vector<std::string>;

class AudioManagerTest : public EngineTest {
protected:
    std::vector<AudioSource*> Sources() const { return audio.GetObject().GetComponentsInChildren<AudioSource>(); }

    // Initialized after the EngineTest base, so the base is complete when InstallAudio
    // instantiates the manager.
    AudioManager& audio = InstallAudio();
};

TEST_F(AudioManagerTest, EverySoundTypeHasAClip) {
    const auto shipped = Resources::Load<SoundConfigurer>("Sound/SoundConfigurer");
    // Default is entered beforehand, which exempts it from needing a clip.
    std::set<SoundType> heard{SoundType::Default};
    for (const SFXConfig& config : shipped->sfxConfigs) {
        if (config.audio.at(0).Length() > 0) heard.insert(config.soundType);
    }
    // A shorter track would fade out before it has faded in.
    for (const MusicConfig& config : shipped->musicConfigs) {
        if (config.audio.Length() > 30) heard.insert(config.soundType);
    }
    for (SoundType type : EnumValues<SoundType>()) EXPECT_TRUE(heard.contains(type)) << EnumName(type);
}

TEST_F(AudioManagerTest, EffectsAreHeardOverlapAndCleanUpAfterThemselves) {
    const float length = audio.PlaySound(SoundType::Win);
    // Lose waits 0.5 s and lasts 0.25 s: not yet heard at 0.3 s, heard beside Win at 0.55 s, over
    // at 0.85 s.
    audio.PlaySound(SoundType::Lose, 1, 0.5, 0.25);
    EXPECT_FLOAT_EQ(length, AudioClip::Find("win").Length());
    EXPECT_GT(Listen(*engine, 0.3).Peak(), 0.05);
    EXPECT_EQ(PlayingClips(), Names{"win"});
    RunFor(0.25);
    EXPECT_EQ(PlayingClips(), (Names{"win", "lose"}));
    RunFor(0.3);
    EXPECT_EQ(PlayingClips(), Names{"win"});
    RunFor(length);
    EXPECT_TRUE(Sources().empty());
}

TEST_F(AudioManagerTest, TheAnsweredLengthIsThatOfTheClipLastPicked) {
    // Both Vote entries play, which makes two sources, and the second gives the length 2. Win has
    // no entry, so it answers with the length left by the last pick: 0 at first, 2 after Vote.
    audio.SetupSFXConfigs({{.soundType = SoundType::Vote, .audio = {Tone(1)}},
                           {.soundType = SoundType::Vote, .audio = {Tone(2)}},
                           {.soundType = SoundType::Shot, .audio = {Tone(3)}},
                           {.soundType = SoundType::Shot}});
    EXPECT_EQ(audio.PlaySound(SoundType::Win), 0);
    EXPECT_EQ(audio.PlaySound(SoundType::Vote), 2);
    EXPECT_EQ(audio.PlaySound(SoundType::Win), 2);
    // The first Shot entry plays its tone, the third source; the second has no clip and turns the
    // answer into 0, yet the length kept is still 3.
    EXPECT_EQ(audio.PlaySound(SoundType::Shot), 0);
    EXPECT_EQ(audio.SoundLengthGetter(SoundType::Win), 3);
    EXPECT_EQ(Sources().size(), 3u);
}

TEST_F(AudioManagerTest, PitchIsDrawnInHundredthsBelowTheMaximum) {
    // There are 20 possible values, 90 to 109. With even draws, 150 of them miss a given end about
    // once in 2,200 runs.
    for (int count = 0; count < 150; ++count) audio.PlaySound(SoundType::ButtonClick, 1, 0, 0, true, 0.9f, 1.1f);
    std::set<long> pitches;
    for (const AudioSource* source : Sources()) pitches.insert(std::lround(source->Pitch() * 100));
    EXPECT_EQ(*pitches.begin(), 90);
    EXPECT_EQ(*pitches.rbegin(), 109);
}

TEST_F(AudioManagerTest, ATrackFadesInAndOutAndThenIsGone) {
    audio.SetupMusicConfigs({{.soundType = SoundType::WinBGM, .audio = Tone(40)}});
    audio.PlayMusic(SoundType::WinBGM, 0.8);
    EXPECT_EQ(audio.IfThereIsAMusicPlaying(), std::pair(true, SoundType::WinBGM));
    EXPECT_EQ(audio.MusicLengthGetter(), 40);
    // The checks fall at 7.5, 17.5 and 32.5 s. Halfway through a fade-in of 15 s the volume is
    // 0.5, as it climbs towards 1 and is held at 0.8; with 7.5 s left it is half of 0.8.
    for (const auto [seconds, volume] : {std::pair{7.5, 0.5}, {10, 0.8}, {15, 0.4}}) {
        RunFor(seconds);
        EXPECT_NEAR(Sources().at(0)->Volume(), volume, 0.01);
    }
    RunFor(8);
    EXPECT_TRUE(Sources().empty());
    EXPECT_EQ(audio.IfThereIsAMusicPlaying(), std::pair(false, SoundType::Default));
}

TEST_F(AudioManagerTest, ALoopGoesOnAtTheVolumeThatWasSetMeanwhile) {
    audio.SetupMusicConfigs({{.soundType = SoundType::WinBGM, .audio = Tone(40)}});
    audio.PlayMusic(SoundType::WinBGM, 1, true);
    RunFor(2);
    audio.AdjustMusicVolume(0.1);
    // The checks fall at 22, 62 and 102 s, so 22 s into each round of the 40 s tone.
    for (int pass = 0; pass < 3; ++pass) {
        RunFor(20);
        EXPECT_NEAR(Sources().at(0)->Volume(), 0.1, 0.001);
        EXPECT_EQ(PlayingClips().size(), 1u);
        RunFor(20);
    }
    // A loop is not reported as playing here, although the last pass still heard it.
    EXPECT_FALSE(audio.IfThereIsAMusicPlaying().first);
}

TEST_F(AudioManagerTest, StoppingEndsEveryTrackThatWasStarted) {
    audio.PlayMusic(SoundType::CityNightBGM, 1, true);
    audio.PlayMusic(SoundType::WinBGM, 1, true);
    // Starting the second track has not ended the first; both fade for 1 s, so they are heard at
    // 0.9 s and gone at 1.1 s.
    audio.StopMusic(1);
    RunFor(0.9);
    EXPECT_EQ(PlayingClips(), (Names{"music/city-night", "music/win"}));
    RunFor(0.2);
    EXPECT_TRUE(Sources().empty());
}

TEST_F(AudioManagerTest, TheTracksOfAScenePlayInTurnAndWaitWhilePaused) {
    audio.ShufflePlayMusic(SceneName::Meta, 1);
    for (const char* track : {"music/menu-1", "music/menu-2", "music/menu-1"}) {
        RunFor(0.5);
        EXPECT_EQ(PlayingClips(), Names{track});
        // With the 0.5 s above, a pass takes the length of the track plus 0.1 s, so the next check
        // lands shortly after the change.
        RunFor(audio.MusicLengthGetter() - 0.4);
    }
    audio.PauseMusic();
    RunFor(70);
    EXPECT_EQ(PlayingClips(), Names{});
    audio.ResumeMusic();
    Step();
    EXPECT_EQ(PlayingClips(), Names{"music/menu-1"});
}

}  // namespace
}  // namespace dezaz::data
