#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"
#include "realtime/link/MatchPresencesTableDataStructure.h"

namespace dezaz::realtime {

class NakamaMatchPresenceManager;

// Turns presence tables into notices: who left, who came back, who watches, whether this client became the host.
class BaseGameSpecificPresenceChangeHandler : public Object {
public:
    using Table = MatchPresencesTableDataStructure;
    using SeatCallback = Callback<int /*logicalId*/>;

    virtual void MatchPresenceHasBeenUpdatedCallback(const Table& updatedTable) = 0;

    AgentStatus GetMyAgentStatus() const;
    AgentStatusChange GetMyStatusChange() const;
    // The row gives the previous status, and may be null.
    static AgentStatusChange GetStatusChange(AgentStatus agentType, const MatchPresenceTableItem* tableItem);
    // False for a position without a row.
    static bool HasJoined(const PlayerRows& presencesTable, int index);
    static bool HasRejoined(const PlayerRows& presencesTable, int index);
    static bool HasLeft(const PlayerRows& presencesTable, int index);
    static bool JoinSpectator(const SpectatorRows& spectatorTable, int index);
    static bool HasHostChanged(const PlayerRows& presencesTable);

    // Every spectator of the table is reported each time, not only a new one.
    void HandlePresenceUpdateAsHost(const Table& updatedTable) const;
    void HandlePresenceUpdateAsClient(const Table& updatedTable) const;
    void HandleJoinSpectator(const Table& updatedTable) const;
    void HandleLeaveSpectator(const Table& updatedTable) const;

    void RegisterOnChangeHostCallback(Action action) { onChangeHostCallback = std::move(action); }
    void RegisterOnLeaveCallbackForHost(SeatCallback action) { forHost_.onLeave = std::move(action); }
    void RegisterOnLeaveCallbackForClient(SeatCallback action) { forClient_.onLeave = std::move(action); }
    void RegisterOnRejoinCallbackForHost(SeatCallback action) { forHost_.onRejoin = std::move(action); }
    void RegisterOnRejoinCallbackForClient(SeatCallback action) { forClient_.onRejoin = std::move(action); }
    void RegisterOnSpectatorJoinCallbackForHost(SeatCallback action) { forHost_.onSpectatorJoin = std::move(action); }
    void RegisterOnSpectatorCallbackForClient(SeatCallback action) { forClient_.onSpectatorJoin = std::move(action); }
    void RegisterOnJoinedNewSpectatorCallbackForClient(SeatCallback action);
    void RegisterOnLeavedSpectatorCallbackForClient(Callback<const SpectatorRows&> action);

protected:
    // An offline handler has no manager. A friendly one gets its tables from the lobby's flow, not from the manager.
    BaseGameSpecificPresenceChangeHandler(Ref<NakamaMatchPresenceManager> presences, bool isFriendly);

    // The part of a host change that is this client's: it takes over, or stays a client under the new host.
    void HandleOwnSideOfHostChange(const Table& table) const;
    NakamaMatchPresenceManager& Presences() const { return *presences_; }

private:
    struct Side {
        const char* name;
        const char* spectatorLogLine;
        SeatCallback onLeave, onRejoin, onSpectatorJoin;
    };

    static void ReportChanges(const Table& table, const Side& side);

    Ref<NakamaMatchPresenceManager> presences_;
    Action onChangeHostCallback;
    Side forHost_{"host", "calling Spectator join callback for host"};
    Side forClient_{"client", "calling spectator join callback for client"};
    SeatCallback OnJoinedNewSpectatorForClient;
    Callback<const SpectatorRows&> OnLeavedSpectatorForClient;
};

}  // namespace dezaz::realtime
