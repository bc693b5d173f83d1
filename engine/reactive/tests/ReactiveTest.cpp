/*
 * Checks properties, subjects, collections and commands by the order of what they tell. Watch
 * writes the values, errors and endings of a stream into one shared trace, so a single string
 * shows how the notices of several streams interleave.
 */
#include "engine/async/Promise.h"
#include "engine/reactive/Commands.h"
#include "engine/reactive/DynamicCollection.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

struct ReactiveTest : EngineTest {
    template <class T>
    void Watch(const Observable<T>& stream, const char* name = "") {
        group.Add(stream.SubscribeTo([=, this](const T& value) { trace += Format("{}{} ", name, value); },
                                     [this](const std::string& error) { trace += error + "! "; },
                                     [this] { trace += "end "; }));
    }
    std::string TakeTrace() { return std::exchange(trace, {}); }

    std::string trace;
    // Comes after the trace, so the subscriptions end before the string they write to is
    // destroyed.
    DisposableGroup group;
};

TEST_F(ReactiveTest, APropertyGivesItsValueAtOnceAndThenOnlyChanges) {
    DynamicProperty<int> seats(1);
    Watch(seats.AsObservable());
    // The first 1 in the trace comes from subscribing. Setting 1 again and the second 2 change
    // nothing and stay silent.
    for (const int value : {1, 2, 2, 3}) seats.SetValue(value);
    group.Dispose();
    seats.SetValue(4);
    EXPECT_EQ(TakeTrace(), "1 2 3 ");

    seats.Dispose();
    Watch(seats.AsObservable());
    seats.SetValue(5);
    EXPECT_EQ(TakeTrace(), "end ");
    EXPECT_EQ(seats.Value(), 5);
}

TEST_F(ReactiveTest, ObserversMayLeaveAndDestroyTheSubjectWhileItCalls) {
    auto subject = std::make_unique<ObservableSubject<int>>();
    const Observable<int> stream = subject->AsObservable();
    Subscription second;
    // The subject dies inside its own OnNext, which goes on over its copy of the entries. That
    // copy also keeps the second entry alive, so disposing it still marks it as left and it is
    // skipped, while the third observer gets its 7.
    const Subscription first = stream.SubscribeTo([&](int) {
        subject.reset();
        second.Dispose();
    });
    second = stream.SubscribeTo([](int) { ADD_FAILURE(); });
    Watch(stream);
    subject->OnNext(7);
    // With the subject gone, a new observer hears only the completion.
    Watch(stream);
    EXPECT_EQ(TakeTrace(), "7 end ");
}

TEST_F(ReactiveTest, AFailureEndsTheStreamForLateObserversToo) {
    ObservableSubject<int> subject;
    // Has no error handler, so the failure must pass it by without harm.
    const Subscription careless = subject.AsObservable().SubscribeTo([](int) {});
    Watch(subject.AsObservable());
    subject.OnError("lost");
    subject.OnNext(1);
    Watch(subject.AsObservable());
    EXPECT_EQ(TakeTrace(), "lost! lost! ");
}

TEST_F(ReactiveTest, ACollectionTellsOfEachChangeAndThenOfItsCount) {
    DynamicCollection<std::string> names;
    const auto describe = [](const auto& change) { return Format("{}@{}", change.value, change.index); };
    Watch(names.ObserveAdd().Map(describe), "+");
    Watch(names.ObserveRemove().Map(describe), "-");
    Watch(names.ObserveReplace().Map(describe), "=");
    Watch(names.ObserveReset().Map([](Unit) { return std::string("reset"); }));
    Watch(names.ObserveCountChanged(), "#");
    // The list is already empty, so there is a reset but no count.
    names.Clear();
    names.Add("a");
    names.Add("b");
    // A replacement leaves the count alone, so no "#" follows it, and "a" is no longer there to
    // remove.
    names.Replace(0, "c");
    EXPECT_FALSE(names.Remove("a"));
    // Remove takes its item by value, so a reference into the list itself is fine.
    EXPECT_TRUE(names.Remove(names[0]));
    names.Clear();
    EXPECT_EQ(TakeTrace(), "reset +a@0 #1 +b@1 #2 =c@0 -c@0 #1 reset #0 ");
    EXPECT_THROW(names[0], Error);
}

TEST_F(ReactiveTest, AnAsyncCommandRunsOnceAtATimeAndIsIdleAgainAfterAFailure) {
    const Promise<> work;
    AsyncCommand command([&] { return trace += "run ", work.GetTask(); });
    Watch(command.CanExecute().Map([](bool can) { return std::string(can ? "idle" : "busy"); }));
    command.Execute();
    // Ignored, because the first call has already marked the command as executing; hence a single
    // "run".
    command.Execute();
    work.Reject("refused");
    Step();
    EXPECT_EQ(TakeTrace(), "idle busy run idle ");
    // The command becomes idle before it rethrows, so the failure is still reported.
    EXPECT_EQ(TakeExceptions(), std::vector<std::string>{"refused"});
}

}  // namespace
}  // namespace dezaz
