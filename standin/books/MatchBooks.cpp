/*
 * Records each match from its opening to its end and moves the coins, cups, stars and XP that
 * belong to it. Open takes the fees and notes them in the seats, then either Settle pays out or
 * Cancel refunds. Both pass through Close, which succeeds once per match, so a repeated call moves
 * nothing. All is kept in the "matches" state, which every MatchBooks of the same world shares.
 */
#include "standin/books/MatchBooks.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/StandIns.h"
#include "standin/books/Acts.h"
#include "standin/books/MatchTypes.h"
#include "standin/books/Seasons.h"

namespace dezaz::standin {
namespace {

constexpr size_t keptMatches = 300;

void AddToCounter(JsonNode& player, std::string_view counter, int amount) {
    player.Set(counter, player[counter].AsInt() + amount);
}

// The profile counts wins and losses by side.
void CountResult(JsonNode& player, const MatchBooks::Outcome& outcome) {
    // In the order of Side, whose value is the index, so Independent counts as "magician".
    // GameMaster has no entry and must return before the lookup.
    constexpr const char* sides[] = {"city", "dezaz", "magician"};
    if (outcome.side == MatchBooks::Side::GameMaster) return;
    AddToCounter(player, Format("{}_{}", sides[static_cast<int>(outcome.side)], outcome.hasWon ? "wins" : "loses"), 1);
}

// Matches still open at a start were cut off by the last stop, so their fees go back. The lock
// lasts until the statement ends.
const CompanionService booksCompanion("books", [](Backend& backend) -> std::shared_ptr<void> {
    MatchBooks(*backend.Lock()).CancelAllOpen();
    return nullptr;
});

// The limit applies to the sum, not to each act: "win" and "vote_citizen" give 27, and
// "disconnected" alone gives 0.
int XpOfActs(const JsonNode& codes) {
    int xp = 0;
    for (const JsonNode& code : codes.Items()) {
        if (const Act* act = FindAct(code.AsString())) xp += act->xp;
    }
    return std::max(xp, 0);
}

}  // namespace

MatchBooks::MatchBooks(World& world) : world_(world), matches_(world.State("matches")) {}

void MatchBooks::Open(const std::string& matchId, int typeId, const std::vector<Seat>& seats) {
    const MatchTerms* terms = FindMatchType(typeId);
    // A second Open for the same match must stop here, or the fees would be taken twice.
    if (!terms || matches_.Contains(matchId)) return;
    JsonNode booked = JsonNode::Object();
    for (const Seat& seat : seats) {
        const bool owes = !seat.hasPaid && !IsSamplePlayer(seat.playerId);
        const int price = seat.fee.value_or(terms->EntryFee(seat.isGameMaster));
        // He had the coins when he joined; who has spent them since pays what is left.
        const int fee = owes ? std::min(price, world_.holdings.Amount(seat.playerId, "coin")) : 0;
        // Only what was really spent is noted, because Cancel refunds this number. With a price of
        // 100 and 60 coins left, the fee is 60. A seat that had paid elsewhere is noted with 0.
        const bool hasPaid = fee > 0 && world_.holdings.Spend(seat.playerId, {{"coin", fee}});
        booked.Set(ToText(seat.playerId), {{"fee", hasPaid ? fee : 0}, {"acts", JsonNode::Array()}});
    }
    // Makes room by dropping the first entry. The key is copied because the original goes away
    // with the entry.
    if (matches_.Size() >= keptMatches) matches_.Remove(std::string(matches_.Members().front().key));
    matches_.Set(matchId,
                 {{"type", typeId}, {"status", "open"}, {"start_time", world_.Now().ToIso()}, {"seats", booked}});
    // A second loop, since Note does nothing until the match is stored as open.
    for (const Seat& seat : seats) {
        if (seat.isGameMaster) Note(matchId, "god", seat.playerId);
    }
}

void MatchBooks::Note(const std::string& matchId, std::string_view key, JsonNode value) {
    if (IsOpen(matchId)) matches_.Find(matchId)->Set(key, std::move(value));
}

// Changes the status before any coins move. Whoever gets true is the only one to pay out or
// refund.
bool MatchBooks::Close(const std::string& matchId, const char* status) {
    if (!IsOpen(matchId)) return false;
    JsonNode& match = *matches_.Find(matchId);
    match.Set("status", status);
    match.Set("end_time", world_.Now().ToUnixSeconds());
    return true;
}

void MatchBooks::Cancel(const std::string& matchId) {
    if (!Close(matchId, "cancelled")) return;
    for (const auto& [id, seat] : Find(matchId)["seats"].Members()) {
        if (const int fee = seat["fee"].AsInt(); fee > 0) world_.holdings.Grant(*ParseInt(id), {{"coin", fee}});
    }
}

void MatchBooks::CancelAllOpen() {
    // Cancel changes matches but neither adds nor removes any, so the loop may go on. Those
    // already closed are passed over.
    for (const auto& [id, match] : matches_.Members()) Cancel(id);
}

std::map<int, MatchBooks::Payout> MatchBooks::Settle(const std::string& matchId, const std::vector<Outcome>& outcomes) {
    if (!Close(matchId, "settled")) return {};
    const MatchTerms& terms = *FindMatchType(Find(matchId)["type"].AsInt());
    // A winner gets his entry cost back on top of the prize, except in a friendly match. With a
    // cost of 100 and a prize of 50 he receives 150, or 50 in a friendly one.
    const int stake = terms.id == friendlyMatchTypeId ? 0 : terms.entryCost;
    std::map<int, Payout> payouts;
    for (Outcome outcome : outcomes) {
        JsonNode* seat = SeatOf(matchId, outcome.playerId);
        // Outcomes for strangers to the match and second outcomes for one player are ignored, so
        // nobody is paid twice.
        if (!seat || payouts.contains(outcome.playerId)) continue;
        const bool wasRemoved = (*seat)["exit"].AsString() == "removed";
        const bool isGameMaster = outcome.side == Side::GameMaster;
        // Removal outweighs everything, even for a game master, who otherwise counts as a winner
        // whatever the outcome says.
        outcome.hasWon = !wasRemoved && (outcome.hasWon || isGameMaster);
        seat->Set("role", outcome.role);
        seat->Set("won", outcome.hasWon);
        const Payout payout = payouts[outcome.playerId] =
            wasRemoved       ? Payout()
            : outcome.hasWon ? Payout{stake + terms.winnerCoins, isGameMaster ? 0 : terms.winnerCups, terms.winnerStars}
                             : Payout{terms.loserCoins, terms.loserCups};
        // A sample player's result is recorded and returned, but nothing is credited to him.
        if (IsSamplePlayer(outcome.playerId)) continue;
        if (payout.coins > 0) world_.holdings.Grant(outcome.playerId, {{"coin", payout.coins}});
        AddToCounter(world_.players.Get(outcome.playerId), "cup", payout.cups);
        if (payout.stars > 0) world_.holdings.Grant(outcome.playerId, {{"star", payout.stars}});
        seat->Set("cups", payout.cups);
        seat->Set("stars", payout.stars);
        CountResult(world_.players.Get(outcome.playerId), outcome);
        const int points = wasRemoved ? 0 : outcome.hasWon ? terms.winnerSeasonPoints : terms.loserSeasonPoints;
        // Goes into the map directly, as payout above is a copy.
        payouts[outcome.playerId].seasonPoints = AddSeasonScore(world_, outcome.playerId, points);
    }
    return payouts;
}

void MatchBooks::Release(const std::string& matchId, int playerId, Exit exit) {
    JsonNode* seat = SeatOf(matchId, playerId);
    // "removed" is final: leaving afterwards does not soften it, while one who left can still
    // become removed.
    if (seat && (*seat)["exit"].AsString() != "removed") seat->Set("exit", exit == Exit::Removed ? "removed" : "left");
}

void MatchBooks::SetConnected(const std::string& matchId, int playerId, bool isConnected) {
    if (JsonNode* seat = SeatOf(matchId, playerId)) seat->Set("connected", isConnected);
}

int MatchBooks::AddActs(const std::string& matchId, int playerId, const std::vector<std::string>& codes) {
    JsonNode* seat = SeatOf(matchId, playerId);
    if (!seat) return 0;
    JsonNode& acts = *seat->Find("acts");
    // The gain is the difference between two limited totals, and may be negative. After
    // "disconnected" the total is 0, not -20; adding "win" makes it 10, so the gain is 10 and not
    // 30. A seat is enough here: the match need not be open.
    const int before = XpOfActs(acts);
    for (const std::string& code : codes) {
        if (FindAct(code)) acts.Add(code);
    }
    const int gain = XpOfActs(acts) - before;
    if (!IsSamplePlayer(playerId)) AddToCounter(world_.players.Get(playerId), "maturity", gain);
    return gain;
}

void MatchBooks::AddPostedActs(const std::string& matchId, const JsonNode& post) {
    for (const JsonNode& entry : post["player_acts"].Items()) {
        std::vector<std::string> codes;
        for (const JsonNode& code : entry["acts"].Items()) codes.push_back(code.AsString());
        // Entries with an unknown uuid are skipped, and AddActs ignores players without a seat.
        if (const JsonNode* player = world_.players.FindBy("uuid", entry["player"].AsString()))
            AddActs(matchId, (*player)["id"].AsInt(), codes);
    }
}

std::vector<std::string> MatchBooks::OpenIds() const {
    std::vector<std::string> ids;
    for (const auto& [id, match] : matches_.Members()) {
        if (match["status"].AsString() == "open") ids.push_back(id);
    }
    return ids;
}

bool MatchBooks::IsOpen(const std::string& matchId) const {
    return Find(matchId)["status"].AsString() == "open";
}

bool MatchBooks::HasSeat(const std::string& matchId, int playerId) const {
    return Find(matchId)["seats"].Contains(ToText(playerId));
}

bool MatchBooks::MayReturn(const std::string& matchId, int playerId) const {
    // Any exit, left or removed, bars the way back.
    return IsOpen(matchId) && HasSeat(matchId, playerId) && !Find(matchId)["seats"][ToText(playerId)].Contains("exit");
}

bool MatchBooks::IsPlaying(int playerId) const {
    // Neither settling nor leaving clears "connected", so the flag counts only together with
    // MayReturn.
    return std::ranges::any_of(matches_.Members(), [&](const JsonNode::Member& match) {
        return match.value["seats"][ToText(playerId)]["connected"].AsBool() && MayReturn(match.key, playerId);
    });
}

std::vector<std::string> MatchBooks::HistoryOf(int playerId) const {
    std::vector<std::string> ids;
    for (const auto& [id, match] : matches_.Members()) {
        // Only Settle sets "won", so open and cancelled matches stay out. Inserting at the front
        // turns the order of the records round.
        if (match["seats"][ToText(playerId)].Contains("won")) ids.insert(ids.begin(), id);
    }
    return ids;
}

// HasSeat comes first, so that none of the chained lookups meets a null.
JsonNode* MatchBooks::SeatOf(const std::string& matchId, int playerId) {
    return HasSeat(matchId, playerId) ? matches_.Find(matchId)->Find("seats")->Find(ToText(playerId)) : nullptr;
}

}  // namespace dezaz::standin
