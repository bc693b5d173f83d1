#pragma once

#include <map>

#include "classic/offline/OfflineMatch.h"

namespace dezaz::classic {

// Checks that every copy runs the host's commands in the same order, and is in the same state after each of them.
class MatchAudit final : public MatchObserver {
public:
    void OnCommandRun(const GameModel& copy, const BasicCommand& command) override;
    // For a player who has left the match.
    void Forget(int seat) { stepsRunBySeat_.erase(seat); }

    // The first disagreement; once the match is over, a copy that has run fewer commands than another is one too.
    Result<> Verdict() const;

private:
    struct Step {
        int seenBy;
        std::vector<int> state;
    };

    std::vector<Step> steps_;
    std::map<int, std::size_t> stepsRunBySeat_;
    std::vector<int> scratch_;
    std::optional<Failure> disagreement_;
};

}  // namespace dezaz::classic
