/*
 * Plays generated tones through AudioSource while the test engine runs, and checks how long they
 * last and how loud they come out. Durations are read from Time::RealNow, and loudness comes from
 * Listen, which records the mixer's output. Loudness is mostly compared as a ratio to an earlier
 * measurement, so the tests don't depend on the mixer's absolute level.
 */
#include <cstdlib>

#include "engine/audio/AudioSource.h"
#include "engine/audio/Microphone.h"
#include "engine/audio/testing/Listening.h"
#include "engine/base/Files.h"
#include "engine/loop/Time.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

class AudioTest : public EngineTest {
protected:
    static AudioSource& NewSource(AudioClip clip = {}) {
        auto& source = SceneObject::Create("source").AddComponent<AudioSource>();
        source.SetClip(std::move(clip));
        return source;
    }

    // The end is noticed only when RunUntil checks its condition, so callers compare the result
    // with a tolerance.
    float SecondsUntilEnd(const AudioSource& source) {
        const double start = Time::RealNow();
        EXPECT_TRUE(RunUntil([&] { return !source.IsPlaying(); }));
        return static_cast<float>(Time::RealNow() - start);
    }
};

TEST_F(AudioTest, BuiltInClipsAreFoundByNameAndDecodeFromTheirBytes) {
    const AudioClip coin = AudioClip::Find("coin");
    const Result<AudioClip> decoded = AudioClip::Decode(*ReadFile(AssetsFolder() + "/sounds/coin.wav"));
    EXPECT_NEAR(coin.Length(), 0.52, 0.01);
    EXPECT_EQ(*decoded->Samples(), *coin.Samples());
    EXPECT_FALSE(AudioClip::Find("nothing"));
    // Seen from the sounds folder, this path leads back to the existing coin file, so a lookup
    // that merely joined the strings would find it.
    EXPECT_FALSE(AudioClip::Find("../sounds/coin"));
}

TEST_F(AudioTest, BrokenBytesAreRefused) {
    const std::string wave = *ReadFile(AssetsFolder() + "/sounds/coin.wav");
    std::string sixChannels = wave;
    // In a WAV header the channel count starts at byte 22, low byte first.
    sixChannels[22] = 6;
    // The cuts end inside the header at 30 bytes and, for the usual 44-byte header, just before
    // the first sample.
    for (const std::string& bytes :
         {std::string(), std::string("<html>"), wave.substr(0, 30), wave.substr(0, 44), sixChannels}) {
        EXPECT_FALSE(AudioClip::Decode(bytes)) << bytes.size();
    }
}

TEST_F(AudioTest, TimingFollowsPitchPauseAndLoopButNotTheTimeScale) {
    // With game time standing still, the tone must still end after its one second.
    Time::SetScale(0);
    AudioSource& source = NewSource(Tone(1));
    source.Play();
    EXPECT_NEAR(SecondsUntilEnd(source), 1, 0.04);

    // At pitch 2 the tone lasts 0.5 s. After 0.25 s of play another 0.25 s is left, and the 3 s
    // pause must not use it up.
    source.SetPitch(2);
    source.Play();
    RunFor(0.25);
    source.Pause();
    RunFor(3);
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    EXPECT_NEAR(SecondsUntilEnd(source), 0.25, 0.04);
    // Resuming a sound that has ended must not start it again.
    source.Resume();
    EXPECT_FALSE(source.IsPlaying());

    source.SetLooping(true);
    source.Play();
    // Three seconds are six rounds of the loop, as the pitch is still 2.
    RunFor(3);
    EXPECT_TRUE(source.IsPlaying());
    source.SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, VolumesMultiplyAndMuteSilences) {
    AudioSource& source = NewSource(Tone(5));
    source.Play();
    const float full = Listen(*engine).Peak();
    ASSERT_GT(full, 0.1);
    source.SetVolume(0.5);
    AudioOutput::Get().SetVolume(0.5);
    // Half the source's volume times half the output's makes a quarter.
    EXPECT_NEAR(Listen(*engine).Peak() / full, 0.25, 0.01);

    // The clip is stopped so that only the one-shot is measured. Its own 0.5 comes on top of the
    // two volumes: 0.5 * 0.5 * 0.5 = 0.125.
    source.Stop();
    source.PlayOneShot(Tone(5), 0.5);
    EXPECT_NEAR(Listen(*engine).Peak() / full, 0.125, 0.01);
    source.SetMuted(true);
    EXPECT_TRUE(Listen(*engine).IsSilent());
    EXPECT_TRUE(source.IsPlaying());
}

