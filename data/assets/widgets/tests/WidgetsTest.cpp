/*
 * Builds small widgets from markup, drives them with taps, holds, frames and time, and checks what
 * the player would see: texts, positions, alpha and the number of callbacks. Each test shows its
 * own markup and then fetches the components by object name.
 */
#include "data/assets/widgets/CanvasGroupFader.h"
#include "data/assets/widgets/HoldButtonComponent.h"
#include "data/assets/widgets/LoadObjectsScrollView.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/ui/testing/MenuTest.h"

namespace dezaz::data {
namespace {

using SmallWidgetsTest = foundation::MenuTest;

TEST_F(SmallWidgetsTest, OnlyALongNameRunsAndThenRests) {
    // Nine characters stay centred and ten already run, so the limit lies between them. The
    // Persian name begins with digits and must still align to the right.
    const struct {
        std::string name;
        TextAlign align;
    } cases[] = {
        {"123456789", TextAlign::Center}, {"12 نیلوفر آبی", TextAlign::Right}, {"1234567890", TextAlign::Left}};
    for (const auto& [name, align] : cases) {
        Show(Format(R"(<Label with="PlayerNameAutoScroll" mainText="." size="160 40" text="{}"/>)", name));
        RunFor(0.5);
        const Label& label = Get<Label>(name);
        EXPECT_EQ(label.Align(), align) << name;
        // Half a second in, both long names are near x = -72, whichever side they are aligned to;
        // three seconds later they rest at exactly 0.
        EXPECT_NEAR(label.GetTransform().LocalPosition().x, align == TextAlign::Center ? 0 : -72, 6) << name;
        RunFor(3);
        EXPECT_EQ(label.GetTransform().LocalPosition().x, 0) << name;
    }
}

TEST_F(SmallWidgetsTest, TheDropdownShowsTheChoiceAndFoldsUp) {
    Show(R"(<RTLDropdownField width="500" hint="انتخاب" options="یک, دو"/>)");
    Player().Tap("انتخاب");
    Player().Tap("دو");
    EXPECT_EQ(Get<Label>("selectedText").Text(), "دو");
    // The option that was not chosen is gone from view, which shows that the choice closed the
    // list.
    EXPECT_FALSE(IsShown("یک"));
}

TEST_F(SmallWidgetsTest, AListAsksForOnePageAtATimeAndReturnsToItsTop) {
    Show(R"(<ScrollList name="list" with="LoadObjectsScrollView ScrollbarResetPositionHandler" scrollRect="."
                        isEndLessFromDown="true" size="500"><Image height="4000"/></ScrollList>)");
    auto& view = Get<ScrollView>("list");
    auto& pager = Get<LoadObjectsScrollView>("list");
    int pages = 0;
    pager.SetScrollEndReachedAction([&] { ++pages; });
    const auto pagesAt = [&](float position) {
        // Showing the list starts a reset that lasts four frame ends. Six steps outlast it;
        // without them it would overwrite the position set below.
        Step(6);
        view.SetVerticalPosition(position);
        Step();
        return pages;
    };
    // Position 1 is the top and 0 the bottom. At 0.3 the end is still too far off, 0.2 asks for a
    // page, and 0.1 asks for none because that page is still loading. After FinishLoading, 0.05
    // may ask again, but once no more can be loaded even 0 leaves the count at 2.
    EXPECT_EQ(pagesAt(0.3f), 0);
    EXPECT_EQ(pagesAt(0.2f), 1);
    EXPECT_EQ(pagesAt(0.1f), 1);
    pager.FinishLoading();
    EXPECT_EQ(pagesAt(0.05f), 2);
    pager.FinishLoading();
    pager.SetCanLoadMore(false);
    EXPECT_EQ(pagesAt(0), 2);

    view.SetActive(false);
    view.SetActive(true);
    Step(6);
    EXPECT_NEAR(view.NormalizedPosition().y, 1, 0.001);
}

TEST_F(SmallWidgetsTest, AStripReturnsToItsLeftEndWhenShown) {
    Show(R"(<ScrollView name="strip" with="ScrollbarResetPositionHorizentallyHandler" scrollRect="." size="500"
                        horizontal="true" vertical="false"><Image name="content" size="4000 500"/></ScrollView>)");
    auto& view = Get<ScrollView>("strip");
    Step(6);
    view.SetHorizontalPosition(0.8f);
    Step(6);
    // The position holds while the strip stays shown, so the later return to 0 must come from
    // showing it again.
    EXPECT_NEAR(view.NormalizedPosition().x, 0.8, 0.001);
    view.SetActive(false);
    view.SetActive(true);
    Step(6);
    EXPECT_NEAR(view.NormalizedPosition().x, 0, 0.001);
}

TEST_F(SmallWidgetsTest, AFadeRunsWhileTheGameStandsStillButNotOnAHiddenObject) {
    Show(R"(<CanvasGroup name="panel" with="CanvasGroupFader" canvasGroup="." alpha="0.5" size="100"/>)");
    auto& group = Get<CanvasGroup>("panel");
    auto& fader = Get<CanvasGroupFader>("panel");
    int completions = 0;
    // With game time stopped, the fade has to run on real time. It starts at alpha 0.5, is about
    // half done at 0.25 after 0.1 seconds, and has ended by 0.3.
    Time::SetScale(0);
    fader.FadeOut([&] { ++completions; });
    RunFor(0.1);
    EXPECT_NEAR(group.Alpha(), 0.25, 0.05);
    RunFor(0.2);
    EXPECT_FALSE(group.BlocksTouches());
    fader.SetActive(false);
    // A fade asked of an inactive object neither changes the alpha nor calls back, so the count
    // stays at 1.
    fader.FadeIn([&] { ++completions; });
    RunFor(1);
    EXPECT_EQ(group.Alpha(), 0);
    EXPECT_EQ(completions, 1);

    fader.SetActive(true);
    fader.FadeIn([&] { ++completions; });
    // Hiding at once cancels the fade in that has just begun, and its callback is dropped with it.
    fader.HideInstant(0);
    RunFor(1);
    EXPECT_EQ(group.Alpha(), 0);
    EXPECT_EQ(completions, 1);
}

TEST_F(SmallWidgetsTest, AHoldTogglesOnceAndATapOnlyExplains) {
    Show(R"(<Image name="hold" with="HoldButtonComponent" buttonSprite="." size="200" holdDuration="1.5"
                   enabledSprite="icons/mic" disabledSprite="icons/mic-off" isTextChangable="true" enabledText="لغو">
              <Image name="fillSprite"/><Label name="buttonText" text="رزرو"/>
            </Image>)");
    int holds = 0;
    Get<HoldButtonComponent>("hold").OnHoldClick.Connect([&] { ++holds; });
    Player().Hold("hold", 0.3);
    Player().WaitFor("۱.۵ ثانیه نگه دارید", 1);
    EXPECT_EQ(holds, 0);
    // Four seconds is more than twice the hold duration of 1.5, yet it counts as one hold.
    Player().Hold("hold", 4);
    EXPECT_EQ(holds, 1);
    EXPECT_EQ(Get<Label>("buttonText").Text(), "لغو");
}

}  // namespace
}  // namespace dezaz::data
