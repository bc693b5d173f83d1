#pragma once

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Log.h"
#include "engine/loop/Engine.h"

namespace dezaz {

// A running Engine with a hand-driven clock and a seeded random generator. The test fails when the frame loop
// caught an exception that the test did not take.
class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    void Step(int frames = 1);
    void RunFor(double seconds) { engine->RunFor(seconds); }
    [[nodiscard]] bool RunUntil(const std::function<bool()>& condition, double seconds = 30) {
        return engine->RunUntil(condition, seconds);
    }
    // The result of the task, after as many frames as it takes.
    template <class T>
    T Await(const Task<T>& task) {
        Expect(RunUntil([&] { return task.IsDone(); }), "The task did not end");
        return task.Get();
    }
    // Ends the client and begins another, as a new process would: on the same device, with the same stored data.
    void RestartEngine();

    bool WasLogged(std::string_view piece) const;
    std::vector<std::string> TakeExceptions() { return std::exchange(exceptions_, {}); }

    std::unique_ptr<Engine> engine;
    std::vector<LogEntry> logLines;

private:
    int logListener_ = 0;
    std::vector<std::string> exceptions_;
};

}  // namespace dezaz
