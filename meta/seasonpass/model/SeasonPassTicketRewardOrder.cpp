/*
 * Picks and sorts the rewards on a ticket's card by lists of text tokens. Each token list gives a
 * reward the place of its first matching token as a rank, and Sort compares these ranks key by
 * key.
 */
#include "meta/seasonpass/model/SeasonPassTicketRewardOrder.h"

#include <algorithm>

#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"

namespace dezaz::meta::season {
namespace {

bool MatchesTier(const std::string& token, Plan rewardPlan, Plan cardPlan) {
    if (token == "all" || token == "any") return true;
    if (token == "self" || token == "own" || token == "current") return rewardPlan == cardPlan;
    // On a Premium card this matches Paid rewards, but not Free ones.
    if (token == "lower" || token == "included") return rewardPlan != Plan::Free && rewardPlan < cardPlan;
    return EqualsIgnoringCase(token, EnumName(rewardPlan)) || ParseInt(token) == static_cast<int>(rewardPlan);
}

bool MatchesItemType(const std::string& token, const SeasonPassTicketReward& entry) {
    // Item names are in lower case and compared exactly, so such a token must be in lower case
    // too.
    return !token.empty() &&
           (token == "any" || EqualsIgnoringCase(token, entry.typeKey) || token == entry.reward.ItemName());
}

// The place of the first token that matches; behind all of them when none does.
template <class Test>
int RankAmong(const std::vector<std::string>& tokens, Test matches) {
    // With the tokens "chest" and "currency", a chest ranks 0, a currency 1 and a frame 2.
    return static_cast<int>(std::ranges::find_if(tokens, matches) - tokens.begin());
}

}  // namespace

bool SeasonPassTicketRewardOrder::Includes(Plan rewardPlan, Plan cardPlan) const {
    // An empty tier order includes nothing.
    return std::ranges::any_of(tierOrder, [&](const auto& token) { return MatchesTier(token, rewardPlan, cardPlan); });
}

void SeasonPassTicketRewardOrder::Sort(std::vector<SeasonPassTicketReward>& rewards, Plan cardPlan) const {
    const auto rank = [&](SeasonPassTicketOrderField field, const SeasonPassTicketReward& entry) {
        if (field == SeasonPassTicketOrderField::Level) return entry.step;
        if (field == SeasonPassTicketOrderField::Tier)
            return RankAmong(tierOrder, [&](const auto& token) { return MatchesTier(token, entry.plan, cardPlan); });
        return RankAmong(itemTypeOrder, [&](const auto& token) { return MatchesItemType(token, entry); });
    };
    // Ranks are compared from the first key on, and full ties keep their order. With Tier, then
    // Level descending, steps 7 and 3 of one tier give {0, -7} and {0, -3}, so step 7 comes first.
    StableSort(rewards, std::less<>(), [&](const SeasonPassTicketReward& entry) {
        std::vector<std::int64_t> ranks;
        for (const auto& [field, isDescending] : sortKeys)
            ranks.push_back(rank(field, entry) * (isDescending ? -1LL : 1));
        return ranks;
    });
}

}  // namespace dezaz::meta::season
