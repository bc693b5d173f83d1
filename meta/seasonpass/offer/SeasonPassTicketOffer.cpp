/*
 * Turns a season's tiers and prices into the texts and reward lists that the ticket popups show.
 * CreateTicketOffers makes an offer for a plan through CreateOffer, which runs BuildRewards twice:
 * for step 0 and for the later steps. RewardsAfterSubscription uses the same BuildRewards for the
 * popup of a single plan. The season is only read, and the results are new values.
 */
#include "meta/seasonpass/offer/SeasonPassTicketOffer.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"

namespace dezaz::meta::season {
namespace {

enum class Steps { First, Later };

// A currency joins the first entry of its name and plan.
void AddToCard(std::vector<SeasonPassTicketReward>& entries, const SeasonPassReward& reward, const Tier& tier) {
    const auto isItsSum = [&](const SeasonPassTicketReward& entry) {
        return entry.plan == tier.plan && entry.reward.SingleCurrency() && entry.reward.ItemName() == reward.ItemName();
    };
    // Golden names are kept out of the summing and get an entry each. Otherwise 100 at step 3 and
    // 50 at step 7 of one currency and plan become one entry of 150, which keeps step 3 for the
    // sorting.
    const CurrencyReward* currency = reward.IsGoldenName() ? nullptr : reward.SingleCurrency();
    if (SeasonPassTicketReward* sum = currency ? FindIf(entries, isItsSum) : nullptr) {
        std::get<CurrencyReward>(sum->reward.items.front()).IncreaseAmount(currency->GetAmount());
    } else {
        entries.push_back({.reward = reward, .plan = tier.plan, .step = tier.step, .typeKey = reward.TypeKey()});
    }
}

std::vector<SeasonPassTicketReward> BuildRewards(const SeasonPassModel& model, Plan cardPlan,
                                                 const SeasonPassTicketRewardOrder& order, Steps steps) {
    std::vector<SeasonPassTicketReward> entries;
    for (const Tier& tier : model.tiers) {
        // The two sides must agree: step 0 passes only for Steps::First, and the other steps only
        // for Steps::Later.
        const bool isWanted = (tier.step == 0) == (steps == Steps::First) && order.Includes(tier.plan, cardPlan);
        if (!isWanted || tier.reward.IsPlaceholder()) continue;
        if (order.expandChests) {
            for (const Reward& item : tier.reward.items) AddToCard(entries, SeasonPassReward::Single(item), tier);
        } else {
            AddToCard(entries, tier.reward, tier);
        }
    }
    // Sorted after the summing, so that a currency has one place in the list.
    order.Sort(entries, cardPlan);
    return entries;
}

std::string ResolveDiscountText(const SeasonPassTicket& ticket) {
    // A badge name wins over the percentage. With neither badge nor sale the returned name is
    // empty, which hides the badge on the card.
    if (!ticket.badgeName.empty() || !ticket.planPrice.IsOnSale()) return ticket.badgeName;
    return PersianNumber(ticket.planPrice.DiscountPercentage()) + "%";
}

std::string ResolveIncludedPlanText(const Season& season, Plan plan) {
    const SeasonPassTicket* included = plan == Plan::Premium ? season.prices.ResolveTicket(Plan::Paid) : nullptr;
    if (!included || included->name.empty()) return {};
    const std::string& format = season.ui.ticketOfferPage.includedPlanFormat;
    return ReplaceAll(format.empty() ? "شامل {0}" : format, "{0}", included->name);
}

SeasonPassTicketOffer CreateOffer(const Season& season, Plan plan, const SeasonPassTicket* ticket) {
    const SeasonPassTicketOfferPageDto& page = season.ui.ticketOfferPage;
    SeasonPassTicketOffer offer{
        .plan = plan,
        .isOwned = season.model.Owns(plan),
        .includedPlanText = ResolveIncludedPlanText(season, plan),
        .infoText = page.infoTexts.contains(plan) ? page.infoTexts.at(plan) : "",
        .initialRewards = BuildRewards(season.model, plan, page.initialRewardsOrder, Steps::First),
        .rewards = BuildRewards(season.model, plan, page.rewardsOrder, Steps::Later)};
    // An owned plan may have no ticket. Its rewards are still listed, while name, price and
    // discount stay empty.
    if (!ticket) return offer;
    offer.name = ticket->name;
    offer.priceText = ticket->planPrice.PayableText();
    offer.originalPriceText = ticket->planPrice.OriginalText();
    offer.discountText = ResolveDiscountText(*ticket);
    return offer;
}

}  // namespace

std::vector<SeasonPassTicketOffer> CreateTicketOffers(const Season& season) {
    std::vector<SeasonPassTicketOffer> offers;
    for (const Plan plan : SeasonPassSubscriptionCatalog::PurchasableTiers) {
        const SeasonPassTicket* ticket = season.prices.ResolveTicket(plan, season.model.ownedPlan);
        if (ticket || season.model.Owns(plan)) {
            offers.push_back(CreateOffer(season, plan, ticket));
        } else {
            Log::Warning("[seasonPass]: no ShopPackage found for subscription type: {}",
                         SeasonPassSubscriptionCatalog::SubscriptionName(plan));
        }
    }
    return offers;
}

std::vector<SeasonPassReward> RewardsAfterSubscription(const SeasonPassModel& model, Plan plan) {
    std::vector<SeasonPassReward> rewards;
    // Only tierOrder is given, so chests are expanded and the default sort keys apply.
    for (const auto& entry : BuildRewards(model, plan, {.tierOrder = {"own"}}, Steps::Later))
        rewards.push_back(entry.reward);
    // The key is false for a currency and true for the rest, and false sorts first. Being stable,
    // the sort keeps BuildRewards' order within both groups.
    StableSort(rewards, std::less<>(), [](const SeasonPassReward& reward) { return !reward.SingleCurrency(); });
    return rewards;
}

}  // namespace dezaz::meta::season
