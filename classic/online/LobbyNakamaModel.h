#pragma once

#include "realtime/link/BaseGameSpecificPresenceChangeHandler.h"

namespace dezaz::classic {

// Follows the host of a friendly lobby. The friendly flow hands it the lobby's tables.
class LobbyNakamaModel final : public realtime::BaseGameSpecificPresenceChangeHandler {
public:
    explicit LobbyNakamaModel(realtime::NakamaMatchPresenceManager& presences);

    void MatchPresenceHasBeenUpdatedCallback(const Table& table) override;
    int GetHostId() const { return hostId; }

private:
    void HandlePresenceUpdateAfterChangeHost(const Table& table);
    void HandlePresenceUpdateAfterLeaveJoin(const Table& table) const;
    void UpdateNewHostId(const Table& table);

    int hostId = 0;
};

}  // namespace dezaz::classic
