/*
 * Feeds the engine's log by two routes. Logger compares a line's level with a threshold held in
 * one Global object and then maps the level to a log kind, while LoggerExtensions writes without
 * looking at that threshold. ShouldShowLogs keeps no state and forwards to the engine log's own
 * switch.
 */
#include "server/support/Logger.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"

namespace dezaz::server {
namespace {

struct LoggerThreshold {
    LogLevel minLogLevel = LogLevel::Info;
};

}  // namespace

LogLevel Logger::MinLogLevel() {
    return Global<LoggerThreshold>().minLogLevel;
}

void Logger::SetMinLogLevel(LogLevel level) {
    Global<LoggerThreshold>().minLogLevel = level;
}

void Logger::Write(LogLevel level, std::string text) {
    switch (level) {
        case LogLevel::Error: return Log::Write(LogKind::Error, std::move(text));
        case LogLevel::Warning: return Log::Write(LogKind::Warning, std::move(text));
        // Debug and Info become the same kind, so they differ only in Print's test: with a
        // threshold of Debug (2), Info (3) is dropped.
        case LogLevel::Debug:
        case LogLevel::Info: return Log::Write(LogKind::Log, std::move(text));
    }
}

bool ShouldShowLogs::ShouldShow() {
    return Log::IsEnabled();
}

void ShouldShowLogs::SetShouldShow(bool shouldShow) {
    Log::SetEnabled(shouldShow);
}

void LoggerExtensions::Log(std::string text) {
    dezaz::Log::Write(LogKind::Log, std::move(text));
}

void LoggerExtensions::LogWarning(std::string text) {
    dezaz::Log::Write(LogKind::Warning, std::move(text));
}

void LoggerExtensions::LogError(std::string text) {
    dezaz::Log::Write(LogKind::Error, std::move(text));
}

void LoggerExtensions::LogError(const std::exception& exception) {
    // Passes on only the message, as an Error; LogException hands over the exception itself.
    LogError(exception.what());
}

void LoggerExtensions::LogException(const std::exception& exception) {
    dezaz::Log::Exception(exception);
}

}  // namespace dezaz::server
