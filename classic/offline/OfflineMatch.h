#pragma once

#include "classic/agents/AIPortController.h"
#include "classic/session/MultipleAgentGameplayController.h"

namespace dezaz {
class Engine;
}

namespace dezaz::classic {

// Who plays, and how.
struct MatchRecipe {
    std::string deckName;
    // One card a seat. A deck of twelve has the game master.
    Roles deck;
    bool shouldShuffle = true;
    ScriptedAnswers answers;

    // The shipped timers and night states, with this deck.
    GameConfig Config() const;
};

// Follows a match, by looking at one copy each time that copy has run a command.
class MatchObserver {
public:
    virtual ~MatchObserver() = default;

    virtual void OnCommandRun(const GameModel& copy, const BasicCommand& command) = 0;
    // In every frame, before the copy may begin another: a command that waited for a port may have finished.
    virtual void BeforeNextCommand(const GameModel& /*copy*/) {}
};

// Registers what a match looks up, unless the application has done so already.
void InstallOfflineMatchServices();

// A whole match in this process, without a server or a screen. Every seat is played by an agent who reads each text
// himself and keeps a copy of the match of his own; the first of them is the host.
class OfflineMatch {
public:
    // Sends the first command.
    explicit OfflineMatch(const MatchRecipe& recipe);

    // The observer must outlive the match's last step.
    void Observe(MatchObserver& observer) { observers_.push_back(&observer); }

    // Steps the engine, whose clock must be the manual one, and leaps over the time in which everybody only waits.
    // Returns false when the match ends, stands still or drags on without end before the condition holds.
    bool PlayUntil(Engine& engine, const std::function<bool()>& condition);
    bool PlayToEnd(Engine& engine);

    GameModel& Copy(int seat) const { return session_.GetAgent(seat).GetGame(); }
    GameModel& Host() const { return Copy(0); }
    int SeatCount() const { return Host().playerCount; }
    OfflineMessageBus& Bus() { return session_.bus; }

    bool IsIdle() const;
    bool IsOver() const { return isGameFinished && IsIdle(); }
    int TextsSent() const { return textsSent_; }
    // By all agents together.
    int TextsDropped() const;

private:
    void HandleCommands(GameModel& copy);

    MultipleAgentGameplayController session_;
    std::shared_ptr<HostTimer> timer_ = std::make_shared<HostTimer>();
    std::vector<MatchObserver*> observers_;
    int textsSent_ = 0;
    bool isGameFinished = false;
};

}  // namespace dezaz::classic
