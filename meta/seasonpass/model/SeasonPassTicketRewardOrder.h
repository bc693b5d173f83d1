#pragma once

#include "meta/seasonpass/model/SeasonPassReward.h"
#include "meta/seasonpass/model/SeasonPassSubscriptionTier.h"

namespace dezaz::meta::season {

// One entry on a ticket's card: a reward, or a caption in its place.
struct SeasonPassTicketReward {
    SeasonPassReward reward;
    Plan plan = Plan::Free;
    int step = 0;
    std::string typeKey;
    std::string label;
};

enum class SeasonPassTicketOrderField { Tier, ItemType, Level };

struct SeasonPassTicketOrderKey {
    SeasonPassTicketOrderField field = SeasonPassTicketOrderField::Tier;
    bool isDescending = false;
};

// Which plans' rewards a card lists, and in which order. The tokens are trimmed and in lower case.
struct SeasonPassTicketRewardOrder {
    bool Includes(Plan rewardPlan, Plan cardPlan) const;
    // Entries that no key tells apart keep their order.
    void Sort(std::vector<SeasonPassTicketReward>& rewards, Plan cardPlan) const;

    std::vector<SeasonPassTicketOrderKey> sortKeys{{SeasonPassTicketOrderField::Tier},
                                                   {SeasonPassTicketOrderField::ItemType},
                                                   {SeasonPassTicketOrderField::Level}};
    std::vector<std::string> tierOrder{"own", "included"};
    std::vector<std::string> itemTypeOrder;
    bool expandChests = true;
};

}  // namespace dezaz::meta::season
