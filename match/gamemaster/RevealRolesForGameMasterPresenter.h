#pragma once

#include "engine/async/Task.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

struct GameMasterPlayerRoleBinding;

// Shows the game master every player's role on his seat.
class RevealRolesForGameMasterPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;

private:
    Task<> RevealRoles(GameMasterPlayerRoleBinding binding, Pace pace);
};

}  // namespace dezaz::match
