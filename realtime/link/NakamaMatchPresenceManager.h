#pragma once

#include "engine/base/Signal.h"
#include "foundation/locator/Service.h"
#include "realtime/client/Records.h"
#include "realtime/link/MatchPresencesTableDataStructure.h"

namespace dezaz::realtime {

class NakamaManager;

// Keeps the presence table that the service sends, and this user's place in it. The client never elects a host.
class NakamaMatchPresenceManager final : public Object, public foundation::Service {
public:
    using Listener = Callback<const MatchPresencesTableDataStructure&>;

    explicit NakamaMatchPresenceManager(Ref<NakamaManager> connection) : connection_(std::move(connection)) {}

    void NakamaMatchPresenceUpdateCallback(const std::string& message);

    void RegisterCallBackForMatchPresenceUpdate(Listener action);
    // These hear of a table first, and only until the match has started.
    void RegisterCallBackForMatchPresenceLobbyUpdate(Listener action);
    // Drops the lobby's listeners; those of the match stay.
    void UnRegisterCallBackForMatchPresenceUpdate() { onPresenceTableUpdateCallbacksforLobby.DisconnectAll(); }

    void AddPresenceInMatch(const UserPresence& presence) { presencesInMatch.push_back(presence); }
    void ReplacePresenceInMatch(const UserPresence& presence);
    const std::vector<UserPresence>& GetPresencesInMatch() const { return presencesInMatch; }
    std::vector<std::string> ConvertLogicalIdsToUserIds(const std::vector<int>& playerIds) const;
    std::vector<UserPresence> ConvertUserIdsToPresences(const std::vector<std::string>& userIds) const;
    // Of a player or a spectator; absent for a user who is neither.
    std::optional<int> ConvertUserIdToLogicalId(const std::string& userId) const;

    // Null when this user is no player.
    const MatchPresenceTableItem* GetThisUserDataInPresenceTable() const;
    int GetThisUserID() const { return thisUserLogicalID; }
    AgentStatus GetThisUserAgentStatus() const { return agentType; }
    int GetHostId() const { return HostIdOf(GetUserPresencesTable()); }
    // Emptied slots count too.
    int GetLobbySize() const { return static_cast<int>(GetUserPresencesTable().size()); }
    int GetPlayersInLobbyCount() const { return GetLobbySize(); }
    const PlayerRows& GetUserPresencesTable() const { return matchPresencesTable.GetPresencesTable(); }
    const SpectatorRows& GetSpectatorPresencesTable() const { return matchPresencesTable.GetSpectatorTable(); }

private:
    void RefreshThisUser();

    Ref<NakamaManager> connection_;
    MatchPresencesTableDataStructure matchPresencesTable;
    Signal<const MatchPresencesTableDataStructure&> onPresenceTableUpdateCallbacks;
    Signal<const MatchPresencesTableDataStructure&> onPresenceTableUpdateCallbacksforLobby;
    int thisUserLogicalID = -2;
    AgentStatus agentType = AgentStatus::Nil;
    std::vector<UserPresence> presencesInMatch;
};

}  // namespace dezaz::realtime
