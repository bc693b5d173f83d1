/*
 * Covers the small helpers of Utility and Utilities at their edges: empty lists, defaults that
 * mean "not given", and values beyond the usual range. Where chance is involved, the tests use
 * inputs with a single possible result or check only limits and sizes.
 */
#include "server/support/Utility.h"

#include <set>

#include "engine/testing/EngineTest.h"
#include "server/support/Utilities.h"

namespace dezaz::server {
namespace {

using UtilityTest = EngineTest;

TEST_F(UtilityTest, SetsAndFlipsBits) {
    // Places count from the left, starting at 0, and the text is filled up with zeros: place 3 of
    // "0" gives "0001".
    EXPECT_EQ(Utility::SaveAsBinary(3, "0", false), "0001");
    EXPECT_EQ(Utility::SaveAsBinary(3, "0", true), "0001");
    EXPECT_EQ(Utility::SaveAsBinary(1, "0101", false), "0101");
    // Flipping clears a place that is set; without canDeactive, as above, it stays set.
    EXPECT_EQ(Utility::SaveAsBinary(1, "0101", true), "0001");
}

TEST_F(UtilityTest, SelectingFromNothingDependsOnTheType) {
    EXPECT_EQ(Utility::SelectRandomFromList(std::vector<int>()), -1);
    EXPECT_FALSE(Utility::SelectRandomFromList(std::vector<bool>()));
    EXPECT_EQ(Utility::SelectRandomFromList(std::vector<std::string>()), "");
    // An enum is neither int nor bool and takes no null pointer, so there is no value to stand for
    // "nothing".
    EXPECT_THROW(Utility::SelectRandomFromList(std::vector<ConsoleColor>()), Error);
    EXPECT_EQ(Utility::SelectRandomFromList({4, 4}), 4);
}

TEST_F(UtilityTest, SortsAShuffledListBothWays) {
    // Joins {5, 5}, {1} and the set {2, 9} into a vector of the first list's element type.
    std::vector<int> list = Utility::ShuffleList(
        Utility::AppendLists(Utility::NewFilledList(2, 5), Utility::NewList<int>(1), std::set{2, 9}));
    // The key is the negated value. With false the keys fall from -1 to -9, so the values rise;
    // the default order does the reverse.
    Utilities::QuickSort(list, [](int value) { return -value; }, false);
    EXPECT_EQ(list, (std::vector{1, 2, 5, 5, 9}));
    Utilities::QuickSort(list, [](int value) { return -value; });
    EXPECT_EQ(list, (std::vector{9, 5, 5, 2, 1}));
}

TEST_F(UtilityTest, ReadsAnEnumeratorByItsExactName) {
    const auto color = Utility::ConvertStringToEnum<ConsoleColor>("DarkRed");
    EXPECT_EQ(Utilities::Colorize("text", color), "<color=DarkRed>text</color>");
    EXPECT_THROW(Utility::ConvertStringToEnum<ConsoleColor>("darkred"), Error);
}

TEST_F(UtilityTest, DrawsOnlyWhatIsNotGiven) {
    // The given x is kept although 7 lies outside the radius of 2; y and z are left at -1 and
    // drawn.
    const Vec3 point = Utility::GetRandomVector3(2, 7);
    EXPECT_EQ(point.x, 7);
    EXPECT_LE(std::max(std::abs(point.y), std::abs(point.z)), 2);
    EXPECT_TRUE(Utility::GetRandomBool(1));
    EXPECT_EQ(Utility::GenerateRandomString(20).size(), 20);
}

TEST_F(UtilityTest, ALineGoesOnBeyondItsTwoPointsButTheCalendarEnds) {
    // The slope is (20 - 10) / (3 - 1) = 5, so x = 5 gives 10 + 5 * (5 - 1) = 30.
    EXPECT_FLOAT_EQ(Utility::GetProportionRation({1, 10}, {3, 20}, 5), 30);
    EXPECT_EQ(Utility::ConvertTimeToUnixTime(Utility::ConvertTimeStampToDateTime(86'400)), 86'400);
    // The first second of the year 10000.
    EXPECT_THROW(Utility::ConvertTimeStampToDateTime(253'402'300'800), Error);
}

}  // namespace
}  // namespace dezaz::server
