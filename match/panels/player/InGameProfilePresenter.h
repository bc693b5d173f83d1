#pragma once

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

// Shows the public profile of a player at the table.
class InGameProfilePresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    Task<> Present(int playerLogicalId);
    // A toast says how it went.
    Task<> SendFriendRequest(int playerLogicalId);

private:
    std::string ServerIdOf(int playerLogicalId) const;
};

}  // namespace dezaz::match
