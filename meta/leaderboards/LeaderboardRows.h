#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::meta {

class LeaderboardBanner;
class LeaderboardSingleRowController;

// A board's banner, its rows and the player's own row, on the leaderboard page and in an event.
class LeaderboardRows final : public Component {
public:
    void InstantiateLeaderboardRows(std::vector<LeaderboardRowData> rows);
    void SetThisPlayerLeaderboardSingleRow(const LeaderboardRowData& row);
    void HandleBanner(const LeaderBoardBannerData& banner);
    // Rows and own row.
    void Show(const LeaderboardResponse& board);
    // Opens the connection message, and offers another try unless there are rows, which stay.
    void ShowFailure();

private:
    REFLECTED(LeaderboardRows)

    Ref<RecyclingListView> list;
    Ref<LoadStateView> state;
    Ref<LeaderboardBanner> leaderboardBanner;
    Ref<LeaderboardSingleRowController> thisPlayerLeaderboardSingleRow;
};

// Opens the connection message.
void ReportBoardFailure();

}  // namespace dezaz::meta
