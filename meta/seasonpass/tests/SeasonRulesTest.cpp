/*
 * Checks the rules of the season pass without running the game: a test builds the replies with
 * SeasonReplies, converts them and looks at the model or at the ticket offers made from it. Most
 * of the expectations sit in tables whose rows are converted separately, so no row sees what
 * another has changed.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "meta/seasonpass/offer/SeasonPassTicketOffer.h"
#include "meta/seasonpass/server/SeasonPassPageReader.h"
#include "meta/seasonpass/testing/SeasonReplies.h"

namespace dezaz::meta::season {
namespace {

JsonNode Item(int type, const std::string& name, int amount = 1) {
    return SeasonReplies::Item(type, name, amount);
}

TEST(SeasonRulesTest, PointsFillTheLevelsUpToTheLast) {
    // The levels need 100, 200 and 300 points. 150 + 100 reaches two of them; a negative gain
    // changes nothing; 99 + 1 just reaches the first, where plan 1 has two rewards. 290 + 40 stops
    // at 300, while a score that already stands at 350 is kept and not cut down; plan 2 then has
    // all 3 x 3 rewards.
    const struct {
        int score, plan, gain, newScore, claimable;
    } cases[] = {
        {150, 0, 100, 250, 2}, {150, 0, -5, 150, 1}, {99, 1, 1, 100, 2}, {290, 0, 40, 300, 3}, {350, 2, 40, 350, 9},
    };
    for (const auto& each : cases) {
        SeasonReplies replies = SeasonReplies::WithLevels(3);
        replies.status = {{"score", each.score}, {"subscription_type", each.plan}};
        SeasonPassModel model = replies.Convert().model;
        model.Progress(each.gain);
        EXPECT_EQ(model.score, each.newScore);
        EXPECT_EQ(model.CountClaimableRewards(), each.claimable) << each.score << " + " << each.gain;
    }
}

TEST(SeasonRulesTest, BadRecordsCostOnlyThemselves) {
    SeasonReplies replies;
    // Added out of order, yet the tiers come sorted by step and plan. Step 1 gives two unknown
    // ones, for the riddle and for the empty package, and loses its record for plan 5. Step 2 is a
    // chest, as its package has two items, and step 3 is the golden name.
    replies.AddReward(2, 0, {Item(0, "coin"), Item(9, "riddle")});
    replies.AddReward(1, 0, {Item(9, "riddle")});
    replies.AddReward(1, 1, {});
    replies.AddReward(1, 5, {Item(0, "coin")});
    replies.AddReward(3, 0, {Item(6, "Golden_Name")});
    replies.AddPlan(8, {}, {{"price", 5}});
    // Subscription type 7 counts as the free plan, so the paid placeholder stays out of the
    // claimable rewards; 30 is the id of step 3, which is thus claimed already.
    replies.status = {{"score", 300}, {"subscription_type", 7}, {"claimed_rewards", JsonNode::Array({30})}};
    const Season season = replies.Convert();

    std::vector<std::string> kinds;
    for (const Tier& tier : season.model.tiers) kinds.push_back(tier.reward.TypeKey());
    EXPECT_EQ(Join(kinds, " "), "unknown unknown chest goldenname");
    EXPECT_EQ(season.model.CountClaimableRewards(), 2) << "the free placeholder and the chest";
    EXPECT_EQ(season.model.finish.ToIso(), "2023-11-15T22:13:20Z");
    EXPECT_TRUE(CreateTicketOffers(season).empty());

    // A start that cannot be read fails the whole conversion, unlike the records above.
    replies.season.Set("start_date", "soon");
    EXPECT_THROW(replies.Convert(), Error);
}

TEST(SeasonRulesTest, ATicketReadsFreeOnlyWhenItsDisplayPriceSaysSo) {
    // Each text is price, original price and discount. 175 instead of 200 saves 12.5 percent and
    // reads 12%; 99.75 is cut to 99, and a badge's name takes the place of the percentage. A
    // display price of 0 reads as free, with 100% off.
    const struct {
        JsonNode plan, package;
        const char* texts;
    } cases[] = {
        {{}, {{"price", 490}}, "490 تومان||"},
        {{{"price", 200}, {"display_price", 175}}, {{"price", 175}}, "175 تومان|200 تومان|12%"},
        {{{"price", 200}}, {{"display_price", 99.75}, {"badge", {{"name", "ویژه"}}}}, "99 تومان|200 تومان|ویژه"},
        {{{"display_price", 0}}, {{"price", 300}}, "رایگان|300 تومان|100%"},
    };
    for (const auto& each : cases) {
        SeasonReplies replies;
        replies.AddPlan(1, each.plan, each.package);
        const SeasonPassTicketOffer offer = CreateTicketOffers(replies.Convert()).at(0);
        // The texts are compared with ASCII digits, whatever digits the offer uses.
        EXPECT_EQ(ToAsciiDigits(offer.priceText + "|" + offer.originalPriceText + "|" + offer.discountText),
                  each.texts);
    }
}

TEST(SeasonRulesTest, TheTopCardSumsAndOrdersItsRewardsAsConfigured) {
    SeasonReplies replies;
    replies.AddPlan(2, {}, {{"price", 1}});
    replies.AddReward(0, 2, {Item(0, "coin", 999)});
    replies.AddReward(1, 0, {Item(0, "gem", 7)});
    replies.AddReward(1, 1, {Item(0, "coin", 5)});
    replies.AddReward(3, 2, {Item(0, "coin", 100)});
    replies.AddReward(5, 2, {Item(0, "Coin", 50), Item(1, "lady")});
    // By default the premium coins of steps 3 and 5 add up to 150 despite the capital letter, the
    // paid 5 stays apart, and neither the free gems nor the 999 of step 0 appear. With chests kept
    // whole only 100 is left to show. Sorting by falling level puts lady, from step 5, before the
    // sum, which keeps step 3; the unknown key is passed over. Avatars first, then steps, gives 5
    // before 150. A tier order lists only the plans it names.
    const std::pair<const char*, const char*> cases[] = {
        {"{}", "150 lady 5"},
        {R"({"expandChests": false})", "100 chest 5"},
        {R"({"sortBy": ["color", " -Level"]})", "lady 150 5"},
        {R"({"sortBy": ["+type", "step"], "itemTypeOrder": ["Avatar"]})", "lady 5 150"},
        {R"({"tierOrder": ["free", "1"]})", "7 5"},
    };
    for (const auto& [order, expected] : cases) {
        // Converted anew for each row, so that no order carries over into the next.
        Season season = replies.Convert();
        season.ui.ticketOfferPage.rewardsOrder = ReadRewardOrder(*JsonNode::Parse(order));
        const SeasonPassTicketOffer offer = CreateTicketOffers(season).at(0);
        std::vector<std::string> listed;
        for (const SeasonPassTicketReward& entry : offer.rewards) {
            // A lone currency is listed by its amount, so that the sums can be read in the text.
            const CurrencyReward* currency = entry.reward.SingleCurrency();
            listed.push_back(currency               ? ToText(currency->GetAmount())
                             : entry.reward.isChest ? "chest"
                                                    : entry.reward.ItemName());
        }
        EXPECT_EQ(Join(listed, " "), expected) << order;
        EXPECT_EQ(offer.initialRewards.size(), 1u);
    }
}

}  // namespace

}  // namespace dezaz::meta::season
