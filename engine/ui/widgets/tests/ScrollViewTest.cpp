/*
 * Moves scroll views by finger, wheel, code and tween and checks how far their content has
 * travelled. Most tests share one list that is 1000 high and holds 200 + 5700 + 100 = 6000, which
 * leaves 5000 to scroll. Screen heights count downwards, so a finger that moves to a smaller y
 * pushes the content up and raises Travel.
 */
#include "engine/ui/widgets/ScrollView.h"

#include "engine/host/testing/ScreenTest.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/WidgetTweens.h"

namespace dezaz {
namespace {

class ScrollViewTest : public ScreenTest {
protected:
    // 1000 high, over 6000 of content whose first row scrolls sideways.
    ScrollView& ShowList() {
        Show(R"(<ScrollList name="list" size="1000" padding="0" spacing="0">
                  <ScrollRow name="strip" padding="0"><Object size="3000 200"/></ScrollRow>
                  <Button name="row" height="5700"/>
                  <Button name="last" height="100" with="LayoutElement"/>
                </ScrollList>)");
        return Get<ScrollView>("list");
    }
    // 0 at the top and 5000 at the end of the unchanged list; negative while the content is pulled
    // below its top.
    static float Travel(const ScrollView& view) { return view.Content().GetTransform().AnchoredPosition().y; }
};

TEST_F(ScrollViewTest, AFlingCoastsAndTheTouchThatStopsItIsNoClick) {
    ScrollView& list = ShowList();
    int clicks = 0, moves = 0;
    Get<Button>("row").onClick.Connect([&] { ++clicks; });
    list.onValueChanged.Connect([&](Vec2) { ++moves; });
    EXPECT_EQ(list.NormalizedPosition().y, 1);

    Player().Drag({540, 1400}, {540, 900});
    RunFor(0.3);
    // The finger itself accounts for no more than 500; the rest is coasting.
    EXPECT_GT(Travel(list), 800);
    Player().Tap(Vec2{540, 960});
    // Reading the count also resets it, so the next check sees only moves made after the tap.
    EXPECT_GT(std::exchange(moves, 0), 25);
    RunFor(1);
    EXPECT_EQ(moves, 0);
    EXPECT_EQ(clicks, 0);
    // The same tap on a list at rest is a click.
    Player().Tap(Vec2{540, 960});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, PullingPastTheEndGivesWayAsTheMovementSays) {
    ScrollView& list = ShowList();
    const struct {
        ScrollMovement movement;
        float lowest, highest;
    } cases[] = {{ScrollMovement::Elastic, -300, -100}, {ScrollMovement::Clamped, 0, 0}};
    for (const auto& example : cases) {
        list.movement = example.movement;
        // Pulls down by 500 at the top. An elastic list gives way by 100 to 300 of that, a clamped
        // one not at all.
        Player().Drag({540, 800}, {540, 1300});
        EXPECT_GE(Travel(list), example.lowest);
        EXPECT_LE(Travel(list), example.highest);
        RunFor(1);
        EXPECT_NEAR(Travel(list), 0, 0.01);
    }
}

TEST_F(ScrollViewTest, DragsAcrossAnInnerViewGoToTheOuterOne) {
    ScrollView &list = ShowList(), &strip = Get<ScrollView>("strip");
    // Mostly sideways, inside the strip, which lies from 460 to 660. It has 3000 - 1000 = 2000 to
    // travel, so 500 is a quarter of its range.
    Player().Drag({200, 560}, {700, 540});
    // Long enough for the coasting to end; otherwise the position noted here would still change
    // during the next drag.
    RunFor(4);
    const float sideways = strip.NormalizedPosition().x;
    EXPECT_LT(sideways, 0.8f);
    EXPECT_EQ(Travel(list), 0);

    // Starts on the strip too, but runs mostly upwards, so the outer list takes it.
    Player().Drag({540, 640}, {560, 300});
    EXPECT_GT(Travel(list), 250);
    EXPECT_EQ(strip.NormalizedPosition().x, sideways);
}

TEST_F(ScrollViewTest, PositionsCountContentThatChangedInTheSameFrame) {
    ScrollView& list = ShowList();
    LayoutElement& last = Get<LayoutElement>("last");
    // The content grows to 7000 with no Step before the jump, so reaching 6000 needs the new
    // height to be counted at once.
    last.SetPreferredHeight(1100);
    list.SetVerticalPosition(0);
    EXPECT_NEAR(Travel(list), 6000, 0.01);

    Tweens::PreferredHeight(last, 100, 0.2f);
    RunFor(0.3);
    EXPECT_NEAR(Travel(list), 5000, 0.01) << "shrinking content leaves no gap";

    // The row's middle is 200 + 2850 = 3050 down the content. Bringing it to the view's middle
    // takes a travel of 2550, position 0.49.
    Tweens::ScrollY(list, list.PositionOf(Get<Button>("row").GetObject()).y, 0.2f);
    RunFor(0.3);
    EXPECT_NEAR(Driver::PlaceOf(Get<Button>("row").GetObject()).y, 960, 0.1);

    Pointer::TurnWheel({540, 960}, {0, 100});
    Step();
    EXPECT_NEAR(Travel(list), 0, 0.01);
}

TEST_F(ScrollViewTest, InAPopupAListTakesTheRoomThatTextsAndButtonsLeave) {
    Show(R"(<PopupFrame><Paragraph text="متن"/><ScrollList><Object name="rows" height="100"/></ScrollList>
            <TextButton text="باشه"/></PopupFrame>)");
    const auto height = [&](const char* name) { return Player().WaitFor(name).GetTransform().Size().y; };
    const float textHeight = height("Paragraph");
    // A short list gets just 24 more than its rows need.
    EXPECT_EQ(height("ScrollList"), 124);

    // Axis 1 is the height. The frame stops growing at 1700, and the list gives up the room while
    // the paragraph keeps its height.
    Player().WaitFor("rows").GetTransform().SetOwnLength(1, 9000);
    Step();
    EXPECT_EQ(height("frame"), 1700);
    EXPECT_EQ(height("Paragraph"), textHeight);
    EXPECT_LT(height("ScrollList"), 1700 - textHeight - height("TextButton"));
}

}  // namespace
}  // namespace dezaz
