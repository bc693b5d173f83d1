/*
 * Keeps the referral state of the test backend and pays both sides. The invited player gets coins
 * as soon as the code is accepted. The inviter is paid later through RewardInviter, which leaves a
 * package for an invited player who has a match in the books. A slot's position in the table ties
 * the invitation to its reward.
 */
#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::standin {

namespace {

constexpr char referralTitle[] = "جایزه دعوت";

const std::vector<Lot> referralSlots[] = {
    {{"coin", 300}},
    {{"coin", 400}},
    {{"coin", 300}, {"gem", 10}},
    {{"sticker_7"}},
    {{"coin", 600}, {"gem", 15}},
    {{"avatar_15"}},
    {{"coin", 1000}},
    {{"gem", 40}},
    {{"sticker_spine_4"}, {"coin", 500}},
    {{"avatar_20"}, {"gem", 100}},
};

// {"inviter": ID, "invited": [ID], "rewarded": {ID: true}}
JsonNode& ReferralsOf(World& world, int playerId) {
    return StateOfPlayer(world, "referrals", playerId);
}

Reply ListReferralSlots(World& world, const Request& request) {
    const JsonNode invited = ReferralsOf(world, request.playerId)["invited"];
    JsonNode slots;
    for (const std::vector<Lot>& lots : referralSlots) {
        // The number of slots built so far is also the index of the next one, so package ids run
        // from 900 to 909. Past the end of the invited list the slot gets an empty string, which
        // the game reads as open.
        const JsonNode& id = invited[slots.Size()];
        slots.Add({{"reward", PackageToWire(world, 900 + static_cast<int>(slots.Size()), referralTitle, lots)},
                   {"invited", id.IsNull() ? JsonNode("") : world.players.PublicProfile(id.AsInt())}});
    }
    return slots;
}

Reply UseReferral(World& world, const Request& request) {
    const int inviter =
        Found(world.players.FindBy("velkor_id", request.body["referral_code"].AsString()))["id"].AsInt();
    Require(inviter != request.playerId, 400, "own_referral_code");
    Require(!ReferralsOf(world, request.playerId).Contains("inviter"), 400, "already_referred");
    // This entry is what blocks a second referral, so it is written after the checks and before
    // the coins are granted.
    ReferralsOf(world, request.playerId).Set("inviter", inviter);
    Child(ReferralsOf(world, inviter), "invited", JsonNode::Array()).Add(request.playerId);
    const std::vector<Lot> welcome{{"coin", 200}};
    world.holdings.Grant(request.playerId, welcome);
    return JsonNode{{"package", {{"package", PackageToWire(world, 899, referralTitle, welcome)}}}};
}

const Routes referralRoutes{
    {"GET /api/player/referral/rewards/", Access::Player, ListReferralSlots},
    {"POST /api/player/referral/use/", Access::Player, UseReferral},
};

}  // namespace

void RewardInviter(World& world, int playerId) {
    const JsonNode invited = ReferralsOf(world, playerId)["invited"];
    for (std::size_t slot = 0; slot < std::min(invited.Size(), std::size(referralSlots)); ++slot) {
        const int id = invited[slot].AsInt();
        JsonNode& rewarded = Child(ReferralsOf(world, playerId), "rewarded");
        // The reward follows the place in the list and not the order of first matches. If the
        // second invited player is the first to play, the inviter gets the 400 coins of slot 1
        // now, and the 300 of slot 0 once the other has played. Marking the id keeps a repeated
        // call from paying again.
        if (rewarded.Contains(ToText(id)) || MatchBooks(world).HistoryOf(id).empty()) continue;
        rewarded.Set(ToText(id), true);
        LeavePackage(world, playerId, referralTitle, referralSlots[slot]);
    }
}

}  // namespace dezaz::standin
