/*
 * Fills the banner, the list and the player's own row from data the caller hands over, and drives
 * the state view that stands in for the list. Show sets the own row and the list, while the banner
 * comes separately through HandleBanner. A failure takes two ways: to the state view, and as an
 * event through ReportBoardFailure.
 */
#include "meta/leaderboards/LeaderboardRows.h"

#include "data/services/messages/ErrorEventPresentationHandler.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/app/EventManager.h"
#include "meta/leaderboards/LeaderboardBanner.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"

namespace dezaz::meta {

REFLECT(LeaderboardRows, list, state, leaderboardBanner, thisPlayerLeaderboardSingleRow)

void LeaderboardRows::InstantiateLeaderboardRows(std::vector<LeaderboardRowData> rows) {
    // The size has to be read before the next line moves the rows into the list.
    state->ShowLoaded(rows.size());
    list->Show<LeaderboardSingleRowController>(std::move(rows), &LeaderboardSingleRowController::Setup);
}

void LeaderboardRows::SetThisPlayerLeaderboardSingleRow(const LeaderboardRowData& row) {
    thisPlayerLeaderboardSingleRow->SetActive(true);
    thisPlayerLeaderboardSingleRow->Setup(row);
}

void LeaderboardRows::HandleBanner(const LeaderBoardBannerData& banner) {
    leaderboardBanner->Show(banner);
}

void LeaderboardRows::Show(const LeaderboardResponse& board) {
    SetThisPlayerLeaderboardSingleRow(board.thisPlayerLeaderboardSingleRowData);
    // The board is const, so the rows are copied into the parameter and the caller's board stays
    // whole.
    InstantiateLeaderboardRows(board.leaderboardRowDatas);
}

void LeaderboardRows::ShowFailure() {
    if (state->GetState() != LoadStateView::State::Content) state->ShowFailed();
    ReportBoardFailure();
}

void ReportBoardFailure() {
    foundation::Events().Propagate(data::CouldntGetDataFromServerEvent(), nullptr);
}

}  // namespace dezaz::meta
