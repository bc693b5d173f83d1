/*
 * Checks on a table of three which seat FindAlonePlayer picks from how often each was chosen.
 */
#include "classic/flow/HandshakeOutcome.h"

#include <gtest/gtest.h>

#include "classic/model/testing/FullTable.h"

namespace dezaz::classic {
namespace {

using enum RoleList;

TEST(HandshakeOutcome, ACitizenBetweenTheOtherSidesIsSpared) {
    const auto model = Deal({Brontick, Doctor, Murrovane});
    // The answer is the less chosen of seats 0 and 2, and seat 0 when they are level, even where
    // seat 1 has the lowest count.
    const std::pair<SeatMap<int>, int> cases[] = {
        {{{0, 2}, {1, 0}, {2, 1}}, 2},
        {{{0, 1}, {1, 0}, {2, 2}}, 0},
        {{{0, 1}, {1, 2}, {2, 0}}, 2},
        {{{0, 1}, {1, 1}, {2, 1}}, 0},
    };
    for (const auto& [timesChosen, alone] : cases)
        EXPECT_EQ(FindAlonePlayer(model->playerController, timesChosen), alone);
}

}  // namespace
}  // namespace dezaz::classic
