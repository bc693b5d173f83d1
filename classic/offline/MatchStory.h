#pragma once

#include "classic/offline/OfflineMatch.h"

namespace dezaz::classic {

// Tells a match in plain lines, secrets included, as the host's copy lives through it. Players are numbered from 1.
class MatchStory final : public MatchObserver {
public:
    void OnCommandRun(const GameModel& copy, const BasicCommand& command) override;

    const std::string& Text() const { return text_; }

private:
    void TellHeading(const BasicCommand& command);
    void TellVotes(const BasicCommand& command);
    void TellCards(const BasicCommand& command);
    void TellGunAndBomb(const BasicCommand& command);
    void TellHandshake(const BasicCommand& command);
    void TellNightAction(const RoleActionsData& action);
    void TellChanges();
    void TellEnd();

    std::string Who(int seat) const;
    std::string Who(const Seats& seats) const;
    template <class... Arguments>
    void Line(std::string_view pattern, const Arguments&... arguments) {
        text_ += "  " + Format(pattern, arguments...) + '\n';
    }

    const GameModel* match_ = nullptr;
    // As last told, so that a line names the role that its player had when he acted.
    Roles roles_;
    Seats out_;
    std::string text_;
};

}  // namespace dezaz::classic
