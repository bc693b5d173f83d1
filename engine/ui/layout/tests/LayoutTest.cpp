/*
 * Checks the layout pass through the rectangles it leaves behind. The tests build small trees of
 * boxes, groups and wrapping text, run the layout directly or by a frame, and compare whole units.
 * Changes to a text's length are written straight to its field, so the tests must mark the object
 * stale themselves.
 */
#include "engine/ui/layout/Layout.h"

#include <cmath>

#include "engine/testing/EngineTest.h"
#include "engine/ui/layout/Fitters.h"
#include "engine/ui/layout/Grid.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LinearGroup.h"

namespace dezaz {
namespace {

// Wraps as a text does: lines of 10 units.
class Prose : public Component, public ILayoutElement {
public:
    explicit Prose(float length) : length(length) {}
    SizeWish WidthWish() override { return {.preferred = length}; }
    // At width 100 a length of 450 takes 5 lines and so 50 in height. The counter shows whether a
    // kept wish was used instead of a new measurement.
    SizeWish HeightWish(float width) override {
        return ++measured, SizeWish{.preferred = 10 * std::ceil(length / width)};
    }

    float length;
    int measured = 0;
};

class LayoutTest : public EngineTest {
protected:
    // A length of 0 leaves that axis to the content, which the cases below rely on.
    static SceneObject& Box(SceneObject* parent, Vec2 size = {}) {
        SceneObject& box = SceneObject::Create("box", parent);
        box.GetTransform().SetSize(size);
        return box;
    }

