/*
 * Checks how match entry data is read and computed, without any screen: match types, room data,
 * discount slots, ban times and tips. Most cases feed a hand-written record to one function and
 * compare the result with values worked out by hand. The tip case also depends on the order of its
 * calls, because progress is kept in the device preferences.
 */
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/GetMatchTypesRequest.h"
#include "meta/matchentry/JoinRefusals.h"
#include "meta/matchentry/MatchEntryDiscountCalculator.h"
#include "meta/matchentry/MatchTypeList.h"
#include "meta/matchentry/MetaUtilitty.h"
#include "meta/matchentry/search/TipBarConfig.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::meta {
namespace {

using MatchEntryRecordsTest = server::BackendTest;

// Type 1 supplies the main values although it is neither first nor last in the reply. The expected
// 90 coins equal its entry cost of 50 plus the 40 in its package, while the 25 cups appear nowhere
// in the reply.
TEST_F(MatchEntryRecordsTest, TheLastRankedTypeGivesTheUsualRewards) {
    const GetMatchTypesResponseData reply(*JsonNode::Parse(R"([
        {"id":8,"name":"Server_Authoritative_God","entry_cost":{"amount":100},"god_entry_cost":{"amount":300},"god_minimum_cup":7},
        {"id":1,"name":"simple","entry_cost":{"amount":50},"winner_package":{"items":[{"amount":40,"currency":{"name":"coin"}}]}},
        {"id":4,"name":"Friendly","entry_cost":{"amount":99.9},"shared_ratio":11}])"));

    EXPECT_EQ(std::tuple(reply.matchTypeID, reply.winCoinAmount, reply.winCupAmount), std::tuple(1, 90, 25));
    EXPECT_EQ(std::pair(reply.godModeZuraMatchTypeId, reply.sharedRatio), std::pair(8, 11));
    // The fraction is cut off, not rounded: 99.9 becomes 99.
    EXPECT_EQ(reply.GetMatchTypeByID(4)->entryCost, 99);
    EXPECT_EQ(reply.GetMatchTypeByName("simple")->godEntryCost, 300);
    // Currency names are compared with their case, so "Coin" does not find "coin".
    EXPECT_EQ(reply.GetMatchTypeByName("simple")->winnerPackage.AmountOf("Coin"), 0);
    EXPECT_TRUE(GetMatchTypesResponseData(JsonNode{{"detail", "none"}}).matchTypes.empty());
}

TEST_F(MatchEntryRecordsTest, RoomDataKeepsNamesThatNeedEscapes) {
    const std::string name = "a\"b\\c";
    const JsonNode record{
        {"players", JsonNode::Array({JsonNode{{"profile_name", name}, {"clan", JsonNode::Object()}}})}};
    // Room data arrives as JSON text inside a JSON string, hence the double encoding.
    const auto read = GetRoomPlayersInfoResponseData::FromRoomData(JsonNode(record.Dump()).Dump());
    EXPECT_EQ(read.roomPlayersProccessedData.at(0).profileName, name);
    EXPECT_TRUE(read.roomPlayersProccessedData.at(0).clan);

    // Here the inner quotes are only partly escaped, so the text is not valid JSON, and the uuid
    // must still be found.
    const auto careless = GetRoomPlayersInfoResponseData::FromRoomData(R"("{"players":[{\"uuid\":"u"}]}")");
    EXPECT_EQ(careless.roomPlayersProccessedData.at(0).uuid, "u");
}

TEST_F(MatchEntryRecordsTest, DiscountsFollowTheirSlotsAndRoundHalvesToEven) {
    using namespace MatchEntryDiscountCalculator;
    const std::int64_t now = MetaUtilitty::GetTimeUtcBasedOnServer();
    // The slot with the lower last number runs first, although it is listed second. After 100 of
    // its 1800 seconds, 1700 are left; at exactly 1800 the next slot begins with its full 3600; at
    // 5400 both are over.
    const std::tuple<int, int, int> moments[] = {{-1, 0, 0}, {100, 20, 1700}, {1800, 10, 3600}, {5400, 0, 0}};
    for (const auto& [elapsed, percent, secondsLeft] : moments) {
        const auto discount = ResolveActiveDiscount({now - elapsed, {{3600, 10, 2}, {1800, 20, 1}}});
        EXPECT_EQ(discount.DiscountPercent, percent) << elapsed;
        EXPECT_EQ(discount.DiscountEndTimeUtc, percent ? now + secondsLeft : 0) << elapsed;
    }
    // 42.5 goes down to 42 and 7.5 goes up to 8, each to the even neighbour.
    EXPECT_EQ(std::pair(CalculateDiscountedPrice(50, 15), CalculateDiscountedPrice(15, 50)), std::pair(42, 8));
}

TEST_F(MatchEntryRecordsTest, ABanShowsOnlyTheUnitsThatAreLeft) {
    const std::int64_t now = MetaUtilitty::GetTimeUtcBasedOnServer();
    // The zero hours between the day and the minutes are left out.
    EXPECT_EQ(GetRemainingBlockTime(now + 86400 + 300), "01 روز 05 دقیقه ");
    EXPECT_EQ(GetRemainingBlockTime(now + 7200), "02 ساعت ");
    // Less than a minute, a past time and -1 all leave nothing to show.
    for (const std::int64_t end : {now + 59, now - 9000, std::int64_t{-1}}) EXPECT_EQ(GetRemainingBlockTime(end), "");
}

TEST_F(MatchEntryRecordsTest, OrderedTipsComeOnceBeforeRandomOnes) {
    const TipBarConfig tips{{"a", "b"}, {"c", "never"}};
    EXPECT_EQ(tips.GetATipAndCacheTheFactThatItsShown(), "a");
    EXPECT_EQ(tips.GetATipAndCacheTheFactThatItsShown(), "b");
    std::set<std::string> drawn;
    // The ordered tips take part in the random draw too. "never" is last in the joined list and is
    // dropped from it, so 100 draws should yield exactly the other three.
    for (int draw = 0; draw < 100; ++draw) drawn.insert(tips.GetATipAndCacheTheFactThatItsShown());
    EXPECT_EQ(drawn, (std::set<std::string>{"a", "b", "c"}));
    EXPECT_EQ(TipBarConfig().GetATipAndCacheTheFactThatItsShown(), "");
}

}  // namespace
}  // namespace dezaz::meta
