/*
 * Checks tweens by stepping the engine through known times and comparing a box's position and a
 * trace of callbacks. Step(n) in the fixture advances n frames of a sixtieth of a second, while
 * engine->Step(s) makes one frame of s seconds. The trace collects a character per callback, so
 * one string shows both their order and their number.
 */
#include "engine/loop/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/testing/EngineTest.h"
#include "engine/tween/Tweens.h"

namespace dezaz {
namespace {

struct TweenTest : EngineTest {
    SceneObject& box = SceneObject::Create("box");
    std::string trace;

    float X() const { return box.GetTransform().AnchoredPosition().x; }
    // Linear, so that the expected position is simply the share of the time gone by.
    Tween MoveTo(float x, float seconds) { return Tweens::AnchoredMoveX(box, x, seconds).SetEase(Ease::Linear); }
    Action Mark(char mark) {
        return [this, mark] { trace += mark; };
    }
};

TEST(Ease, EveryEaseRunsFromZeroToOneWithoutALeap) {
    for (const Ease ease : EnumValues<Ease>()) {
        for (float t = 0; t < 1; t += 0.001f) {
            ASSERT_NEAR(Evaluate(ease, t), Evaluate(ease, t + 0.001f), 0.05) << EnumName(ease) << " at " << t;
        }
    }
    EXPECT_NEAR(Evaluate(Ease::OutBack, 0.58f), 1.1, 0.001);
    // OutQuad is 1 - (1 - t)², which is 0.75 at one half.
    EXPECT_FLOAT_EQ(Evaluate(Ease::OutQuad, 0.5f), 0.75f);
}

TEST_F(TweenTest, ReadsItsStartValueAfterTheDelayAndOutlivesDeactivation) {
    MoveTo(100, 1).SetDelay(0.5f).OnComplete(Mark('c'));
    box.GetTransform().SetAnchoredPosition({50, 0});
    box.SetActive(false);
    Step(60);
    // Half a second of delay and half of the move have passed: midway from 50 to 100. Had the
    // start been read at the call, it would have been 0 and the box would be at 50.
    EXPECT_NEAR(X(), 75, 0.01);
    Step(30);
    EXPECT_EQ(X(), 100);
    EXPECT_EQ(trace, "c");
}

TEST_F(TweenTest, KillingIsNotCompleting) {
    const Tween tween = MoveTo(100, 1).OnComplete(Mark('c')).OnEnd([&](bool done) { trace += done ? 'y' : 'n'; });
    const Task<bool> ended = tween.Ended();
    const Task<> completed = tween.Completed();
    Step(30);
    Tweens::KillAll(&box);
    // Killing again must change nothing: the trace below holds a single 'n'.
    tween.Kill();
    Step(60);
    EXPECT_NEAR(X(), 50, 0.01);
    EXPECT_EQ(trace, "n");
    EXPECT_FALSE(ended.Get());
    EXPECT_THROW(completed.Get(), Cancelled);
}

// When the target goes, OnEnd is not called, but whoever awaits Ended still gets false.
TEST_F(TweenTest, EndsQuietlyWithItsTarget) {
    const Task<bool> ended = MoveTo(100, 1).OnEnd([](bool) { ADD_FAILURE(); }).Ended();
    box.Destroy();
    Step(90);
    EXPECT_FALSE(ended.Get());
}

TEST_F(TweenTest, LoopsOfEachKind) {
    const std::pair<LoopType, float> cases[] = {
        {LoopType::Restart, 25}, {LoopType::Yoyo, 75}, {LoopType::Incremental, 125}};
    for (const auto& [type, expected] : cases) {
        const Tween tween = MoveTo(100, 1).SetLoops(Tween::endless, type);
        // A loop and a quarter: Restart is at 25 again, Yoyo is on its way back at 75, and
        // Incremental has added 25 to the first loop's 100.
        Step(75);
        EXPECT_NEAR(X(), expected, 0.01) << EnumName(type);
        // Puts the box back at 0, where the next case has to start.
        tween.Rewind();
        tween.Kill();
    }
}

TEST_F(TweenTest, ASequencePlaysItsPartsInOrderEvenAcrossALongFrame) {
    Sequence(&box)
        .AppendCallback(Mark('a'))
        .Append(MoveTo(100, 1).OnComplete(Mark('b')))
        .Join(Tweens::Scale(box, 2, 0.5f))
        .AppendInterval(0.5f)
        .Append(MoveTo(10, 1).SetRelative())
        .AppendCallback(Mark('c'))
        .SetLoops(2)
        .OnComplete(Mark('!'));
    // One loop takes 2.5 seconds: a move of 1, a pause of 0.5 and a relative move of 1. At 2
    // seconds the second move is half done, so 100 + 5. At 3 seconds the second loop is half a
    // second in, back at 50.
    engine->Step(2);
    EXPECT_NEAR(X(), 105, 0.01);
    engine->Step(1);
    EXPECT_NEAR(X(), 50, 0.01);
    engine->Step(10);
    EXPECT_EQ(X(), 110);
    EXPECT_EQ(trace, "abcabc!");
}

TEST_F(TweenTest, ASequenceKilledFromInsideStopsAtOnce) {
    const Sequence sequence(&box);
    sequence.AppendCallback([=] { sequence.Kill(); }).AppendCallback(Mark('x')).OnComplete(Mark('!'));
    Step();
    EXPECT_EQ(trace, "");
}

TEST_F(TweenTest, RealTimeIgnoresTheTimeScale) {
    Time::SetScale(0);
    Tweens::DelayedCall(&box, 1, Mark('s'));
    Tweens::DelayedCall(&box, 1, Mark('r')).InRealTime();
    Step(60);
    EXPECT_EQ(trace, "r");
}

TEST_F(TweenTest, RemembersHowItEndedForThoseWhoAskLate) {
    const Tween completed = MoveTo(100, 0.1f), killed = MoveTo(100, 0.1f);
    // Killed before the first frame, so this also covers a tween that never began.
    killed.Kill();
    RunFor(1);
    EXPECT_TRUE(completed.Ended().Get());
    EXPECT_FALSE(killed.Ended().Get());
}

}  // namespace
}  // namespace dezaz
