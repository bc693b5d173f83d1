#pragma once

#include <optional>

#include "rooms/viewmodels/lobby/PlayerMap.h"

namespace dezaz::rooms {

enum class LobbyPlace { Spectator, Table, GodSeat };

// Who is in a room, and where. A member is in RoomPlayers until he goes, and in exactly one place. Only those at the
// table or on the game master's seat can be ready, and only the others can be asking for a seat.
class TableManagementViewModel {
public:
    const PlayerMap& RoomPlayers() const { return roomPlayers_; }
    const PlayerMap& TablePlayers() const { return tablePlayers_; }
    // By the request's uuid.
    const PlayerMap& TableJoinRequests() const { return tableJoinRequests_; }
    const std::string& GodId() const { return godId_; }
    const PlayerDto* GodPlayer() const { return roomPlayers_.Find(godId_); }
    std::vector<PlayerDto> Spectators() const;
    // A stranger counts as a spectator.
    LobbyPlace PlaceOf(std::string_view uuid) const;
    bool IsPlayerReady(std::string_view uuid) const;
    int ReadyPlayerCount() const { return static_cast<int>(readyPlayers_.size()); }
    // The record completed from what is held of that member.
    PlayerDto Complete(const PlayerDto& player) const;
    // Rises with every change that can be seen.
    int Revision() const { return revision_; }

    // Makes him a member, or renews his record, and leaves his place alone.
    void AddMember(const PlayerDto& player);
    // A game master whose seat is taken goes to the table.
    void Move(const PlayerDto& player, LobbyPlace place);
    // These two refuse the game master.
    void AddPlayerToTable(const PlayerDto& player);
    void AddSpectator(const PlayerDto& player);
    void RemoveMember(std::string uuid);
    void SetReady(const std::string& uuid, bool isReady);

    void AddTableJoinRequest(const std::string& requestUuid, const PlayerDto& player);
    void RemoveTableJoinRequest(std::string requestUuid);
    void SyncTableJoinRequests(const PlayerMap& desired);

private:
    void RemoveRequestsOf(const std::string& uuid);

    PlayerMap roomPlayers_;
    PlayerMap tablePlayers_;
    PlayerMap tableJoinRequests_;
    std::string godId_;
    // In lower case.
    std::vector<std::string> readyPlayers_;
    int revision_ = 0;
};

}  // namespace dezaz::rooms
