#include "standin/backend/Routes.h"

#include "engine/base/Strings.h"
#include "standin/books/Acts.h"
#include "standin/books/MatchBooks.h"

namespace dezaz::standin {
namespace {

Reply GetXpLevels(World&, const Request&) {
    constexpr int levelCount = 50;
    JsonNode levels = JsonNode::Array();
    for (int level = 1; level <= levelCount; ++level) {
        // The step up from level n costs 100 * n, so the starts run 0, 100, 300, 600 and reach
        // 122500 at level 50.
        levels.Add({{"id", level}, {"index", level}, {"start_maturity", 50 * level * (level - 1)}});
    }
    return JsonNode{{"results", levels}};
}

Reply GetRoleActs(World&, const Request&) {
    JsonNode rows = JsonNode::Array();
    for (const Act& act : AllActs()) {
        // The id is the position in AllActs counted from 1, so reordering that list renumbers the
        // acts.
        const JsonNode named{{"id", static_cast<int>(rows.Size()) + 1}, {"name", act.name}, {"code", act.code}};
        rows.Add({{"act", named}, {"cup", 0}, {"maturity", act.xp}, {"coin", 0}});
    }
    return JsonNode{{"results", rows}};
}

Reply PostActs(World& world, const Request& request) {
    MatchBooks books(world);
    Require(books.HasSeat(request.Parameter("match"), request.playerId), 403, "not_in_match");
    books.AddPostedActs(request.Parameter("match"), request.body);
    return JsonNode::Object();
}

Reply GetHighlights(World& world, const Request& request) {
    const JsonNode& match = MatchBooks(world).Find(request.Parameter("match"));
    if (!match.IsObject()) return Reply::NotFound();
    JsonNode players = JsonNode::Array();
    // Seats are keyed by the player's id written as text, hence the parsing before the lookup.
    for (const auto& [id, seat] : match["seats"].Members())
        players.Add({{"acts", seat["acts"]}, {"player_uuid", world.players.Get(*ParseInt(id))["uuid"]}});
    return JsonNode{{"players_acts", players}};
}

const Routes xpRoutes{
    {"GET /api/maturity_level/", Access::Player, GetXpLevels},
    {"GET /api/match/type/{id}/acts/", Access::Player, GetRoleActs},
    {"POST /api/match/{match}/act/", Access::Player, PostActs},
    {"GET /api/match/result/{match}/highlight/", Access::Player, GetHighlights},
};

}  // namespace
}  // namespace dezaz::standin
