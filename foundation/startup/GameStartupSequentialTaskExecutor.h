#pragma once

#include "engine/base/Object.h"
#include "foundation/app/ClientWiring.h"

namespace dezaz::foundation {

// Runs the start-up's data tasks side by side, and moves the loading bar by a step for each that completes.
class GameStartupSequentialTaskExecutor final : public Object {
public:
    // Every task that fails calls errorCallback, and its run then never succeeds.
    void ExecuteTasks(Action errorCallback, Action successCallback);
    // Its tasks go on, but are no longer heard: a late failure must not stop the retry.
    void AbandonRun() { ++latestRun_; }
    // The steps of all runs together.
    float GetProgress() const { return progress; }

private:
    void AdvanceLoadingBar();

    std::vector<StartupTask> tasks = ClientWiring::StartupTasks();
    float progress = 0;
    int latestRun_ = 0;
    size_t completed_ = 0;
};

}  // namespace dezaz::foundation
