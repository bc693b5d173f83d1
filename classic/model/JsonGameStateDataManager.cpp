/*
 * Collects the registered records under their ids and turns them into one JSON object, or reads
 * such an object back into them. BackupAllData does not call UpdateStates, so a caller who needs
 * current values runs UpdateStates first. Restoring goes through ImportData for each id in the
 * text, and a failure there is logged without ending the loop.
 */
#include "classic/model/JsonGameStateDataManager.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"

namespace dezaz::classic {

void JsonGameStateDataManager::Register(IGameStateData& gameStateData) {
    // Find gives the slot inside records_, so a replacement keeps its place and no id is listed
    // twice.
    if (IGameStateData** known = Find(gameStateData.GetId())) {
        Log::Info("Replacing state data with id {}", gameStateData.GetId());
        *known = &gameStateData;
    } else {
        records_.push_back(&gameStateData);
    }
}

void JsonGameStateDataManager::UnRegister(const IGameStateData& gameStateData) {
    std::erase_if(records_, [&](const IGameStateData* record) { return record->GetId() == gameStateData.GetId(); });
}

void JsonGameStateDataManager::UpdateStates() const {
    // The loop runs over a copy, because an updater may register or unregister others while it
    // runs, which would invalidate iterators into updaters_.
    for (IGameStateUpdater* updater : std::vector(updaters_)) RunLoggingFailure([updater] { updater->UpdateState(); });
}

std::string JsonGameStateDataManager::ExportData(std::string_view id) {
    if (IGameStateData** record = Find(id)) return ToJson(**record).Dump();
    Log::Error("There is no state with {} in the collection", id);
    return {};
}

std::string JsonGameStateDataManager::BackupAllData() const {
    JsonNode all = JsonNode::Object();
    for (const IGameStateData* record : records_) all.Set(record->GetId(), ToJson(*record));
    return all.Dump();
}

void JsonGameStateDataManager::RestoreAllData(std::string_view allData) {
    const Result<JsonNode> all = JsonNode::Parse(allData);
    if (!all) return Log::Error("Failed To Restore Data due to {}", all.Message());
    // The text decides what is touched: a registered record whose id is not in it keeps its
    // values.
    for (const auto& [id, data] : all->Members()) {
        if (const Result<> restored = ImportData(id, data); !restored) Log::Error("{}", restored.Message());
    }
}

IGameStateData** JsonGameStateDataManager::Find(std::string_view id) {
    return FindIf(records_, [id](const IGameStateData* record) { return record->GetId() == id; });
}

Result<> JsonGameStateDataManager::ImportData(std::string_view id, const JsonNode& data) {
    IGameStateData** record = Find(id);
    if (!record) return Failure{Format("No state data found with id {}", id)};
    // Taken before the read, as the only way back if reading stops halfway.
    const JsonNode before = ToJson(**record);
    const Result<> read = FromJsonInto(data, **record);
    if (read) return {};
    // The reader may have changed some members before it gave up.
    static_cast<void>(FromJsonInto(before, **record));
    return Failure{Format("Failed To Restore Data due to {}", read.Message())};
}

}  // namespace dezaz::classic
