#pragma once

#include "classic/model/Enums.h"
#include "engine/base/DateTime.h"

namespace dezaz::classic {

struct OfflinePlayersModel {
    int playerId = nobody;
    DateTime offlineTime;
    // He stayed away too long and counts as dead.
    bool isTimeout = false;
    bool isAnnounced = false;
};

// The players who lost their connection while they were in the game.
struct OfflineModelList {
    std::vector<OfflinePlayersModel> offlinePlayersModels;

    void Add(int id, DateTime time) { offlinePlayersModels.push_back({id, time}); }
    void Remove(int id);
    OfflinePlayersModel* GetById(int id);
    // Coming back is too late for a player who has timed out.
    void RemoveUnlessDead(int id);
    // Also one whom this copy has already seen come back.
    void SetTimedOut(int id);
    // Those who timed out and whose death is still to be told.
    Seats GetOfflineDead() const;
    void SetAnnouncedDead(int id);
};

}  // namespace dezaz::classic
