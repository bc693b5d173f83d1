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
    void RegisterOnLeaveCallbackForHost(SeatCallback action) { onLeaveCallbackForHost = std::move(action); }
    void RegisterOnLeaveCallbackForClient(SeatCallback action) { onLeaveCallbackForClient = std::move(action); }
    void RegisterOnRejoinCallbackForHost(SeatCallback action) { onRejoinCallbackForHost = std::move(action); }
    void RegisterOnRejoinCallbackForClient(SeatCallback action) { onRejoinCallbackForClient = std::move(action); }
    void RegisterOnSpectatorJoinCallbackForHost(SeatCallback action) {
        onSpectatorJoinCallbackForHost = std::move(action);
    }
    void RegisterOnSpectatorCallbackForClient(SeatCallback action) {
        onSpectatorJoinCallbackForClient = std::move(action);
    }
    void RegisterOnJoinedNewSpectatorCallbackForClient(SeatCallback action);
    void RegisterOnLeavedSpectatorCallbackForClient(Callback<const SpectatorRows&> action);

protected:
    // An offline handler has no manager. A friendly one gets its tables from the lobby's flow, not from the manager.
    BaseGameSpecificPresenceChangeHandler(Ref<NakamaMatchPresenceManager> presences, bool isFriendly);

    // The part of a host change that is this client's: it takes over, or stays a client under the new host.
    void HandleOwnSideOfHostChange(const Table& table) const;
    NakamaMatchPresenceManager& Presences() const { return *presences_; }

private:
    static void ReportLeavesAndRejoins(const Table& table, const char* side, const SeatCallback& onLeave,
                                       const SeatCallback& onRejoin);
    static void ReportSpectators(const Table& table, const char* logLine, const SeatCallback& onJoin);

    Ref<NakamaMatchPresenceManager> presences_;
    Action onChangeHostCallback;
    SeatCallback onLeaveCallbackForHost;
    SeatCallback onLeaveCallbackForClient;
    SeatCallback onRejoinCallbackForHost;
    SeatCallback onRejoinCallbackForClient;
    SeatCallback onSpectatorJoinCallbackForHost;
    SeatCallback onSpectatorJoinCallbackForClient;
    SeatCallback OnJoinedNewSpectatorForClient;
    Callback<const SpectatorRows&> OnLeavedSpectatorForClient;
};

}  // namespace dezaz::realtime
