// The script step "random STEPS SEED". tools/random-play runs many of them.
#include <malloc.h>

#include <cstdio>

#include "app/randomplay/Mishaps.h"
#include "app/randomplay/RandomPlayer.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/host/Script.h"
#include "engine/host/Targets.h"
#include "engine/loop/Application.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "standin/backend/StandIns.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz {
namespace {

constexpr double secondsToStart = 8;
constexpr int stepsOfAnOuting = 120;
constexpr int stepsBetweenMishaps = 30;
constexpr int stepsOfAMishap = 6;
constexpr int stepsBetweenPictures = 20;
constexpr int mostStepsHome = 400;
// A classic match cannot be left, and one that is sat out costs as much as many outings.
constexpr int usualPatience = 60;
constexpr int greatPatience = mostStepsHome / 2;
// That of a slow phone. Frames are most of a run's cost.
constexpr int framesPerSecond = 15;

bool IsAtUsableMenu() {
    const std::vector<SceneObject*> button = FindTargets("homePage/roomButton");
    return Scene::Name() == "Meta" && !button.empty() && Driver::IsWithinReach(*button.front());
}

// Outings of random steps, from each of which the player must find his way back to the main menu.
class RandomPlay {
public:
    RandomPlay(Driver& driver, standin::StandIns& standIns, unsigned seed)
        : driver_(driver), standIns_(standIns), player_(driver, seed), mishaps_(standIns, seed) {
        Log::KeepEnabled();
        logListener_ = Log::AddListener([this](const LogEntry& entry) {
            if (entry.kind == LogKind::Exception && exception_.empty()) exception_ = entry.text;
        });
    }
    ~RandomPlay() { Log::RemoveListener(logListener_); }

    void Run(int steps) {
        driver_.Wait(secondsToStart);
        while (GoHome() && stepsTaken_ < steps) {
            Report();
            FillPockets();
            if (!GoOut(std::min(stepsOfAnOuting, steps - stepsTaken_))) break;
        }
        Report();
    }

private:
    // These two return false when the client has ended.
    bool GoOut(int steps) {
        for (int step = 1; step <= steps; ++step) {
            if (step % stepsBetweenMishaps == stepsBetweenMishaps - stepsOfAMishap) player_.Note(mishaps_.Cause());
            player_.TakeStep();
            ++stepsTaken_;
            LetAgentsAnswerASearch();
            if (step % stepsBetweenMishaps == 0) mishaps_.End();
            if (step % stepsBetweenPictures == 0) Screen::Capture();
            if (!IsStillRunning()) return false;
        }
        return true;
    }

    bool GoHome() {
        mishaps_.End();
        player_.Note("heads for the menu");
        const int patience = stepsTaken_ / stepsOfAnOuting % 5 == 0 ? greatPatience : usualPatience;
        for (int step = 0; !IsAtUsableMenu(); ++step) {
            if (step == mostStepsHome) FailWith("No way leads back to the main menu:\n" + Driver::Dump());
            if (step == patience) OutlastAnAgentsMatch();
            player_.TakeStepHome(step);
            if (!IsStillRunning()) return false;
        }
        return true;
    }

    bool IsStillRunning() {
        if (!exception_.empty()) FailWith("An exception was logged: " + exception_);
        // Every scene sets its own.
        Global<Application>().targetFrameRate = framesPerSecond;
        // The menu's exit prompt is so near that it would end every run early.
        bool& hasQuit = Global<Application>().quitRequested;
        if (Scene::Name() == "Meta") hasQuit = false;
        return !hasQuit;
    }

    // They live in real time, so the client's clock would give the search up long before they came.
    void LetAgentsAnswerASearch() {
        if (Realtime().With([](auto& it) { return it.TicketCount(); }) > 0) SkipServiceTime(10);
    }

    // One that an agent hosts cannot be hurried, but the service ends every match that takes too long.
    void OutlastAnAgentsMatch() {
        SkipServiceTime(Realtime().With([](auto& it) { return it.Settings().matchSeconds; }));
    }

    void SkipServiceTime(double seconds) {
        Realtime().Skip(seconds);
        const OutsideWork realTime;
        driver_.Wait(6);
    }

    standin::RealtimeServer& Realtime() const { return standIns_.Companion<standin::RealtimeServer>("realtime"); }

    // Every other outing, so that purchases are both made and refused.
    void FillPockets() {
        const int playerId = data::OwnPlayerId();
        if (playerId == 0 || stepsTaken_ / stepsOfAnOuting % 2 == 0) return;
        const auto world = standIns_.GetBackend().Lock();
        world->holdings.Grant(playerId, {{"coin", 5000}, {"gem", 2000}});
    }

    void Report() const {
        const auto heap = mallinfo2();
        std::printf("%d steps, %zu kinds of control, %.0f minutes, heap %zu kB\n", stepsTaken_,
                    player_.ControlsTapped(), Time::RealNow() / 60, (heap.uordblks + heap.hblkhd) / 1024);
        std::fflush(stdout);
    }

    [[noreturn]] void FailWith(const std::string& reason) const {
        Fail("{}\nAfter step {}, of which the last were:\n{}", reason, stepsTaken_, player_.LatestDeeds());
    }

    Driver& driver_;
    standin::StandIns& standIns_;
    RandomPlayer player_;
    Mishaps mishaps_;
    int logListener_ = 0;
    int stepsTaken_ = 0;
    std::string exception_;
};

void PlayAtRandom(Driver& driver, const std::string& rest) {
    const std::vector<std::string> words = Split(rest, " ");
    const std::optional<int> steps = ParseInt(words.front()), seed = ParseInt(words.back());
    Expect(words.size() == 2 && steps && seed, "Write: random STEPS SEED");
    auto& standIns = Global<std::optional<standin::StandIns>>();
    Expect(standIns, "Random play needs the client's own stand-ins.");
    RandomPlay(driver, *standIns, *seed).Run(*steps);
}

const ScriptStep randomStep("random", PlayAtRandom);

}  // namespace
}  // namespace dezaz
