// Seats that no person takes go to agents.
#include "standin/realtime/RealtimeService.h"

namespace dezaz::standin {

constexpr int classicTableSize = 11;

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
    MakeMatch({}, {.size = classicTableSize, .matchType = matchType, .needsGameMaster = needsGameMaster});
}

int RealtimeService::FillLobby(const std::string& matchId) {
    HostedMatch& lobby = MatchOf(matchId);
    if (lobby.GetPhase() != HostedMatch::Phase::Lobby || !settings_.agents || !settings_.agents->Prepare()) return 0;
    const int freeSeats = lobby.GetPlan().size - lobby.Members().PlayerCount();
    for (int seat = 0; seat < freeSeats; ++seat) {
        const std::string uuid = settings_.agents->Choose();
        lobby.ExpectAgent(uuid);
        settings_.agents->Send(uuid, matchId, /*isLobby=*/true);
    }
    return freeSeats;
}

}  // namespace dezaz::standin
