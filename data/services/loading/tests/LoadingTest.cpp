/*
 * Drives the overlay and the bar through a simulated player and simulated time, and checks what is
 * on the screen.
 */
#include "data/services/loading/LoadingBar.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/testing/MenuTest.h"

namespace dezaz::data {
namespace {

using foundation::Popups;
using LoadingTest = foundation::MenuTest;

TEST_F(LoadingTest, TheFirstStartRaisesTheOverlayAndTheFirstStopLowersIt) {
    const Ref<foundation::BasePopup> older = Popups().OpenPopup<foundation::Popup_DefaultPrefab>();
    Overlay().StartShowingLoadingOverlay("first");
    Overlay().StartShowingLoadingOverlay("second");
    RunFor(0.5);
    // Neither the back key nor the tap may get through to the older popup or close the overlay.
    Player().Back();
    Player().Tap(Vec2{20, 20});
    RunFor(0.5);
    EXPECT_TRUE(older && IsShown("first") && !IsShown("second"));

    Overlay().StopShowingLoadingOverlay();
    // Counted without letting time pass, so the overlay must leave the list at once. The back key
    // then reaches the older popup.
    EXPECT_EQ(Popups().GetOpenPopupCount(), 1);
    Player().Back();
    EXPECT_FALSE(older || IsShown("first"));
}

TEST_F(LoadingTest, CountsDownInRealTimeAndStaysUp) {
    int calls = 0;
    Overlay().StartShowingLoadingOverlay(LoadingOverlayMessages::PleaseWait, 3, [&] { ++calls; });
    RunFor(0.5);
    Time::SetScale(0);
    RunFor(2);
    // 2.5 seconds have passed in all, which is within the last second of three, although the
    // game's time stands still.
    EXPECT_TRUE(IsShown("۱ ثانیه"));
    EXPECT_EQ(calls, 0);
    SavePicture("Popup_Loading-countdown");
    RunFor(3);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(IsShown("Popup_Loading"));
}

TEST_F(LoadingTest, TheBarCompletesOnlyWithItsLastMove) {
    Show("<LoadingBar/>");
    auto& bar = foundation::ServiceLocator::Find<LoadingBar>();
    // No time passes between the calls, so the last one finds an empty bar and plans the full 7
    // seconds.
    for (int quarter = 0; quarter < 4; ++quarter) bar.UpdateLoadingBar(0.25f);
    RunFor(3);
    SavePicture("LoadingBar-moving");
    // This makes 6.9 seconds, just short of the end; the next step goes to 7.1.
    RunFor(3.9);
    EXPECT_FALSE(bar.IsCompleted());
    RunFor(0.2);
    EXPECT_TRUE(bar.IsCompleted());
    EXPECT_EQ(Get<Image>("loadingbarImage").FillAmount(), 1);
}

}  // namespace

}  // namespace dezaz::data
