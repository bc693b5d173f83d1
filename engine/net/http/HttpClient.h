#pragma once

#include "engine/base/Action.h"
#include "engine/net/http/HttpCall.h"

namespace dezaz::HttpClient {

// Starts the exchange; any number may run at once. Both callbacks run on the main thread in later frames: onProgress
// once a frame with the percentage of the answer received, and onDone exactly once, unless the Engine ends first.
void Send(HttpCall call, Callback<const HttpReply&> onDone, Callback<int> onProgress = {});

// The exchanges whose onDone has not run yet.
int PendingCount();

}  // namespace dezaz::HttpClient
