/*
 * Answers the requests for the list of boards, the total board, and one board in its present or
 * previous period. BoardFor does the shared work: it ranks the players, cuts the list to size and
 * adds the asking player's place. GetPeriodBoard first decides what an id means. Ids from
 * firstEventBoardId up stand for event weeks counted in stars, and the small ones are looked up in
 * periodBoards and counted in cups.
 */
#include "meta/leaderboards/standin/Boards.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

struct PeriodBoard {
    int id;
    const char* name;
    int days;
};

constexpr int boardSize = 100;
constexpr int weeklyBoardId = 2;
// GetBoardTypes and GetPeriodBoard both read this table, so a board added here is listed and
// served. Its id must be unique and below firstEventBoardId.
constexpr PeriodBoard periodBoards[] = {{1, "Daily Leaderboard", 1},
                                        {weeklyBoardId, "Weekly Leaderboard", 7},
                                        {3, "Monthly Leaderboard", 30},
                                        {4, "Total Leaderboard", 3650}};

JsonNode BoardRewards(const World& world, int days) {
    JsonNode rewards = JsonNode::Array();
    // The ranges adjoin without overlapping, and ranks past 30 get nothing. Coins grow with the
    // length: first place earns 500 on the daily board and 500 * 7 = 3500 on the weekly one.
    for (const auto [first, last, coins] : {std::array{1, 1, 500}, {2, 3, 300}, {4, 10, 100}, {11, 30, 50}}) {
        const JsonNode items = JsonNode::Array({Lot{"coin", coins * days}.ToWire(world)});
        rewards.Add({{"from_rank", first}, {"to_rank", last}, {"package", {{"id", first}, {"items", items}}}});
    }
    return rewards;
}

JsonNode WeeklyBanner(const World& world) {
    const std::string picture = world.MediaAddress("banners/prize");
    const JsonNode popup{
        {"title", "جام هفته"},
        {"button_text", "بزن بریم"},
        {"info",
         "هر بازی جام دارد و هر برد جام بیشتر. تا پایان هفته خودت را به بالای جدول برسان تا همه‌ی شهر نامت را بدانند."},
        {"banner_popup_image_url", picture}};
    return {{"is_active", true}, {"banner_url", ""}, {"banner_image_url", picture}, {"config", popup}};
}

JsonNode BoardFor(World& world, int playerId, BoardPeriod period, BoardScore score) {
    const std::vector<JsonNode> rows = RankPlayers(world, period, score);
    JsonNode board{{"top_players", Slice(rows, 0, boardSize)}, {"player_rank", "-"}, {"player_score", "-"}};
    // Searches the full ranking and not the cut list, so a player at rank 250 learns his place
    // though the board shows 100. Without a score he is not in the ranking, and the dashes stay.
    for (const JsonNode& row : rows) {
        if (row["id"].AsInt() != playerId) continue;
        // Dump turns the number into text, so the field is a string whether it holds a place or
        // the dash.
        board.Set("player_rank", row["rank"].Dump());
        board.Set("player_score", row["score"].Dump());
    }
    return board;
}

Reply GetBoardTypes(World& world, const Request&) {
    JsonNode boards = JsonNode::Array();
    for (const auto& [id, name, days] : periodBoards) {
        const BoardPeriod period = BoardPeriod::OfLength(world, days);
        const JsonNode type{
            {"name", name}, {"sorting_key", "cup"}, {"duration", period.seconds}, {"top_players_count", boardSize}};
        boards.Add({{"id", id}, {"start_datetime", period.start}, {"leaderboard_type", type}});
    }
    return boards;
}

Reply GetTotalBoard(World& world, const Request& request) {
    // The empty period will do, because AllCups is scored without reading it.
    return BoardFor(world, request.playerId, {}, BoardScore::AllCups);
}

// The offset is a template argument so that one body yields two handlers of the plain signature
// the routes take: 0 for the present period, -1 for the one before.
template <int offset>
Reply GetPeriodBoard(World& world, const Request& request) {
    const int id = request.NumberParameter("id");
    const BoardPeriod week = BoardPeriod::OfLength(world, 7);
    // In week 2900 the id 3900 is the running event. 3901 is still to come, so it drops to the
    // table below and ends in a 404.
    if (id >= firstEventBoardId && id - firstEventBoardId <= week.Number()) {
        // The history of id 3900 is week 2899. The product is taken in 64 bits, as in int it would
        // overflow from week 3551 on.
        const BoardPeriod event{std::int64_t{id - firstEventBoardId + offset} * week.seconds, week.seconds};
        return BoardFor(world, request.playerId, event, BoardScore::Stars);
    }
    const auto* found = std::ranges::find(periodBoards, id, &PeriodBoard::id);
    // Has to stand before the first use of found, which points past the table for an unknown id.
    Require(found != std::end(periodBoards), 404, "not_found");
    JsonNode board =
        BoardFor(world, request.playerId, BoardPeriod::OfLength(world, found->days, offset), BoardScore::Cups);
    // Added for the boards of the table alone; event boards and the total board return without
    // rewards.
    board.Set("leaderboard_rewards", BoardRewards(world, found->days));
    if (id == weeklyBoardId) board.Set("leaderboard", {{"banner", WeeklyBanner(world)}});
    return board;
}

const Routes leaderboardRoutes{
    {"GET /api/leaderboard/", Access::Player, GetBoardTypes},
    {"GET /api/leaderboard/total/", Access::Player, GetTotalBoard},
    {"GET /api/leaderboard/{id}/", Access::Player, GetPeriodBoard<0>},
    {"GET /api/leaderboard/{id}/history/", Access::Player, GetPeriodBoard<-1>},
};

}  // namespace
}  // namespace dezaz::standin
