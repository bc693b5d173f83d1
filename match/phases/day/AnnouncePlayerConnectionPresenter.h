#pragma once

#include "match/link/contract/StartResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Marks the seats of the living players who have lost their connection.
class AnnouncePlayerConnectionPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    void MarkAllSeats(const RejoinNotificationResponse& notice);
    void SetConnected(int playerId);
    void SetDisconnected(int playerId);
};

}  // namespace dezaz::match
