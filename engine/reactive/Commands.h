#pragma once

#include "engine/async/Task.h"
#include "engine/reactive/DynamicProperty.h"

namespace dezaz {

// What a view model lets its view do. It can always be executed, and runs inside the call.
class Command {
public:
    explicit Command(Action execute) : execute_(std::move(execute)) {}

    Observable<bool> CanExecute() const { return canExecute_.AsObservable(); }
    void Execute() const { Call(execute_); }

private:
    Action execute_;
    DynamicProperty<bool> canExecute_{true};
};

// A command that takes time. While it runs, further calls are ignored; its failure goes to the log.
class AsyncCommand : public Object {
public:
    explicit AsyncCommand(std::function<Task<>()> execute);

    Observable<bool> IsExecuting() const { return isExecuting_.AsObservable(); }
    Observable<bool> CanExecute() const;
    void Execute();

private:
    Task<> Run();

    std::function<Task<>()> execute_;
    DynamicProperty<bool> isExecuting_;
};

}  // namespace dezaz
