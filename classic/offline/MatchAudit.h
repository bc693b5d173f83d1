#pragma once

#include <map>

#include "classic/offline/OfflineMatch.h"

namespace dezaz::classic {

// What all copies must agree on once they have run the command, and the name of one of those numbers.
std::vector<int> SharedFacts(const GameModel& copy, const BasicCommand& command);
std::string_view NameOfFactAt(std::size_t index, const GameModel& copy, const BasicCommand& command);

// Checks that every copy runs the host's commands in the same order, and is in the same state once each of them has
// finished, however long its ports took.
class MatchAudit final : public MatchObserver {
public:
    void OnCommandRun(const GameModel& copy, const BasicCommand& command) override;
    void BeforeNextCommand(const GameModel& copy) override;
    // For a player who has left the match.
    void Forget(int seat) { stepsRunBySeat_.erase(seat), running_.erase(seat); }

    // The first disagreement; once the match is over, a copy that has run fewer commands than another is one too.
    Result<> Verdict() const;

private:
    struct Step {
        int seenBy = 0;
        std::vector<int> state;  // empty until a copy has finished the command
    };

    void Compare(const GameModel& copy, const BasicCommand& command, std::size_t index);

    std::vector<Step> steps_;
    // By seat: the command that has yet to finish. The copy's history keeps it.
    std::map<int, const BasicCommand*> running_;
    std::map<int, std::size_t> stepsRunBySeat_;
    std::optional<Failure> disagreement_;
};

}  // namespace dezaz::classic
