/*
 * Checks what item uses cost, and that client and backend agree on it. EnterMatch sets the match
 * id under which uses are counted, and Use pays through the consume service. AwaitReplies has to
 * come before the backend's holdings are compared, because a purchase is reported without waiting
 * for the reply.
 */
#include "app/testing/ClientTest.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/api/MatchItemServices.h"

namespace dezaz::match {
namespace {

class MatchItemsTest : public ClientTest {
protected:
    static const MatchItemRetrieverService& Items() {
        return foundation::ServiceLocator::Find<MatchItemRetrieverService>();
    }
    static void Use(std::string_view name) {
        foundation::ServiceLocator::Find<MatchItemConsumeService>().Consume(name);
    }
    static void EnterMatch(const std::string& id) { data::Field<data::ZuraMatchId>().SetValue(id); }
};

TEST_F(MatchItemsTest, CouponsGoFirstAndTheBackendChargesTheSame) {
    StartAsGuest();
    Restart();
    AwaitMainMenu();
    // One request for two starts, as the second finds the catalogue in the cache.
    EXPECT_EQ(backend.Requests("/v1/api/match/items").size(), 1);

    for (const char* match : {"", "m1"}) {
        EnterMatch(match);
        // Over both rounds tomato is used four times and bomb twice. Two tomato coupons go first,
        // the other two uses cost 10 coins each, from 2000 to 1980, and the bombs cost 5 gems
        // each, from 100 to 90.
        for (const char* emote : {"TOMATO", "tomato", "bomb", "unknown"}) Use(emote);
    }
    AwaitReplies();
    // Three and not four, because the unknown name sends nothing.
    EXPECT_EQ(backend.Requests("/v1/api/match/m1/purchase/item/").size(), 3);
    for (const auto& [currency, left] : {std::pair{"tomato_Emote_Coupon", 0}, {"coin", 1980}, {"gem", 90}}) {
        EXPECT_EQ(data::Wallet().AmountOf(currency), left) << currency;
        EXPECT_EQ(backend.Lock()->holdings.Amount(1001, currency), left) << currency;
    }
}

TEST_F(MatchItemsTest, AUseInANamedCurrencyTakesTheCouponOrThatPriceAndNoOther) {
    StartAsGuest();
    auto& consumer = foundation::ServiceLocator::Find<MatchItemConsumeService>();
    const int coupons = data::Wallet().AmountOf("tomato_Emote_Coupon");
    // One use more than there are coupons, so the last one costs 10 coins, although the currency
    // is written "Coin".
    for (int use = 0; use <= coupons; ++use) consumer.Consume("tomato", "Coin");
    // Tomato has no price in gems and the coupons are spent, so this takes nothing.
    consumer.Consume("tomato", "gem");
    AwaitReplies();
    for (const auto& [currency, left] : {std::pair{"tomato_Emote_Coupon", 0}, {"coin", 1990}, {"gem", 100}}) {
        EXPECT_EQ(data::Wallet().AmountOf(currency), left) << currency;
        EXPECT_EQ(backend.Lock()->holdings.Amount(1001, currency), left) << currency;
    }
}

TEST_F(MatchItemsTest, PricesAndLimitsCountWithinOneMatch) {
    const auto item = [](const char* name, const char* type, int limit) {
        JsonNode costs;
        // Uses 1 and 3 cost 10 and 30 coins; the second use has no price of its own.
        for (const int index : {1, 3})
            costs.Add({{"currency", {{"name", "coin"}}}, {"amount", index * 10}, {"index", index}});
        return JsonNode{{"name", name}, {"type", {{"name", type}}}, {"costs", costs}, {"limit_per_match", limit}};
    };
    // The types cover a word in capitals, a number, an unknown word that counts as speech time,
    // and an unknown number that drops the item.
    backend.AnswerAlways("/v1/api/match/items", JsonNode::Array({item("free", "EMOTE", 0), item("once", "1", 1),
                                                                 item("speech", "other", 0), item("odd", "2", 0)}));
    backend.AnswerAlways("/v1/api/match/a/purchase/item/", {});
    StartAsGuest();
    EXPECT_EQ(Items().RetrieveMatchItemsWithReadAccess(MatchItemType::Emote).size(), 2);

    EnterMatch("a");
    // Each item is used twice. "free" pays its highest price both times, 30 and 30; "once" stops
    // at its limit; "speech" finds no price for a second use; "odd" is not in the catalogue.
    for (const auto& [name, paid] : {std::pair{"free", 60}, {"once", 10}, {"speech", 10}, {"odd", 0}}) {
        const int before = data::Wallet().AmountOf("coin");
        Use(name);
        Use(name);
        EXPECT_EQ(before - data::Wallet().AmountOf("coin"), paid) << name;
    }
    // The use made in match a leaves b untouched and still counts on the return to a.
    for (const auto& [match, isOffered] : {std::pair{"b", true}, {"a", false}}) {
        EnterMatch(match);
        EXPECT_EQ(CanBuyNextUse(*Items().RetrieveMatchItemWithReadAccess("once")), isOffered) << match;
    }
}

}  // namespace
}  // namespace dezaz::match
