/*
 * Tests how routines and tasks start, wait, fail and end, by stepping frames and then looking at a
 * trace or a task's result. Most tests use one actor whose coroutines append marks to its trace,
 * so the string shows both what ran and in which order.
 */
#include "engine/async/Tasks.h"
#include "engine/loop/Time.h"
#include "engine/scene/Component.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

struct Actor : Component {
    std::string trace;

    Routine Inner(char mark) {
        co_await NextFrame();
        trace += mark;
    }
    // A coroutine keeps its parameters in its frame, so the use count of this pointer tells
    // whether the frame still exists.
    Routine Outer([[maybe_unused]] std::shared_ptr<int> held) {
        trace += "begin ";
        co_await Inner('a');
        co_await Inner('b');
        trace += " end";
    }
    Routine Mark(Pause pause, char mark) {
        co_await pause;
        trace += mark;
    }
    Task<int> Doubled(Task<int> input) { co_return 2 * co_await input; }
};

struct AsyncTest : EngineTest {
    Actor& actor = SceneObject::Create("actor").AddComponent<Actor>();
};

TEST_F(AsyncTest, ARoutineBeginsAtOnceAndRunsOthersInside) {
    const RoutineHandle handle = actor.StartRoutine(actor.Outer(nullptr));
    EXPECT_EQ(actor.trace, "begin ");
    // Each Inner waits for one frame, so the two marks need two steps.
    Step(2);
    EXPECT_EQ(actor.trace, "begin ab end");
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(AsyncTest, DeactivatingKillsAndFreesRoutinesButNotTasks) {
    const auto held = std::make_shared<int>();
    Promise<int> promise;
    actor.StartRoutine(actor.Outer(held));
    const Task<int> task = actor.Doubled(promise.GetTask());
    actor.SetActive(false);
    actor.SetActive(true);
    promise.Resolve(4);
    // The promise is already settled, so this changes nothing and the result below is 2 * 4 = 8.
    promise.Resolve(5);
    // Resolving does not run the waiter on the spot; the task ends during the steps that follow.
    EXPECT_FALSE(task.IsDone());
    Step(3);
    EXPECT_EQ(actor.trace, "begin ");
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_EQ(task.Get(), 8);
}

// Sixty steps make one real second but only half a scaled one, so 's' needs 120. In the first
// frame 'n' comes before 'e', though its routine was started later, because the end of the frame
// follows the routines.
TEST_F(AsyncTest, EachWaitChoosesItsClockAndItsPlaceInTheFrame) {
    Time::SetScale(0.5f);
    actor.StartRoutine(actor.Mark(Seconds(1), 's'));
    actor.StartRoutine(actor.Mark(RealSeconds(1), 'r'));
    actor.StartRoutine(actor.Mark(EndOfFrame(), 'e'));
    actor.StartRoutine(actor.Mark(NextFrame(), 'n'));
    Step(60);
    EXPECT_EQ(actor.trace, "ner");
    Step(60);
    EXPECT_EQ(actor.trace, "ners");
}

// The first promise is dropped unanswered, the second is kept but its waiter's object is
// destroyed, and the third wait is cancelled by its token. The last one simply runs out of its 100
// milliseconds within the 200 that are run.
TEST_F(AsyncTest, NobodyWaitsForEver) {
    Promise<int> kept;
    CancellationSource cancellation;
    const Task<int> dropped = actor.Doubled(Answer<int>([](Promise<int>) {}));
    const Task<int> orphaned = actor.Doubled(kept.GetTask());
    const Task<> cancelled = Delay(60'000, cancellation.Token());
    const Task<bool> inTime = EndsWithin(100, kept.GetTask());
    actor.GetObject().Destroy();
    cancellation.Cancel();
    RunFor(0.2);
    EXPECT_THROW(dropped.Get(), Cancelled);
    EXPECT_THROW(orphaned.Get(), Cancelled);
    EXPECT_THROW(cancelled.Get(), Cancelled);
    EXPECT_FALSE(inTime.Get());
}

TEST_F(AsyncTest, AFailureReachesItsAwaiterOrElseTheLog) {
    Promise<int> promise;
    const Task<int> awaited = actor.Doubled(actor.Doubled(promise.GetTask()));
    // Nobody keeps or awaits this task, so its failure goes to the log. The awaited chain fails
    // for the same reason but adds no second entry.
    actor.Doubled(promise.GetTask());
    promise.Reject("refused");
    Step();
    EXPECT_THROW(awaited.Get(), Error);
    EXPECT_EQ(TakeExceptions(), std::vector<std::string>{"refused"});
}

// WhenAll catches both failures and throws just one, and the waiter for the late one is gone with
// its object. Neither case may count as an exception; the late failure is only logged.
TEST_F(AsyncTest, AFailureThatWouldHaveBeenCaughtIsNoException) {
    Promise<> first, second;
    Promise<int> late;
    const Task<> both = WhenAll({first.GetTask(), second.GetTask()});
    actor.Doubled(late.GetTask());
    actor.GetObject().Destroy();
    Step(2);
    first.Reject("first"), second.Reject("second"), late.Reject("late");
    first = second = {}, late = {};
    Step(2);
    EXPECT_THROW(both.Get(), Error);
    EXPECT_TRUE(WasLogged("after its waiter had gone: late"));
    EXPECT_EQ(TakeExceptions(), std::vector<std::string>{});
}

TEST_F(AsyncTest, AnAwaitedVariableMayBeGivenAnotherTask) {
    Promise<int> first, second;
    Task<int> variable = first.GetTask();
    // The lambda gets the variable through a parameter because a capture would live in the
    // closure, which is gone after this statement while the coroutine still waits.
    const Task<int> waiter = [](Task<int>* awaited) -> Task<int> { co_return co_await *awaited; }(&variable);
    // The waiter must hold on to the first task by itself, since the variable no longer does. The
    // second promise is never resolved, so waiting for it would not end.
    variable = second.GetTask();
    first.Resolve(1);
    Step();
    EXPECT_EQ(waiter.Get(), 1);
}

TEST_F(AsyncTest, ARoutineWhoseTaskIsCancelledEndsQuietly) {
    const Promise<> promise;
    const RoutineHandle handle = actor.StartRoutine([](Task<> task) -> Routine { co_await task; }(promise.GetTask()));
    promise.Cancel();
    Step();
    EXPECT_FALSE(handle.IsRunning());
}

}  // namespace
}  // namespace dezaz
