/*
 * Turns the server's JSON replies into board records. Each constructor receives a whole reply and
 * fills its own object: the list of boards goes into leaderboardTypes, while the three board
 * replies share ReadRowsAndBanner for the rows and banner. The period boards add rewards through
 * ReadPeriodBoard, which needs the rows read first. The replies differ mainly in where the
 * player's own score comes from and in what stands in for a missing place.
 */
#include "meta/leaderboards/LeaderboardRequests.h"

#include "data/store/DataFields.h"
#include "data/user/profile/ProfileThemeReader.h"
#include "engine/base/Strings.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {
namespace {

using server::GetInt, server::GetString;

// The match is on the exact text, capitals included. A name not listed here is no error and gives
// None.
LeaderboardTypeName BoardKindNamed(std::string_view name) {
    if (name == "Weekly Leaderboard") return LeaderboardTypeName::Weekly;
    if (name == "Monthly Leaderboard") return LeaderboardTypeName::Monthly;
    if (name == "Total Leaderboard") return LeaderboardTypeName::Alltime;
    return name == "Daily Leaderboard" ? LeaderboardTypeName::Daily : LeaderboardTypeName::None;
}

const std::vector<JsonNode>& BoardList(const JsonNode& reply, std::string_view key) {
    // Null is let through and stands for a list without entries; another kind of value that is no
    // array is refused.
    Expect(reply[key].IsNull() || reply[key].IsArray(), "The board's {} is no list", key);
    return reply[key].Items();
}

int OwnFigure(const JsonNode& reply, std::string_view key, int whenUnplaced) {
    const std::string text = GetString(reply, key);
    // The server sends these figures as text, with a dash for a player without a place. So "37"
    // gives 37, "-" gives whenUnplaced, and text that is no number fails the check below.
    const std::optional<int> figure = text == "-" ? whenUnplaced : ParseInt(text);
    Expect(figure.has_value(), "The board's {} is no number", key);
    return *figure;
}

void ReadRowsAndBanner(const JsonNode& reply, LeaderboardResponse& board) {
    for (const JsonNode& player : BoardList(reply, "top_players")) {
        // The values are matched to the fields by position, so their order must follow the
        // declaration of LeaderboardRowData. The same holds for the banner below, whose popup
        // texts come from the nested config.
        board.leaderboardRowDatas.push_back({GetInt(player, "id"), GetInt(player, "score"),
                                             GetString(player["avatar"], "current"), GetString(player, "profile_name"),
                                             GetInt(player, "rank"), data::ClanDigstedDTO::OfPlayer(player),
                                             data::ProfileThemeReader::ReadThemeNameFrom(player)});
    }
    const JsonNode& banner = reply["leaderboard"]["banner"];
    const JsonNode& popup = banner["config"];
    board.leaderBoardBannerData = {server::GetBoolean(banner, "is_active"),
                                   GetString(banner, "banner_url"),
                                   GetString(banner, "banner_image_url"),
                                   GetString(popup, "button_text"),
                                   GetString(popup, "title"),
                                   GetString(popup, "info"),
                                   GetString(popup, "banner_popup_image_url")};
}

// Where ranges overlap the later one wins. Ranks beyond the number of rows get nothing.
void ReadPeriodBoard(const JsonNode& reply, LeaderboardResponse& board) {
    ReadRowsAndBanner(reply, board);
    LeaderboardRowData& own = board.thisPlayerLeaderboardSingleRowData;
    own.rank = OwnFigure(reply, "player_rank", LeaderboardRowData::noRank);
    for (const JsonNode& reward : BoardList(reply, "leaderboard_rewards")) {
        const JsonNode& items = reward["package"]["items"];
        Expect(items.IsArray() && items.Size() > 0, "A reward of the board has no item");
        // Only the first item of a reward's package counts; further ones are not shown.
        const int amount = GetInt(items.Items().front(), "amount");
        // The range is cut to ranks that can have a row. With 3 rows, a reward from 2 to 10
        // becomes 2 to 3, and one from 5 to 10 becomes 5 to 3, which no rank meets.
        const int first = std::max(1, GetInt(reward, "from_rank"));
        const int last = std::min<int>(board.leaderboardRowDatas.size(), GetInt(reward, "to_rank"));
        for (LeaderboardRowData& row : board.leaderboardRowDatas) {
            // Rows are compared by their rank and not by their position, so two rows that share a
            // rank get the same reward.
            if (row.rank < first || row.rank > last) continue;
            row.rewardAmount = amount;
            // The player's own row gets its reward by way of a listed row of the same rank. A
            // player placed below the listed rows is left without an amount.
            if (row.rank == own.rank) own.rewardAmount = amount;
        }
    }
}

}  // namespace

GetLeaderboardTypesResponseData::GetLeaderboardTypesResponseData(const JsonNode& reply) {
    Expect(reply.IsArray(), "The boards are no list");
    for (const JsonNode& board : reply.Items()) {
        const JsonNode& type = board["leaderboard_type"];
        const TimeSpan period = TimeSpan::FromSeconds(GetInt(type, "duration"));
        const DateTime start = DateTime::FromUnixSeconds(GetInt(board, "start_datetime"));
        // The reset date is worked out, not sent: a start at 1000000 and a duration of 604800
        // seconds end at 1604800.
        leaderboardTypes.push_back({GetInt(board, "id"), BoardKindNamed(GetString(type, "name")),
                                    GetInt(type, "top_players_count"), GetString(type, "sorting_key"), start + period,
                                    period});
    }
}

GetSpecificLeaderBoardDataResponseData::GetSpecificLeaderBoardDataResponseData(const JsonNode& reply) {
    ReadPeriodBoard(reply, *this);
    thisPlayerLeaderboardSingleRowData.cupAmount = OwnFigure(reply, "player_score", 0);
}

GetSpecificLeaderBoardDataHistoryResponseData::GetSpecificLeaderBoardDataHistoryResponseData(const JsonNode& reply) {
    ReadPeriodBoard(reply, *this);
    // The reply's player_score is not read here; the count is the one stored at the moment the
    // reply is parsed.
    thisPlayerLeaderboardSingleRowData.cupAmount = data::Field<data::CupCount>().value;
}

GetTotalLeaderboardResponse::GetTotalLeaderboardResponse(const JsonNode& reply) {
    // Stands in for the rank when the server sends a dash. The score then falls back on the stored
    // cup count instead of the zero used for a period board.
    constexpr int rankOfTheUnplaced = 10000;
    ReadRowsAndBanner(reply, *this);
    thisPlayerLeaderboardSingleRowData.rank = OwnFigure(reply, "player_rank", rankOfTheUnplaced);
    thisPlayerLeaderboardSingleRowData.cupAmount =
        OwnFigure(reply, "player_score", data::Field<data::CupCount>().value);
}

}  // namespace dezaz::meta
