#pragma once

#include "engine/base/Log.h"

namespace dezaz::match {

// The log as the presenters of a match see it.
class LoggerUnityImplementation {
public:
    void Log(std::string text) const { Log::Write(LogKind::Log, std::move(text)); }
};

}  // namespace dezaz::match
