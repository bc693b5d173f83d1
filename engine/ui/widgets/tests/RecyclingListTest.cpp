/*
 * Checks a list that fills a few row objects with whichever items are in sight. Each row's text
 * and name come from its number, firstNumber plus its index, so the tests can tell which item an
 * object shows. The list is 1000 high in the middle of the screen, from 460 to 1460, and needs a
 * Step after a change before its rows are looked up.
 */
#include "engine/graphics/Label.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/templates/Resources.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz {
namespace {

class RecyclingListTest : public ScreenTest {
protected:
    // Rows of one to three lines, numbered from firstNumber.
    RecyclingListView& ShowList(int count, const char* attributes = "") {
        Resources::Define("NumberRow", R"(<Paragraph/>)");
        Show(Format(R"(<RecyclingList name="list" size="800 1000" row="NumberRow" {}/>)", attributes));
        auto& list = Get<RecyclingListView>("list");
        list.onNearEnd.Connect([this] { ++endNotices; });
        list.Show<Label>(count, [this](Label& row, int index) {
            // The row's length depends on its number, not its index, so an item keeps its height
            // when others are put before it: 100 always has two lines.
            const int number = firstNumber + index;
            row.GetObject().SetName(Format("row{}", number));
            row.SetText(std::string(number % 3, '\n') + "x");
        });
        Step();
        return list;
    }
    // Counts downwards from the top of the screen, so a smaller result is higher up.
    float HeightOnScreen(std::string_view row) { return Driver::PlaceOf(Player().WaitFor(row, 0)).y; }

    int firstNumber = 100;
    int endNotices = 0;
};

TEST_F(RecyclingListTest, ReusesAFewRowsAndAsksForMoreOnceAtEachEnd) {
    RecyclingListView& list = ShowList(5000);
    list.ScrollTo(2500);
    Step();
    EXPECT_TRUE(IsShown("row2600") && !IsShown("row100"));
    for (int swipe = 0; swipe < 3; ++swipe) Player().Drag({540, 600}, {540, 1400});
    list.ScrollToEnd();
    RunFor(1);
    EXPECT_LT(HeightOnScreen("row5099"), 1460);
    // Five thousand items must be served by fewer than 25 row objects.
    EXPECT_LT(Get<ScrollView>("list").Content().ChildCount(), 25);
    EXPECT_EQ(endNotices, 1);

    const float before = HeightOnScreen("row5099");
    // One more item must leave the last row where it was, yet it makes a new end, which is
    // reported once more.
    list.SetCount(5001);
    Step(2);
    EXPECT_EQ(HeightOnScreen("row5099"), before);
    EXPECT_EQ(endNotices, 2);
    list.SetCount(2);
    Step(2);
    EXPECT_TRUE(IsShown("row100") && !IsShown("row102"));
}

TEST_F(RecyclingListTest, AChatFollowsNewRowsOnlyAtItsEndAndTakesOlderOnesWithoutAJump) {
    RecyclingListView& list = ShowList(30, R"(keepsAtEnd="true")");
    list.SetCount(33);
    Step();
    EXPECT_TRUE(list.IsAtEnd() && IsShown("row132"));

    list.ScrollTo(0);
    Step();
    const float before = HeightOnScreen("row101");
    // Lowered before Prepend, because rows are filled through it: item 100 moves from index 0 to
    // 20, and 80 + 20 is 100 again.
    firstNumber = 80;
    list.Prepend(20);
    // 33 and 20 make 53, so this also adds one row at the end, which must not pull a reader away
    // from the start.
    list.SetCount(54);
    Step(3);
    EXPECT_NEAR(HeightOnScreen("row101"), before, 0.1f);
    EXPECT_LT(HeightOnScreen("row99"), HeightOnScreen("row100"));
}

TEST_F(RecyclingListTest, ALoadStateHidesTheListUntilARetrySucceeds) {
    Show(
        R"(<Object anchor="fill"><RecyclingList name="list"/><LoadState name="state" anchor="fill" content="list"/></Object>)");
    auto& state = Get<LoadStateView>("state");
    // The retry succeeds at once, so a single tap must swap the failure for the list.
    state.onRetry.Connect([&] { state.ShowLoaded(1); });
    state.ShowFailed();
    EXPECT_FALSE(IsShown("list") || IsShown("loading"));
    Player().Tap("retry");
    EXPECT_TRUE(IsShown("list") && !IsShown("state"));
}

}  // namespace
}  // namespace dezaz
