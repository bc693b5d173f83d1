/*
 * Checks the image and animation views in a running scene, and that a typed presenter turns away
 * items of another class.
 */
#include "shop/framework/ItemViews.h"

#include "data/assets/views/AnimationUnityView.h"
#include "data/assets/views/ImageUnityView.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/templates/Instantiate.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::shop {
namespace {

using ItemViewsTest = EngineTest;

TEST_F(ItemViewsTest, AFigureStaysOnItsFirstFrameUntilItIsPlayed) {
    data::AnimationUnityView& view = *Instantiate<data::AnimationUnityView>();
    const SkeletonGraphic& spine = *view.GetObject().GetComponentInChildren<SkeletonGraphic>();
    // Playing before the setup must not carry over: the figure still waits on its first frame
    // until it is played again.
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

TEST_F(ItemViewsTest, TheSpinnerTurnsInPlaceOfThePictureWhileItLoads) {
    data::ImageUnityView& view = *Instantiate<data::ImageUnityView>();
    SceneObject& spinner = *view.GetObject().Find("loadingIcon");
    const SceneObject& icon = *view.GetObject().Find("icon");
    // The second round calls ShowLoading while the spinner already turns, and expects the same
    // angle after the same 1.5 seconds.
    for (int round = 0; round < 2; ++round) {
        view.ShowLoading();
        RunFor(1.5);
        EXPECT_NEAR(spinner.GetTransform().Rotation(), -180, 40);
        EXPECT_TRUE(spinner.IsActiveSelf() && !icon.IsActiveSelf());
    }
    view.HideLoading();
    EXPECT_TRUE(!spinner.IsActiveSelf() && icon.IsActiveSelf());
}

// Each number makes a class of its own with the same identifier, so the class alone tells the
// items apart.
template <int>
struct TestItem final : shop::Item {
    std::string Identifier() const override { return "item"; }
};

TEST_F(ItemViewsTest, APresenterRefusesItemsOfAnotherKind) {
    struct FirstKindPresenter final : ItemPresenter<TestItem<1>> {
        Ref<ItemView> Present(const TestItem<1>&, const ItemVisualConfig&) override { return nullptr; }
    } typed;
    // Called through the contract, because the override for TestItem<1> hides the overload that
    // takes any item.
    ItemPresenter<>& presenter = typed;
    EXPECT_NO_THROW(presenter.Present(TestItem<1>(), {}));
    EXPECT_FALSE(presenter.CanPresentItem(TestItem<2>()));
    EXPECT_THROW(presenter.Present(TestItem<2>(), {}), Error);
}

}  // namespace
}  // namespace dezaz::shop
