#pragma once

#include <string>
#include <string_view>

#include "classic/commands/OpCode.h"
#include "engine/base/Action.h"

namespace dezaz::classic {

// One step of a classic match. A step cannot be undone or repeated: every copy runs it exactly once.
class ICommand {
public:
    virtual ~ICommand() = default;

    virtual OpCode GetOpCode() const = 0;
    virtual int GetDayNumber() const = 0;
    virtual std::string_view Name() const = 0;
    virtual bool IsFinished() const = 0;
    virtual void RegisterOnComplete(Action onComplete) = 0;
    virtual int Number() const = 0;
    virtual void SetNumber(int number) = 0;
    virtual void Execute() = 0;
    // The text that travels. It may hold roles and night choices, so it is never logged.
    virtual std::string ToString() const = 0;
};

}  // namespace dezaz::classic
