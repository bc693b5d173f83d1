/*
 * Tests TweenAnimation through templates, counting time in steps of a sixtieth of a second.
 */
#include "engine/graphics/animation/TweenAnimation.h"

#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

using TweenAnimationTest = EngineTest;

TEST_F(TweenAnimationTest, AnEntranceHidesAtOnceAndHonoursADelaySetAfterwards) {
    Resources::Define("Entering", R"(<TweenAnimation scale="2" from="0" duration="1" ease="Linear"/>)");
    TweenAnimation& animation = *Instantiate<TweenAnimation>(Template::Find("Entering"));
    animation.SetDelay(1);
    Step(30);
    // Still within the delay, yet the start value already shows instead of the template's 2.
    EXPECT_EQ(animation.GetTransform().Scale().x, 0);
    Step(60);
    // 90 steps are 1.5 seconds: one of delay, then half of the way from 0 to 2.
    EXPECT_NEAR(animation.GetTransform().Scale().x, 1, 0.01);
    Step(60);
    EXPECT_EQ(animation.GetTransform().Scale().x, 2);
    EXPECT_FALSE(animation.IsPlaying());
    animation.Restart();
    Step(90);
    EXPECT_NEAR(animation.GetTransform().Scale().x, 1, 0.01);
}

TEST_F(TweenAnimationTest, AnIdleLoopWaitsToBeStartedAndRewindsToItsRest) {
    Resources::Define("Idling", R"(<TweenAnimation x="5" property="Move" to="10 0" duration="1" ease="Linear"
                                                   loops="-1" loopType="Yoyo" autoPlay="false"/>)");
    TweenAnimation& animation = *Instantiate<TweenAnimation>(Template::Find("Idling"));
    const auto x = [&] { return animation.GetTransform().AnchoredPosition().x; };
    Step(30);
    EXPECT_EQ(x(), 5);
    animation.Restart();
    Step(75);
    animation.Pause();
    Step(10);
    // After 1.25 seconds the loop is a quarter of its way back, at an offset of 7.5, on top of the
    // resting 5.
    EXPECT_NEAR(x(), 12.5, 0.01);
    animation.Rewind();
    Step(10);
    // Rewinding takes the offset away again and leaves the template's own position.
    EXPECT_NEAR(x(), 5, 0.01);
}

}  // namespace
}  // namespace dezaz
