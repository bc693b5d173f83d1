/*
 * Gives each run a number that its callbacks carry, and heeds them only while that number is the
 * latest. Starting another run or abandoning this one raises the number, so a late answer neither
 * moves the bar nor reaches a caller.
 */
#include "foundation/startup/GameStartupSequentialTaskExecutor.h"

#include "data/services/loading/LoadingBar.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

void GameStartupSequentialTaskExecutor::ExecuteTasks(Action errorCallback, Action successCallback) {
    const int run = ++latestRun_;
    completed_ = 0;
    const Action done = Bind(this, [this, run, successCallback] {
        if (run != latestRun_) return;
        AdvanceLoadingBar();
        if (++completed_ == tasks.size()) Call(successCallback);
    });
    const Action failed = Bind(this, [this, run, errorCallback] {
        if (run == latestRun_) Call(errorCallback);
    });
    for (const StartupTask& task : tasks) {
        // A task whose very call fails is reported like one that fails later, or the run would end
        // in neither callback.
        if (!RunLoggingFailure([&] { task(done, failed); })) failed();
    }
}

void GameStartupSequentialTaskExecutor::AdvanceLoadingBar() {
    // With 4 tasks a step is 0.25. A run abandoned after two of them leaves progress at 0.5, and
    // the retry adds to that.
    const float unit = 1.f / static_cast<float>(tasks.size());
    progress += unit;
    if (auto* bar = ServiceLocator::TryFind<data::LoadingBar>()) bar->UpdateLoadingBar(unit);
}

}  // namespace dezaz::foundation