    // Each child as "left top width height", from the parent's top left.
    static std::vector<std::string> Places(SceneObject& parent) {
        // Brings the children up to date as well, since they lie in the parent's pass.
        Layout::Now(parent);
        const Rect outer = parent.GetTransform().WorldRect();
        std::vector<std::string> places;
        for (const SceneObject* child : parent.Children()) {
            const Rect rect = child->GetTransform().WorldRect();
            places.push_back(Format("{} {} {} {}", std::lround(rect.x - outer.x),
                                    std::lround(outer.Max().y - rect.Max().y), std::lround(rect.width),
                                    std::lround(rect.height)));
        }
        return places;
    }
    using Texts = std::vector<std::string>;
};

TEST_F(LayoutTest, RowRunsFromTheRightAndSharesItsRoom) {
    SceneObject& object = Box(nullptr, {300, 50});
    Row& row = object.AddComponent<Row>();
    row.SetSpacing(10);
    row.SetPadding({.right = 20});
    Box(&object, {40, 20});
    Prose& prose = Box(&object).AddComponent<Prose>(100);
    // The padding leaves 280. The box starts at 280 - 40 = 240 and the text, after a gap of 10, at
    // 280 - 50 - 100 = 130.
    EXPECT_EQ(Places(object), Texts({"240 15 40 20", "130 20 100 10"}));

    row.SetJustify(Align::Stretch);
    row.SetAlign(Align::End);
    // The spare 130 joins the only gap, which becomes 140 and pushes the text to the left edge.
    EXPECT_EQ(Places(object), Texts({"240 30 40 20", "0 40 100 10"}));

    row.SetLeftToRight(true);
    row.SetExpand(true);
    // The fixed box keeps its 40 and the text takes what is left of 270.
    EXPECT_EQ(Places(object), Texts({"0 30 40 20", "50 40 230 10"}));

    row.SetExpand(false);
    prose.length = 500;
    prose.GetObject().MarkLayoutStale();
    EXPECT_EQ(Places(object), Texts({"0 30 40 20", "50 20 230 30"})) << "only the text gives way, and wraps";
}

TEST_F(LayoutTest, NestedColumnsGrowAndShrinkWithTheirTextInTheSameFrame) {
    SceneObject& frame = Box(nullptr, {200, 0});
    frame.AddComponent<Column>().SetPadding({50, 50, 50, 50});
    SceneObject& card = Box(&frame);
    card.AddComponent<Column>();
    Prose& prose = Box(&card).AddComponent<Prose>(0);
    SceneObject& button = Box(&card, {60, 30});

    for (const auto& [length, height] : {std::pair{450.f, 180.f}, {90.f, 140.f}}) {
        prose.length = length;
        prose.GetObject().MarkLayoutStale();
        // Asking for the button is enough: the pass starts at the root, so the text beside it and
        // the frame around it are settled too.
        Layout::Now(button);
        // The padding leaves the text 100 of width. Its 5 lines, the button's 30 and 100 of
        // padding make 180; with one line it is 140.
        EXPECT_EQ(frame.GetTransform().Size(), Vec2(200, height));
    }
    // The column stretches the text, but the button has a fixed width and is centred: (100 - 60) /
    // 2 = 20.
    EXPECT_EQ(Places(card), Texts({"0 0 100 10", "20 10 60 30"}));

    button.SetActive(false);
    Step();
    // The hidden button gives its 30 back: 10 of text and 100 of padding remain.
    EXPECT_EQ(frame.GetTransform().Size().y, 110);
}

TEST_F(LayoutTest, ElementsOverruleCapAndOptOut) {
    SceneObject& object = Box(nullptr, {100, 200});
    object.AddComponent<Column>();
    Box(&object, {30, 30}).AddComponent<LayoutElement>().SetPreferredHeight(0);
    Box(&object, {10, 10}).AddComponent<LayoutElement>().SetIgnoreLayout(true);
    SceneObject& capped = Box(&object);
    capped.AddComponent<Prose>(900);
    capped.AddComponent<LayoutElement>().SetMaximumSize({50, 40});
    Box(&object).AddComponent<Spacer>();
    Box(&object).AddComponent<AspectFitter>().SetAspect(4);

    // The ignored second box sits at the parent's centre. The aspect of 4 makes the last child 100
    // / 4 = 25 high, and the spacer gets 200 - 0 - 40 - 25 = 135.
    EXPECT_EQ(Places(object), Texts({"35 0 30 0", "45 95 10 10", "25 0 50 40", "0 40 100 135", "0 175 100 25"}));
    capped.Destroy();
    // The destroyed child is still listed with its old rectangle, but it no longer takes part, so
    // its 40 goes to the spacer.
    EXPECT_EQ(Places(object), Texts({"35 0 30 0", "45 95 10 10", "25 0 50 40", "0 0 100 175", "0 175 100 25"}));
}

TEST_F(LayoutTest, GridFillsLinesFromTheRight) {
    SceneObject& object = Box(nullptr, {110, 500});
    // Drops the given height of 500, so the grid can shrink to two lines of 20 and a gap of 5.
    object.AddComponent<ContentFitter>();
    Grid& grid = object.AddComponent<Grid>();
    grid.SetSpacing({10, 5});
    grid.SetCellSize({50, 20});
    for (int count = 0; count < 3; ++count) Box(&object, {0, 8});
    EXPECT_EQ(Places(object), Texts({"60 0 50 20", "0 0 50 20", "60 25 50 20"}));
    EXPECT_EQ(object.GetTransform().Size().y, 45);

    grid.SetCellSize({});
    grid.SetColumns(2);
    grid.SetJustify(Align::Center);
    // Two columns share 110 less the gap, 50 each, and the tallest child sets the height of 8. The
    // last cell is centred in its line, at 30.
    EXPECT_EQ(Places(object), Texts({"60 0 50 8", "0 0 50 8", "30 13 50 8"}));
}

TEST_F(LayoutTest, HiddenScreensCanBeMeasuredAndUnchangedRowsAreNotMeasuredAgain) {
    SceneObject& list = Box(&Box(nullptr), {100, 0});
    list.SetActive(false);
    list.AddComponent<Column>();
    const Prose& first = Box(&list).AddComponent<Prose>(200);
    // The frame's pass would skip the hidden list; this call gives it one of its own, in which 200
    // units wrap into two lines.
    Layout::Now(first.GetObject());
    EXPECT_EQ(list.GetTransform().Size().y, 20);

    list.SetActive(true);
    Box(&list).AddComponent<Prose>(50);
    Step();
    const int measured = first.measured;
    Box(&list).AddComponent<Prose>(50);
    Step();
    EXPECT_EQ(list.GetTransform().Size().y, 40);
    // The second new row makes the list stale, yet the first text's kept wish still holds, so it
    // is not asked again.
    EXPECT_EQ(first.measured, measured);
}

}  // namespace
}  // namespace dezaz
