#include <benchmark/benchmark.h>
#include <chrono>

#include "engine/async/Task.h"
#include "engine/async/Waits.h"
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/host/MainLoop.h"
#include "engine/loop/Application.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/startup/NamedGuest.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "standin/backend/StandIns.h"

namespace dezaz::foundation {
namespace {

// The intro's fade and wait, and the splash's last half second.
constexpr double fixedDelaySeconds = 0.6 + 0.6 + 0.5;

// Notes the longest of the frames that build the menu and draw it first.
Task<> QuitAtMainMenu(float* longestFrame) {
    co_await Until([=] {
        if (Scene::Name() == "Meta") *longestFrame = std::max(*longestFrame, Time::RealDelta());
        return Flags().IsMainMenuLoaded;
    });
    co_await NextFrame();
    *longestFrame = std::max(*longestFrame, Time::RealDelta());
    Application::Quit();
}

// A first start in real time, from the first picture to the main menu's, less the fixed delays. The answers of the
// stand-in are counted in. The argument is the width at which it is drawn in software; 0 draws nothing.
void FirstPictureToMainMenu(benchmark::State& state) {
    const int width = static_cast<int>(state.range(0));
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::System);
        standin::StandIns standIns;
        server::ServerConnectionConfigurer::OverrideUrl(standIns.GetBackend().Address());
        if (width > 0) Screen::Attach(MakeSoftwareDevice(width, width * 16 / 9));
        Scene::Load("Intro");
        engine.Step(0);
        engine.Step(0);

        const auto start = std::chrono::steady_clock::now();
        float longestFrame = 0;
        QuitAtMainMenu(&longestFrame);
        RunMainLoop(engine, nullptr);
        state.counters["menuFrameMs"] = longestFrame * 1000;
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count() -
                               fixedDelaySeconds);
    }
}
BENCHMARK(FirstPictureToMainMenu)
    ->Arg(0)
    ->Arg(540)
    ->Arg(1080)
    ->Iterations(3)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

// The longest frame while what each of the menu's buttons leads to opens for the first time, drawn in software at
// 540x960.
void FirstOpeningOfPopups(benchmark::State& state) {
    for ([[maybe_unused]] auto iteration : state) {
        Engine engine(ClockKind::Manual);
        standin::StandIns standIns;
        server::ServerConnectionConfigurer::OverrideUrl(standIns.GetBackend().Address());
        Screen::Attach(MakeSoftwareDevice(540, 960));
        Screen::SpreadBaking();
        Scene::Load("Intro");
        engine.Step(0);
        SignUpNamedGuest("نیلوفر");
        engine.RunUntil([] { return Flags().IsMainMenuLoaded; }, 60);
        Driver driver(engine);
        driver.Wait(3);
        for (const char* name : {"playerInfo", "menuButton", "newMatchButtonGameObject"}) {
            Button& button = *driver.WaitFor(name).GetComponent<Button>();
            double longest = 0;
            for (int frame = 0; frame < 40; ++frame) {
                const auto start = std::chrono::steady_clock::now();
                if (frame == 0) button.Click();
                engine.Step();
                longest =
                    std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
            }
            state.counters[name] = longest * 1000;
            driver.Back();
            driver.Wait(1);
        }
    }
}
BENCHMARK(FirstOpeningOfPopups)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace dezaz::foundation
