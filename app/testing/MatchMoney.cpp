/*
 * Adds up a player's coins over the stored matches, leaving out those without a seat of his and
 * the cancelled ones.
 */
#include "app/testing/MatchMoney.h"

#include "engine/base/Strings.h"
#include "standin/backend/World.h"
#include "standin/books/MatchTypes.h"

namespace dezaz {

int CoinsFromMatches(standin::World& world, int playerId) {
    int coins = 0;
    for (const auto& [id, match] : world.State("matches").Members()) {
        const JsonNode& seat = match["seats"][ToText(playerId)];
        if (seat.IsNull() || match["status"] == "cancelled") continue;
        const standin::MatchTerms& terms = *standin::FindMatchType(match["type"].AsInt());
        // The fee goes off at once, even for an unsettled match. With a fee and entry cost of 100
        // and 80 winner's coins, a win gives -100 + 100 + 80 = 80.
        coins -= terms.EntryFee(false);
        if (match["status"] == "settled")
            coins += seat["won"].AsBool() ? terms.entryCost + terms.winnerCoins : terms.loserCoins;
    }
    return coins;
}

}  // namespace dezaz
