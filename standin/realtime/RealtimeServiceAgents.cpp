// Seats that no person takes go to agents.
#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {

// Tick calls this each time, and it makes at most one match per call; other searches wait for the
// next tick. Prepare stands last in the condition, so agents are made ready only when somebody
// waits.
void RealtimeService::FillWaitingSearches() {
    HostedMatch* waitingRoom = FindWaitingGameMaster();
    if (!settings_.agents || (tickets_.Size() == 0 && !waitingRoom) || !settings_.agents->Prepare()) return;
    const double longAgo = now_ - settings_.fillSeconds;
    if (const std::vector<Ticket> group = tickets_.TakeOldestGroup(longAgo); !group.empty()) {
        MakeMatch(group, group.front());
    } else if (waitingRoom && waitingRoom->PhaseStart() <= longAgo && !tickets_.HasTicketForGameMaster()) {
        MakeMatchOfAgents(/*needsGameMaster=*/true);
    }
}

void RealtimeService::MakeMatchOfAgents(bool needsGameMaster) {
    const int matchType = needsGameMaster ? settings_.gameMasterMatchType : 1;
    // The empty group leaves every player's seat to agents.
    MakeMatch({}, {.size = classicTableSize, .matchType = matchType, .needsGameMaster = needsGameMaster});
}

void RealtimeService::SeatAgent(const std::string& matchId, const std::string& uuid) {
    const auto found = matches_.find(matchId);
    if (found == matches_.end() || !settings_.agents || !settings_.agents->Prepare()) return;
    HostedMatch& lobby = found->second;
    if (lobby.GetPhase() != HostedMatch::Phase::Lobby || lobby.FreeSeats() <= 0) return;
    // Asking twice for the same agent sends him once.
    if (lobby.GetPlan().agentUuids.contains(uuid)) return;
    lobby.ExpectAgent(uuid);
    settings_.agents->Send(uuid, matchId, /*isLobby=*/true);
}

void RealtimeService::HostAgents(const HostedMatch::Plan& plan) {
    // The id follows from the plan's uuid, so a repeated request finds the match and sends no
    // second set of agents.
    if (matches_.contains(plan.uuid + std::string(realtime::nodeSuffix))) return;
    // The match opens even when no agents can be sent.
    const std::string matchId = AddMatch(plan).Id();
    if (!settings_.agents || !settings_.agents->Prepare()) return;
    for (const std::string& agent : plan.agentUuids)
        settings_.agents->Send(agent, matchId, plan.phase == HostedMatch::Phase::Lobby);
}

void RealtimeService::RunErrands() {
    if (!settings_.errands) return;
    // Take empties the queue first, so an errand posted meanwhile waits for the next run.
    for (const RealtimeErrands::Errand& errand : settings_.errands->Take()) errand(*this);
}

}  // namespace dezaz::standin
