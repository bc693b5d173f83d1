#pragma once

#include "engine/base/Global.h"
#include "engine/base/Signal.h"

namespace dezaz {

// What the client and the host that runs it tell each other; reached as Global<Application>().
// Components get the notices through their own hooks as well.
struct Application {
    // The host raises these.
    Signal<bool> pausedChanged;
    Signal<bool> focusChanged;
    Signal<> quitting;

    // The host obeys these.
    bool quitRequested = false;
    int targetFrameRate = 60;
    bool runInBackground = true;
    bool screenMaySleep = true;
    bool multiTouchEnabled = false;

    static void Quit() { Global<Application>().quitRequested = true; }
};

}  // namespace dezaz
