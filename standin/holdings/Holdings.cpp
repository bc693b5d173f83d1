/*
 * Keeps what players hold, as JSON in the world's "holdings" state, by player id and then by
 * currency name. Of turns that into a list of Holding, or makes up the first holdings of a player
 * with nothing stored, and ends loans that have run out. Grant and Spend take this list, change it
 * and hand it to Store, which writes the whole of it back. Reading alone stores nothing, so a
 * player's entry first appears with a grant or a successful payment.
 */
#include "standin/holdings/Holdings.h"

#include <algorithm>
#include <limits>

#include "engine/base/Lists.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

// The order counts: each category takes the next digit of a sample player's looks, so moving one
// would change what these players wear.
constexpr const char* decorativeCategories[] = {"chair", "frame", "hand", "speaker", "grave"};

// Comparing addresses is enough, because every Currency comes from the one list behind
// AllCurrencies. The result points into the vector and is void once that grows.
Holding* FindHolding(std::vector<Holding>& holdings, const Currency& currency) {
    return FindIf(holdings, [&](const Holding& holding) { return holding.currency == &currency; });
}

// The id follows from the owner and the currency, so that what a player begins with need not be stored.
Holding NewHolding(int playerId, const Currency& currency, int amount) {
    // Currency ids stay below 1000, so two players' ids do not meet: coin, with id 1, is 7001 for
    // player 7.
    return {.id = playerId * 1000 + currency.id, .currency = &currency, .amount = amount};
}

// Marks a holding as worn or placed by a selection that carries its own id.
Holding InUse(Holding holding, int day = 0) {
    holding.selections.push_back({holding.id, day});
    return holding;
}

std::vector<Holding> FirstHoldings(int playerId) {
    const bool isSample = IsSamplePlayer(playerId);
    const auto held = [&](std::string_view name, int amount = 1) {
        return NewHolding(playerId, CurrencyNamed(name), amount);
    };
    std::vector<Holding> holdings{held("coin", isSample ? 1'000'000 : 2000), held("gem", isSample ? 50'000 : 100),
                                  held(CouponNameOf("tomato"), 2)};
    for (const char* id : {"1", "2", "3", "4", "spine_1"}) holdings.push_back(held(Format("sticker_{}", id)));

    // The digits of a sample player's id, in base 4, choose his looks: half of them are the default.
    int looks = isSample ? playerId * 37 : 0;
    for (const char* category : decorativeCategories) {
        // Takes the lowest digit and leaves the rest for the next category. Digits 0 and 1 give -1
        // and 0, the default; 2 and 3 give item 1 or 2. A sample id of 3 makes 111: digit 3 is
        // chair_2, then 27 gives frame_2, 6 gives hand_1, and 1 and 0 leave speaker and grave at
        // the default. Other players start from 0 and get defaults throughout.
        const int number = std::exchange(looks, looks / 4) % 4 - 1;
        const Holding usual = held(Format("{}_Default", category));
        // The default is held even when something else is worn, since EndLoans falls back on it.
        holdings.push_back(number > 0 ? usual : InUse(usual));
        if (number > 0) holdings.push_back(InUse(held(Format("{}_{}", category, number))));
    }
    // Every third sample player has a table item: for id 9, 9 / 3 % 6 + 1 = 4, so table_item_4,
    // selected for day 1.
    if (isSample && playerId % 3 == 0)
        holdings.push_back(InUse(held(Format("table_item_{}", playerId / 3 % 6 + 1)), 1));
    return holdings;
}

// Leaves out what is empty or zero, and also the holding's id, which NewHolding works out again on
// reading.
JsonNode StoredForm(const Holding& holding) {
    JsonNode stored{{"amount", holding.amount}};
    if (holding.expiresAt) stored.Set("expires_at", holding.expiresAt->ToIso());
    if (holding.priority != 0) stored.Set("priority", holding.priority);
    for (const auto& [id, day] : holding.selections) Child(stored, "selections").Add({{"id", id}, {"day", day}});
    return stored;
}

std::vector<Holding> ReadHoldings(int playerId, const JsonNode& stored) {
    std::vector<Holding> holdings;
    for (const auto& [name, entry] : stored.Members()) {
        const Currency* currency = FindCurrency(name);
        // A name that is no longer in the list is passed over, and the next Store drops it from
        // the saved state too.
        if (!currency) continue;
        Holding& holding = holdings.emplace_back(NewHolding(playerId, *currency, entry["amount"].AsInt()));
        holding.expiresAt = DateTime::Parse(entry["expires_at"].AsString());
        holding.priority = entry["priority"].AsInt();
        for (const JsonNode& selection : entry["selections"].Items()) {
            holding.selections.push_back({selection["id"].AsInt(), selection["day"].AsInt()});
        }
    }
    return holdings;
}

// A loan that ends at this very moment counts as ended. Decorative things in use first hand their
// selections to the default of their category, so that the player is not left without one; other
// kinds just go. The erasing has to come last, as it removes the selections with the loan.
void EndLoans(std::vector<Holding>& holdings, DateTime now) {
    const auto hasEnded = [now](const Holding& holding) { return holding.expiresAt && *holding.expiresAt <= now; };
    for (const Holding& loan : holdings) {
        if (!hasEnded(loan) || loan.currency->kind != CurrencyKind::Decorative || loan.selections.empty()) continue;
        Holding* usual = FindHolding(holdings, CurrencyNamed(loan.currency->category + "_Default"));
        if (usual) usual->selections = loan.selections;
    }
    std::erase_if(holdings, hasEnded);
}

}  // namespace

