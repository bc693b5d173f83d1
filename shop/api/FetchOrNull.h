#pragma once

#include "engine/async/Task.h"
#include "engine/base/Log.h"
#include "engine/json/JsonNode.h"

namespace dezaz::shop {

// The fetched document, or null with the failure in the log.
inline Task<JsonNode> OrNull(Task<JsonNode> fetch) {
    try {
        co_return co_await fetch;
    } catch (const Error& failure) {
        Log::Warning("[Shop] {}", failure.what());
        co_return JsonNode();
    }
}

}  // namespace dezaz::shop
