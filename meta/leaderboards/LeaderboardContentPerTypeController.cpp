#include "meta/leaderboards/LeaderboardContentPerTypeController.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/BoardTab.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/leaderboards/LeaderboardStaticTexts.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

REFLECT(LeaderboardContentPerTypeController, rows, thisHistory, lastHistory, infoBar, infoBarTimerGameobject,
        infoBarHistoryGameobject, globalTitle, leaderboardTimer)

void LeaderboardContentPerTypeController::Setup(const LeaderboardType& type) {
    leaderboardType_ = type;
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
    const bool isEndless =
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
    const auto show = Bind(this, [this, &manager](const LeaderboardType&) {
        MarkPeriod(Period::This);
        rows->Show(manager.GetleaderboardShownRowData());
        rows->HandleBanner(manager.GetleaderboardShownRowData().leaderBoardBannerData);
    });
    if (leaderboardType_.name == LeaderboardTypeName::Alltime) {
        manager.GetTotalLeaderboardRowDataFromServer(leaderboardType_, show, ReportBoardFailure);
    } else {
        manager.GetLeaderboardRowDataFromServer(leaderboardType_, show, ReportBoardFailure);
    }
}

void LeaderboardContentPerTypeController::OnLastPeriodClick() {
    auto& manager = foundation::ServiceLocator::Find<LeaderboardManager>();
    const auto show = [this, &manager](const LeaderboardType&) {
        MarkPeriod(Period::Last);
        rows->Show(manager.GetleaderboardHistoryShownRowData());
    };
    manager.GetLeaderboardRowDataHistoryFromServer(leaderboardType_, Bind(this, show), ReportBoardFailure);
}

}  // namespace dezaz::meta
