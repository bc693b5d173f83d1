#include "engine/reactive/Commands.h"

namespace dezaz {

AsyncCommand::AsyncCommand(std::function<Task<>()> execute) : execute_(std::move(execute)) {
    Expect(execute_, "An asynchronous command needs something to execute");
}

Observable<bool> AsyncCommand::CanExecute() const {
    return IsExecuting().Map(std::logical_not());
}

void AsyncCommand::Execute() {
    if (!isExecuting_.Value()) Run();
}

Task<> AsyncCommand::Run() {
    // An observer, or the work itself, may close the screen that owns the command.
    const Ref<AsyncCommand> self = this;
    const auto execute = execute_;
    std::exception_ptr failure;
    try {
        isExecuting_.SetValue(true);
        if (self) co_await execute();
    } catch (...) {
        failure = std::current_exception();
    }
    if (self) isExecuting_.SetValue(false);
    if (failure) std::rethrow_exception(failure);
}

}  // namespace dezaz
