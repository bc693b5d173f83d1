#pragma once

#include "engine/base/Action.h"
#include "server/support/LogProcessors.h"

namespace dezaz::server::LogSender {

// Uploads one batch, with a description of the device.
void SendLog(const std::string& name, const std::string& content, LogCategory category, const std::string& targetId,
             const std::string& secondaryId, Action onSuccess, Action onFail);

}  // namespace dezaz::server::LogSender
