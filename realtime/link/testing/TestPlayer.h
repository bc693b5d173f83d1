#pragma once

#include <map>

#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::realtime {

// One player's connection, with a note of all that it heard. Many can share a process, since none of them
// stays in the service locator.
class TestPlayer : public Object {
public:
    TestPlayer(std::string uuid, NakamaClientSettings settings);

    // Begins a new session, as a client that was started again would.
    void Restart();
    void FindMatch(int size);
    void Join(const std::string& matchId);
    void Send(int opCode, const std::string& text = {}) const { connection->SendMessage_AsMatchState(opCode, text); }

    NakamaMatchmaker& Matchmaker() const { return connection->Matchmaker(); }
    NakamaMatchPresenceManager& Presences() const { return connection->Presences(); }
    int Seat() const { return Presences().GetThisUserID(); }
    bool IsHost() const { return Presences().GetThisUserAgentStatus() == AgentStatus::Host; }
    bool HasHeard(int opCode) const { return signals.contains(opCode); }
    // "0:ali:Host 1:sara:Offline"
    std::string Table() const;

    std::string uuid;
    std::shared_ptr<NakamaManager> connection;
    std::vector<std::string> commands;
    // The last text of each opcode outside the commands.
    std::map<int, std::string> signals;
    // Success and must-wipe of the last Join.
    std::optional<std::pair<bool, bool>> joinOutcome;
    bool hasLostMatch = false;
    bool answersProbes = true;

private:
    void Note(int opCode, const std::string& text);

    NakamaClientSettings settings_;
};

}  // namespace dezaz::realtime
