#pragma once

#include <list>

#include "standin/realtime/Peer.h"

namespace dezaz::standin {

struct Member {
    bool IsOnline() const { return status != realtime::AgentStatus::Offline; }
    bool IsHost() const { return status == realtime::AgentStatus::Host; }
    bool IsSpectator() const { return status == realtime::AgentStatus::Spectator; }

    Peer peer;
    int seat = 0;
    realtime::AgentStatus status = realtime::AgentStatus::Nil;
    // The status in the last table that went out.
    realtime::AgentStatus announcedStatus = realtime::AgentStatus::Nil;
    bool isSceneReady = false;
    bool isAgent = false;
    // He has returned, and could not lead the match yet.
    bool lacksSnapshot = false;
    // What he told a friendly lobby about himself.
    JsonNode lobbyRecord;
};

// Who is in a match, in the order they joined, and who of them is the host.
class Roster {
public:
    static constexpr int gameMasterSeat = 11;

    // Takes the lowest free seat from the given one on.
    Member& AddPlayer(const Peer& peer, int firstSeat);
    Member& AddSpectator(const Peer& peer);
    void Remove(const Member& member);
    // Makes the lowest online seat the host when there is none, a person before an agent; tells whether it did.
    bool ElectHost();

    Member* FindOnline(std::uint64_t connection);
    Member* FindByUuid(const std::string& uuid);
    Member* Host();
    const std::list<Member>& All() const { return members_; }
    int PlayerCount() const;
    int SpectatorCount() const;
    bool IsAnybodyOnline() const;

    // The presence table, with every change since the last one.
    JsonNode AnnounceTable();

private:
    int FreeSeatFrom(int first) const;

    std::list<Member> members_;
};

}  // namespace dezaz::standin
