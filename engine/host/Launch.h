#pragma once

#include <string>

#include "engine/host/CommandLine.h"

namespace dezaz {

// What the start-up steps of the client program read and may change.
struct Launch {
    CommandLine commandLine;
    // Empty when no scene is to be loaded, as under --screen.
    std::string firstScene = "Intro";
    bool isHeadless = false;
};

// In the order they run.
enum class LaunchPhase {
    // The engine exists; the device ports do not.
    Registration,
    // The device ports exist, and all that was to be registered is.
    AfterCodeLoaded,
    // The last chance to choose the first scene.
    BeforeFirstScene,
    AfterFirstScene,
};

// A step of the client program's start. Any folder adds its own, as a constant at file scope:
//
//   const LaunchStep offlineMatchStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
//       if (launch.commandLine.Has(matchOption)) launch.firstScene = "OfflineMatch";
//   });
//
// Within a phase the lower order runs first. A step that throws ends the program with its message.
// What a step starts and must outlive it belongs in a Global.
class LaunchStep {
public:
    using Function = void (*)(Launch&);

    LaunchStep(LaunchPhase phase, Function function, int order = 0);

    static void RunAll(LaunchPhase phase, Launch& launch);
};

// A job that the program does in place of starting the client, when its option is given. It gets no window and no
// Engine, and the log is off unless asked for. One that throws ends the program with its message.
//
//   const Errand matchErrand(matchOption, &TellMatch);
class Errand {
public:
    using Function = void (*)(const CommandLine&);

    Errand(const CommandLineOption& option, Function function);

    // Null when the line asks for none.
    static Function Find(const CommandLine& line);
};

}  // namespace dezaz
