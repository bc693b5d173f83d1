/*
 * Queues commands and starts the next one when the last entry of the history has finished. That
 * entry is the only lock: Run files a command before executing it, and the queue stands still
 * until its Finish.
 */
#include "classic/commands/CommandManager.h"

#include <algorithm>

#include "classic/commands/CommandTable.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

void CommandManager::AddCommand(std::shared_ptr<BasicCommand> command, CommandTest admit) {
    commands.push_back({std::move(command), std::move(admit)});
}

void CommandManager::HandleCommands() {
    if (commands.empty() || !CanExecuteNextCommand()) return;
    // Taken off the queue before it runs, so whatever Execute adds or looks up no longer finds it
    // waiting.
    const auto [command, admit] = std::move(commands.front());
    commands.pop_front();
    if (endsPendingMode_ && !endsPendingMode_(*command)) {
        command->FakeFinish();
        return UpdateCommandHistory(command);
    }
    // The command that ends the pending mode is not filed as finished but goes on to its own test.
    endsPendingMode_ = {};
    // A command that fails its test leaves no trace in the history.
    if (!admit || admit(*command)) Run(command);
}

void CommandManager::Run(std::shared_ptr<BasicCommand> command) {
    UpdateCommandHistory(command);
    if (Log::IsEnabled())
        Log::Info("[CommandManager] {}, number {} of day {}", command->Name(), command->Number(),
                  command->GetDayNumber());
    // A command that failed would otherwise hold the queue for good.
    if (RunLoggingFailure([&] { command->Execute(); })) return;
    ++failedCommands;
    // If the command had finished before it failed, this does nothing.
    RunLoggingFailure([&] { command->Finish(); });
}

bool CommandManager::HasQueuedStep() const {
    return std::ranges::any_of(commands, [](const Waiting& each) { return each.command->Kind().route == Route::Step; });
}

void CommandManager::UpdateCommandHistory(std::shared_ptr<BasicCommand> command) {
    // The index holds bare pointers, kept alive by commandHistory. It must be filled first,
    // because the next line empties the pointer.
    historyByDay_[{command->GetDayNumber(), command->GetOpCode()}].push_back(command.get());
    commandHistory.push_back(std::move(command));
}

const BasicCommand* CommandManager::FindTodaysCommand(int todayNumber, OpCode opCode, const CommandTest& test) const {
    for (const auto& [command, admit] : commands) {
        if (command->GetOpCode() == opCode && command->GetDayNumber() == todayNumber && (!test || test(*command)))
            return command.get();
    }
    const auto started = historyByDay_.find({todayNumber, opCode});
    if (started == historyByDay_.end()) return nullptr;
    for (const BasicCommand* command : started->second) {
        if (!test || test(*command)) return command;
    }
    return nullptr;
}

}  // namespace dezaz::classic
