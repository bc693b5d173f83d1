#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "server/support/LogProcessors.h"

namespace dezaz::server {

enum class LogSaverMode { Offline, Online, Hybrid };
REFLECT_ENUM(LogSaverMode, Offline, Online, Hybrid)

enum class LogLength { Normal, WithStackTrace };
REFLECT_ENUM(LogLength, Normal, WithStackTrace)

// Captures the log and saves it in batches: when one is full, and when the application pauses or quits.
class LogSaver final : public Component {
public:
    void SetLogCategory(LogCategory category, std::string targetId, std::string secondaryId);
    void SaveLogs();
    // Applies the player's live-logging switch. True when that has just switched the saver off.
    bool CheckIfShouldDeactivateAndHandleLogProcessorActiavtions();

    bool isActive = true;
    // Offline whatever the template says: logs leave the device only through LogSender.
    LogSaverMode logSavingMode = LogSaverMode::Offline;
    LogLength logLength = LogLength::Normal;
    int batchSize = 500;
    LogCategory logCategory = LogCategory::Default;

private:
    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override { SaveLogs(); }
    void LogCallback(const LogEntry& entry);
    void Unsubscribe();

    std::string matchID;
    std::string playerID;
    std::vector<std::string> logs;
    int pauseCounter = 0;
    int logCounter = 0;
    std::unique_ptr<BaseLogProcessor> logProcessor = std::make_unique<OfflineLogProcessor>();
    std::optional<int> listener_;
    bool isSaving_ = false;
};

}  // namespace dezaz::server
