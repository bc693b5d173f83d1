/*
 * Keeps developer mode as one flag in a Global, set by --dev in the Registration phase or by
 * calling EnterDevMode; with DEZAZ_RELEASE defined the option is never registered, so Parse
 * rejects --dev as unknown.
 */
#include "engine/host/DevMode.h"

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/host/Launch.h"

namespace dezaz {
namespace {

struct DevModeSwitch {
    bool isOn = false;
};

#ifndef DEZAZ_RELEASE
const CommandLineOption devOption("--dev", "",
                                  "show the developer tools, keep the log on, let the stand-ins obey cheats");

const LaunchStep devModeStep(LaunchPhase::Registration, [](Launch& launch) {
    if (!launch.commandLine.Has(devOption)) return;
    EnterDevMode();
    Log::KeepEnabled();
});
#endif

}  // namespace

bool IsDevMode() {
    return Global<DevModeSwitch>().isOn;
}

void EnterDevMode() {
    Global<DevModeSwitch>().isOn = true;
}

}  // namespace dezaz
