/*
 * Logs a line whenever a concrete port is constructed, before its own constructor body runs.
 */
#include "realtime/link/AbstractMetaGameplayPort.h"

#include "engine/base/Log.h"

namespace dezaz::realtime {

AbstractMetaGameplayPort::AbstractMetaGameplayPort() {
    Log::Info("[MetaGameplayPort]: Setupped successfully");
}

}  // namespace dezaz::realtime
