/*
 * Records absences, from the loss of the connection to a return or to an announced death. A return
 * removes the entry unless it has timed out; a timed-out one stays so that GetOfflineDead can
 * report it until SetAnnouncedDead marks it.
 */
#include "classic/model/OfflineModelList.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(OfflinePlayersModel, As(playerId, "pi"), As(offlineTime, "ot"), As(isTimeout, "it"), As(isAnnounced, "ia"))
REFLECT(OfflineModelList, As(offlinePlayersModels, "opm"))

OfflinePlayersModel* OfflineModelList::GetById(int id) {
    // The pointer leads into the vector, so adding or removing entries can invalidate it.
    return FindIf(offlinePlayersModels, [id](const OfflinePlayersModel& entry) { return entry.playerId == id; });
}

void OfflineModelList::Remove(int id) {
    std::erase_if(offlinePlayersModels, [id](const OfflinePlayersModel& entry) { return entry.playerId == id; });
}

void OfflineModelList::RemoveUnlessDead(int id) {
    std::erase_if(offlinePlayersModels,
                  [id](const OfflinePlayersModel& entry) { return entry.playerId == id && !entry.isTimeout; });
}

void OfflineModelList::SetTimedOut(int id) {
    // Creates a missing entry with a default time, so the second lookup cannot give null.
    if (!GetById(id)) Add(id, {});
    GetById(id)->isTimeout = true;
}

Seats OfflineModelList::GetOfflineDead() const {
    Seats dead;
    for (const OfflinePlayersModel& entry : offlinePlayersModels) {
        // If seats 2 and 5 timed out and 2 is already announced, the result is just 5.
        if (entry.isTimeout && !entry.isAnnounced) dead.push_back(entry.playerId);
    }
    return dead;
}

void OfflineModelList::SetAnnouncedDead(int id) {
    if (OfflinePlayersModel* entry = GetById(id)) entry->isAnnounced = true;
}

}  // namespace dezaz::classic
