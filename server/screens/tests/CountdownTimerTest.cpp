#include "server/screens/CountdownTimer.h"

#include "engine/testing/EngineTest.h"

namespace dezaz::server {
namespace {

using CountdownTimerTest = EngineTest;

TEST_F(CountdownTimerTest, AResetProlongsOnlyARunningCountdown) {
    auto& timer = SceneObject::Create("timer").AddComponent<CountdownTimer>();
    int completions = 0;
    timer.StartCountdown(4, [](int) {}, [&] { ++completions; });
    RunFor(2.5);
    timer.ResetCountdown();
    RunFor(2);
    EXPECT_EQ(completions, 0);
    RunFor(3);
    timer.ResetCountdown();
    EXPECT_EQ(std::pair(completions, timer.GetRemainingTime()), std::pair(1, 0.f));
}

}  // namespace
}  // namespace dezaz::server
