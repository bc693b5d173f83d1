#pragma once

#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

// What one card says. A text that does not apply is empty.
struct SeasonPassTicketOffer {
    Plan plan = Plan::Paid;
    bool isOwned = false;
    std::string name;
    std::string priceText;
    std::string originalPriceText;
    std::string discountText;
    std::string includedPlanText;
    std::string infoText;
    // Those of step 0, which come with the ticket.
    std::vector<SeasonPassTicketReward> initialRewards;
    std::vector<SeasonPassTicketReward> rewards;
};

// One for each plan that is for sale or owned.
std::vector<SeasonPassTicketOffer> CreateTicketOffers(const Season& season);
// Of that plan alone and beyond step 0, with the chests opened: the summed currencies, then the assets.
std::vector<SeasonPassReward> RewardsAfterSubscription(const SeasonPassModel& model, Plan plan);

}  // namespace dezaz::meta::season