JsonNode Lot::ToWire(const World& world) const {
    const Currency& named = CurrencyNamed(currency);
    return {{"name", named.name}, {"amount", amount}, {"currency", named.ToWire(world)}};
}

// The day of a selection goes out under the name "priority", apart from the holding's own
// priority. With no selections the list is sent as an empty array.
JsonNode Holding::ToWire(const World& world) const {
    JsonNode selected = JsonNode::Array();
    for (const Selection& selection : selections) {
        selected.Add({{"selection_id", selection.id}, {"selection_config", {{"priority", selection.day}}}});
    }
    return {{"id", id},
            {"currency", currency->ToWire(world)},
            {"amount", amount},
            {"expires_at", expiresAt ? JsonNode(expiresAt->ToIso()) : JsonNode()},
            {"priority", priority},
            {"selections", std::move(selected)}};
}

// Storing comes last, so a lot that fails leaves the saved holdings as they were, including the
// lots before it.
void Holdings::Grant(int playerId, const std::vector<Lot>& lots) {
    std::vector<Holding> holdings = Of(playerId);
    for (const Lot& lot : lots) {
        const Currency& currency = CurrencyNamed(lot.currency);
        Expect(lot.amount >= 0, "{} of {} cannot be granted", lot.amount, lot.currency);
        Holding* holding = FindHolding(holdings, currency);
        if (!holding) {
            // A new countable starts at 0 and gets its amount below. Anything else is held once,
            // for which the lot's amount does not matter, and starts as a loan ending now, so that
            // the seconds below count from this moment.
            holding = &holdings.emplace_back(NewHolding(playerId, currency, currency.IsCounted() ? 0 : 1));
            if (!currency.IsCounted()) holding->expiresAt = world_.Now();
        }
        if (currency.IsCounted()) {
            // Stops at the largest int instead of overflowing: with 2'147'483'000 held, a grant of
            // 1000 adds only 647.
            holding->amount += std::min(lot.amount, std::numeric_limits<int>::max() - holding->amount);
        } else if (lot.loanSeconds == 0) {
            // A lot without loan seconds gives the thing for good, also to someone who has it on
            // loan.
            holding->expiresAt.reset();
        } else if (holding->expiresAt) {
            // A running loan grows longer: one hour left and 3600 seconds more make two hours.
            // What is held for good has no end and falls through unchanged, so a loan never
            // shortens it.
            holding->expiresAt = holding->expiresAt->AddSeconds(lot.loanSeconds);
        }
    }
    Store(playerId, holdings);
}

// Pays all lots or none: a false return comes before Store, so earlier deductions are forgotten.
// Lots of the same currency add up: 60 and 60 out of 100 fail at the second.
bool Holdings::Spend(int playerId, const std::vector<Lot>& lots) {
    std::vector<Holding> holdings = Of(playerId);
    for (const Lot& lot : lots) {
        if (lot.amount == 0) continue;
        Holding* holding = FindHolding(holdings, CurrencyNamed(lot.currency));
        if (!holding || lot.amount < 0 || holding->amount < lot.amount) return false;
        holding->amount -= lot.amount;
    }
    // Countables and coupons stay with an amount of 0, so an empty purse still shows in the
    // wallet; other things vanish when used up.
    std::erase_if(holdings,
                  [](const Holding& holding) { return holding.amount == 0 && !holding.currency->IsCounted(); });
    Store(playerId, holdings);
    return true;
}

// An unknown currency gives 0 here, where Grant and Spend would fail.
int Holdings::Amount(int playerId, std::string_view currency) {
    std::vector<Holding> holdings = Of(playerId);
    const Currency* named = FindCurrency(currency);
    const Holding* holding = named ? FindHolding(holdings, *named) : nullptr;
    return holding ? holding->amount : 0;
}

// Ended loans are missing from the result but remain in the saved state until the next Store.
std::vector<Holding> Holdings::Of(int playerId) {
    const JsonNode* stored = world_.State("holdings").Find(ToText(playerId));
    std::vector<Holding> holdings = stored ? ReadHoldings(playerId, *stored) : FirstHoldings(playerId);
    EndLoans(holdings, world_.Now());
    return holdings;
}

// Replaces the player's whole entry, so the list must be complete: what is missing from it is
// lost.
void Holdings::Store(int playerId, const std::vector<Holding>& holdings) {
    JsonNode stored = JsonNode::Object();
    for (const Holding& holding : holdings) stored.Set(holding.currency->name, StoredForm(holding));
    world_.State("holdings").Set(ToText(playerId), std::move(stored));
}

// Decorative and table items are not listed here, and "frame" and "nameplate" are always empty
// arrays.
JsonNode Holdings::Wallet(int playerId) {
    const std::vector<Holding> holdings = Of(playerId);
    const auto listOf = [&](CurrencyKind kind) {
        JsonNode list = JsonNode::Array();
        for (const Holding& holding : holdings) {
            if (holding.currency->kind == kind) list.Add(holding.ToWire(world_));
        }
        return list;
    };
    return {{"wallet", listOf(CurrencyKind::Countable)},
            {"asset",
             {{"avatar", listOf(CurrencyKind::Avatar)},
              {"sticker", listOf(CurrencyKind::Sticker)},
              {"frame", JsonNode::Array()},
              {"nameplate", JsonNode::Array()},
              {"token", listOf(CurrencyKind::Coupon)}}}};
}

}  // namespace dezaz::standin
