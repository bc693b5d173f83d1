/*
 * Answers the match history route from the match books. The handler walks the requesting player's
 * history and turns each booked match into the nested result that the client's history reader
 * expects: the players with their outcome, and beside them the facts of the match.
 */
#include "engine/base/Strings.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

JsonNode MatchResultOf(World& world, const JsonNode& match) {
    JsonNode players = JsonNode::Array();
    // Seats are keyed by player id in text form; each key must parse, because the number is used
    // unchecked.
    for (const auto& [id, seat] : match["seats"].Members()) {
        const JsonNode& player = world.players.Get(*ParseInt(id));
        players.Add({{"uuid", player["uuid"]},
                     {"profile_name", player["profile_name"]},
                     {"avatar", player["avatar"]},
                     {"won", seat["won"].AsBool()},
                     {"role", seat["role"]}});
    }
    // The stored type must be one that FindMatchType knows, since its result is dereferenced at
    // once.
    const JsonNode facts{{"start_time", match["start_time"]},
                         {"end_time", match["end_time"]},
                         {"match_type", FindMatchType(match["type"].AsInt())->ToWire(world)}};
    return {{"result", {{"players", players}, {"match", facts}}}};
}

Reply GetMatchHistory(World& world, const Request& request) {
    const MatchBooks books(world);
    JsonNode results = JsonNode::Array();
    for (const std::string& id : books.HistoryOf(request.playerId)) {
        // Once the limit is reached, the remaining ids are passed over: with limit=2 and five
        // matches, the first two are returned. A limit of 0 gives an empty array.
        if (std::ssize(results.Items()) < request.NumberQuery("limit", 10))
            results.Add(MatchResultOf(world, books.Find(id)));
    }
    return results;
}

const Routes matchHistoryRoutes{{"GET /api/match/result/history/", Access::Player, GetMatchHistory}};

}  // namespace
}  // namespace dezaz::standin