TEST_F(AudioTest, ASpatialSourceIsHeardFromItsSideAndFadesWithDistance) {
    AudioSource& source = NewSource(Tone(5));
    source.SetSpatialBlend(1);
    source.SetDistances(10, 40);
    source.Play();
    const auto heardAt = [&](float x) {
        source.GetTransform().SetWorldPosition({x, 0});
        return Listen(*engine);
    };
    const Loudness near = heardAt(10);
    EXPECT_GT(near.right, near.left * 2);
    // Volume falls as the near distance over the actual one: 10 / 20 = 0.5. Beyond the far
    // distance it falls no further, so 900 counts as 40 and gives 10 / 40 = 0.25.
    EXPECT_NEAR(heardAt(-20).left / near.right, 0.5, 0.02);
    EXPECT_NEAR(heardAt(900).right / near.right, 0.25, 0.02);
}

TEST_F(AudioTest, ReopeningKeepsThePlaceOfPlayingAndPausedSounds) {
    AudioSource& playing = NewSource(Tone(2));
    AudioSource& paused = NewSource(Tone(2));
    playing.Play();
    paused.Play();
    RunFor(0.5);
    paused.Pause();
    AudioOutput::Get().Reopen();
    EXPECT_NEAR(SecondsUntilEnd(playing), 1.5, 0.05);
    // The paused tone has waited while the other one played out, and still has 1.5 of its 2
    // seconds left.
    paused.Resume();
    EXPECT_NEAR(SecondsUntilEnd(paused), 1.5, 0.05);
}

TEST_F(AudioTest, WithoutASoundCardItSaysSoAndKeepsTime) {
    // OpenAL Soft chooses its backends by this variable, so it is set before speakers are asked
    // for.
    setenv("ALSOFT_DRIVERS", "none", 1);
    AudioOutput::Get().SetRoute(AudioRoute::Speakers);
    AudioSource& source = NewSource(Tone(1));
    source.Play();
    EXPECT_NEAR(SecondsUntilEnd(source), 1, 0.04);
    EXPECT_TRUE(WasLogged("no sound device"));
    EXPECT_FALSE(Microphone::Open());
}

TEST_F(AudioTest, ADeviceKeepsItsOwnTime) {
    setenv("ALSOFT_DRIVERS", "null", 1);
    AudioOutput::Get().SetRoute(AudioRoute::Speakers);
    AudioSource& source = NewSource(Tone(30));
    source.Play();
    // The step is longer than the tone, but a real device plays by its own clock and is not
    // carried along.
    engine->Step(60);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_FALSE(WasLogged("no sound device"));
}

TEST_F(AudioTest, AStreamPlaysEachSampleOnceAndBoundsItsBacklog) {
    const AudioClip piece = Tone(0.25);
    AudioSource& source = NewSource();
    source.PlayStream(piece.GetFormat());
    EXPECT_FALSE(source.IsPlaying());
    // The last case offers 10 s at once: four pieces fill the backlog of 1 s and the other 36 are
    // dropped.
    for (const auto [pieces, seconds] : {std::pair{2, 0.5f}, {1, 0.25f}, {40, Voice::longestBacklog}}) {
        for (int index = 0; index < pieces; ++index) source.Queue(*piece.Samples());
        EXPECT_NEAR(SecondsUntilEnd(source), seconds, 0.04);
        // Resuming a dry stream must not repeat the buffers it has already played.
        source.Pause();
        source.Resume();
        EXPECT_FALSE(source.IsPlaying());
    }
}

TEST_F(AudioTest, TheSimulatedMicrophoneFeedsAStream) {
    Microphone::Simulate(Tone(0.2));
    const AudioFormat format{16000, 1};
    const std::unique_ptr<Microphone> microphone = std::move(*Microphone::Open(format));
    RunFor(0.5);
    const AudioSamples heard = microphone->Read();
    // Half a second at 16000 Hz is 8000 samples, more than the 0.2 s tone holds, so the amount
    // follows the time passed and not the clip.
    EXPECT_NEAR(heard.size(), 8000, 300);
    EXPECT_TRUE(microphone->Read().empty());

    AudioSource& source = NewSource();
    source.PlayStream(format);
    // A voice loses its queued buffers when it is detached, so the route is chosen before queueing
    // and not left to Listen.
    AudioOutput::Get().SetRoute(AudioRoute::Recorded);
    source.Queue(heard);
    EXPECT_GT(Listen(*engine).Peak(), 0.1);
}

}  // namespace
}  // namespace dezaz
