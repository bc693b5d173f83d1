/*
 * Answers the two requests that end a player's part in a match: leaving it oneself and removing
 * somebody. Both go through EndMatchOfPlayer, which finds the leaving player by uuid and releases
 * the seat in the books. The kind of exit is the only thing that differs there.
 */
#include "standin/backend/Routes.h"

#include "standin/books/MatchBooks.h"

namespace dezaz::standin {
namespace {

Reply EndMatchOfPlayer(World& world, const Request& request, MatchBooks::Exit exit) {
    const int leaving = Found(world.players.FindBy("uuid", request.body["player_uuid"].AsString()))["id"].AsInt();
    MatchBooks books(world);
    // The sender must have a seat in this match; in a kick that is not the player who goes.
    Require(books.HasSeat(request.Parameter("match"), request.playerId), 403, "not_in_match");
    books.Release(request.Parameter("match"), leaving, exit);
    return {};
}

Reply LeaveMatchForGood(World& world, const Request& request) {
    // Leaving is for oneself alone, so another player's uuid is refused with 403.
    if (request.body["player_uuid"] != world.players.Get(request.playerId)["uuid"]) return Reply::Refusal(403);
    return EndMatchOfPlayer(world, request, MatchBooks::Exit::Left);
}

Reply KickFromMatch(World& world, const Request& request) {
    return EndMatchOfPlayer(world, request, MatchBooks::Exit::Removed);
}

const Routes matchExitRoutes{
    {"POST /api/match/{match}/kill/", Access::Player, LeaveMatchForGood},
    {"POST /api/match/{match}/kick/", Access::Player, KickFromMatch},
};

}  // namespace
}  // namespace dezaz::standin
