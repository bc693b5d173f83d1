#pragma once

#include <string>
#include <vector>

#include "engine/base/Result.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::classic {

// A record that travels beside the snapshot. Its REFLECT line names the members that are saved and restored.
class IGameStateData {
public:
    virtual ~IGameStateData() = default;

    virtual std::string_view GetId() const = 0;
};

// Brings a record up to date before it is saved.
class IGameStateUpdater {
public:
    virtual ~IGameStateUpdater() = default;

    virtual void UpdateState() = 0;
};

// Writes the registered records into one JSON object and reads such an object back into them. Each match model has
// its own, so that the agents of one process do not restore each other's records. It owns none of them.
class JsonGameStateDataManager {
public:
    // Replaces a record with the same id.
    void Register(IGameStateData& gameStateData);
    void UnRegister(const IGameStateData& gameStateData);

    void Register(IGameStateUpdater& updater) { updaters_.push_back(&updater); }
    void UnRegister(IGameStateUpdater& updater) { std::erase(updaters_, &updater); }
    // One that fails does not keep the others from running.
    void UpdateStates() const;
    void Reset() { *this = {}; }

    // Empty when no record has the id.
    std::string ExportData(std::string_view id);
    std::string BackupAllData() const;
    // A record that cannot be read stays as it was, and the others are restored all the same.
    void RestoreAllData(std::string_view allData);

private:
    IGameStateData** Find(std::string_view id);
    Result<> ImportData(std::string_view id, const JsonNode& data);

    std::vector<IGameStateData*> records_;
    std::vector<IGameStateUpdater*> updaters_;
};

}  // namespace dezaz::classic
