/*
 * Plays a match with returns for two seeds and checks its report.
 */
#include "classic/agents/standin/ReturnTrial.h"

#include <gtest/gtest.h>

namespace dezaz::standin {
namespace {

TEST(ReturnTrialTest, AWatchedMatchAndOneWithAGameMasterSurviveKilledPlayersAndHosts) {
    for (const int seed : {1, 2}) {
        const ReturnReport report = PlayMatchWithReturns(seed);
        EXPECT_EQ(report.fault, "");
        // Without a cut host the seed would prove nothing about hosts.
        EXPECT_GT(report.cutHosts, 0);
    }
}

}  // namespace
}  // namespace dezaz::standin
