#pragma once

#include "classic/agents/ScriptedAnswers.h"
#include "classic/ports/MatchScreenHooks.h"
#include "engine/async/Task.h"
#include "engine/base/Action.h"

namespace dezaz::classic {

class GameModel;
class PlayerController;
struct SpeakingTurn;

struct AgentReply {
    int answer = nobody;
    int detail = 0;
};

// Makes an agent company for a person: he takes his time, reacts, challenges, and votes with the mood of the table.
// Seat 0 is a person's, and is spared until the second day.
class AgentMind final : public Object, public MatchScreenHooks {
public:
    explicit AgentMind(GameModel& model) : gameModel(model) {}

    // In place of the answer that the agent would give by himself.
    AgentReply Decide(Question question, AgentReply own, const Seats& offered, int about) const;
    // Acts after the time that the question takes, unless the match has moved on.
    void ThinkAbout(Question question, Action answer);

    void OnTurn(const SpeakingTurn& turn);
    void OnAskedForChallenge(int getter);
    void HandleGodAction(const GodActionData& action) override;

private:
    const PlayerController& Players() const;
    Task<> After(float fewestSeconds, float mostSeconds, Action action);
    bool IsSpared(int seat) const;
    // Those whom the table suspects today, the worst first. All agents arrive at the same.
    Seats Suspects() const;
    bool VotesAgainst(int seat, Question round) const;
    int PickOpponent(Seats offered) const;

    GameModel& gameModel;
    // Set until he has ended his latest turn.
    Action endTurn_;
};

}  // namespace dezaz::classic
