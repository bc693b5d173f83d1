#include "classic/ui/PresenterUtilities.h"

#include "engine/graphics/Screen.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::PresenterUtility {
namespace {

using PresenterUtilitiesTest = EngineTest;

TEST_F(PresenterUtilitiesTest, TheStageAndItsBarsFollowTheShapeOfTheScreen) {
    const std::pair<int, PresenterScale> byWidth[] = {{720, {1, 1, 0}},
                                                      {810, {1.125f, 1.125f, 0}},
                                                      {900, {1.25f, 1.25f, 0}},
                                                      {1050, {1.223f, 1.25f, -180}},
                                                      {1200, {1.25f, 1.25f, -320}}};
    for (const auto& [width, expected] : byWidth) {
        Screen::SetSize(width, 1600);
        const PresenterScale scale = CalcPresenterScale(0, -320);
        EXPECT_NEAR(scale.stage, expected.stage, 0.001) << width;
        EXPECT_NEAR(scale.players, expected.players, 0.001) << width;
        EXPECT_NEAR(scale.width, expected.width, 0.01) << width;
    }
    Screen::SetSize(1600, 1600);
    EXPECT_EQ(CalcPresenterScale(0, -320).width, -320);
}

TEST_F(PresenterUtilitiesTest, AThingMovesOnlyAwayFromItsSeat) {
    const SidePivots pivots{{{1, 2}, {3, 4}, {5, 6}, {7, 8}}};
    const std::pair<Side, Vec2> moved[] = {
        {Side::Left, {10, 2}}, {Side::Right, {30, 4}}, {Side::Up, {5, 60}}, {Side::Down, {7, 80}}};
    for (const auto& [side, pivot] : moved) EXPECT_EQ(GetPlayerFrontPivot(side, 10, pivots), pivot);
}

TEST_F(PresenterUtilitiesTest, LinesBreakBetweenLettersAndNotInsideThem) {
    EXPECT_EQ(InsertNewLines("۱۲۳۴۵۶۷۸", 3), "۱۲۳\n۴۵\n۶۷۸");
    EXPECT_EQ(InsertNewLines("ab", 3), "ab");
    EXPECT_EQ(InsertNewLines("ab", 0), "ab");
}

TEST_F(PresenterUtilitiesTest, LikesAndDislikesAreNoStickers) {
    for (const char* react : {"0", "1", ""}) EXPECT_FALSE(IsSticker(react)) << react;
    for (const char* react : {"3", "10", "spine_1"}) EXPECT_TRUE(IsSticker(react)) << react;
}

}  // namespace
}  // namespace dezaz::classic::PresenterUtility
