/*
 * Works out a board from the world's players and match books at the moment it is asked for.
 * RankPlayers takes a score for each player from ScoreOf, which reads total cups, makes up a score
 * for a sample player or adds up the matches that MatchesIn picks. A period includes its start and
 * excludes its end.
 */
#include "meta/leaderboards/standin/Boards.h"

#include <algorithm>

#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

// Made up from the player and the period, and growing as the period passes.
int SampleScore(const World& world, int playerId, BoardPeriod period, BoardScore score) {
    // Clamped, so a period still to come counts as 0 and a past one as 1.
    const double passed = std::clamp(double(world.Now().ToUnixSeconds() - period.start) / period.seconds, 0.0, 1.0);
    // Depends on nothing random, so the same player and period give the same luck, from 0 to 130.
    const int luck = (playerId * 37 + period.Number() * 53 + period.seconds / 86400) % 131;
    // A luck of 60 gives 3600 / 40 = 90 cups a day, or 4 stars. On a daily board the cups grow
    // from 18 at the start to 90 at the end.
    const double perDay = luck * luck / (score == BoardScore::Stars ? 900.0 : 40.0);
    return static_cast<int>(perDay * period.seconds / 86400 * (0.2 + 0.8 * passed));
}

int ScoreOf(World& world, int playerId, BoardPeriod period, BoardScore score) {
    // Has to come first: the total board passes an empty period, and its zero seconds would be a
    // divisor in SampleScore.
    if (score == BoardScore::AllCups) return world.players.Get(playerId)["cup"].AsInt();
    if (IsSamplePlayer(playerId)) return SampleScore(world, playerId, period, score);
    int sum = 0;
    for (const std::string& id : MatchesIn(world, playerId, period, score)) {
        sum += MatchBooks(world)
                   .Find(id)["seats"][ToText(playerId)][score == BoardScore::Stars ? "stars" : "cups"]
                   .AsInt();
    }
    return sum;
}

}  // namespace

BoardPeriod BoardPeriod::OfLength(const World& world, int days, int offset) {
    const int seconds = days * 86400;
    // Whole division finds the start: at 200000 seconds a daily period is number 2 and starts at
    // 172800, and an offset of -1 gives 86400.
    return {(world.Now().ToUnixSeconds() / seconds + offset) * seconds, seconds};
}

std::vector<std::string> MatchesIn(World& world, int playerId, BoardPeriod period, BoardScore score) {
    const MatchBooks books(world);
    std::vector<std::string> ids = books.HistoryOf(playerId);
    std::erase_if(ids, [&](const std::string& id) {
        const JsonNode& match = books.Find(id);
        const std::int64_t end = match["end_time"].AsLong();
        // The match type is looked up for stars alone; cups count for any type.
        const bool counts = score != BoardScore::Stars || FindMatchType(match["type"].AsInt())->winnerStars > 0;
        return !counts || end < period.start || end >= period.start + period.seconds;
    });
    return ids;
}

std::vector<JsonNode> RankPlayers(World& world, BoardPeriod period, BoardScore score) {
    std::vector<std::pair<int, int>> scores;
    for (const int id : world.players.Ids()) {
        // Points are negated so that an ascending sort puts the best first and, among equals, the
        // lower id. Players 7 and 9 with 40 points each still get ranks of their own.
        if (const int points = ScoreOf(world, id, period, score); points > 0) scores.emplace_back(-points, id);
    }
    std::ranges::sort(scores);
    std::vector<JsonNode> rows;
    for (const auto& [negatedPoints, id] : scores) {
        JsonNode& row = rows.emplace_back(world.players.PublicProfile(id));
        // The row is already in the vector, so the size counts it and ranks start at 1.
        row.Set("rank", rows.size());
        row.Set("score", -negatedPoints);
    }
    return rows;
}

}  // namespace dezaz::standin
