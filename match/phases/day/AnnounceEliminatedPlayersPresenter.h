#pragma once

#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Who has left by the day's vote or in the night: dead for good, or a ghost whom the priest may bring back.
class AnnounceEliminatedPlayersPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    struct Departures {
        std::vector<int> dead;
        std::vector<int> ghosts;
    };

    Task<> AnnounceDay(EliminatedPlayerAnnouncementResponse message);
    Task<> AnnounceNight(NightEliminationResponse message);
    void EliminateGhosts(const EliminatedGhostedPlayerResponse& message, Pace pace);
    void Rebuild(const Departures& departures);
    void Record(const Departures& departures);
    void MarkSeats(const Departures& departures, Pace pace);
};

}  // namespace dezaz::match
