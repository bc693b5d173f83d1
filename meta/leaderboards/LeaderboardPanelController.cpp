/*
 * Builds a tab and a content view for each board and keeps one of them open at a time.
 * GetLeaderboardTypes fetches the list, InstantiateLeaderboardTypes replaces all the pairs in
 * boards_, and GetLeaderboardData opens one, either the last after a load or the one whose tab was
 * clicked. The supporters' tab, run by leaderboardTabsManager, shares the page: while it is active
 * no board opens by itself, and opening a board switches it off.
 */
#include "meta/leaderboards/LeaderboardPanelController.h"

#include "data/services/messages/Popup_Message.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/BoardTab.h"
#include "meta/leaderboards/LeaderboardContentPerTypeController.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/leaderboards/LeaderboardTabsManager.h"

namespace dezaz::meta {

REFLECT(LeaderboardPanelController, leaderboardTabsManager, leaderboardTabParent, contentParent, retryBoards, noBoards,
        leaderboardTab, leaderboardTabContent, Operation(GetLeaderboardTypes), Operation(OnInformationButtonPressed))

std::vector<LeaderboardType> LeaderboardPanelController::SortLeaderboardTypesList(
    const std::vector<LeaderboardType>& types) {
    using enum LeaderboardTypeName;
    // Takes the first board of each kind in this fixed order, whatever the order of the input.
    // Weekly 4, Daily 2, Weekly 9 becomes Weekly 4, Daily 2; kinds that are absent leave no gap.
    std::vector<LeaderboardType> sorted;
    for (const LeaderboardTypeName kind : {None, Alltime, Monthly, Weekly, Daily}) {
        const auto first = std::ranges::find(types, kind, &LeaderboardType::name);
        if (first != types.end()) sorted.push_back(*first);
    }
    return sorted;
}

void LeaderboardPanelController::GetLeaderboardTypes() {
    retryBoards->SetActive(false);
    auto& manager = foundation::ServiceLocator::Find<LeaderboardManager>();
    const auto show = [this, &manager] { InstantiateLeaderboardTypes(manager.GetleaderboardTypesList()); };
    // Boards from an earlier load stay in place after a failure, and then no error shows. With no
    // boards, the retry object appears if there are supporters to look at, and otherwise the whole
    // view shows the failure.
    const auto fail = [this] {
        const bool hasSupporters = leaderboardTabsManager->IsSupporterTabActive();
        retryBoards->SetActive(boards_.empty() && hasSupporters);
        boards_.empty() && !hasSupporters ? noBoards->ShowFailed() : noBoards->ShowContent();
        ReportBoardFailure();
    };
    manager.GetLeaderboardTypesFromServer(Bind(this, show), Bind(this, fail), /*mustShowLoadingOverlay=*/true,
                                          /*isStartup=*/false);
}

void LeaderboardPanelController::GetFailedLeaderboardTypes() {
    // The active retry object serves as the record that the last load failed with no boards to
    // show, so nothing is fetched otherwise.
    if (retryBoards->IsActiveSelf()) GetLeaderboardTypes();
}

void LeaderboardPanelController::InstantiateLeaderboardTypes(const std::vector<LeaderboardType>& types) {
    // boards_ is emptied before its objects are destroyed, so it never holds a pair that is
    // already gone.
    for (const Board& old : std::exchange(boards_, {})) {
        old.tab->GetObject().Destroy();
        old.content->GetObject().Destroy();
    }
    // The supporters take the monthly board's place, and stand in front.
    const bool hasSupporters = leaderboardTabsManager->IsSupporterTabActive();
    for (const LeaderboardType& type : SortLeaderboardTypesList(types)) {
        if (!hasSupporters || type.name != LeaderboardTypeName::Monthly) boards_.push_back(CreateBoard(type));
    }
    // Needed before ShowEmpty below, since it also puts noBoards back to its content state and
    // would wipe the message if it came after.
    LeaderboardTypeTabDisableAllUI();
    if (hasSupporters) return;
    // The last board is the one furthest down the sorting order: daily if there is one, else
    // weekly, and so on.
    boards_.empty() ? noBoards->ShowEmpty() : GetLeaderboardData(boards_.back());
}

LeaderboardPanelController::Board LeaderboardPanelController::CreateBoard(const LeaderboardType& type) {
    const Board board{Instantiate<BoardTab>(leaderboardTab, leaderboardTabParent),
                      Instantiate<LeaderboardContentPerTypeController>(leaderboardTabContent, contentParent)};
    board.content->Setup(type);
    board.tab->SetCaption(type.GetName());
    // The board and type are captured by value, because the sorted list they come from is gone by
    // the time of a click.
    board.tab->SetOnTabAction(Bind(this, [this, board, type] {
        // A visit is reported for a click only; the board opened after a load goes straight to
        // GetLeaderboardData.
        foundation::Events().Propagate(foundation::micro_events::VisitLeaderboardType(std::string(EnumName(type.name))),
                                       this);
        GetLeaderboardData(board);
    }));
    return board;
}

void LeaderboardPanelController::GetLeaderboardData(const Board& board) {
    // Everything is switched off first, the chosen board included, so the order matters: its tab
    // and content are turned on again below. The board then opens on its running period, even if
    // the past one was showing when it was left.
    LeaderboardTypeTabDisableAllUI();
    leaderboardTabsManager->SupporterTabDisableUI();
    board.tab->EnableTab();
    board.content->SetActive(true);
    board.content->OnThisPeriodClick();
}

void LeaderboardPanelController::LeaderboardTypeTabDisableAllUI() {
    noBoards->ShowContent();
    for (const Board& board : boards_) {
        board.tab->DisableTab();
        board.content->SetActive(false);
    }
}

void LeaderboardPanelController::OnInformationButtonPressed() const {
    data::OpenMessagePopup().Setup("رده بندی", "جداول رده بندی در بازه مشخص دوباره محاسبه می شوند.");
}

}  // namespace dezaz::meta
