/*
 * Drives the view of a single board. Setup must come first: it stores the board's type, wires the
 * two period tabs and starts the countdown, but loads no rows. A click on a period asks
 * LeaderboardManager for that board, and the callback then reads the result from the manager's
 * getter, marks the period and hands the rows over. Both clicks work from the stored
 * leaderboardType_, and only the running period reports the player's score.
 */
#include "meta/leaderboards/LeaderboardContentPerTypeController.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/BoardTab.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/leaderboards/LeaderboardStaticTexts.h"
#include "server/support/Utility.h"

namespace dezaz::meta {
namespace {

// Days, hours and minutes: 03:07:45.
std::string BoardTimeLeftText(std::int64_t seconds) {
    // Each unit is cut to what the larger one leaves over, and seconds are dropped: 287100 gives 3
    // days, 79 % 24 = 7 hours and 4785 % 60 = 45 minutes, so 03:07:45.
    return Isolate(ToPersianDigits(
        Format("{}:{}:{}", Padded(seconds / 86400), Padded(seconds / 3600 % 24), Padded(seconds / 60 % 60))));
}

}  // namespace

REFLECT(LeaderboardContentPerTypeController, rows, thisHistory, lastHistory, infoBar, infoBarTimerGameobject,
        infoBarHistoryGameobject, globalTitle, leaderboardTimer, Operation(OnThisPeriodClick))

void LeaderboardContentPerTypeController::Setup(const LeaderboardType& type, Callback<std::optional<int>> onOwnScore) {
    // Kept as a copy, since the clicks read it long after this call has returned.
    leaderboardType_ = type;
    onOwnScore_ = std::move(onOwnScore);
    thisHistory->SetOnTabAction(Bind(this, &LeaderboardContentPerTypeController::OnThisPeriodClick));
    lastHistory->SetOnTabAction(Bind(this, &LeaderboardContentPerTypeController::OnLastPeriodClick));
    leaderboardTimer->formatter = BoardTimeLeftText;
    leaderboardTimer->CountTo(type.resetDate);
    EditInfoBarPerType();
    MarkPeriod(Period::This);
}

void LeaderboardContentPerTypeController::EditInfoBarPerType() {
    using namespace LeaderboardStaticTexts;
    constexpr int longestPeriodInDays = 50;
    const auto name = [this](const char* thisPeriod, const char* lastPeriod) {
        thisHistory->SetCaption(thisPeriod);
        lastHistory->SetCaption(lastPeriod);
    };
    if (leaderboardType_.name == LeaderboardTypeName::Weekly) name(ThisWeek, LastWeek);
    if (leaderboardType_.name == LeaderboardTypeName::Monthly) name(ThisMonth, LastMonth);
    if (leaderboardType_.name == LeaderboardTypeName::Daily) name(ThisDay, LastDay);
    const bool isAllTime = leaderboardType_.name == LeaderboardTypeName::Alltime;
    // The countdown gives way to the global title from 51 days on, not 50: with 50 and a half days
    // left the bar still shows. An event keeps its countdown however far its end is, and an
    // all-time board shows neither bar nor title.
    const bool isEndless =
        !leaderboardType_.IsOfEvent() &&
        (leaderboardType_.resetDate - server::Utility::GetDateTimeUtc()).TotalDays() >= longestPeriodInDays + 1;
    infoBar->SetActive(!isAllTime && !isEndless);
    globalTitle->SetActive(!isAllTime && isEndless);
}

void LeaderboardContentPerTypeController::MarkPeriod(Period period) {
    (period == Period::This ? thisHistory : lastHistory)->EnableTab();
    (period == Period::This ? lastHistory : thisHistory)->DisableTab();
    infoBarTimerGameobject->SetActive(period == Period::This);
    infoBarHistoryGameobject->SetActive(period == Period::Last);
}

void LeaderboardContentPerTypeController::OnThisPeriodClick() {
    auto& manager = foundation::ServiceLocator::Find<LeaderboardManager>();
    // The type handed in is not needed, as this view loads its own board only. The rows must be
    // read within this call, because the manager's next load overwrites what the getter refers to.
    const auto show = [this, &manager](const LeaderboardType&) {
        const LeaderboardResponse& board = manager.GetleaderboardShownRowData();
        const LeaderboardRowData& own = board.thisPlayerLeaderboardSingleRowData;
        MarkPeriod(Period::This);
        rows->Show(board);
        // An event's page has a banner of its own.
        if (!leaderboardType_.IsOfEvent()) rows->HandleBanner(board.leaderBoardBannerData);
        Call(onOwnScore_, own.rank == LeaderboardRowData::noRank ? std::nullopt : std::optional(own.cupAmount));
    };
    const auto fail = [this] {
        // The period marks stay as they were, but the listener still hears an empty score, so it
        // is not left waiting for one.
        rows->ShowFailure();
        Call(onOwnScore_, std::nullopt);
    };
    if (leaderboardType_.name == LeaderboardTypeName::Alltime) {
        manager.GetTotalLeaderboardRowDataFromServer(leaderboardType_, Bind(this, show), Bind(this, fail));
    } else {
        manager.GetLeaderboardRowDataFromServer(leaderboardType_, Bind(this, show), Bind(this, fail));
    }
}

void LeaderboardContentPerTypeController::OnLastPeriodClick() {
    auto& manager = foundation::ServiceLocator::Find<LeaderboardManager>();
    const auto show = [this, &manager](const LeaderboardType&) {
        MarkPeriod(Period::Last);
        rows->Show(manager.GetleaderboardHistoryShownRowData());
    };
    // A failure here goes straight to the rows: neither outcome of the past period touches the
    // score callback or the banner.
    manager.GetLeaderboardRowDataHistoryFromServer(leaderboardType_, Bind(this, show),
                                                   Bind(rows.Get(), &LeaderboardRows::ShowFailure));
}

}  // namespace dezaz::meta
