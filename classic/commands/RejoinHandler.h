#pragma once

#include "classic/commands/BasicCommand.h"
#include "classic/model/Enums.h"
#include "engine/async/Task.h"

namespace dezaz::classic {

// Both sides of a return to a running match; a watcher's arrival is one too.
//
// The host holds no command back. He sends the snapshot at a moment when his copy has run all that he has sent, so the
// newcomer, who gets the texts in the same order, passes over all that comes before it and runs all that follows.
class RejoinHandler final : public Object {
public:
    explicit RejoinHandler(GameModel& model) : gameModel(model) {}

    // The newcomer's side. From here on his copy runs nothing until a snapshot has come.
    void AwaitSnapshot();
    // Tells the host that the copy has its ports, and again for as long as no snapshot comes. The action runs when
    // none will, or two were unreadable.
    Task<> RequestGameData(Action onFailed);
    // Whether the command is one to pass over. The first that is not ends the wait.
    bool PassesOver(const BasicCommand& command);
    bool IsAwaiting() const { return state_ == State::Awaiting; }
    bool IsCatchingUp() const { return state_ != State::InStep; }
    void OnSnapshotUnreadable();
    void OnSnapshotRestored();
    // Runs the action now, or after the snapshot, which would undo it.
    void WhenInStep(Action action);

    // The host's side, for the ready notice of a player or a watcher.
    Task<> SendDataToRejoinedPlayer(int rejoinedId);

    // Every copy keeps the script's latest step and the choices made in it, which show a newcomer what is going on.
    void NoteReceived(const std::shared_ptr<BasicCommand>& command);
    const std::vector<std::shared_ptr<BasicCommand>>& RunningStep() const { return runningStep_; }
    // Set while the running step is shown to a returning player who had made his choice in it before he left.
    bool hasAnsweredStep = false;

private:
    enum class State { InStep, Awaiting, Received };

    bool IsAtRest() const;

    GameModel& gameModel;
    State state_ = State::InStep;
    int unreadableSnapshots_ = 0;
    std::vector<Action> _pendingEvents;
    Seats unhandledRejoinedPlayers;
    std::vector<std::shared_ptr<BasicCommand>> runningStep_;
};

}  // namespace dezaz::classic
