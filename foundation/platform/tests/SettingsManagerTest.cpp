/*
 * Drives a SettingsManager through its setters and checks three places where a change must show
 * up: the JSON text in the device preferences, the shared configuration object handed to the
 * manager, and the audio sources that are playing. The engine is restarted in the middle of the
 * first test to tell saved values from values held in memory.
 */
#include "foundation/platform/SettingsManager.h"

#include "data/services/sound/testing/InstalledAudio.h"
#include "engine/device/Device.h"
#include "engine/json/JsonNode.h"
#include "engine/testing/EngineTest.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/SettingManagerConfig.h"

using namespace dezaz;
using namespace dezaz::foundation;

namespace {

using SettingsManagerTest = EngineTest;
// The tests read and plant raw JSON under this key, so it has to equal the one SettingsManager
// stores under.
constexpr const char* settingsKey = "SettingManagerPersistentDataStr";

TEST_F(SettingsManagerTest, SettersSaveAtOnceAndTheConfigurationMirrorsThem) {
    ServiceLocator::Init();
    const auto config = std::make_shared<SettingManagerConfig>();
    SettingsManager settings(config);
    EXPECT_FALSE(Device::Preferences().HasKey(settingsKey));

    settings.SetMusicVolume(0.3f);
    settings.SetRavisVoice(false);
    EXPECT_EQ(config->musicVolume, 0.3f);
    // Both sides are parsed before the comparison, so spacing in the saved text does not matter.
    EXPECT_EQ(
        *JsonNode::Parse(Device::Preferences().GetString(settingsKey)),
        *JsonNode::Parse(
            R"({"sfxVolume":1,"musicVolume":0.3,"showPlayerRandomName":true,"ravisVoice":false,"searchable":true})"));
    // This change is not expected to survive the restart: below, sfxVolume is back at its default
    // while the setters' 0.3 and false return.
    settings.SetData({.sfxVolume = 0});

    RestartEngine();
    const auto next = std::make_shared<SettingManagerConfig>();
    EXPECT_EQ(SettingsManager(next).GetData(), (SettingData{.musicVolume = 0.3f, .ravisVoice = false}));
    EXPECT_FALSE(next->ravisVoice);
}

TEST_F(SettingsManagerTest, ANewVolumeReachesTheMusicThatIsPlaying) {
    data::AudioManager& audio = data::InstallAudio();
    audio.ShufflePlayMusic(data::SceneName::Meta, 1);
    RunFor(3);
    SettingsManager().SetMusicVolume(0.25f);
    std::vector<float> volumes;
    for (const AudioSource* source : audio.GetObject().GetComponentsInChildren<AudioSource>()) {
        if (source->IsPlaying()) volumes.push_back(source->Volume());
    }
    // Comparing the whole list also demands that exactly one source is playing.
    EXPECT_EQ(volumes, std::vector{0.25f});
}

TEST_F(SettingsManagerTest, UnreadableSettingsGiveTheDefaults) {
    // Only musicVolume has the wrong type, yet the valid sfxVolume of 0 must be dropped with it.
    Device::Preferences().SetString(settingsKey, R"({"sfxVolume":0,"musicVolume":"loud"})");
    EXPECT_EQ(SettingsManager().GetData(), SettingData());
    EXPECT_TRUE(WasLogged("cannot be read"));
}

}  // namespace
