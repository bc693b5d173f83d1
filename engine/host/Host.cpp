/*
 * Turns the command line into one run of the program: the help text, an errand, or the client
 * itself. Run settles whether there is a window and which clock is used, builds the engine, and
 * takes the launch steps through their phases around connecting the device and loading the first
 * scene. It then hands over to the script in PlayUnattended or to the main loop. Errors from
 * anywhere below travel up as exceptions to RunClient, which prints them and returns 1.
 */
#include "engine/host/Host.h"

#include <cstdio>

#include "engine/audio/AudioOutput.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/linux/LinuxDevice.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/host/Launch.h"
#include "engine/host/MainLoop.h"
#include "engine/host/Preview.h"
#include "engine/host/Script.h"
#include "engine/host/Window.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"

namespace dezaz {
namespace {

const CommandLineOption helpOption("--help", "", "show this text");
const CommandLineOption screenshotOption("--screenshot", "FILE", "run without a window and save a PNG at the end");
const CommandLineOption afterOption("--after", "SECONDS",
                                    "run that long before the screenshot: 1 unless given, 0 after --do");
const CommandLineOption screenOption("--screen", "NAME",
                                     "show one template with its sample data, again when it is saved");
const CommandLineOption sceneOption("--scene", "NAME", "begin with this scene");
const CommandLineOption dataOption("--data", "FOLDER", "keep this client's data there, apart from other clients'");
const CommandLineOption sizeOption("--size", "WxH", "the size of the window or the screenshot, such as 1080x2400");
const CommandLineOption logOption("--log", "", "keep the log on, which the game otherwise switches off");
const CommandLineOption linkOption("--link", "ADDRESS",
                                   "open a link, in the client already running on this data if any");
const CommandLineOption headlessOption("--headless", "", "run in real time without a window, until interrupted");
const CommandLineOption doOption(
    "--do", "STEPS",
    "play without a window, as fast as can be; steps are separated by \";\":\n"
    "  tap NAME, tap X Y, hold SECONDS NAME, drag X Y X Y, type TEXT, enter, erase, back,\n"
    "  wait SECONDS, linger SECONDS (in real time), until NAME, gone NAME, shot FILE, dump,\n"
    "  random STEPS SEED (see tools/random-play),\n"
    "  key NAME, run OPERATION | ARGUMENT | ... (not in a release; see devtools/README.md)\n"
    "NAME is an object's name, OUTER/INNER, or a label's text; X Y are a screenshot's pixels");

std::optional<Vec2> RequestedSize(const CommandLine& line) {
    if (!line.Has(sizeOption)) return std::nullopt;
    // "1080x2400" gives two sides. Without an "x" the front and back are the same piece, so the
    // count must be checked too, and a side that is no number becomes 0 and fails the lower limit.
    const std::vector<std::string> sides = Split(line.Text(sizeOption), "x");
    const int width = ParseInt(sides.front()).value_or(0), height = ParseInt(sides.back()).value_or(0);
    Expect(sides.size() == 2 && std::min(width, height) >= 16 && std::max(width, height) <= 8192,
           "Write --size WIDTHxHEIGHT, each from 16 to 8192, such as 540x960.");
    return Vec2{static_cast<float>(width), static_cast<float>(height)};
}

// Without a window the screen keeps its default size unless --size is given, and neither a
// window's render device nor the speakers are connected.
void ConnectMachine(const CommandLine& line, const Window* window) {
    InstallLinuxDevice({.dataFolder = line.Text(dataOption), .startLink = line.Text(linkOption)});
    if (window) {
        Screen::Attach(window->MakeDevice());
        AudioOutput::Get().SetRoute(AudioRoute::Speakers);
    } else if (const std::optional<Vec2> size = RequestedSize(line)) {
        Screen::SetSize(static_cast<int>(size->x), static_cast<int>(size->y));
    }
}

void Start(Engine& engine, Launch& launch) {
    const CommandLine& line = launch.commandLine;
    // --screen leaves the first scene empty, so the template is shown alone and the loading below
    // is skipped; otherwise --scene replaces the scene that the launch already names.
    launch.firstScene = line.Has(screenOption) ? "" : line.Text(sceneOption, launch.firstScene);
    // Nothing that the steps log is for a player's terminal, but why a scene or a template cannot be loaded is.
    Log::SetEnabled(false);
    LaunchStep::RunAll(LaunchPhase::BeforeFirstScene, launch);
    Log::SetEnabled(true);
    if (line.Has(screenOption)) Preview::Open(line.Text(screenOption));
    if (!launch.firstScene.empty()) {
        Scene::Load(launch.firstScene);
        // A step of no time lets the load go through without moving the clock. The scene's name is
        // still empty afterwards if it failed.
        engine.Step(0);
        Expect(!Scene::Name().empty(), "The scene {} could not be loaded.", launch.firstScene);
    }
    LaunchStep::RunAll(LaunchPhase::AfterFirstScene, launch);
}

void PlayUnattended(Engine& engine, const CommandLine& line) {
    Driver driver(engine);
    const double seconds = line.Number(afterOption, line.Has(doOption) ? 0 : 1);
    try {
        RunScript(driver, line.Text(doOption));
    } catch (const Error&) {
        // The picture of where it got stuck is the one that is needed most.
        if (line.Has(screenshotOption)) Driver::Screenshot(line.Text(screenshotOption));
        // Thrown on after the picture is saved, so the run still ends with the message and exit
        // code 1.
        throw;
    }
    driver.Wait(seconds);
    if (line.Has(screenshotOption)) Driver::Screenshot(line.Text(screenshotOption));
}

void Run(Launch launch) {
    const CommandLine& line = launch.commandLine;
    // Comes before the window and the engine exist, so that handing a link to a running client
    // opens nothing here.
    if (line.Has(linkOption) && SendLinkToRunningClient(line.Text(dataOption), line.Text(linkOption))) return;
    const bool isUnattended = line.Has(screenshotOption) || line.Has(doOption);
    Expect(isUnattended || !line.Has(afterOption), "--after belongs with --screenshot FILE.");
    launch.isHeadless = isUnattended || line.Has(headlessOption);
    // Must stay ahead of the Registration phase, where --dev asks to keep the log as well; placed
    // later, a missing --log would pass false after that request.
    Log::KeepEnabled(line.Has(logOption));

    std::optional<Window> window;
    // Declared before the engine and so destroyed after it, which keeps the window alive for as
    // long as the engine may use it.
    if (!launch.isHeadless) window.emplace(RequestedSize(line));
    // With a manual clock the unattended run goes as fast as it can and does not wait for real
    // time to pass; --headless alone keeps the system clock.
    Engine engine(isUnattended ? ClockKind::Manual : ClockKind::System);
    // Runs before the device is connected, so steps of this phase cannot count on it.
    LaunchStep::RunAll(LaunchPhase::Registration, launch);
    ConnectMachine(line, window ? &*window : nullptr);
    // Here its failure ends the program with a message; inside a frame it would only be logged.
    Device::ProtectedStorage();
    LaunchStep::RunAll(LaunchPhase::AfterCodeLoaded, launch);
    Start(engine, launch);
    isUnattended ? PlayUnattended(engine, line) : RunMainLoop(engine, window ? &*window : nullptr);
}

}  // namespace

int RunClient(std::span<const std::string> arguments) {
    try {
        const CommandLine line = CommandLine::Parse(arguments);
        if (line.Has(helpOption)) {
            std::printf(
                "Usage: ./play [--release | --sanitize] [OPTION...]\n"
                "       ./play --standin --help    for the stand-ins alone\n\n%s",
                CommandLine::Help().c_str());
        } else if (const Errand::Function errand = Errand::Find(line)) {
            Log::SetEnabled(line.Has(logOption));
            errand(line);
        } else {
            Run({line});
        }
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

}  // namespace dezaz
