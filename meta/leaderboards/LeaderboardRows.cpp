#include "meta/leaderboards/LeaderboardRows.h"

#include "data/services/messages/ErrorEventPresentationHandler.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/app/EventManager.h"
#include "meta/leaderboards/LeaderboardBanner.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"

namespace dezaz::meta {

REFLECT(LeaderboardRows, list, emptyNotice, leaderboardBanner, thisPlayerLeaderboardSingleRow)

void LeaderboardRows::InstantiateLeaderboardRows(std::vector<LeaderboardRowData> rows) {
    emptyNotice->SetActive(rows.empty());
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
    InstantiateLeaderboardRows(board.leaderboardRowDatas);
}

void ReportBoardFailure() {
    foundation::Events().Propagate(data::CouldntGetDataFromServerEvent(), nullptr);
}

std::string BoardTimeLeftText(std::int64_t seconds) {
    const auto twoDigits = [](std::int64_t part) { return (part < 10 ? "0" : "") + ToText(part); };
    return Isolate(ToPersianDigits(
        Format("{}:{}:{}", twoDigits(seconds / 86400), twoDigits(seconds / 3600 % 24), twoDigits(seconds / 60 % 60))));
}

}  // namespace dezaz::meta
