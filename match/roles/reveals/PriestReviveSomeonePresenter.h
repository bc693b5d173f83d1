/*
 * Declares the live and catch-up ways of showing a revival, which share the model change and the
 * seat change.
 */
#pragma once

#include "match/link/contract/RoleResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// A ghost comes back to life.
class PriestReviveSomeonePresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Show(RevivedPlayerResultResponse revival);
    void CatchUp(const RevivedPlayerResultResponse& revival);
    void RemoveRevivedPlayerFromGhostedPlayersCache(int playerId);
    // The delay is in seconds and applies to the idle state only; reviving starts at once.
    void ShowPlayerWing(int playerId, float idleDelay);
};

}  // namespace dezaz::match
