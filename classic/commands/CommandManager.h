#pragma once

#include <deque>
#include <map>
#include <memory>

#include "classic/commands/BasicCommand.h"

namespace dezaz::classic {

using CommandTest = std::function<bool(const BasicCommand&)>;

// Runs the commands of one copy of the match, strictly one after another, and keeps those that have run.
class CommandManager {
public:
    // With a test, the command is judged when its turn comes, and dropped if it fails.
    void AddCommand(std::shared_ptr<BasicCommand> command, CommandTest admit = {});
    // Starts at most one command, and only when the one before it has finished.
    void HandleCommands();
    // Starts one out of turn.
    void Run(std::shared_ptr<BasicCommand> command);
    // There must be one.
    const BasicCommand& NextCommand() const { return *commands.front().command; }
    bool CanExecuteNextCommand() const { return commandHistory.empty() || commandHistory.back()->IsFinished(); }
    bool HasQueuedCommands() const { return !commands.empty(); }
    bool HasQueuedStep() const;
    bool IsIdle() const { return !HasQueuedCommands() && CanExecuteNextCommand(); }

    // Files a command without running it.
    void UpdateCommandHistory(std::shared_ptr<BasicCommand> command);
    const std::vector<std::shared_ptr<BasicCommand>>& History() const { return commandHistory; }
    // The first of that day's commands of that kind to pass the test; the waiting ones come before the started ones.
    const BasicCommand* FindTodaysCommand(int todayNumber, OpCode opCode, const CommandTest& test = {}) const;

    int GetCommandNumber() { return commandNumber++; }
    // Until a command passes the test, the others are filed as finished: a returning player has nothing to run them on.
    void TurnOnPendingModeUntil(CommandTest test) { endsPendingMode_ = std::move(test); }

    // How many commands were passed over because they failed; in a sound match, none.
    int failedCommands = 0;

private:
    struct Waiting {
        std::shared_ptr<BasicCommand> command;
        CommandTest admit;
    };

    std::deque<Waiting> commands;
    std::vector<std::shared_ptr<BasicCommand>> commandHistory;
    // Every received text is looked up among its like, which must not get slower as the match grows.
    std::map<std::pair<int, OpCode>, std::vector<const BasicCommand*>> historyByDay_;
    int commandNumber = 0;
    CommandTest endsPendingMode_;
};

}  // namespace dezaz::classic
