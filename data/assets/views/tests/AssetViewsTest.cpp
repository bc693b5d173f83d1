/*
 * Tests the two item views from their templates: the figure must stay frozen until played, and the
 * spinner must replace the picture during loading, even when loading is announced twice.
 */
#include "data/assets/views/AnimationUnityView.h"
#include "data/assets/views/ImageUnityView.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/templates/Instantiate.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

using AssetViewsTest = EngineTest;

TEST_F(AssetViewsTest, AFigureStaysOnItsFirstFrameUntilItIsPlayed) {
    AnimationUnityView& view = *Instantiate<AnimationUnityView>();
    const SkeletonGraphic& spine = *view.GetObject().GetComponentInChildren<SkeletonGraphic>();
    // Comes before Setup on purpose: it must do nothing, and must not set the later figure moving.
    view.Play();
    view.Setup({"1", *SkeletonData::Load("avatars/1"), "idle", Material{{{"_Grey", 1}}}});
    view.ApplyAnimationFirstFrame();
    RunFor(1);
    EXPECT_EQ(spine.TrackTime(), 0);
    view.Play();
    RunFor(1);
    EXPECT_NEAR(spine.TrackTime(), 1, 0.05);
    EXPECT_EQ(spine.GetMaterial().Number("_Grey"), 1);
}

TEST_F(AssetViewsTest, TheSpinnerTurnsInPlaceOfThePictureWhileItLoads) {
    ImageUnityView& view = *Instantiate<ImageUnityView>();
    SceneObject& spinner = *view.GetObject().Find("loadingIcon");
    const SceneObject& icon = *view.GetObject().Find("icon");
    // The second round calls ShowLoading without HideLoading in between, as a reused list cell
    // does.
    for (int round = 0; round < 2; ++round) {
        view.ShowLoading();
        RunFor(1.5);
        // A turn of -360 takes one second, so 1.5 seconds end halfway through the second turn,
        // where the easing is at half: -180. The wide margin allows for frame steps, as the curve
        // is steep there.
        EXPECT_NEAR(spinner.GetTransform().Rotation(), -180, 40);
        EXPECT_TRUE(spinner.IsActiveSelf() && !icon.IsActiveSelf());
    }
    view.HideLoading();
    EXPECT_TRUE(!spinner.IsActiveSelf() && icon.IsActiveSelf());
}

}  // namespace
}  // namespace dezaz::data
