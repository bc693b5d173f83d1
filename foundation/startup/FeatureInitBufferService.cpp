/*
 * Runs an action at once if its feature key is ready, or else keeps it in a list for that key
 * until MarkReady releases it.
 */
#include "foundation/startup/FeatureInitBufferService.h"

#include "engine/base/Log.h"

namespace dezaz::foundation {

void FeatureInitBufferServiceImplementation::Register(const std::string& featureKey, Action action) {
    if (featureKey.empty() || !action) return;
    if (IsReady(featureKey)) {
        RunLoggingFailure(action);
    } else {
        _callbacksByFeatureKey[featureKey].push_back(std::move(action));
    }
}

void FeatureInitBufferServiceImplementation::MarkReady(const std::string& featureKey) {
    if (featureKey.empty() || !_readyFeatureKeys.insert(featureKey).second) return;
    // The key is already ready and the list is out of the map, so an action that registers again
    // runs at once and leaves this loop undisturbed.
    const auto waiting = _callbacksByFeatureKey.extract(featureKey);
    if (!waiting) return;
    for (const Action& action : waiting.mapped()) RunLoggingFailure(action);
}

}  // namespace dezaz::foundation
