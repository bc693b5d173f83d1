#pragma once

#include <vector>

#include "classic/xp/IGameActionProcessor.h"
#include "classic/xp/OutcomeType.h"
#include "engine/base/Action.h"

namespace dezaz::classic {

class GameModel;
class PlayerController;
struct AnnounceFinalVoteResultsCommandData;

using Outcomes = std::vector<ActionOutcomeResult>;

// The rules of what earns XP. They run on the host, who hands over what has come together before each command.
class GameActionProcessor final : public IGameActionProcessor {
public:
    using Post = Callback<const GameModel&, const Outcomes&>;

    // The post is also called when there is nothing to tell.
    GameActionProcessor(GameModel& model, Post post);

    void Register(const NightDeed& deed) override;
    void OnSending(const BasicCommand& command) override;

private:
    void Credit(int owner, OutcomeType type, bool isEarned = true);
    void JudgeStep(const BasicCommand& command);
    void JudgeLastMove(const BasicCommand& command);
    void JudgeInitialVotes();
    void JudgeFinalVotes(const AnnounceFinalVoteResultsCommandData& vote);
    void JudgeMorning();
    void JudgeEnd();
    RoleList RoleOf(int seat) const;

    GameModel& gameModel;
    const PlayerController& players;
    Post post_;
    Outcomes pending_;
};

}  // namespace dezaz::classic
