/*
 * Gathers log lines in memory and passes them on as one JSON array. OnStart subscribes to the
 * engine's log, LogCallback formats and counts each line, and SaveLogs names the batch and gives
 * it to the current processor. The isActive flag gates both collecting and saving, and clearing it
 * ends the subscription at the next line.
 */
#include "server/support/LogSaver.h"

#include <execinfo.h>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"
#include "server/support/ServerClock.h"

namespace dezaz::server {

REFLECT(LogSaver, Base(Component), isActive, logSavingMode, logLength, batchSize, logCategory)

namespace {

const char* LogKindName(LogKind kind) {
    // Indexed by the enum's value, so the names must stand in the order of LogKind.
    constexpr const char* names[] = {"Log", "Warning", "Error", "Assert", "Exception"};
    return names[static_cast<int>(kind)];
}

std::string CurrentStackTrace() {
    void* frames[32];
    const int count = backtrace(frames, std::size(frames));
    // One free releases everything, since backtrace_symbols puts the array and its strings in a
    // single block. It returns null on failure, which the loop checks for.
    const std::unique_ptr<char*, decltype(&free)> lines(backtrace_symbols(frames, count), free);
    std::string trace;
    for (int index = 0; lines && index < count; ++index) {
        const std::string_view line = lines.get()[index];
        // Keeps what follows the last slash. Without a slash, rfind gives npos, and adding 1 wraps
        // it to 0, so the whole line stays.
        trace.append(line.substr(line.rfind('/') + 1)).push_back('\n');
    }
    return trace;
}

}  // namespace

void LogSaver::OnCreated() {
    logSavingMode = LogSaverMode::Offline;
    if (!isActive) SetActive(false);
}

void LogSaver::OnStart() {
    listener_ = Log::AddListener(Bind(this, &LogSaver::LogCallback));
}

void LogSaver::OnDestroyed() {
    Unsubscribe();
}

void LogSaver::OnApplicationPause(bool paused) {
    if (paused) SaveLogs();
}

void LogSaver::Unsubscribe() {
    // Empties listener_ before removal, so a second call, as from OnDestroyed after LogCallback,
    // does nothing.
    if (const auto listener = std::exchange(listener_, std::nullopt)) Log::RemoveListener(*listener);
}

void LogSaver::SetLogCategory(LogCategory category, std::string targetId, std::string secondaryId) {
    logCategory = category;
    matchID = std::move(targetId);
    playerID = std::move(secondaryId);
}

void LogSaver::LogCallback(const LogEntry& entry) {
    if (!isActive) return Unsubscribe();
    logs.push_back(Format("{} :: {}", LogKindName(entry.kind), entry.text));
    if (logLength == LogLength::WithStackTrace) logs.back() += " :: " + CurrentStackTrace();
    // A save that fails is logged, and that line must not set off the next save.
    if (++logCounter < batchSize || isSaving_) return;
    isSaving_ = true;
    RunLoggingFailure([this] { SaveLogs(); });
    isSaving_ = false;
    logCounter = 0;
}

void LogSaver::SaveLogs() {
    if (!isActive) return;
    // The counter keeps names apart when two saves fall within the same second.
    const std::string name = Format("LOG_{}_{}_{}", UnixTime::GetCurrentUnixTime(),
                                    logLength == LogLength::Normal ? "short" : "long", pauseCounter++);
    // Swaps in an empty list before Save runs, so that lines logged during the save join the next
    // batch.
    logProcessor->Save(ToJson(std::exchange(logs, {})).Dump(), name, logCategory, matchID, playerID);
}

bool LogSaver::CheckIfShouldDeactivateAndHandleLogProcessorActiavtions() {
    if (logSavingMode == LogSaverMode::Offline || data::Field<data::IsLiveLoggingActive>().value == 1) return false;
    if (logSavingMode == LogSaverMode::Hybrid) {
        logProcessor = std::make_unique<OfflineLogProcessor>();
        return false;
    }
    isActive = false;
    return true;
}

}  // namespace dezaz::server
