/*
 * Checks how a new player's holdings are paid from, lent and kept. The fixture creates one player
 * in a locked world, and the tests read him back by amounts, holdings and wallet while moving the
 * clock by hand.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Lists.h"
#include "standin/backend/Backend.h"

namespace dezaz::standin {
namespace {

class HoldingsTest : public testing::Test {
protected:
    Holding Held(std::string_view name) {
        // Copied out, since the list is local. Something not held gives a default Holding: amount
        // 0, and a null currency that must not be read.
        const std::vector<Holding> all = holdings.Of(id);
        const Holding* found = FindIf(all, [&](const Holding& holding) { return holding.currency->name == name; });
        return found ? *found : Holding();
    }

    Backend backend;
    const Backend::LockedWorld world = backend.Lock();
    Holdings& holdings = world->holdings;
    const int id = world->players.Create("device")["id"].AsInt();
};

TEST_F(HoldingsTest, SpendsAllOrNothing) {
    // Lots of one currency add up whatever their case: 1500 and 501 would each be covered by 2000
    // coins, but 2001 is not.
    const std::vector<Lot> unpayable[] = {
        {{"coin", 10}, {"gem", 101}}, {{"coin", 1500}, {"Coin", 501}}, {{"coin", -5}}, {{"egg_Emote_Coupon", 1}}};
    for (const auto& price : unpayable) EXPECT_FALSE(holdings.Spend(id, price)) << price.back().currency;
    EXPECT_TRUE(holdings.Spend(id, {{"COIN", 2000}, {"tomato_emote_coupon", 1}}));
    EXPECT_EQ(world->players.OwnProfile(id)["wallet"][size_t{0}]["amount"].AsInt(-1), 0);
    EXPECT_EQ(holdings.Amount(id, CouponNameOf("tomato")), 1);

    // The sum stops at the largest int.
    holdings.Grant(id, {{"gem", std::numeric_limits<int>::max()}});
    EXPECT_EQ(holdings.Amount(id, "gem"), std::numeric_limits<int>::max());
}

TEST_F(HoldingsTest, LoansAddUpEndOrBecomeProperty) {
    holdings.Grant(id, {{"avatar_9", 1, 60}, {"avatar_9", 1, 60}, {"avatar_10", 1, 60}, {"avatar_10"}});
    holdings.Grant(id, {{"sticker_1", 1, 60}, {"chair_1", 1, 60}});
    std::vector<Holding> all = holdings.Of(id);
    for (Holding& holding : all) {
        if (holding.currency->name == "chair_Default") std::swap(holding.selections, all.back().selections);
    }
    holdings.Store(id, all);

    // At 90 seconds the chair's 60 have ended, but two loans of 60 keep avatar_9 until 120; 31
    // more make 121.
    world->AdvanceClock(90);
    for (const char* kept : {"avatar_9", "avatar_10", "sticker_1"}) EXPECT_EQ(Held(kept).amount, 1) << kept;
    EXPECT_EQ(Held("chair_1").amount, 0);
    EXPECT_EQ(Held("chair_Default").selections.size(), 1);
    world->AdvanceClock(31);
    EXPECT_EQ(holdings.Wallet(id)["asset"]["avatar"].Size(), 1);
}

}  // namespace
}  // namespace dezaz::standin
