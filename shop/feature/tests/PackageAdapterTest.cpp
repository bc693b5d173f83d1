#include "data/items/LoanText.h"
#include "server/request/testing/BackendTest.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/standin/Offers.h"
#include "shop/packages/presenters/AttributePresenters.h"
#include "shop/packages/presenters/OfferPresenters.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::packages {
namespace {

class PackageAdapterTest : public server::BackendTest {
protected:
    // A change replaces a whole top-level field, so a nested object such as price_unit has to be
    // given in full.
    JsonNode Record(int id, const JsonNode& changes = {}) {
        JsonNode record = standin::market::FindPackage(id)->ToWire(*backend.Lock());
        for (const auto& [key, value] : changes.Members()) record.Set(key, value);
        return record;
    }
    ShopPackageModel OfferWith(const JsonNode& changes) {
        JsonNode record = standin::market::FindOffer(301)->ToWire(*backend.Lock(), 1);
        for (const auto& [key, value] : changes.Members()) record.Set(key, value);
        // Throws if the changed offer is no longer a valid one, which ends the test instead of
        // comparing a missing model.
        return CreateShopPackageModel(record, PackageSource::LimitedOffer).value();
    }
};

TEST_F(PackageAdapterTest, ABrokenRecordCostsOnlyItself) {
    const std::vector<JsonNode> records{
        Record(1, {{"priority", 5}}),
        Record(2, {{"type", nullptr}}),
        Record(3, {{"price_unit", nullptr}}),
        Record(4, {{"price_unit", {{"monetary_type", "Real"}}}}),
        Record(5, {{"items", JsonNode::Array()}}),
        Record(6, {{"type", 3}}),
        "text",
        Record(7, {{"priority", 5}, {"theme_override", {{"visual_context", JsonNode::Object()}}}}),
        Record(100, {{"priority", 1}}),
    };
    std::vector<int> ids;
    for (const auto& package : CreateShopPackageModels(records, PackageSource::Catalogue)) ids.push_back(package.Id());
    // Lower priorities come first, and 1 and 7, both with 5, keep the order of their records.
    EXPECT_EQ(ids, std::vector({100, 1, 7}));
    // Six of the nine records are dropped for five exceptions, so a dropped record does not always
    // leave one.
    EXPECT_EQ(TakeExceptions().size(), 5);
}

TEST_F(PackageAdapterTest, WhatIsAbsentMakesNeitherAFreePackageNorABonus) {
    const JsonNode items =
        JsonNode::Array({{{"amount", 1200}, {"currency", {{"monetary_type", "in_app"}, {"name", "Coin"}}}}});
    // Without a display price there is no discount to show, and with a single item there is
    // nothing to count as a bonus.
    const auto bare =
        *CreateShopPackageModel(Record(8, {{"display_price", nullptr}, {"items", items}}), PackageSource::Catalogue);
    EXPECT_EQ(PriceOf(*bare.CostToPay()), 40);
    EXPECT_FALSE(bare.HasAttribute<ShopPackageDiscountedCostAttribute>());
    EXPECT_FALSE(bare.HasAttribute<ShopPackageWithBonusItemsAttribute>());

    const auto full = *CreateShopPackageModel(Record(8, {{"price", 9.5}}), PackageSource::Catalogue);
    // The fraction of a price is cut off: 9.5 gives 9, where rounding would give 10.
    EXPECT_EQ(PriceOf(*full.CostToPay()), 9);
    EXPECT_EQ(full.GetAttribute<ShopPackageWithBonusItemsAttribute>()->items.at(0).amount, 1000);
    // The exact share is 59 percent; 58 is pinned here, so another way of rounding would change
    // the badge.
    EXPECT_EQ(DiscountBadgePresenter::CalculateDiscountPercent(100, 41), 58);
    EXPECT_EQ(DiscountBadgePresenter::CalculateDiscountPercent(100, 0), 100);
}

TEST_F(PackageAdapterTest, LoansAreReadInTwoLayouts) {
    const std::pair<const char*, const char*> loans[] = {{"1 00:05:00", "برای ۱ روز و ۵ دقیقه"},
                                                         {"02:00:00", "برای ۲ ساعت"},
                                                         {"00:00:00", ""},
                                                         {"2.03:00:00", ""},
                                                         {"24:00:00", ""},
                                                         {"-1 00:00:05", ""},
                                                         {"", ""}};
    // Days stand before a space, and hours stay below 24. A dot after the days, a negative day
    // count and an empty string give no text.
    for (const auto& [wire, text] : loans) {
        const auto duration = ParseLoanDuration(wire);
        // No duration and a duration without a text look the same here, so the zero case holds for
        // either.
        EXPECT_EQ(duration ? data::LoanText(*duration) : "", text) << wire;
    }
    // 3723 seconds are 1 hour, 2 minutes and 3 seconds. Days are not wrapped into a larger unit.
    EXPECT_EQ(ClockWithDays(125 * 86400 + 3723), "۱۲۵:۰۱:۰۲:۰۳");
}

TEST_F(PackageAdapterTest, TheTimerFollowsWindowStockAndTurns) {
    using enum TimerVisualState;
    // The window runs from 100 up to but not including 200. A stock of -1 does not count as sold
    // out. While turn 1 of 2 is the current one, a sold-out or ended offer counts down to the next
    // start, and holds if that start is unknown or already reached, as at 300.
    const struct {
        int now, stock, turn;
        JsonNode next;
        TimerVisualState state;
    } cases[] = {
        {99, 0, 1, "300", OfferPreview},
        {100, 5, 1, "300", DuringStartOffer},
        {150, -1, 2, nullptr, DuringStartOffer},
        {150, 0, 2, nullptr, DurationSoldOutOffer},
        {150, 0, 1, "300", OfferDurationCountDownForNextIteration},
        {150, 0, 1, nullptr, OfferDurationHoldForNextIteration},
        {200, 5, 2, nullptr, ShowUntil},
        {200, 5, 1, "300", OfferDurationCountDownForNextIteration},
        {300, 5, 1, "300", OfferDurationHoldForNextIteration},
    };
    for (const auto& [now, stock, turn, next, state] : cases) {
        const ShopPackageModel offer = OfferWith({{"start_offer_at", "100"},
                                                  {"end_offer_at", "200"},
                                                  {"total_use_limit", stock},
                                                  {"next_offer_time", next},
                                                  {"offer_turn", {{"turn", turn}, {"total_offers", 2}}}});
        EXPECT_EQ(ShopPackageTimerPresenter::DetermineTimerState(offer, DateTime::FromUnixSeconds(now)), state)
            << now << " " << stock;
    }
}

}  // namespace

}  // namespace dezaz::shop::packages
