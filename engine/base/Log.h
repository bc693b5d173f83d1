#pragma once

#include <exception>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/Format.h"

namespace dezaz {

enum class LogKind { Log, Warning, Error, Assert, Exception };

struct LogEntry {
    LogKind kind;
    std::string text;
};

// The process's log. Any thread may write; listeners hear the lines on the main thread.
namespace Log {

void Write(LogKind kind, std::string text);

template <class... Arguments>
void Info(std::string_view pattern, const Arguments&... arguments) {
    Write(LogKind::Log, Format(pattern, arguments...));
}

// Routine lines, which would drown a failure's cause. They are written only when DEZAZ_TRACE is set.
bool IsTracing();
template <class... Arguments>
void Trace(std::string_view pattern, const Arguments&... arguments) {
    if (IsTracing()) Info(pattern, arguments...);
}

template <class... Arguments>
void Warning(std::string_view pattern, const Arguments&... arguments) {
    Write(LogKind::Warning, Format(pattern, arguments...));
}

template <class... Arguments>
void Error(std::string_view pattern, const Arguments&... arguments) {
    Write(LogKind::Error, Format(pattern, arguments...));
}

// For outside text, which could otherwise forge lines. Codes that would steer a terminal never pass in any case.
std::string OneLine(std::string text);

void Exception(const std::exception& exception);

// Off means neither printed nor handed to listeners.
void SetEnabled(bool enabled);
bool IsEnabled();
// For tests and developer runs: the log stays on whatever SetEnabled says.
void KeepEnabled(bool keep = true);

// Returns the id that RemoveListener takes.
int AddListener(Callback<const LogEntry&> listener);
void RemoveListener(int id);
// Hands the lines that other threads wrote to the listeners; the frame loop calls it.
void DeliverPending();

}  // namespace Log

// Runs foreign code whose failure must not stop the caller. Returns whether it ran to its end.
template <class Function>
bool RunLoggingFailure(Function&& function) {
    try {
        function();
        return true;
    } catch (const std::exception& exception) {
        Log::Exception(exception);
        return false;
    }
}

}  // namespace dezaz
