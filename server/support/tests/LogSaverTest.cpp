/*
 * Checks the way of a log entry from Logger or Log through a LogSaver into batch files on the
 * device, and through the hybrid processor to the backend as well. The tests read the results back
 * from the data folder and from the requests that the backend recorded. Entries wait in the saver
 * until a batch is full or the client pauses, so a test must bring about one of the two before it
 * looks.
 */
#include "server/support/LogSaver.h"

#include "data/store/DataFields.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "server/request/testing/BackendTest.h"
#include "server/support/Logger.h"

namespace dezaz::server {
namespace {

class LogSaverTest : public BackendTest {
protected:
    // Returns each file's name and content as one text. The part of the name between LOG_ and the
    // next underscore is cut out: LOG_1_short_0 gives _short_0, so expectations needn't know it.
    static std::vector<std::string> SavedBatches() {
        std::vector<std::string> batches;
        for (const std::string& name : ListFiles(Device::DataFolder())) {
            if (!name.starts_with("LOG_")) continue;
            batches.push_back(name.substr(name.find('_', 4)) + ReadFile(Device::DataFolder() + "/" + name).value());
        }
        return batches;
    }
};

TEST_F(LogSaverTest, SavesWhatPassesTheThresholdWhenABatchIsFullOrTheClientPauses) {
    SceneObject::Create("saver").AddComponent<LogSaver>().batchSize = 3;
    Step();
    Logger::Print(LogLevel::Debug, 1);
    // Raising the threshold doesn't touch the entry already taken at Debug level; the next Debug
    // entry is dropped.
    Logger::SetMinLogLevel(LogLevel::Warning);
    Logger::Print(LogLevel::Debug, "dropped");
    Logger::Print(LogLevel::Warning, "two");
    // Two entries wait, fewer than the batch size of 3, and the pause writes them. The error after
    // it lands in a second file, numbered 1.
    Global<Application>().pausedChanged.Emit(true);
    Logger::Print(LogLevel::Error, "three");
    EXPECT_EQ(SavedBatches(), (std::vector<std::string>{R"(_short_0.txt["Log :: 1","Warning :: two"])",
                                                        R"(_short_1.txt["Error :: three"])"}));
}

TEST_F(LogSaverTest, NothingIsSavedWhileTheLogIsSwitchedOff) {
    SceneObject::Create("saver").AddComponent<LogSaver>().batchSize = 3;
    Step();
    Log::KeepEnabled(false);
    ShouldShowLogs::SetShouldShow(false);
    LoggerExtensions::Log("unseen");
    EXPECT_FALSE(ShouldShowLogs::ShouldShow());
    ShouldShowLogs::SetShouldShow(true);
    // Three entries fill the batch, so the file appears without a pause.
    LoggerExtensions::Log("one");
    LoggerExtensions::LogWarning("two");
    LoggerExtensions::LogError(std::runtime_error("three"));
    EXPECT_EQ(SavedBatches(),
              std::vector<std::string>{R"(_short_0.txt["Log :: one","Warning :: two","Error :: three"])"});
}

TEST_F(LogSaverTest, OnlyAnActiveSaverOfASceneRecordsAndItKeepsTheLogOnTheDevice) {
    // Two savers stand in the scene, and one file is expected: the inactive one must record
    // nothing. The other one's mode is Online, and still its batch is found on the device.
    Resources::Define("Scenes/Logged", R"(<Scene>
        <LogSaver isActive="false"/>
        <LogSaver logSavingMode="Online" logLength="WithStackTrace"/>
    </Scene>)");
    Scene::Load("Logged");
    Step(2);
    Log::Warning("one");
    Global<Application>().pausedChanged.Emit(true);
    const auto batches = SavedBatches();
    ASSERT_EQ(batches.size(), 1);
    // Compares the beginning only, since the stack trace that follows depends on the build.
    EXPECT_TRUE(batches[0].starts_with(R"(_long_0.txt["Warning :: one :: )")) << batches[0];
}

TEST_F(LogSaverTest, TheHybridProcessorUploadsOnlyWhileActive) {
    HybridLogProcessor processor;
    // Saved while the processor is inactive: it gives a file but no upload, hence two files and
    // one request below.
    processor.Save("[]", "LOG_1_short_0", LogCategory::Meta, "", "");
    processor.SetIsActive(true);
    processor.Save(R"(["a"])", "LOG_1_short_1", LogCategory::Gameplay, "match", "player");
    AwaitReplies();

    EXPECT_EQ(SavedBatches().size(), 2);
    const auto uploads = backend.Requests("POST /api/common/log/");
    ASSERT_EQ(uploads.size(), 1);
    // The batch travels as a text inside the JSON, so its quotes are escaped. The device's details
    // stand between the two compared ends and vary.
    EXPECT_TRUE(
        uploads[0].text.starts_with(R"({"name":"LOG_1_short_1","content":"[\"a\"]","config":{"device_model":)"));
    EXPECT_TRUE(uploads[0].text.ends_with(R"("category":2,"target_id":"match","secondary_id":"player"})"));
}

TEST_F(LogSaverTest, WithoutLiveLoggingOnlyASaverThatKeepsNoFilesSwitchesItselfOff) {
    auto& saver = SceneObject::Create("saver").AddComponent<LogSaver>();
    // -1 stands for no live logging here. It matters to the Online mode alone, because the other
    // two keep files.
    const std::tuple<LogSaverMode, int, bool> cases[] = {{LogSaverMode::Offline, -1, false},
                                                         {LogSaverMode::Hybrid, -1, false},
                                                         {LogSaverMode::Online, 1, false},
                                                         {LogSaverMode::Online, -1, true}};
    // All rounds share one saver and the loop doesn't set isActive back, so the case that switches
    // it off has to come last.
    for (const auto& [mode, liveLogging, switchesOff] : cases) {
        saver.logSavingMode = mode;
        data::Field<data::IsLiveLoggingActive>().SetValue(liveLogging);
        EXPECT_EQ(saver.CheckIfShouldDeactivateAndHandleLogProcessorActiavtions(), switchesOff);
        EXPECT_EQ(saver.isActive, !switchesOff);
    }
}

}  // namespace
}  // namespace dezaz::server
