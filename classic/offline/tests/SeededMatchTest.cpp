/*
 * Plays whole matches from fixed seeds and checks that each ends with an empty fault and a winner,
 * and that a repeated seed gives an identical report.
 */
#include "classic/offline/SeededMatch.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"

namespace dezaz::classic {
namespace {

class SeededMatchTest : public testing::TestWithParam<int> {
protected:
    SeededMatchTest() { Log::SetEnabled(false); }
};

// ./play --matches 200 plays more of them.
TEST_P(SeededMatchTest, EndsWithAllCopiesInAgreement) {
    const MatchReport report = PlaySeededMatch(GetParam());
    EXPECT_EQ(report.fault, "") << report.story;
    EXPECT_NE(report.winner, TeamsideRole::None);
}
// Range leaves out its end, so the seeds run from 1 to 20.
INSTANTIATE_TEST_SUITE_P(Seeds, SeededMatchTest, testing::Range(1, 21));

TEST(SeededMatch, TheSameSeedPlaysTheSameMatch) {
    Log::SetEnabled(false);
    const MatchReport first = PlaySeededMatch(7);
    const MatchReport sameDeck = PlaySeededMatch(10);
    const MatchReport again = PlaySeededMatch(7);
    EXPECT_EQ(again.story, first.story);
    EXPECT_EQ(again.texts, first.texts);
    EXPECT_EQ(again.matchSeconds, first.matchSeconds);
    // Without this, a story that ignored the seed would still satisfy the equalities above.
    EXPECT_NE(sameDeck.story, first.story);
}

}  // namespace
}  // namespace dezaz::classic
