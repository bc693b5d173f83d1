#pragma once

#include "engine/base/Action.h"

namespace dezaz {

// Runs when the Engine ends, the latest registered first.
void AtEngineEnd(Action cleanUp);
void DestroyGlobals();

// The one T of the running client: made on first use, destroyed when the Engine ends. It stands in for every
// mutable static, so that a test can end the client and start it again in one process. Main thread only.
template <class T>
T& Global() {
    static T* instance = nullptr;
    if (!instance) {
        instance = new T();
        // Whoever asks for it during its destruction gets a fresh one, not a half-destroyed one.
        AtEngineEnd([] { delete std::exchange(instance, nullptr); });
    }
    return *instance;
}

}  // namespace dezaz
