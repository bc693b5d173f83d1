#pragma once

#include <exception>

#include "engine/base/Format.h"

namespace dezaz::server {

// A lower value is more severe.
enum class LogLevel { Error, Warning, Debug, Info };

// Writes the lines that are at least as severe as the threshold. Main thread only.
class Logger {
public:
    template <class T>
    static void Print(LogLevel level, const T& targetObject) {
        if (level <= MinLogLevel()) Write(level, ToText(targetObject));
    }

    // Info at first, which lets everything pass.
    static LogLevel MinLogLevel();
    static void SetMinLogLevel(LogLevel level);

private:
    static void Write(LogLevel level, std::string text);
};

// The log's one switch: while it is off, lines are neither written nor saved.
struct ShouldShowLogs {
    static bool ShouldShow();
    static void SetShouldShow(bool shouldShow);
};

// For any thread. The engine's log hands the lines to its listeners on the main thread.
namespace LoggerExtensions {

void Log(std::string text);
void LogWarning(std::string text);
void LogError(std::string text);
void LogError(const std::exception& exception);
void LogException(const std::exception& exception);

}  // namespace LoggerExtensions
}  // namespace dezaz::server
