/*
 * Keeps one match's money and results in the backend's world, and builds the profile that a player
 * shows at the table. Open books the seats, Charge moves coins for bids and remembers what each
 * account has spent, and then Settle pays out or Cancel gives the bids back. Both finish through
 * End, which tells whoever placed the order while the world is still locked. The game speaks of
 * seats and the backend of accounts, so accounts_ translates between them throughout.
 */
#include "standin/game/BackendBooks.h"

#include <algorithm>

#include "standin/backend/Backend.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::standin::game {
namespace {

// The history knows a role by the classic engine's number.
int ClassicNumberOf(RoleType role) {
    using enum RoleType;
    // A role that is not listed makes at() throw, so a new role needs its number here before a
    // match with it can be settled.
    static const std::map<RoleType, int> numbers{{Dravok, 3},       {Citizen, 4}, {Doctor, 5},      {Trickster, 6},
                                                 {Professional, 8}, {Priest, 15}, {Negotiator, 19}, {NormalDezaz, 20},
                                                 {Martyr, 21},      {Wizard, 22}, {GameMaster, 23}};
    return numbers.at(role);
}

MatchBooks::Side BookedSideOf(RoleType role) {
    using enum MatchBooks::Side;
    // The first test that holds decides: the game master comes before the sides, and whoever
    // belongs to neither Dezaz nor city counts as independent.
    return role == RoleType::GameMaster ? GameMaster : IsDezaz(role) ? Dezaz : IsOfTheCity(role) ? City : Independent;
}

InventoryItem ItemOf(const World& world, const Holding& holding) {
    const JsonNode wire = holding.currency->ToWire(world);
    CurrencyData currency{.Name = wire["name"].AsString(),
                          .ImageUrl = wire["image_url"].AsString(),
                          .Type = wire["type"].AsInt(),
                          .SecondaryTypeId = wire["secondary_type_id"].AsString()};
    for (const auto& [direction, picture] : wire["config"].Members()) currency.Config[direction] = picture.AsString();
    return {.Id = holding.id, .Item = ItemData{holding.currency->id, currency}};
}

}  // namespace

Profile ProfileOf(World& world, int playerId) {
    const JsonNode account = world.players.PublicProfile(playerId);
    Profile profile{.name = account["profile_name"].AsString(),
                    .avatarId = account["avatar"]["current"].AsString(),
                    .sId = playerId,
                    .serverUuid = account["uuid"].AsString()};
    // The theme stays empty unless the account shows it.
    if (account["visible_name_theme"].AsBool()) profile.profileTheme = account["profile_theme"].AsString();
    if (const JsonNode& clan = account["clan"]; clan.IsObject()) {
        profile.clan = Clan{.Tag = clan["tag"].AsString(), .Role = clan["role"].AsString(), .Id = clan["id"].AsInt()};
    }

    // A table item takes its turn by the day.
    std::multimap<int, InventoryItem> chosen;
    // The map sorts by day and keeps the order of arrival within a day, so selections for days 3,
    // 1 and 3 come out as 1, 3, 3. An item chosen for several days is listed once for each.
    for (const Holding& holding : world.holdings.Of(playerId)) {
        for (const Holding::Selection& selection : holding.selections)
            chosen.emplace(selection.day, ItemOf(world, holding));
    }
    for (const auto& [day, item] : chosen) profile.inventoryItems.push_back(item);
    return profile;
}

void BackendBooks::Open() {
    std::vector<MatchBooks::Seat> seats;
    for (const auto& [seat, id] : accounts_) {
        // Here gameMasterId is a seat, whereas order_.gameMasterId is an account. An order from a
        // room counts as paid, since the room has taken the fees already.
        seats.push_back({.playerId = id, .isGameMaster = seat == gameMasterId, .hasPaid = !order_.roomId.empty()});
    }
    // The lock is a temporary that lives to the end of the statement, and so covers the whole of
    // Open.
    MatchBooks(*backend_.Lock()).Open(order_.matchId, order_.typeId, seats);
}

int BackendBooks::Coins(int seat) {
    const int id = accounts_.at(seat);
    // Sample players have no coins in the backend to ask for; the base class makes theirs up by
    // seat.
    return IsSamplePlayer(id) ? Books::Coins(seat) : backend_.Lock()->holdings.Amount(id, "coin");
}

void BackendBooks::Charge(int seat, int coins) {
    const int id = accounts_.at(seat);
    if (IsSamplePlayer(id)) return;
    const auto world = backend_.Lock();
    int& spent = spentOnBids_[id];
    if (coins < 0) {
        // A negative charge gives coins back, but no more than this match has taken: with 300
        // spent, a charge of -500 returns 300 and leaves 0.
        const int refund = std::min(-coins, spent);
        world->holdings.Grant(id, {{"coin", refund}});
        spent -= refund;
    } else if (world->holdings.Spend(id, {{"coin", coins}})) {
        // Counted only after the spend has succeeded, so that a later refund returns just what was
        // really taken.
        spent += coins;
    }
}

std::map<int, MatchRewards> BackendBooks::Settle(const std::vector<SeatResult>& results) {
    const auto world = backend_.Lock();
    MatchBooks books(*world);
    std::map<int, MatchRewards> rewards;
    std::vector<MatchBooks::Outcome> outcomes;
    for (const SeatResult& result : results) {
        const int id = accounts_.at(result.seat);
        if (result.wasRemoved) books.Release(order_.matchId, id, MatchBooks::Exit::Removed);
        // This also creates the seat's entry in the rewards, which the loop after the settlement
        // fills in.
        rewards[result.seat].addedMaturity = books.AddActs(order_.matchId, id, result.acts);
        outcomes.push_back({id, ClassicNumberOf(result.role), BookedSideOf(result.role), result.hasWon});
        // A score of 0 means that this seat adds no rating. The others are kept as sum and count,
        // from which an average can be had: scores of 4 and 5 add 9 and 2.
        if (result.score == 0) continue;
        JsonNode& rating = StateOfPlayer(*world, "game_master_ratings", order_.gameMasterId);
        rating.Set("sum", rating["sum"].AsInt() + result.score);
        rating.Set("count", rating["count"].AsInt() + 1);
    }
    // Settled in one call after the loop, when the outcomes of all seats are together.
    std::map<int, MatchBooks::Payout> payouts = books.Settle(order_.matchId, outcomes);
    for (auto& [seat, reward] : rewards) {
        // Payouts go by account and rewards by seat. An account without a payout gets a default
        // one here.
        const MatchBooks::Payout& payout = payouts[accounts_.at(seat)];
        reward.coin = payout.coins;
        reward.cups = payout.cups;
        reward.star = payout.stars;
        reward.seasonPassToken = payout.seasonPoints;
        reward.coEfficient = 1;
    }
    End(*world, true);
    return rewards;
}

void BackendBooks::Cancel() {
    // Once the match has ended, by Settle or an earlier Cancel, the bids must not be paid back
    // again.
    if (hasEnded_) return;
    const auto world = backend_.Lock();
    MatchBooks(*world).Cancel(order_.matchId);
    // Refunds made by Charge are already subtracted from these sums, so nobody gets a bid back
    // twice.
    for (const auto& [id, coins] : spentOnBids_) world->holdings.Grant(id, {{"coin", coins}});
    End(*world, false);
}

void BackendBooks::End(World& world, bool wasPlayed) {
    // Set before the callback runs, so that a Cancel from inside it returns at once.
    hasEnded_ = true;
    if (order_.onEnd) order_.onEnd(world, wasPlayed);
}

}  // namespace dezaz::standin::game
